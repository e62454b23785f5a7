/// <summary>One letter, unfolded. However the player leaves it, he takes what was in it.</summary>
public class UIPopupMailController : UIWindowController, IPopsUp, ISampled
{
    const float LongestWait = 30, PatientSeconds = 0.5f;

    Mail mail = new();
    Action<Action<bool>> take = static _ => { };

    public static void Open(Mail mail) => Open(mail, taken => MailDataModel.Instance.ClaimMail(mail.MailId, taken));

    /// <param name="mail">What it says and holds.</param>
    /// <param name="take">Gives the player what is in it, and says whether that worked.</param>
    public static void Open(Mail mail, Action<Action<bool>> take) => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMail, mail, take);

    /// <summary>Opens the first letter that nobody has read, if there is one.</summary>
    public static bool CanShowUI()
    {
        if (MailDataModel.Instance.GetAnyNoReadMail() is not { } mail)
            return false;
        Open(mail);
        return true;
    }

    public override void ClickUIMask()
    {
        if (!canClickMask)
            return;
        canClickMask = false;
        Global.ShowUIWaiting(LongestWait, delay: PatientSeconds);
        take(OnClaimed);
    }

    protected override void PrivateAwake() => BindEvent("Root/ReplayButton", action: _ => OnBack());

    protected override void OnOpenWindow(params object?[] objs)
    {
        (mail, take) = ((Mail)objs[0]!, (Action<Action<bool>>)objs[1]!);
        GetItem<LocalizeText>("Root/Title/Text").SetText(() => MailDataModel.GetSystemMailTitle(mail));
        GetItem<LocalizeText>("Root/TextGroup/Viewport/Content/Text").SetText(() => MailDataModel.GetSystemMailMessage(mail));
        if (mail.Rewards.Count == 0)
            GetItem<LocalizeText>("Root/ReplayButton/Text").SetTerm("UI_button_read");
        GetItem("Root/RewardGroup")!.ShowRows(mail.Rewards, static (cell, reward) => RewardData.Of(cell).UpdateReward((int)reward.RewardId, (int)reward.RewardValue));
    }

    void OnClaimed(bool isTaken)
    {
        Global.HideUIWaiting();
        if (!isTaken && mail.Rewards.Count > 0)
            CommonUtils.OpenCommonConfirmWindow(new() { DescString = MailDataModel.Instance.Mails.ContainsKey(mail.MailId) ? "UI_mail_claim_fail" : "UI_mail_gone" });
        if (this.Exists())
            AnimCloseWindow();
    }

    public static void OpenSample() => Open(Sample("The baker counted again", hasPresents: true));

    internal static Mail Sample(string title, bool hasPresents)
    {
        var mail = new Mail { MailId = title, MailInfo = new() { Title = title, Message = "There were thirteen in your dozen. She says that this is no mistake.\n\nOona" } };
        if (hasPresents)
            mail.Rewards.Add([new() { RewardId = 101, RewardValue = 20 }, new() { RewardId = 202, RewardValue = 7200 }, new() { RewardId = 1003, RewardValue = 1 }]);
        return mail;
    }
}
