/// <summary>Ties the village to a sign-in, or brings the one that is tied to it. The sign-in is the test service's: a word, and no password.</summary>
public class UIPopupSaveProgressController : SettingsPageController
{
    const int LongestWord = 24;
    const float LongestWait = 30;

    static ulong PlayerId => Saved.Common.PlayerId;

    /// <summary>Whether the player may mean another village than the one behind the door: he has no word, or has not been inside with it.</summary>
    public static bool IsOfferedAtDoor => APIManager.Instance.HasNetwork && (!AccountManager.Instance.HasBindFacebook() || !Saved.Home.HasBeenHome);

    /// <summary>Asks for the word of a village. One that was written before gives way first; if its village had only not come yet, that opens instead.</summary>
    public static void OpenAtDoor()
    {
        if (!AccountManager.Instance.HasBindFacebook())
        {
            UIManager.Instance.OpenHomeWindow(UINameConst.UISaveProgress);
            return;
        }
        Global.ShowUIWaiting(LongestWait);
        AccountManager.Instance.Login(isCompared =>
        {
            if (!isCompared)
                OnUntied(false);
            else if (StorageManager.Instance.HasBegun)
                UILoginController.EnterGame();
            else
                AskForAnotherWord();
        });
    }

    /// <summary>Tells the service that knows where players come from that one has signed in.</summary>
    public static void SendLoginEvent() => GameBIManager.Instance.SendAdjust("social_login");

    protected override void PrivateAwake()
    {
        LeadsBack = !SceneFsm.mInstance.IsAtDoor;
        if (!LeadsBack)
        {
            var isOther = StorageManager.Instance.HasBegun;
            GetItem<LocalizeText>("Root/Title/Text").SetTerm(isOther ? "UI_login_other" : "UI_login_bound");
            GetItem<LocalizeText>("Root/Text").SetTerm(isOther ? "UI_bind_text_other" : "UI_bind_text_door");
        }
        else if (ConfigurationController.Instance.IsServerOwn)
            GetItem<LocalizeText>("Root/Text").SetTerm("UI_bind_text_own");
        var (word, button) = (GetItem<TextField>("Root/Word"), GetItem<Button>("Root/FBSignButton"));
        (word.Limit, word.Accepts, button.Interactable) = (LongestWord, char.IsLetterOrDigit, false);
        word.Changed += text => button.Interactable = text != "";
        BindEvent("Root/FBSignButton", action: _ => SignIn(word.Text.ToLowerInvariant()));
        ShowReward();
    }

    /// <summary>The village thanks for it once. Whoever returns to his has had that.</summary>
    void ShowReward()
    {
        var rewards = ResData.ParseList(GlobalConfigManager.Instance.GetGlobal_Config_Number_Value(GlobalStringConfigKey.link_fb_reward)) ?? [];
        var list = GetItem("Root/Reward")!;
        list.ActiveSelf = LeadsBack && rewards.Count > 0 && !Saved.Home.BuildReward_FB;
        list.ShowRows(rewards, static (row, reward) => new UIItemData(row, "Icon", valueTxtKey: "AmountText").SetData(reward, UIItemData.ValueTextFormat.PlusNumber));
    }

    /// <summary>The word that was written last opens nothing any more.</summary>
    static void AskForAnotherWord()
    {
        Global.ShowUIWaiting(LongestWait);
        AccountManager.Instance.LogoutWithFacebook(OnUntied);
    }

    static void OnUntied(bool success)
    {
        Global.HideUIWaiting();
        if (success)
            UIManager.Instance.OpenHomeWindow(UINameConst.UISaveProgress);
        else
            CommonUtils.OpenCommonConfirmWindow(new() { DescString = "UI_LOGOUT_POPUP_FAILED_Content" });
    }

    static void SignIn(string word)
    {
        Global.ShowUIWaiting(LongestWait);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBindFacebookLogin);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventFtueEnterLoginClick, "2");
        TestFacebook.Person = word;
        var before = PlayerId;
        AccountManager.Instance.BindFacebook(Finish, taken: SceneFsm.mInstance.IsAtDoor ? null : goThere => AskAboutTakenWord(word, goThere));

        void Finish(bool success)
        {
            if (success || !AccountManager.Instance.HasBindFacebook())
            {
                OnBindFacebookResult(success, word, isNew: PlayerId == before || StorageManager.Instance.WasNewToServer || !StorageManager.Instance.HasBegun);
                return;
            }
            // The word was accepted, but nothing has come of its village.
            Global.HideUIWaiting();
            Close(() => UILoginController.AskToGoOffline(() =>
            {
                Global.ShowUIWaiting(LongestWait);
                AccountManager.Instance.Login(Finish);
            }));
        }
    }

    /// <summary>A word is easily thought of by two players. Only who says that the other village is his goes there.</summary>
    static void AskAboutTakenWord(string word, Action goThere)
    {
        Global.HideUIWaiting();
        CommonUtils.OpenCommonConfirmWindow(new()
        {
            DescString = LocalizationManager.Instance.GetLocalizedStringWithFormats("UI_bind_taken", word),
            OKButtonText = "UI_button_yes",
            OKCallback = () =>
            {
                Global.ShowUIWaiting(LongestWait);
                goThere();
            },
            HasCancelButton = true,
            CancelButtonText = "UI_bind_other",
            HasCloseButton = false,
        });
    }

    /// <summary>The window may be gone by now: the player can have been asked which village goes on.</summary>
    /// <param name="isNew">The word has opened no village before.</param>
    static void OnBindFacebookResult(bool success, string word, bool isNew)
    {
        Global.HideUIWaiting();
        if (!success)
        {
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventBindFacebookFail, "UNKNOWN");
            CommonUtils.OpenCommonConfirmWindow(new()
            {
                DescString = AccountManager.Instance.WasRefused ? "UI_bind_fb_fail_authen_error_text"
                    : APIManager.Instance.HasNetwork ? "UI_loading_login_error" : "UI_NTWORKXNET_Content",
                HasCloseButton = false,
            });
            return;
        }
        SendLoginEvent();
        Close(() => GoOn(word, isNew));
    }

    /// <summary>Goes on when the window is gone: while it closes it takes the second half of a double click, which would answer a notice unread.</summary>
    static void Close(Action then)
    {
        if (UIManager.Instance.GetOpenedWindowByPath(UINameConst.UISaveProgress) is { IsClosing: false } window)
            window.AnimCloseWindow(then);
        else
            then();
    }

    static void GoOn(string word, bool isNew)
    {
        if (isNew && SceneFsm.mInstance.IsAtDoor)
        {
            AskAboutNewWord(word);
            return;
        }
        var isHere = !SceneFsm.mInstance.IsAtDoor && SceneFsm.mInstance.ClientInited;
        UILoginController.EnterGame();
        if (isHere)
            CommonUtils.OpenCommonConfirmWindow(new()
            {
                DescString = LocalizationManager.Instance.GetLocalizedStringWithFormats(ConfigurationController.Instance.IsServerOwn ? "UI_bind_done_own" : "UI_bind_done", word),
                OKCallback = Thank,
                CancelCallback = Thank,
            });

        static void Thank() => CoroutineManager.Instance.StartCoroutine(BackHomeControl.BuildAccountReward());
    }

    /// <summary>Whoever has a village and mistyped its word must not begin another one unawares.</summary>
    static void AskAboutNewWord(string word) => CommonUtils.OpenCommonConfirmWindow(new()
    {
        DescString = LocalizationManager.Instance.GetLocalizedStringWithFormats("UI_bind_new", word),
        OKButtonText = "UI_button_yes",
        OKCallback = UILoginController.EnterGame,
        HasCancelButton = true,
        CancelButtonText = "UI_bind_other",
        CancelCallback = AskForAnotherWord,
        HasCloseButton = false,
        IsLockSystemBack = true,
    });
}
