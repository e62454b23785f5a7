namespace TMatch;

/// <summary>What stands around the deck while a level is played: its name, the time, and what is wanted.</summary>
[AssetAddress("TMatch/Prefabs/UITMatchMain")]
public sealed partial class UITMatchMainController : UIView
{
    readonly EventListeners events = new(EventDispatcher.Instance);

    static TMatchLevelData Level => TMatchSystem.LevelController.LevelData;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        events.Add(EventEnum.TMATCH_GAME_START, _ => GameStart());
        events.Add(EventEnum.TMATCH_GAME_FINISH, _ => timeEnable = false);
    }

    protected override void OnViewUpdate(float deltaTime)
    {
        base.OnViewUpdate(deltaTime);
        UpdateTime(deltaTime);
    }

    protected override Task OnViewClose()
    {
        events.Clear();
        return base.OnViewClose();
    }

    void GameStart()
    {
        GetItem<LocalizeText>("Root/TOPGroup/LevelText").SetTerm("UI_return_reward_help_target", Level.level);
        InitTask();
        InitTime();
    }
}
