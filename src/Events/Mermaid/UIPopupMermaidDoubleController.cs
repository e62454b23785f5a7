/// <summary>The moon is full, and she pays every pearl twice.</summary>
public class UIPopupMermaidDoubleController : EventInvitation<MultipleScoreModel>, IPopsUp, ISampled
{
    /// <summary>How many times she pays now.</summary>
    public static int Multiple => Model.GetMultiple(MultipleScoreModel.InfluenceFuncType.Mermaid);

    public static bool CanShowUI() => MermaidModel.Instance is { IsExchangeAll: false } river && river.IsOpened() && Multiple > 1 && UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidDouble) != null;

    protected override void PrivateAwake()
    {
        BindEvent("Root/Button", action: _ => ToBoard());
        Repeat(nameof(Multiple), 0, 1, () => GetItem<Label>("Root/TimeGroup/TimeText").Text = Model.GetActiveTime());
    }

    public static void OpenSample()
    {
        RiverSample.Begin();
        SampleGame.Announce(Model, hours: 29, "{}");
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidDouble);
    }
}
