/// <summary>Biscuit, who follows his nose.</summary>
public sealed class DogFeature : Feature
{
    static DogHopModel Nose => DogHopModel.Instance;

    public override IEnumerable<Action> Loads => [Register];

    static void Register()
    {
        TableEntries.Instance.Add("Prefabs/Merge/MergeDog", static () => Nose.IsOpenActivity());
        GoalWays.Instance.Add(TaskStatisticsModel.CustomType.dogReward, Nose.IsOpenActivity, static () => UIManager.Instance.OpenHomeWindow(UINameConst.UIDogMain));
    }
}
