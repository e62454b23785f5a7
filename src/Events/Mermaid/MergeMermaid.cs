/// <summary>The mermaid on the table over the board, with the pearls that the player has.</summary>
public class MergeMermaid : MergeEventTile
{
    const string PearlSound = "sfx_event_pearl";
    const int FromBoard = 2, MostPearls = 10;
    const float FlySeconds = 1, BetweenPearls = 0.1f;

    static MermaidModel Model => MermaidModel.Instance;
    static GuideSubSystem Guide => GuideSubSystem.Instance;

    protected override string LeftTime => Model.GetActivityLeftTimeString();

    public override void InitUI() => ShowScore(Model.GetScore());

    /// <summary>Lets the pearls of an order fly to her. She counts when the first one is there.</summary>
    public static void Receive(SceneObject badge, int pearls)
    {
        if (MergeTaskTipsController.Instance?.TileOf(MermaidFeature.Tile) is not { } tile)
            return;
        var before = Model.GetScore() - pearls;
        for (var i = 0; i < Math.Min(pearls, MostPearls); i++)
        {
            var isFirst = i == 0;
            FlyGameObjectManager.Instance.FlyObject(badge.Find("Icon"), badge.Position, tile.Position, showEffect: true, FlySeconds, i * BetweenPearls, () =>
            {
                if (!tile.Exists())
                    return;
                FlyGameObjectManager.Instance.PlayEffect(ObjectPoolName.CommonHintStars, tile.Position);
                ShakeManager.Instance.ShakeLight();
                if (!isFirst)
                    return;
                AudioManager.Instance.PlaySound(PearlSound, loop: false);
                tile.Get<MergeMermaid>()!.SetText(before);
            });
        }
    }

    /// <summary>Counts up to the pearls that the player has now.</summary>
    public void SetText(int oldValue)
    {
        PlayHappy();
        Tweens.Count(oldValue, Model.GetScore(), 1, ShowScore).Of(this);
    }

    protected override void Open() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMermaidMain, FromBoard);

    protected override void RefreshCountDown()
    {
        if (!Model.IsOpened())
            return;
        base.RefreshCountDown();
        Part("RedPoint").ActiveSelf = Model.IsCanClaim();
        Teach();
    }

    /// <summary>Says once what orders bring now and what it is for, when nothing else is taught.</summary>
    void Teach()
    {
        if (Guide.CurrentConfig != null || MergeTaskTipsController.Instance?.GetTaskItemByIndex(0) is not { } first)
            return;
        Guide.RegisterTarget(GuideTargetType.MermaidTask, first.Object);
        Guide.RegisterTarget(GuideTargetType.MermaidInfo, Object);
        _ = Guide.Trigger(GuideTriggerPosition.MermaidTask) || Guide.Trigger(GuideTriggerPosition.MermaidInfo);
    }

    void ShowScore(long score) => Part<Label>("Text").Text = $"{score}";
}
