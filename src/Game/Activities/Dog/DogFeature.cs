/// <summary>Biscuit, who follows his nose.</summary>
public sealed class DogFeature : Feature
{
    const int Bone = 20101;

    static DogHopModel Nose => DogHopModel.Instance;

    public override IEnumerable<HomeButton> Buttons => [HomeButton.Of<Aux_DogHope>("ButtonDog", "Icon_Biscuit")];
    public override IEnumerable<Action> Loads => [Register];

    static void Register()
    {
        TableEntries.Instance.Add("Prefabs/Merge/MergeDog", static () => Nose.IsOpenActivity());
        OrderExtras.Instance.Add(new(Bone, "DogIcon", static order => Nose.IsOpenActivity() ? order.DogCookiesNum : 0, ItemChangeReason.DogGet) { Told = MergeEventType.MergeChangeReasonDog });
        GoalWays.Instance.Add(TaskStatisticsModel.CustomType.dogReward, Nose.IsOpenActivity, static () => UIManager.Instance.OpenHomeWindow(UINameConst.UIDogMain));
    }
}
