/// <summary>Celebrates a new level. What it brought lies in the reward box already; the window shows how it gets there.</summary>
public class UIPopupMergeLevelTipsShowController : UIWindowController, ISampled
{
    /// <summary>What the village says to it, in turn.</summary>
    static readonly string[] greetings = ["UI_level_up_desc", "UI_level_up_desc2", "UI_level_up_desc3", "UI_level_up_desc4"];

    List<MergePackageUnit> rewards = [];
    Action? _callFunc;
    bool isTaken;

    static ExperenceModel Model => ExperenceModel.Instance;

    public override bool OnBack()
    {
        OnLevelUpClick();
        return true;
    }

    protected override void PrivateAwake()
    {
        UIManager.Instance.CloseWindow(UINameConst.UIPopupMergeLevelTips, destroy: true);
        AudioManager.Instance.PlaySound(SoundId.LevelUp);
        BindClick("Root/ContentGroup/Button", _ => OnLevelUpClick());
        GetItem<LocalizeText>("Root/Title/Text").SetTerm("UI_level_up_title", Model.GetLevel());
        GetItem<LocalizeText>("Root/ContentGroup/Text").SetTerm(greetings[Model.GetLevel() % greetings.Length]);
        GetItem<LocalizeText>("Root/ContentGroup/StarGroup/Text").SetText($"{Model.GetLevel()}");
        rewards = UIPopupMergeLevelTipsController.FillRewards(GetItem("Root/ContentGroup/UnitList")!, Model.GetCurrentLevelConfigByLevel(Model.GetLevel() - 1));
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventFtue47);
    }

    /// <summary>Takes what to do once the player has seen it all.</summary>
    protected override void OnOpenWindow(params object?[] objs) => _callFunc = objs is [Action callFunc, ..] ? callFunc : null;

    protected override void OnCloseWindow(bool destroy)
    {
        if (!isTaken)
            Finish();
    }

    void OnLevelUpClick()
    {
        if (isTaken)
            return;
        isTaken = true;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventFtue48);
        AudioManager.Instance.PlaySound(SoundId.LevelClaim);
        var ways = rewards.ConvertAll(unit => (unit.mergeItemConfig!.id, unit.Object.Position));
        AnimCloseWindow(() =>
        {
            if (ways.Count == 0)
                Finish();
            for (var i = 0; i < ways.Count; i++)
                FlyGameObjectManager.Instance.FlyIntoRewardBox(ways[i].id, ways[i].Position, i == ways.Count - 1 ? Finish : null);
        });
    }

    void Finish()
    {
        EventDispatcher.Instance.DispatchEventImmediately(MergeEvent.MERGE_REWARD_REFRESH);
        var callFunc = _callFunc;
        _callFunc = null;
        StorySubSystem.Instance.Trigger(StoryTrigger.LevelUp, $"{Model.GetLevel()}", _ =>
        {
            // Who has gone to the board meanwhile learns what there is to learn there.
            if (SceneFsm.mInstance.IsHome)
                GuideSubSystem.Instance.Trigger(GuideTriggerPosition.EnterHome, $"{Model.GetLevel()}");
            callFunc?.Invoke();
        });
    }

    public static void OpenSample()
    {
        UserData.Instance.AddRes((int)UserData.ResourceId.Exp, Model.GetCurrentLevelTotalExp(), default);
        Model.LevelUp();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMergeLevelTipsShow);
    }
}
