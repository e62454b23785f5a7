/// <summary>The first window after loading: from here the player enters the game.</summary>
public class UILoginController : UIWindowController
{
    const double TapGuardSeconds = 3;

    /// <summary>How long the server may take before the player is asked. A later answer still counts.</summary>
    const float LoginSeconds = 3;
    const float SpinnerDelay = 0.5f;
    const int UsualEnergy = 50;
    const string LateAnswerKey = "UI_loading_login_error";

    double lastTap = double.NegativeInfinity;

    /// <summary>There is nothing behind the door but the way out, which the game asks about by itself.</summary>
    public override bool OnBack() => false;

    protected override void PrivateAwake()
    {
        isPlayDefaultAudio = false;
        BindEvent("PlayButton", action: _ => OnClickPlayButton());
        BindEvent("FacebookButton", action: _ => UIPopupSaveProgressController.OpenAtDoor())!.ActiveSelf = UIPopupSaveProgressController.IsOfferedAtDoor;
        if (!StorageManager.Instance.HasBegun)
            return;
        GetItem<LocalizeText>("PlayButton/Text").SetTerm("UI_login_home");
        GetItem<LocalizeText>("FacebookButton/Text").SetTerm("UI_login_other");
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventFtueEnterLoginScreen);
        StorageManager.Instance.RunOnce(GiveStartingWallet);
        IDFAManager.Instance.RequestIDFA();
    }

    /// <summary>What a new player begins with.</summary>
    public static void GiveStartingWallet()
    {
        Saved.Home.LocalFirstRunTimeStamp = Time.DeviceMilliseconds;
        Give(UserData.ResourceId.Coin, GlobalNumberConfigKey.new_user_coin);
        Give(UserData.ResourceId.RareDecoCoin, GlobalNumberConfigKey.new_user_key);
        Give(UserData.ResourceId.Diamond, GlobalNumberConfigKey.new_user_diamond);
        var energy = GlobalConfigManager.Instance.GetNumValue("InitEnergy");
        EnergyModel.Instance.AddEnergy(energy == 0 ? UsualEnergy : energy, new(ItemChangeReason.CreateProfile) { data1 = "Energy" });

        static void Give(UserData.ResourceId id, string amountKey) =>
            UserData.Instance.AddRes((int)id, GlobalConfigManager.Instance.GetNumValue(amountKey), new(ItemChangeReason.CreateProfile) { data1 = id.ToString() });
    }

    void OnClickPlayButton()
    {
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventFtueEnterLoginClick, "1");
        if (Time.RealSeconds - lastTap < TapGuardSeconds)
            return;
        lastTap = Time.RealSeconds;
        if (VersionManager.Instance.OfflineMode)
        {
            // Nobody waits for a server that is known to be away; the login goes on behind the game.
            AccountManager.Instance.Login();
            EnterGame();
            return;
        }
        WaitForServer();
        AccountManager.Instance.Login(OnLoginResult);
    }

    /// <summary>Shows that something is going on, and asks how to go on when it takes too long. An answer may still come meanwhile.</summary>
    static void WaitForServer() => Global.ShowUIWaiting(LoginSeconds, static () => AskToGoOffline(WaitForServer), SpinnerDelay);

    /// <summary>Asks a player for whom the server has no answer whether to try again, or to go on with what is here.</summary>
    internal static void AskToGoOffline(Action retry) => CommonUtils.OpenCommonConfirmWindow(new()
    {
        DescString = LateAnswerKey,
        OKButtonText = "UI_button_retry_text",
        OKCallback = retry,
        HasCancelButton = true,
        CancelButtonText = "UI_button_offline",
        CancelCallback = EnterGame,
        HasCloseButton = false,
    });

    /// <summary>A failed login enters the game, too: it goes on offline and tries again by itself.</summary>
    static void OnLoginResult(bool success)
    {
        if (success)
            UIPopupSaveProgressController.SendLoginEvent();
        EnterGame();
    }

    /// <summary>Takes the player inside. A late answer finds him there.</summary>
    internal static void EnterGame()
    {
        MyMain.Game.InitManager(isLogin: true);
        if (!SceneFsm.mInstance.IsAtDoor)
            return;
        SceneFsm.mInstance.EnterGame();
        // The door stays in sight until the village is there.
        if (UIManager.Instance.GetOpenedWindowByPath(UINameConst.UILogin) is { } door)
            UIRoot.Instance.BlockInput(door);
        StopWaiting();
    }

    /// <summary>The server has answered. What else the player was told meanwhile, such as that his disk is full, is still to be read.</summary>
    internal static void StopWaiting()
    {
        Global.HideUIWaiting();
        if (UIManager.Instance.GetOpenedWindowByPath<UIPopupNoticeController>(UINameConst.UINotice) is { Data.DescString: LateAnswerKey })
            UIManager.Instance.CloseWindow(UINameConst.UINotice, destroy: true);
    }
}
