namespace Makeover;

/// <summary>A level of the tidying game is played. The village waits behind it, out of sight.</summary>
public class SceneFsmMakeover : IFsmState
{
    const string Music = "sfx_ASMR_bg";

    const int FirstLevel = 1;

    /// <summary>Levels for which the analytics have an event of their own.</summary>
    const int LastReported = 4;

    TableMoLevel _curLevelConfig = null!;
    CameraSystem? camera;
    bool _isFinish;

    public StatusType Type => StatusType.Makeover;

    /// <summary>A timeline level is seen through the village's camera, a gesture level has its own.</summary>
    public bool ShowsVillage => camera != null;

    /// <summary>Takes the level's row.</summary>
    public void Enter(params object?[] objs)
    {
        var level = _curLevelConfig = (TableMoLevel)objs[0]!;
        _isFinish = MakeoverModel.Instance.IsFinish(level);
        DynamicMapManager.Instance.PauseLogic = true;
        DecoManager.Instance.CurrentWorld?.HideByPosition();
        PlayerManager.Instance.HidePlayer();
        UIManager.Instance.SetCanvasGroupAlpha(false, false);
        GuideSubSystem.Instance.BeginVisit();
        AudioManager.Instance.PlayMusic(Music, true);
        camera = level.newLevel ? null : new();
        Runtime.Current.Input.TakesManyTouches = true;
        Saved.Home.MakeOver.IsFinish = true;
        if (!ASMR.Model.Instance.LoadLevel(level))
        {
            UILoadingTransitionController.Hide(TurnBack);
            return;
        }
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventAsmrEnter);
        // A gesture level opens its window itself, after a look around.
        UILoadingTransitionController.Hide(level.newLevel ? null : () => UIManager.Instance.OpenHomeWindow(UINameConst.UIGameMain, level));
    }

    public void Exit()
    {
        ASMR.Model.Instance.ExitGame();
        UIManager.Instance.CloseWindow(UINameConst.UIGameFinish, destroy: true);
        UIManager.Instance.CloseWindow(UINameConst.UIGameMain, destroy: true);
        camera?.Release();
        camera = null;
        DecoManager.Instance.CurrentWorld?.ShowByPosition();
        DynamicMapManager.Instance.PauseLogic = false;
        UIManager.Instance.SetCanvasGroupAlpha(true, false);
        ResourcesManager.Instance.Clear();
        Tell(_curLevelConfig.id);
        EventDispatcher.Instance.DispatchEvent(EventEnum.ASMR_REFRESH_REDPOINT);
    }

    /// <summary>Shows what the level has earned, after a talk if this belongs to the player's first visit.</summary>
    void Tell(int level)
    {
        if (level <= LastReported && GameBIManager.TryParseGameEventType($"GAME_EVENT_FTUE_COMPLETE_ASMR{level}", out var type))
            GameBIManager.Instance.SendGameEvent(type);
        if (GuideSubSystem.Instance.isFinished(GuideSubSystem.FirstVisit))
            FlyReward();
        else
            StorySubSystem.Instance.Trigger(StoryTrigger.Asmr, $"{level}", _ =>
            {
                FlyReward();
                if (level == FirstLevel)
                    GuideSubSystem.Instance.Trigger(GuideTriggerPosition.StoryEnd, StorySubSystem.FirstStory);
            });
    }

    /// <summary>The player owns it since the level was done; now he sees it.</summary>
    void FlyReward()
    {
        if (!_isFinish && MakeoverModel.Instance.IsFinish(_curLevelConfig))
            FlyGameObjectManager.Instance.FlyObject([.. _curLevelConfig.rewardID.Zip(_curLevelConfig.rewardCnt, static (id, count) => new ResData(id, count))], null);
    }

    public bool OnBack()
    {
        if (!UIManager.Instance.Back())
            UIGameMainController.AskToLeave(_curLevelConfig);
        return true;
    }

    static void TurnBack()
    {
        SceneFsm.mInstance.ChangeState(StatusType.ExitMakeover);
        CommonUtils.OpenCommonConfirmWindow(new() { DescString = "ui_asmr_broken" });
    }
}
