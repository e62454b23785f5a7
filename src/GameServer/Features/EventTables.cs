using System.Text.Json.Nodes;
using ZorvanSDK;

namespace Willowmend.GameServer;

/// <summary>The tables that go out with an event: those of the game, or the operator's own.</summary>
static class EventTables
{
    static readonly Dictionary<string, EventConfigManager> kinds = EventKinds.All.ToDictionary(kind => kind.Type);

    /// <summary>What the game reads for these is not the server's.</summary>
    static readonly string[] withoutTables = ["OPS_EVENT_TYPE_GIFT_BAG_LINK", "OPS_EVENT_TYPE_PIGGY_BANK"];

    /// <summary>Throws for an unknown type, and at the first thing in the operator's tables that the game could not use.</summary>
    public static JsonObject Of(string type, JsonObject? own)
    {
        if (kinds.TryGetValue(type, out var kind))
            return own == null ? Shipped(kind) : Checked(own, kind);
        if (!withoutTables.Contains(type))
            throw new FormatException($"There is no activity type \"{type}\". Known are: {string.Join(", ", kinds.Keys.Concat(withoutTables))}.");
        return own is null or { Count: 0 } ? [] : throw new FormatException($"{type} has no tables here.");
    }

    static JsonObject Shipped(EventConfigManager kind)
    {
        using var text = new StreamReader(typeof(EventTables).Assembly.GetManifestResourceStream($"events/{kind.FileName}.json")!);
        return LiveJson.Read<JsonObject>(text.ReadToEnd());
    }

    static JsonObject Checked(JsonObject own, EventConfigManager kind)
    {
        var names = kind.Tables.All.Select(table => table.Name).ToList();
        if (own.Select(table => table.Key).Except(names).FirstOrDefault() is { } stray)
            throw new FormatException($"{kind.Type} has no table \"{stray}\". It has: {string.Join(", ", names)}.");
        if (names.FirstOrDefault(name => own[name] is not JsonArray) is { } missing)
            throw new FormatException($"{kind.Type} needs the table \"{missing}\".");
        kind.Read(new TableDocument(own.ToJsonString()) { IsStrict = true });
        return own;
    }
}
