/// <summary>The player's letters. A golden stamp means that something is in it.</summary>
public class UIPopupMailListController : UIWindowController, ISampled
{
    readonly EventListeners events = new();

    static MailDataModel Model => MailDataModel.Instance;

    protected override void PrivateAwake() => events.Add(EventEnum.GLOBAL_MAIL_UPDATED, _ => OnMailUpdate());
    protected override void OnOpenWindow(params object?[] objs) => RefreshUI();
    protected override void Destroyed() => events.Clear();

    void RefreshUI()
    {
        GetItem("Root/Empty")!.ActiveSelf = Model.Mails.Count == 0;
        GetItem("Root/MiddleGroup")!.ShowRows([.. Model.Mails.Values], (row, mail) =>
        {
            GetItem<LocalizeText>("TitleText", row).SetText(() => MailDataModel.GetSystemMailTitle(mail));
            GetItem("IconGroup/HintIcon", row)!.ActiveSelf = mail.Rewards.Count > 0;
            BindClick("Button", _ => Open(mail), row);
            BindClick("", _ => Open(mail), row);
        });
    }

    /// <summary>The second half of a double click would take what is in the letter before anybody has read it.</summary>
    static void Open(Mail mail)
    {
        SecondClick.Await(Runtime.Current.Input.Position, Time.RealSeconds);
        UIPopupMailController.Open(mail);
    }

    /// <summary>With the last letter the window goes. Who looks into an empty box may do so as long as he likes.</summary>
    void OnMailUpdate()
    {
        if (Model.HasNoReadMails() || GetItem("Root/Empty")!.ActiveSelf)
            RefreshUI();
        else
            AnimCloseWindow();
    }

    public static void OpenSample()
    {
        string[] titles = ["The baker counted again", "New bench by the river", "A question from the teacher", "Thank you for waiting"];
        Model.Show(titles.Select((title, number) => UIPopupMailController.Sample(title, hasPresents: number % 3 == 0)));
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupMailList);
    }
}
