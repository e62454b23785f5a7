/// <summary>Turns what the SDK reports into what the player sees.</summary>
public class SDKEventsHandler : Component, IEventHandler<ProfileConflictEvent>, IEventHandler<AccountLoginOtherDeviceEvent>,
    IEventHandler<ProfileReplacedEvent>, IEventHandler<DeepLinkEvent>, IEventHandler<DiskFullEvent>, IEventHandler<ConfirmWindowEvent>, IEventHandler<ConfigHubUpdatedEvent>,
    IEventHandler<UnfulfilledPaymentPending>, IEventHandler<ProfileResolvedEvent>
{
    /// <summary>The device and the server each went on by themselves, and only the player knows which village counts.</summary>
    public void OnNotify(ProfileConflictEvent message)
    {
        UILoginController.StopWaiting();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupChooseProgress, message.ServerProfile);
    }

    public void OnNotify(AccountLoginOtherDeviceEvent message) => Tell("UI_errmsg_duplicate_login_native", SceneFsm.mInstance.BackToLogin);

    /// <summary>The server's save took the place of the device's: all that was built from the old one has to go.</summary>
    public void OnNotify(ProfileReplacedEvent message)
    {
        SceneFsm.mInstance.ClientInited = false;
        // What lies in it may have come with newer content than is here.
        VersionManager.Instance.EndProtect();
        if (SceneFsm.mInstance.IsAtDoor)
            LocalizationManager.Instance.MatchLanguage();
        else if (message.clear)
            SceneFsm.mInstance.BackToLogin();
        else
            Tell("UI_profile_force_use_server_profile_desc", () =>
            {
                LocalizationManager.Instance.MatchLanguage();
                SceneFsm.mInstance.BackToLogin();
            });
    }

    public void OnNotify(DeepLinkEvent message) => DeepLinkModel.OnWorking(message);

    public void OnNotify(DiskFullEvent message) => Tell("UI_storagefull_notice_text");

    public void OnNotify(ConfirmWindowEvent message) => CommonUtils.OpenCommonConfirmWindow(new() { DescString = message.UiData?.DescString ?? "" });

    public void OnNotify(ConfigHubUpdatedEvent message) => EventDispatcher.Instance.DispatchEvent(EventEnum.OnConfigHubUpdated);

    /// <summary>Only who is home can be given what was paid.</summary>
    public void OnNotify(UnfulfilledPaymentPending message)
    {
        if (SceneFsm.mInstance.ClientLogin)
            StoreModel.Instance.CompletePayments();
    }

    /// <summary>What was paid for in the village that gave way is due in this one.</summary>
    public void OnNotify(ProfileResolvedEvent message)
    {
        if (!message.server && SceneFsm.mInstance.ClientLogin)
            StoreModel.Instance.CompletePayments();
    }

    protected override void Created()
    {
        var events = EventManager.Instance;
        events.Subscribe<ProfileConflictEvent>(this);
        events.Subscribe<AccountLoginOtherDeviceEvent>(this);
        events.Subscribe<ProfileReplacedEvent>(this);
        events.Subscribe<DeepLinkEvent>(this);
        events.Subscribe<DiskFullEvent>(this);
        events.Subscribe<ConfirmWindowEvent>(this);
        events.Subscribe<ConfigHubUpdatedEvent>(this);
        events.Subscribe<UnfulfilledPaymentPending>(this);
        events.Subscribe<ProfileResolvedEvent>(this);
        Runtime.Current.Shell.NotOpened.Add(TellAddress);
    }

    protected override void Destroyed() => Runtime.Current.Shell.NotOpened.Remove(TellAddress);

    /// <summary>Whoever wants to read a page can still type or paste its address.</summary>
    static void TellAddress(string address)
    {
        Runtime.Current.Shell.Clipboard = address;
        Tell(LocalizationManager.Instance.GetLocalizedStringWithFormats("UI_no_browser_text", address));
    }

    static void Tell(string key, Action? then = null) => CommonUtils.OpenCommonConfirmWindow(new()
    {
        DescString = key,
        HasCloseButton = then == null,
        IsLockSystemBack = then != null,
        OKCallback = then,
    });
}
