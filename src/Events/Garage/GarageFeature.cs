using static AutoPopUI;

/// <summary>The garage, in which every thing needs a home.</summary>
public sealed class GarageFeature : Feature
{
    static GarageCleanupModel Garage => GarageCleanupModel.Instance;

    public override IEnumerable<HomeButton> Buttons => [HomeButton.Of<Aux_GarageCleanup>("GarageCleanup", "Icon_Guitar", "UI_home_garage")];
    public override IEnumerable<Action> Loads => [Register];

    public override IEnumerable<AutoPopUI> PopUps =>
    [
        Of(UINameConst.UIPopupGarageCleanupEnd) with { BackHome = 52, FirstHome = 32, Staying = 30, TellsOfEnd = true, IsNew = static () => Garage.EndedRun() != null },
        Of(UINameConst.UIPopupGarageCleanupStart, UINameConst.UIGarageCleanupMain) with { BackHome = 110, FirstHome = 110, IsNew = static () => Garage.IsOpened() && !Garage.Record.IsShowStart },
    ];

    public override IEnumerable<(string Template, int Count)> Pools => [(ObjectPoolName.FishBundlePath, 1)];

    /// <summary>Its box stands in the shop, whose pictures wait until somebody opens it.</summary>
    public override bool IsSeenSoon => false;

    /// <summary>Opens the shelves, or what tells of them.</summary>
    public static void Open() =>
        UIManager.Instance.OpenHomeWindow(Garage.Record.IsShowStart ? UINameConst.UIGarageCleanupMain : UINameConst.UIPopupGarageCleanupStart);

    static void Register()
    {
        ActivityManager.Instance.Register(Garage);
        TableEntries.Instance.Add("Prefabs/Merge/MergeGarageCleanup", static () => Garage.IsOpened());
        BoardMarks.Instance.Add("GarageCleanup", static () => Garage.Missing);
        GoalWays.Instance.Add(TaskStatisticsModel.CustomType.joinCleanGame, static () => Garage.IsOpened(), Open);
        foreach (var kind in (ReadOnlySpan<StoreModel.eProductType>)[StoreModel.eProductType.GarageCleanBundle, StoreModel.eProductType.SpecialPack])
            StoreModel.Instance.AddDelivery(kind, Garage.BuyCleanupPack, told: GameEventType.GameEventFishBoostsSuccess);
        StoreModel.Instance.ShowInStore(ObjectPoolName.FishBundlePath, ShowArea.task_assist, 10, static () => [Garage]);
    }
}
