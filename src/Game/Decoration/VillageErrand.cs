/// <summary>Something that the player goes to do in the village.</summary>
public static class VillageErrand
{
    static readonly PerRuntime<object> last = new();

    /// <summary>Another object after each errand: who compares it with an earlier one sees that the player has gone somewhere meanwhile.</summary>
    public static object? Last => last.Existing;

    /// <summary>Takes him there, from the board by way of the village's gate.</summary>
    /// <param name="subject">The place to buy or to visit, or the numbers of the looks.</param>
    public static void GoFor(DecoOperationType errand, object subject)
    {
        if (SceneFsm.mInstance.GetCurrSceneType() == StatusType.Game)
            SceneFsm.mInstance.ChangeState(StatusType.Transition, StatusType.BackHome, errand, subject);
        else
            Run(errand, subject);
    }

    /// <summary>Does it. He is there.</summary>
    public static void Run(DecoOperationType errand, object? subject)
    {
        last.Existing = new();
        switch (errand, subject)
        {
            case (DecoOperationType.Install, IReadOnlyList<int> looks):
                DecoManager.Instance.InstallItem(looks);
                break;
            case (DecoOperationType.Preview, IReadOnlyList<int> looks):
                EventDispatcher.Instance.DispatchEventImmediately(new LooksPreviewed(looks));
                break;
            case (DecoOperationType.Buy, DecoNode node):
                DecoManager.Instance.SelectNode(node, isWanted: true);
                break;
            case (DecoOperationType.Visit, DecoNode node):
                DecoManager.Instance.SelectNode(node);
                break;
        }
    }
}
