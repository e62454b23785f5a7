using System.Text.RegularExpressions;
using static ZorvanSDK.Network.API.Protocol.UserComplainMessage.Types;

/// <summary>
/// Notes back and forth between the player and the village. Below them stand the questions that others ask, which are answered
/// at once.
/// </summary>
public partial class UIPopupContactUsController : SettingsPageController, ISampled
{
    const int MaxInputLength = 2000;
    const int Greeting = 0;

    TextField message = null!, email = null!;
    SceneObject notes = null!;

    /// <summary>The village's own words below all notes, with the questions that it knows.</summary>
    SceneObject? offer;

    static ContactUsConfigManager Questions => ContactUsConfigManager.Instance;

    /// <summary>Nobody but the player sees what is sent.</summary>
    static bool IsAlone => ConfigurationController.Instance.IsServerOwn;

    protected override void PrivateAwake()
    {
        notes = GetItem<ScrollArea>("Root/Notes").Content!;
        message = GetItem<TextField>("Root/Message");
        email = GetItem<TextField>("Root/Email");
        message.Limit = MaxInputLength;
        // Support reads these notes in tools that know no pictures within a text.
        message.Accepts = sign => !char.IsSurrogate(sign);
        BindEvent("Root/SendButton", action: _ => Send());
        email.Object.ActiveSelf = !IsAlone;
        // The notes get the room of a field that is not there.
        if (IsAlone)
            GetItem("Root/Notes")!.Rect!.OffsetMin -= new Vector2(0, email.Object.Rect!.Height);
    }

    /// <summary>Takes whether the way back leads to the settings.</summary>
    protected override void OnOpenWindow(params object?[] objs)
    {
        LeadsBack = objs is not [false, ..];
        email.SetSilently(ContactUsModel.GetSubscribeEmailAddress());
        Global.ShowUIWaiting(10);
        ContactUsModel.GetMessageList(all =>
        {
            Global.HideUIWaiting();
            if (!this.Exists())
                return;
            foreach (var note in all ?? [])
                Add(note);
            Offer(LocalizationManager.Instance.GetLocalizedString(IsAlone ? "UI_contactus_empty_own" : "UI_contactus_empty"));
        });
    }

    void Send()
    {
        var address = email.Text.Trim();
        if (message.Text.Trim() == "")
            Tell("UI_contactus_panel_input_popup_text");
        else if (address != "" && !CommonUtils.IsEmail(address))
            Tell("UI_contactus_panel_email_err_text");
        else
        {
            var common = Saved.Common;
            if (common.Email == "")
                common.Email = address;
            Global.ShowUIWaiting(30);
            ContactUsModel.SenMyMessage(address, message.Text, OnSent);
        }
    }

    void OnSent(UserComplainMessage? sent)
    {
        Global.HideUIWaiting();
        if (!this.Exists())
            return;
        if (sent == null)
        {
            Tell("UI_contactus_panel_send_err_text");
            return;
        }
        message.SetSilently("");
        Add(sent);
        Offer(IsAlone ? LocalizationManager.Instance.GetLocalizedString("UI_contactus_hello_own") : Questions.GetAnswer(Greeting));
    }

    void Add(UserComplainMessage note)
    {
        if (note.MessageType == MessageType.Complain)
            AddMine(note.Message, note.CreatedAt);
        else if (note.MessageType == MessageType.Reply)
            AddTheirs(note.Message, note.CreatedAt);
    }

    void AddMine(string text, ulong time) => PlayerPicture.ShowOn(GetItem<Image>("Photo/Head", AddNote("Mine", text, time)));

    SceneObject AddTheirs(string text, ulong time)
    {
        var note = AddNote("Theirs", WithLinks(text), time);
        GetItem<Label>("Card/Text", note).LinkClicked += static address => Runtime.Current.Shell.OpenAddress(address);
        return note;
    }

    /// <summary>Copies one of the two kinds of notes to the end, and shows it.</summary>
    SceneObject AddNote(string kind, string text, ulong time)
    {
        var note = GetItem(kind, notes)!.Copy(notes);
        note.ActiveSelf = true;
        GetItem<LocalizeText>("Card/Text", note).SetText(text);
        GetItem<LocalizeText>("Card/Time", note).SetText(Utils.FormatMoment(time));
        StartRoutine(ScrollToEnd());
        return note;
    }

    /// <summary>Says something below all notes, in place of what was said there before.</summary>
    void Offer(string text)
    {
        offer?.DestroyNow();
        offer = AddTheirs(text, Now());
        ShowQuestions(offer, Greeting);
    }

    /// <summary>Shows the answer to a question, and what may be asked next.</summary>
    void Answer(int id) => ShowQuestions(AddTheirs(Questions.GetAnswer(id), Now()), id);

    void ShowQuestions(SceneObject note, int id)
    {
        var list = GetItem("Card/Questions", note)!;
        var next = Questions.GetQuestions(id);
        list.ActiveSelf = next.Count > 0;
        list.ShowRows(next, (row, question) =>
        {
            GetItem<LocalizeText>("Text", row).SetText(Questions.GetQuestion(question.Id));
            BindClick("", _ => Ask(question.Id), row);
        });
    }

    void Ask(int id)
    {
        AddMine(Questions.GetQuestion(id), Now());
        Answer(id);
        APIManager.Instance.Send<CAutoSendUserComplainMessage, SAutoSendUserComplainMessage>(new() { Id = (uint)id, Locale = LocalizationManager.Instance.GetCurrentLocale() }, answer =>
        {
            if (this.Exists() && Questions.GetSuccessor((int)answer.Id) is not 0 and var successor)
                Answer(successor);
        }, static (error, text, _) => Log.Info($"CAutoSendUserComplainMessage erro code = {error} message = {text}"));
    }

    /// <summary>The new note has its place at the end of the frame.</summary>
    IEnumerator ScrollToEnd()
    {
        yield return Wait.FrameEnd;
        GetItem<ScrollArea>("Root/Notes").VerticalPosition = 0;
    }

    static ulong Now() => (ulong)Time.DeviceMilliseconds;

    static void Tell(string key) => CommonUtils.OpenCommonConfirmWindow(new() { DescString = key });

    /// <summary>Lets web addresses be tapped. Tags that somebody wrote are shown as they stand: an invisible sign behind "&lt;" makes them none.</summary>
    public static string WithLinks(string text) =>
        Link().Replace(text.Replace("<", "<\u2060"), static link => $"<a href={link.Value}><color=blue><u>{link.Value}</u></color></a>");

    /// <summary>An address ends before the full stop of its sentence, and before letters that follow without a space, as in Japanese.</summary>
    [GeneratedRegex(@"https?://([\w-]+\.)+[\w-]+(/([\w\-./?%&=#]*[\w\-/%&=])?)?", RegexOptions.ECMAScript)]
    private static partial Regex Link();

    public static void OpenSample()
    {
        if (UIManager.Instance.OpenHomeWindow<UIPopupContactUsController>(UINameConst.UIContactUs) is not { } window)
            return;
        window.AddMine("My oven has been cold since yesterday. The bread looks at me.", Now());
        window.AddTheirs("Ours too. The baker says that it helps to ask the oven nicely: https://willowmend.example/ovens", Now());
    }
}
