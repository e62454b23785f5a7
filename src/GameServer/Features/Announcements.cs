using System.Text.Json.Nodes;
using Willowmend.Engine;

namespace Willowmend.GameServer;

/// <summary>One notice as the operator writes it, with a picture from the folder "pictures".</summary>
sealed record AnnouncementFile : TranslatedRecord
{
    public required string Picture { get; init; }

    /// <summary>Hours before a player sees it again without starting the game anew.</summary>
    public double EveryHours { get; init; } = 24;

    /// <summary>Which players see it; the client tests this.</summary>
    public JsonObject? Condition { get; init; }

    /// <summary>What a picture may have on a side. No screen shows more of it, and each player would keep it in memory.</summary>
    const int MostPixels = 2048;

    /// <summary>What the game can test.</summary>
    static readonly string[] tests = ["createdTimeRange", "isFacebook", "isPaid", "platform", "maxNativeVersion"];

    public static AnnouncementFile Read(string text, string pictures)
    {
        var notice = Read<AnnouncementFile>(text);
        if (notice.Condition?.Select(static test => test.Key).Except(tests).FirstOrDefault() is { } stray)
            throw new FormatException($"The game knows no condition \"{stray}\". It knows: {string.Join(", ", tests)}.");
        var picture = Path.Combine(pictures, notice.Picture);
        if (!File.Exists(picture))
            throw new FileNotFoundException($"There is no picture {picture}.");
        PictureFile.Read(picture, File.ReadAllBytes(picture), MostPixels);
        return notice;
    }
}

/// <summary>Notices that pop up on the home screen.</summary>
sealed class Announcements(LiveFolders live, TimeProvider clock)
{
    public const string PicturePath = "/pictures";

    readonly LiveFolder<AnnouncementFile> folder = live.Open("announcements", text => AnnouncementFile.Read(text, live.Pictures), beside: notice => Path.Combine(live.Pictures, notice.Picture));

    public SListAnnouncements List(Caller caller, CListAnnouncements request) => new()
    {
        Announcement =
        {
            folder.Files
                .Where(file => file.Value.Counts(clock.GetUtcNow()))
                .OrderBy(file => file.Key, StringComparer.Ordinal)
                .Select(file => Notice(file.Key, file.Value, caller.Origin)),
        },
    };

    static Announcement Notice(string id, AnnouncementFile file, string origin)
    {
        var notice = new Announcement
        {
            AnnouncementId = id,
            StartTime = file.From.Milliseconds(),
            EndTime = file.Until.Milliseconds(),
            CdSeconds = (ulong)(file.EveryHours * 3600),
            IsAll = file.Condition is null,
            PlayerCondition = file.Condition?.ToJsonString() ?? "",
            ImgUrl = $"{origin}{PicturePath}/{Uri.EscapeDataString(file.Picture)}",
            MsgTitle = file.Texts["en"].Title,
            MsgText = file.Texts["en"].Message,
        };
        foreach (var (language, text) in file.Texts)
        {
            notice.LocaleMsgTitles.Add(language, text.Title);
            notice.LocaleMsgInfos.Add(language, text.Message);
        }
        return notice;
    }
}
