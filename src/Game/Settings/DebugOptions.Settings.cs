/*
 * Gives testers commands that wipe the save, open save and account windows, and reset the like
 * prompt. Each method is one entry, whose Option attribute carries category, label and sometimes a
 * sort number or flags. Plain windows open through Show, while some other commands call
 * HideDebugPanel themselves.
 */
using Willowmend.Testers;

/// <summary>The save as a whole, and the windows around the account.</summary>
public sealed partial class DebugOptions
{
    [Option(categoryUI, "删档并退出", Sort = -30, Saves = true, Quits = true)]
    public void DeleteAllStorage() => StorageManager.Instance.ForgetPlayerAndQuit();

    [Option(categoryUI, "关闭", Sort = -20)]
    public void CloseDebug() => HideDebugPanel();

    [Option(categoryUI, "弹出奖励测试")]
    public void TestRewawrdTips() => RewardTipsManager.Instance.ShowRewardTips(Vector3.Zero, [new(102, 10), new(101204, 1)]);

    [Option(categoryUI, "显示SaveProgress")]
    public void ShowUISaveProgress() => Show(UINameConst.UISaveProgress);

    /// <summary>
    /// Offers the running save, serialised on the spot, as the profile to choose, so no server copy
    /// is needed.
    /// </summary>
    [Option(categoryUI, "测试选档")]
    public void TestSeleclStorage() => Show(UINameConst.UIPopupChooseProgress, new Profile { Json = StorageManager.Instance.ToJson() });

    [Option(categoryUI, "强制服务器档界面")]
    public void OpenForceServerWindow()
    {
        // With no close button and system back locked, OK is the way on; only then does the
        // callback return to login. The panel hides at once, without waiting.
        CommonUtils.OpenCommonConfirmWindow(new()
        {
            DescString = "&key.UI_profile_force_use_server_profile_desc",
            HasCloseButton = false,
            IsLockSystemBack = true,
            OKCallback = static () =>
            {
                SceneFsm.mInstance.BackToLogin();
                LocalizationManager.Instance.MatchLanguage();
            },
        });
        HideDebugPanel();
    }

    [Option(categoryUI, "注册推送 ")]
    public void RegistLocalNotifications()
    {
        NotificationManager.Instance.RegistLocalNotifications();
        HideDebugPanel();
    }

    [Option(categoryUI, "评论")]
    public void ShowRate() => Show(UINameConst.UIPopupRateUs);

    [Option(categoryUI, "隐私协议")]
    public void ShowPrivacy()
    {
        HideDebugPanel();
        UIManager.Instance.OpenRizezuzWindow("PrivacyPolicy", windowType: UIWindowType.PopupTip);
    }

    [Option(categoryUI, "LikeUs")]
    public void ShowLikeUs() => Show(UINameConst.UIPopupLikeUs);

    /// <summary>
    /// Clears only the finished flag; ShowLikeUs opens the window.
    /// </summary>
    [Option(categoryUI, "重置LikeUs", Saves = true)]
    public void ClearShowLikeUs() => Saved.Home.LikeUsFinish = false;
}
