using System.Text.Json;

/// <summary>Asks the server for news, picks the first that is meant for this player, and fetches its picture.</summary>
public class NewEventModel : Manager<NewEventModel>
{
    /// <summary>Where the picture comes from that is there or on its way.</summary>
    string imageAddress = "";

    /// <summary>The news to be shown; null while there are none.</summary>
    public Announcement? Data { get; private set; }

    /// <summary>When the window was last closed, in milliseconds of the server's clock.</summary>
    public long LastPopWindowTime { get; set; }

    /// <summary>Null until it has arrived.</summary>
    public Texture? wwwImage { get; private set; }

    public void GetUpdateInfo() => ServerQuestions.Instance.Ask<CListAnnouncements, SListAnnouncements>(new(), answer => Choose(answer.Announcement));

    /// <summary>Whether the news may be shown now: not too soon after the last time, and to this player.</summary>
    public bool GetOpenState() => Data is { } news
        && (long)APIManager.Instance.GetServerTime() >= LastPopWindowTime + (long)news.CdSeconds * 1000
        && IsMeantForPlayer(news.PlayerCondition);

    /// <summary>The text in the player's language, else in English.</summary>
    public string? GetCustomizeMsg() => Data is not { } news ? null
        : news.LocaleMsgInfos.TryGetValue(LocalizationManager.Instance.GetCurrentLocale(), out var text) || news.LocaleMsgInfos.TryGetValue("en", out text) ? text
        : news.MsgText;

    /// <summary>Takes the first that may be shown now.</summary>
    public void Choose(IEnumerable<Announcement> all)
    {
        foreach (var news in all)
        {
            Data = news;
            if (!GetOpenState())
                continue;
            LoadImage(news.ImgUrl);
            return;
        }
        Data = null;
    }

    /// <summary>A condition that cannot be read keeps nobody out.</summary>
    static bool IsMeantForPlayer(string condition)
    {
        if (condition == "")
            return true;
        try
        {
            using var document = JsonDocument.Parse(condition);
            return document.RootElement.EnumerateObject().All(Holds);
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException or OverflowException or IndexOutOfRangeException)
        {
            Log.Error($"The condition of the news \"{condition}\" cannot be read: {error.Message}");
            return true;
        }
    }

    static bool Holds(JsonProperty test)
    {
        var common = Saved.Common;
        return test.Name switch
        {
            "createdTimeRange" => common.InstalledAt >= test.Value[0].GetUInt64() && common.InstalledAt <= test.Value[1].GetUInt64(),
            "isFacebook" => test.Value.GetBoolean() == (common.FacebookId != ""),
            "isPaid" => test.Value.GetBoolean() == (common.RevenueUSDCents != 0),
            "platform" => test.Value.GetInt32() == DeviceHelper.GetPlatform(),
            "maxNativeVersion" => !test.Value.TryGetProperty($"{DeviceHelper.GetPlatform()}", out var version)
                || ZorvanNativeBridge.GetVersionCode() < int.Parse(version.ToString(), CultureInfo.InvariantCulture),
            _ => true,
        };
    }

    void LoadImage(string address)
    {
        if (imageAddress == address)
            return;
        (imageAddress, wwwImage) = (address, null);
        OnlineImgManager.Instance.LoadImage(address, (isThere, picture) =>
        {
            // Other news may have come meanwhile, with a picture of their own.
            if (imageAddress == address)
                (imageAddress, wwwImage) = (isThere ? address : "", picture);
        });
    }
}
