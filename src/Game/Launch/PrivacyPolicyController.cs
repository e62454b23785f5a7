/// <summary>Asks a new player to agree to the privacy terms.</summary>
public class PrivacyPolicyController : UIWindow
{
    /// <summary>There is no way around the question but out of the game.</summary>
    public override bool OnBack() => false;

    protected override void PrivateAwake()
    {
        isPlayDefaultAudio = false;
        BindEvent("PrivacyPolicy/UI/AgreeButton", action: _ => OnClickButton());
        BindEvent("PrivacyPolicy/UI/BtnPrivacyPolicy", action: _ => Runtime.Current.Shell.OpenAddress(ConfigurationController.Instance.PrivacyPolicyURL));
    }

    protected override void OnOpenWindow(params object?[] objs) => GameBIManager.Instance.SendGameEvent(GameEventType.GameEventFtuePrivacyPop);

    void OnClickButton()
    {
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventFtuePrivacyAccept);
        EventDispatcher.Instance.DispatchEvent(EventEnum.GDPR_ACCEPTED);
        CloseWindowWithinUIMgr(destroy: true);
    }
}
