/// <summary>One letter, unfolded. However the player leaves it, he takes what was in it.</summary>
public class UIPopupMailController : UIWindowController, ISampled
{
    const float LongestWait = 30, PatientSeconds = 0.5f;

    Mail mail = new();

    public static void Open(Mail mail) => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMail, mail);

    public override void ClickUIMask()
    {
        if (!canClickMask)
            return;
        canClickMask = false;
        Global.ShowUIWaiting(LongestWait, delay: PatientSeconds);
        MailDataModel.Instance.ClaimMail(mail.MailId, OnClaimed);
    }

    protected override void PrivateAwake() => BindEvent("Root/ReplayButton", action: _ => OnBack());

    protected override void OnOpenWindow(params object?[] objs)
    {
        mail = (Mail)objs[0]!;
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
            CommonUtils.OpenCommonConfirmWindow(new() { DescString = "UI_mail_claim_fail" });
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
