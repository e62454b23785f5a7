/// <summary>Announces the monkey once, with what waits for him at the top.</summary>
public class UIClimbTreeStartController : EventInvitation<ClimbTreeModel>, IPopsUp, ISampled
{
    const int InFixedPlaces = 3;

    public static bool CanShowUI()
    {
        if (!Model.IsUntold || !SceneFsm.mInstance.IsHome)
            return false;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIClimbTreeStart);
        return true;
    }

    protected override void PrivateAwake()
    {
        Model.Record.IsPreOpen = Model.Record.IsShowStartView = true;
        BindEvent("Root/Button", action: _ =>
        {
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventMonkeyOn);
            AnimCloseWindow(OpenGuide);
        });
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        var rewards = Model.GetLevelRewards(Model.MaxLevel);
        var (row, places) = (GetItem("Root/Scroll View/Viewport/Content/ItemGroup")!, GetItem("Root/Scroll View/Viewport/Content/ItemGroupStatic")!);
        (row.ActiveSelf, places.ActiveSelf) = (rewards.Count != InFixedPlaces, rewards.Count == InFixedPlaces);
        (row.ActiveSelf ? row : places).ShowRows(rewards, Show);
    }

    /// <summary>A lesson may lead there by the village's button.</summary>
    static void OpenGuide()
    {
        if (!GuideSubSystem.Instance.Trigger(GuideTriggerPosition.ClimbTreeStart))
            UIManager.Instance.OpenHomeWindow(UINameConst.UIClimbTreeMain);
    }

    public static void OpenSample()
    {
        ClimbTreeSample.Begin();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIClimbTreeStart);
    }
}
