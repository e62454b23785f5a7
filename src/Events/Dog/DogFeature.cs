using static AutoPopUI;

/// <summary>Biscuit, who follows his nose.</summary>
public sealed class DogFeature : Feature
{
    const int Bone = 20101;
    const string Tile = "Prefabs/Merge/MergeDog";

    static DogHopModel Nose => DogHopModel.Instance;

    public override IEnumerable<HomeButton> Buttons => [HomeButton.Of<Aux_DogHope>("ButtonDog", "Icon_Biscuit", "UI_home_nose")];
    public override IEnumerable<Action> Loads => [Register];

    public override IEnumerable<AutoPopUI> PopUps =>
    [
        new(UIDogMainController.ShowArrival, UINameConst.UIDogMain) { BackHome = 58, FirstHome = 38, IsOwed = true, TellsOfEnd = true },
        Of(UINameConst.UIDogMain, UINameConst.UIDogStart) with { BackHome = 100, FirstHome = 80, IsNew = Nose.CanShowStartView },
    ];

    /// <summary>Opens the way to the bakery, or what tells of it.</summary>
    public static void Open() => UIManager.Instance.OpenHomeWindow(Nose.CanShowStartView() ? UINameConst.UIDogStart : UINameConst.UIDogMain);

    static void Register()
    {
        ActivityManager.Instance.Register(Nose);
        TableEntries.Instance.Add(Tile, Nose.IsOpenActivity);
        BoardThings.Instance.Add(MergeItemType.dogCookies, new(Tile, static () => Nose.IsOpenActivity() && !Nose.IsMax(), Nose.Harvest, Nose.IsCanClearDogCookie)
        {
            TakenBack = static () => Nose.TakenBack,
            Told = MergeEventType.MergeChangeReasonDogConsume,
        });
        OrderExtras.Instance.Add(new(Bone, "DogIcon", static order => Nose.IsOpenActivity() ? order.DogCookiesNum : 0, ItemChangeReason.DogGet)
        {
            Tapped = MergeDogHope.ShowWay,
            Told = MergeEventType.MergeChangeReasonDog,
        });
        GoalWays.Instance.Add(TaskStatisticsModel.CustomType.dogReward, Nose.IsOpenActivity, Open);
    }
}
