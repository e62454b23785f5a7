/// <summary>Turns what the SDK reports into what the player sees.</summary>
public class SDKEventsHandler : Component, IEventHandler<AccountLoginOtherDeviceEvent>, IEventHandler<ProfileReplacedEvent>,
    IEventHandler<DiskFullEvent>, IEventHandler<ConfirmWindowEvent>, IEventHandler<ConfigHubUpdatedEvent>
{
    public void OnNotify(AccountLoginOtherDeviceEvent message) => Tell("UI_errmsg_duplicate_login_native", SceneFsm.mInstance.BackToLogin);

    /// <summary>The server's save took the place of the device's: all that was built from the old one has to go.</summary>
    public void OnNotify(ProfileReplacedEvent message)
    {
        SceneFsm.mInstance.ClientInited = false;
        if (SceneFsm.mInstance.GetCurrSceneType() == StatusType.Login)
            return;
        if (message.clear)
            SceneFsm.mInstance.BackToLogin();
        else
            Tell("UI_profile_force_use_server_profile_desc", () =>
            {
                LocalizationManager.Instance.MatchLanguage();
                SceneFsm.mInstance.BackToLogin();
            });
    }

    public void OnNotify(DiskFullEvent message) => Tell("UI_storagefull_notice_text");

    public void OnNotify(ConfirmWindowEvent message) => CommonUtils.OpenCommonConfirmWindow(new() { DescString = message.UiData?.DescString ?? "" });

    public void OnNotify(ConfigHubUpdatedEvent message) => EventDispatcher.Instance.DispatchEvent(EventEnum.OnConfigHubUpdated);

    protected override void Created()
    {
        var events = EventManager.Instance;
        events.Subscribe<AccountLoginOtherDeviceEvent>(this);
        events.Subscribe<ProfileReplacedEvent>(this);
        events.Subscribe<DiskFullEvent>(this);
        events.Subscribe<ConfirmWindowEvent>(this);
        events.Subscribe<ConfigHubUpdatedEvent>(this);
    }

    static void Tell(string key, Action? then = null) => CommonUtils.OpenCommonConfirmWindow(new()
    {
        DescString = key,
        HasCloseButton = then == null,
        IsLockSystemBack = then != null,
        OKCallback = then,
    });
}
