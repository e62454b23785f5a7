/// <summary>Ties the village to a sign-in and unties it, with all that the player sees of that.</summary>
public class FaceBookSubSystem : GlobalSystem<FaceBookSubSystem>
{
    /// <summary>Where the player was when he wanted it.</summary>
    public const string PositionPopUp = "pop", PositionLogin = "login", PositionSetting = "settings";

    const float LongestWait = 10;

    /// <summary>Whoever has asked to go does nothing more here: he would be torn out of it.</summary>
    const float LongestFarewell = 90;

    bool _bindingMark;

    /// <summary>Hear whether an attempt worked.</summary>
    public Listeners<bool> OnLogin { get; } = new();
    public Listeners<bool> OnLogout { get; } = new();

    /// <summary>Whether an attempt has begun since somebody last asked.</summary>
    public bool BindingMark
    {
        get
        {
            var mark = _bindingMark;
            _bindingMark = false;
            return mark;
        }
    }

    /// <summary>Lets the player sign in, as often as he wants to try.</summary>
    public void Login(string position)
    {
        GamePauseManager.Instance.RegisterPauseReason(GamePauseManager.PauseReasonMask.BindFacebook);
        Global.ShowUIWaiting(LongestWait);
        _bindingMark = true;
        AccountManager.Instance.BindFacebook(success =>
        {
            Log.Info($"bind facebook result : {success} from {position}");
            Global.HideUIWaiting();
            if (!success)
                UIPopupMsgBoxController.Popup(new() { content = "UI_POPUP_FB_FAILED_Content", txtOk = "UI_BUTTON_Retry", onButtonOk = () => Login(position) });
            OnLogin.Call(success);
        });
    }

    /// <summary>
    /// Leads to the door, where anybody may come in with a word of his own. The village keeps its word, and opens with it here and
    /// elsewhere.
    /// </summary>
    public void Leave()
    {
        if (!IsOnline())
            return;
        UIPopupMsgBoxController.Popup(new()
        {
            content = LocalizationManager.Instance.GetLocalizedStringWithFormats("UI_leave_text", Saved.Common.FacebookName),
            txtOk = "UI_leave_button",
            onButtonOk = () => GoAway().WrapErrors(),
        });
    }

    /// <summary>Unties the village if the player is sure, and leads to the door. Behind that is the village which is at home on this device.</summary>
    public void Logout()
    {
        if (!IsOnline())
        {
            OnLogout.Call(false);
            return;
        }
        UIPopupMsgBoxController.Popup(new()
        {
            content = "UI_POPUP_EXIT_Content",
            txtOk = "UI_POPUP_EXIT_BUTTON_Exit",
            onButtonOk = () => Untie().WrapErrors(),
        });
    }

    static async Task GoAway()
    {
        await BringAlong();
        AccountManager.Instance.Leave();
        Global.HideUIWaiting();
    }

    async Task Untie()
    {
        await BringAlong();
        AccountManager.Instance.LogoutWithFacebook(Finish);
    }

    /// <summary>What the server has not heard of yet waits on this device, but other devices want it, too.</summary>
    static async Task BringAlong()
    {
        Global.ShowUIWaiting(LongestFarewell);
        var (copy, latest) = (StorageManager.Instance.BringToServer(), Time.RealSeconds + LongestWait);
        while (!copy.IsCompleted && Time.RealSeconds < latest)
            await Wait.NextFrame;
    }

    static bool IsOnline()
    {
        if (!APIManager.Instance.HasNetwork)
            Tell("UI_NTWORKXNET_Content");
        return APIManager.Instance.HasNetwork;
    }

    void Finish(bool success)
    {
        Global.HideUIWaiting();
        if (success)
        {
            // From here on the device itself tells who plays: its host, if this was a guest.
            AccountManager.Instance.Clear();
            SceneFsm.mInstance.BackToLogin();
        }
        else
            Tell("UI_LOGOUT_POPUP_FAILED_Content");
        OnLogout.Call(success);
    }

    static void Tell(string text) => UIPopupMsgBoxController.Popup(new() { content = text, txtOk = "UI_button_continue" });
}
