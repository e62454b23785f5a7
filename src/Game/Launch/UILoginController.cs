using Gameplay;
using ZorvanSDK.Account;
using ZorvanSDK.Storage;

/// <summary>The first window after loading: from here the player enters the game.</summary>
public class UILoginController : UIWindowController
{
    const double TapGuardSeconds = 3;
    const float LoginSeconds = 10;
    const float SpinnerDelay = 0.5f;

    double lastTap = double.NegativeInfinity;

    public override bool OnBack() => false;

    protected override void PrivateAwake()
    {
        isPlayDefaultAudio = false;
        BindEvent("PlayButton", action: _ => OnClickPlayButton());
    }

    /// <summary>True for a tap that may act; others follow too soon.</summary>
    bool PassesGuard()
    {
        if (Time.RealSeconds - lastTap < TapGuardSeconds)
            return false;
        lastTap = Time.RealSeconds;
        return true;
    }

    void OnClickPlayButton()
    {
        if (!PassesGuard())
            return;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIWaiting, LoginSeconds, SpinnerDelay);
        AccountManager.Instance.Login(OnLoginResult);
    }

    /// <summary>A failed login enters the game, too: it goes on offline.</summary>
    void OnLoginResult(bool success)
    {
        MyMain.Game.InitManager(isLogin: true);
        SceneFsm.mInstance.EnterGame();
        Global.HideUIWaiting();
    }
}
