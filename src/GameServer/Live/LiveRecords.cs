using System.Text.Json.Serialization;
using Quelmar;

namespace Willowmend.GameServer;

/// <summary>A title and a message in one language.</summary>
[method: JsonConstructor]
readonly record struct LiveText(string Title, string Message)
{
    /// <summary>Throws for a language that no player of the game can read.</summary>
    public static void CheckLanguages(IEnumerable<string> languages)
    {
        if (languages.Except(LocalizationManager.supportedLocale).FirstOrDefault() is { } stray)
            throw new FormatException($"The game does not speak \"{stray}\". It speaks: {string.Join(", ", LocalizationManager.supportedLocale)}.");
    }
}

/// <summary>A resource id or merge item id, and how many of it.</summary>
[method: JsonConstructor]
readonly record struct LiveReward(uint Id, uint Count)
{
    /// <summary>Things of the board have higher ids than resources. Each lies in the player's save by itself.</summary>
    const uint FirstThing = 1000, MostThings = 100;
    const uint Pearls = 902;

    static readonly HashSet<string> known = [.. GameTable.Read("item", "id").Concat(GameTable.Read("mergeitem", "id")).Select(static row => row[0])];

    /// <summary>The game has it without newer content.</summary>
    public bool IsKnown => known.Contains($"{Id}");

    public uint Count { get; } = Count is 0 or > int.MaxValue || (Id >= FirstThing && Count > MostThings)
        ? throw new FormatException($"A reward cannot have the count {Count}; of a thing of the board {MostThings} are the most.")
        : Count;

    /// <summary>Names pearls: only the mermaid counts them.</summary>
    public static string? DoubtPearls(IEnumerable<LiveReward> rewards) =>
        rewards.Any(static reward => reward.Id == Pearls) ? $"Pearls ({Pearls}) are lost on players who take them while the mermaid is away." : null;
}

/// <summary>A file that counts for a while. An open end is for ever.</summary>
abstract record LiveRecord : IJsonOnDeserialized
{
    public DateTimeOffset? From { get; init; }
    public DateTimeOffset? Until { get; init; }

    public bool Counts(DateTimeOffset now) => (From is null || From <= now)
        && (Until is null || now < Until);

    void IJsonOnDeserialized.OnDeserialized()
    {
        if (Until <= From)
            throw new FormatException("\"until\" must not be before \"from\".");
    }
}

/// <summary>A file whose title and message are written in several languages, "en" always among them.</summary>
abstract record TranslatedRecord : LiveRecord
{
    public required Dictionary<string, LiveText> Texts { get; init; }

    public static T Read<T>(string text) where T : TranslatedRecord
    {
        var record = LiveJson.Read<T>(text);
        LiveText.CheckLanguages(record.Texts.Keys);
        return record.Texts.ContainsKey("en") ? record : throw new FormatException("\"texts\" has none in \"en\".");
    }
}
