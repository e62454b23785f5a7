/// <summary>The merge board.</summary>
public sealed class MergeFeature : Feature
{
    public override IEnumerable<(string Template, int Count)> Pools =>
    [
        (ObjectPoolName.MergeItem, 3),
        (ObjectPoolName.MergePackageUnit, 30),
        (ObjectPoolName.vfx_ComboMerge_01, 1),
        (ObjectPoolName.vfx_ComboMerge_02, 1),
        (ObjectPoolName.vfx_ComboMerge_03, 1),
        (ObjectPoolName.vfx_ComboMerge_04, 1),
    ];

    public override IEnumerable<string> Templates => [UIRoot.PathOf(UINameConst.MergeMain)];

    public override void Listen(EventDispatcher events) =>
        events.AddEventListener<ThingsMerged>(static merged => MergeFtueBiManager.Instance.SendFtueBi(MergeFtueBiManager.SendType.Merge, merged.Made));

    public override void ReadTables() => MergeConfigManager.Instance.InitMaxLevelId();

    public override IEnumerable<Action> Loads => [static () => MergeManager.Instance.Refresh((int)MergeBoardEnum.Main), .. MergeBoard.PoolFillings];

    /// <summary>The board's window stays hidden, so that the first way there is as quick as any later one.</summary>
    public override IEnumerable<Action> Preloads =>
    [
        () => UIManager.Instance.CloseWindow(UINameConst.MergeMain, destroy: true),
        () =>
        {
            UIManager.Instance.OpenHomeWindow(UINameConst.MergeMain);
            UIManager.Instance.CloseWindow(UINameConst.MergeMain);
        },
    ];
}
