namespace TMatch;

/// <summary>One run of a level, with all that lives as long as it.</summary>
public sealed class TMatchSystem
{
    static readonly PerRuntime<TMatchLevelController> controller = new();

    readonly SubSystemManager _subSystemManager = new();

    /// <summary>Of the level that runs, or ran last: its result can still be read.</summary>
    public static TMatchLevelController LevelController => controller.Existing!;

    public void Enter(FsmParamTMatch enterParam)
    {
        _subSystemManager.Init();
        _subSystemManager.AddGroup("Framework");
        _subSystemManager.AddSubSystem<TMatchEnvSystem>();
        _subSystemManager.AddSubSystem<TMatchItemSystem>();
        _subSystemManager.AddSubSystem<TMatchCollectorSystem>();
        _subSystemManager.AddSubSystem<TMatchStateSystem>();
        _subSystemManager.AddSubSystem<TMatchBoostSystem>();
        controller.Existing = _subSystemManager.AddSubSystem<TMatchNormalLevelController>();
        _subSystemManager.AddGroup("Gameplay");
        _subSystemManager.AddSubSystem<TMatchLevelBoostSystem>();
        _subSystemManager.AddSubSystem<TMatchGoldenHatterSystem>();
        _subSystemManager.AddSubSystem<TMatchPruchaseBoostSystem>();
        LevelController.Build(enterParam);
        EventDispatcher.Instance.DispatchEvent(EventEnum.TMATCH_GAME_ENTER);
    }

    public void Update(float deltaTime) => _subSystemManager.Update(deltaTime);
    public void LateUpdate(float deltaTime) => _subSystemManager.LateUpdate(deltaTime);

    public void Exit()
    {
        _subSystemManager.Release();
        EventDispatcher.Instance.DispatchEvent(EventEnum.TMATCH_GAME_EXIT);
    }
}
