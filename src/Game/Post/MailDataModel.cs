/// <summary>
/// The player's letters. The server is asked for them every minute, and hands each out once; what is in it is then given here.
/// So that no cut-off answer swallows a present, the save notes what is being taken before the server hears of it.
/// </summary>
public class MailDataModel : Manager<MailDataModel>
{
    const float REQUEST_MAIL_CD = 60;
    const string MAIL_READ_STATE = "MAIL_READ_STATE";

    /// <summary>Stands before the id of a letter whose presents are being taken. Behind it is what is in it, or nothing once the player has that.</summary>
    const string TakingMark = "mail:";

    /// <summary>How many letters are remembered once the player has them. Older ones have long left every box.</summary>
    const int MostRemembered = 200;

    readonly OrderedDictionary<string, Mail> mails = [];

    /// <summary>Which letters count as read on this device, though they are still in the box.</summary>
    readonly Dictionary<string, bool> m_MailStateDict = LoadLocalMailState();

    /// <summary>The letters by their ids, in the server's order.</summary>
    public IReadOnlyDictionary<string, Mail> Mails => mails;

    /// <summary>The presents on their way, such as "101,20;201,50". Nobody else who plays on this device gets them.</summary>
    static StorageDictionary<string, string> Taking => Saved.Common.Extensions;

    public bool HasNoReadMails() => GetAnyNoReadMail() != null;

    /// <summary>The first letter that is not marked as read.</summary>
    public Mail? GetAnyNoReadMail() => mails.Values.FirstOrDefault(mail => !IsMailReaded(mail.MailId));

    public bool IsMailReaded(string id) => m_MailStateDict.GetValueOrDefault(id);

    public void ReadMail(string id, bool value)
    {
        m_MailStateDict[id] = value;
        Runtime.Current.Preferences.Set(MAIL_READ_STATE, Json.Write(m_MailStateDict));
    }

    /// <summary>Asks for the letters now, and every minute from now on.</summary>
    public void RequestMailList()
    {
        Repeat(nameof(Ask), REQUEST_MAIL_CD, REQUEST_MAIL_CD, Ask);
        Ask();
    }

    /// <summary>
    /// Takes a letter with all that is in it. The callback hears whether that worked; if not, the letter stays, unless its time
    /// was over or an earlier try had taken it after all.
    /// </summary>
    public void ClaimMail(string id, Action<bool> callback) => Claim(id, callback).WrapErrors();

    public static string GetSystemMailTitle(Mail mail) => InfoOf(mail).Title;
    public static string GetSystemMailMessage(Mail mail) => InfoOf(mail).Message;

    /// <summary>The next player has letters of his own.</summary>
    internal void Forget()
    {
        CancelRepeat(nameof(Ask));
        mails.Clear();
    }

    internal void Show(IEnumerable<Mail> listed)
    {
        mails.Clear();
        // A village that goes on with another player has read its letters.
        foreach (var mail in listed.Where(static mail => Taking.GetValueOrDefault(TakingMark + mail.MailId) != ""))
            if (!mails.TryAdd(mail.MailId, mail))
                Log.Error($"The server lists the letter \"{mail.MailId}\" twice.");
        EventDispatcher.Instance.DispatchEvent(EventEnum.GLOBAL_MAIL_UPDATED);
    }

    static Dictionary<string, bool> LoadLocalMailState()
    {
        try { return Json.Read<Dictionary<string, bool>>(Runtime.Current.Preferences.GetText(MAIL_READ_STATE, "{}")); }
        catch (FormatException error)
        {
            Log.Error($"Nobody knows any more which letters were read: {error.Message}");
            return [];
        }
    }

    void Ask() => APIManager.Instance.Send<CListMail, SListMail>(new(), answer =>
    {
        Show(answer.Mails);
        SettleOld();
    }, (error, text, _) => Log.Info($"No letters from the server: {error} {text}"));

    async Task Claim(string id, Action<bool> callback)
    {
        if (!mails.TryGetValue(id, out var mail))
        {
            callback(false);
            return;
        }
        if (mail.Rewards.Count > 0)
        {
            // The operator can still correct a letter that nobody has taken.
            if (!mail.Rewards.All(reward => Presents.IsKnown(new((int)reward.RewardId, (int)reward.RewardValue), id)))
            {
                callback(false);
                return;
            }
            Taking[TakingMark + id] = string.Join(';', mail.Rewards.Select(reward => $"{reward.RewardId},{reward.RewardValue}"));
            StorageManager.Instance.SaveToLocal();
            if (!await Runtime.Current.MainLoop.Beside(Runtime.Current.Preferences.SaveNow))
            {
                callback(false);
                return;
            }
        }
        APIManager.Instance.Send<CClaimMail, SClaimMail>(new() { MailId = id }, answer =>
        {
            Give(answer.MailId);
            mails.Remove(answer.MailId);
            callback(true);
            EventDispatcher.Instance.DispatchEvent(EventEnum.GLOBAL_MAIL_UPDATED);
        }, (error, text, _) =>
        {
            Log.Info($"The letter \"{id}\" could not be taken: {error} {text}");
            var isGone = error == ErrorCode.ParameterError && mails.Remove(id);
            callback(false);
            if (!isGone)
                return;
            EventDispatcher.Instance.DispatchEvent(EventEnum.GLOBAL_MAIL_UPDATED);
            SettleOld();
        });
    }

    /// <summary>Looks after presents whose letter has left the box while nobody heard the answer: it was taken, or its time was over.</summary>
    void SettleOld()
    {
        string[] open = [.. Taking.Where(static note => note.Key.StartsWith(TakingMark) && note.Value != "").Select(static note => note.Key[TakingMark.Length..]).Where(id => !mails.ContainsKey(id))];
        if (open.Length == 0 || !SceneFsm.mInstance.IsHome)
            return;
        APIManager.Instance.Send<CCheckClaimMails, SCheckClaimMails>(new() { MailIds = { open } }, answer =>
        {
            foreach (var (id, isTaken) in answer.CheckResult)
                if (isTaken)
                    Give(id);
                else
                    Taking.Remove(TakingMark + id);
        });
    }

    /// <summary>Gives what was noted for a letter, and notes in the same save that the player has it.</summary>
    static void Give(string id)
    {
        if (Taking.GetValueOrDefault(TakingMark + id) is not { Length: > 0 } noted)
            return;
        // Removed, so that the note that follows stands at the end, as the latest one.
        Taking.Remove(TakingMark + id);
        Presents.Settle(TakingMark + id, noted);
        foreach (var (old, _) in Taking.Where(static note => note.Key.StartsWith(TakingMark) && note.Value == "").SkipLast(MostRemembered).ToList())
            Presents.Forget(old);
        Presents.Give(ResData.ParseList(noted)!, id);
    }

    static Mail.Types.MailInfo InfoOf(Mail mail) =>
        mail.LocaleMailInfos.TryGetValue(LocalizationManager.Instance.GetCurrentLocale(), out var info) || mail.LocaleMailInfos.TryGetValue("en", out info)
            ? info : mail.MailInfo ?? new();
}
