using ZorvanSDK;

/// <summary>Answers what happens to the program as a whole: the back key, a lack of memory, newer settings.</summary>
public class GameMain : Component
{
    protected override void Created()
    {
        Device.Instance.AddBackButtonCallback(OnBackKey);
        EventDispatcher.Instance.AddEventListener(EventEnum.OnConfigHubUpdated, OnConfigHubUpdated);
    }

    protected override void MemoryLow() => GC.Collect();

    /// <summary>The back key belongs to the top window; where nothing wants it, it asks whether to leave. On the board it does not.</summary>
    static void OnBackKey()
    {
        if (!UIManager.Instance.Back() && SceneFsm.mInstance.GetCurrSceneType() is not (StatusType.Transition or StatusType.Game))
            BackHomeControl.BackButtonQuickApp();
    }

    static void OnConfigHubUpdated(BaseEvent e) => UserGroupManager.Instance.OnConfigHubUpdated();
}
