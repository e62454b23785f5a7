/*
 * Serves the operator's mail files as letters to players and records in the table claimed_mail who
 * has claimed what. List and Claim both ask IsFor whether a mail is current and meant for the
 * player, so what can be claimed follows the same rule as what is shown. Check looks at the
 * recorded claims alone. The files come through a LiveFolder, whose keys serve as mail ids, and
 * Forget edits or deletes those files when a player leaves.
 */
using System.Text.RegularExpressions;

namespace Willowmend.GameServer;

/// <summary>One mail as the operator writes it.</summary>
sealed record MailFile : TranslatedRecord
{
    public List<LiveReward> Rewards { get; init; } = [];

    /// <summary>The players it goes to. Empty stands for everybody.</summary>
    public HashSet<long> Players { get; init; } = [];

    public static MailFile Read(string text, LiveFolders live)
    {
        var mail = Read<MailFile>(text);
        live.Check(mail.Rewards);
        return mail;
    }
}

/// <summary>The players' letter boxes. A mail can be claimed once, since the client pays from its own copy.</summary>
sealed partial class Mails(Database database, LiveFolders live, TimeProvider clock)
{
    /// <summary>
    /// The second delegate voices doubts about a file: the players are looked at first, and the
    /// rewards only when nothing was found there.
    /// </summary>
    readonly LiveFolder<MailFile> folder = live.Open("mails", text => MailFile.Read(text, live), mail => live.DoubtPlayers(mail.Players) ?? LiveReward.DoubtPearls(mail.Rewards));

    public SListMail List(Caller caller, CListMail request)
    {
        var claimed = ClaimedBy(caller);
        var now = clock.GetUtcNow();
        // Newest start first. Mails that start at the same moment are ordered by their key, so the
        // list does not change its order between two calls.
        var mails = folder.Files
            .Where(file => IsFor(caller.Player, file.Value, now) && !claimed.Contains(file.Key))
            .OrderByDescending(file => file.Value.From)
            .ThenBy(file => file.Key, StringComparer.Ordinal);
        return new SListMail
        {
            Mails = { mails.Select(file => Letter(caller.Player, file.Key, file.Value)) },
            ServerTime = now.Milliseconds(),
        };
    }

    public SClaimMail Claim(Caller caller, CClaimMail request)
    {
        // A mail that does not exist, is not current or is meant for others gets the same answer,
        // so a player cannot find out about letters to somebody else.
        if (!folder.Files.TryGetValue(request.MailId, out var mail) || !IsFor(caller.Player, mail, clock.GetUtcNow()))
            throw new ApiError(ErrorCode.ParameterError, "there is no such mail");
        // The insert itself is the test for an earlier claim: zero rows means that the pair of
        // player and mail was already there. Asking first and inserting afterwards would let two
        // claims at once both pass.
        if (database.Run($"INSERT OR IGNORE INTO claimed_mail (player, mail) VALUES ({caller.Player}, {request.MailId})") == 0)
            throw new ApiError(ErrorCode.ParameterError, "the mail is claimed");
        return new SClaimMail { MailId = request.MailId };
    }

    /// <summary>Tells a client whose claim was cut off whether it counted.</summary>
    public SCheckClaimMails Check(Caller caller, CCheckClaimMails request)
    {
        // Goes by the recorded claims and not by the files, so a claim still counts after its mail
        // has expired or its file is gone.
        var claimed = ClaimedBy(caller);
        var answer = new SCheckClaimMails();
        // Set by index, so an id that is asked for twice does no harm.
        foreach (var mail in request.MailIds)
            answer.CheckResult[mail] = claimed.Contains(mail);
        return answer;
    }

    /// <summary>Takes a player who leaves for good out of the letters that name him, and those that were to him alone.</summary>
    public void Forget(long player) => folder.Delete(mail => mail.Players.Contains(player), (mail, text) => mail.Players.Count == 1 ? null
        : Addressees().Replace(text, list => Regex.Replace(list.Value, $@"\b{player}\b\s*,?", "")));

    HashSet<string> ClaimedBy(Caller caller) =>
        [.. database.All($"SELECT mail FROM claimed_mail WHERE player = {caller.Player}", row => row.GetString(0))];

    static bool IsFor(long player, MailFile mail, DateTimeOffset now) =>
        mail.Counts(now) && (mail.Players.Count == 0 || mail.Players.Contains(player));

    static Mail Letter(long player, string id, MailFile file)
    {
        // Needs an "en" text, which becomes the letter's main MailInfo. The loop below adds it
        // once more among the translations.
        var mail = new Mail
        {
            MailId = id,
            PlayerId = (ulong)player,
            MailType = Mail.Types.MailType.Normal,
            MailInfo = Info(file.Texts["en"]),
            Expire = file.Until.Milliseconds(),
            Rewards = { file.Rewards.Select(reward => new Mail.Types.Reward { RewardId = reward.Id, RewardValue = reward.Count }) },
        };
        foreach (var (language, text) in file.Texts)
            mail.LocaleMailInfos.Add(language, Info(text));
        return mail;
    }

    /// <summary>
    /// Matches from the key up to, but not including, the first closing bracket, so Forget's inner
    /// replacement cannot touch numbers elsewhere, such as reward counts. Taking out player 12
    /// turns [12, 34] into [ 34], and the word boundaries leave a 123 alone.
    /// </summary>
    [GeneratedRegex(@"""players""\s*:\s*\[[^\]]*", RegexOptions.IgnoreCase)]
    private static partial Regex Addressees();

    static Mail.Types.MailInfo Info(LiveText text) => new() { Title = text.Title, Message = text.Message };
}
