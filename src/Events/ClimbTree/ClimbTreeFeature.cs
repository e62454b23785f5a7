using static AutoPopUI;

/// <summary>The monkey in the tallest tree.</summary>
public sealed class ClimbTreeFeature : Feature
{
    public const string Tile = "Prefabs/Merge/MergeClimbTree";
    const float CountSeconds = 0.3f;

    static ClimbTreeModel Tree => ClimbTreeModel.Instance;

    public override IEnumerable<HomeButton> Buttons => [HomeButton.Of<Aux_ClimbTree>("ClimbTree", "Icon_Monkey", "UI_home_tree")];
    public override IEnumerable<Action> Loads => [Register];
    public override IEnumerable<AutoPopUI> PopUps =>
        [Of(UINameConst.UIClimbTreeStart, UINameConst.UIClimbTreeMain) with { BackHome = 150, FirstHome = 120, LevelUp = 40, IsNew = static () => Tree.IsUntold }];

    public override void Listen(EventDispatcher events) => events.AddEventListener<ThingsMerged>(ClimbTreeModel.Notice);

    static void Register()
    {
        ActivityManager.Instance.Register(Tree);
        TableEntries.Instance.Add(Tile, static () => Tree.IsStart);
        MergeFinds.Instance.Add(Tree.CreateBananaOnMerge);
        BoardThings.Instance.Add(MergeItemType.climbTreeBanana, new(Tile, static () => Tree.IsStart, Use, Tree.IsCanClearBananas)
        {
            TakenBack = static () => Tree.TakenBack,
            Told = MergeEventType.MergeChangeReasonMonkeyBanana,
        });
    }

    static Action<SceneObject> Use(TableMergeItem banana)
    {
        Tree.AddScore(banana.value);
        return tile => tile.Get<MergeClimbTree>()!.PerformAddValue(banana.value, CountSeconds);
    }
}
