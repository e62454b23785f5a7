using System.Globalization;
using System.Text.Json.Nodes;
using Willowmend.Engine;
using ZorvanSDK;

namespace Willowmend.GameServer;

/// <summary>The folders that an operator edits while the server runs.</summary>
/// <param name="published">Where content lies that is newer than the game's own.</param>
/// <param name="built">The content build that players download from, if there is one. It may be newer than the server.</param>
sealed class LiveFolders(string folder, string published, string? built, Database database, TimeProvider clock)
{
    readonly List<Action> looks = [];

    /// <summary>Where the pictures of notices lie.</summary>
    public string Pictures => Path.Combine(folder, "pictures");

    /// <summary>The files of one folder, each turned into what it stands for.</summary>
    public LiveFolder<T> Open<T>(string name, Func<string, T> read, Func<T, string?>? doubt = null, Func<T, string>? beside = null)
    {
        var opened = new LiveFolder<T>(Directory.CreateDirectory(Path.Combine(folder, name)).FullName, read, doubt, beside, clock);
        looks.Add(() => _ = opened.Files);
        return opened;
    }

    /// <summary>Throws for a reward that the game does not have, unless there is newer content, which may bring it. That may also come later.</summary>
    public void Check(IEnumerable<LiveReward> rewards)
    {
        if (rewards.Where(reward => !reward.IsKnown && !IsBuilt(reward.Id)).Select(static reward => $"{reward.Id}").FirstOrDefault() is { } stray
            && !Directory.EnumerateFiles(published, "Version.*", SearchOption.AllDirectories).Any())
            throw new FileNotFoundException($"There is neither a resource nor a thing of the board with the id {stray}.");
    }

    /// <summary>Throws for a file of an activity that is not there yet.</summary>
    public void CheckResources(IEnumerable<string> names)
    {
        if (names.FirstOrDefault(name => !Directory.EnumerateFiles(published, Path.GetFileName(name), SearchOption.AllDirectories).Any()) is { } stray)
            throw new FileNotFoundException($"\"resources\" names {stray}, which is not below {published}.");
    }

    /// <summary>Names an activity that does not exist.</summary>
    public string? DoubtActivity(string name) => name == "" || File.Exists(Path.Combine(folder, "activities", name + ".json")) ? null : $"There is no activity \"{name}\".";

    /// <summary>Names a player who does not exist, and the one that is meant if the number is the one from his settings.</summary>
    public string? DoubtPlayers(IEnumerable<long> players)
    {
        foreach (var player in players.Where(player => !Exists(player)))
            return ulong.TryParse($"{player}", NumberStyles.HexNumber, CultureInfo.InvariantCulture, out _) && Utils.StringToPlayerId($"{player}") is var meant && Exists(meant)
                ? $"There is no player {player}. Who reads this number in his settings is {meant} here."
                : $"There is no player {player}.";
        return null;

        bool Exists(long player) => database.First($"SELECT true FROM player WHERE id = {player}", static _ => true);
    }

    /// <summary>Whether the build has a resource or a thing of the board with this id.</summary>
    bool IsBuilt(uint id)
    {
        return built != null && (Has("configs/global.ab", "item") || Has("configs/merge.ab", "mergeitem"));

        bool Has(string bundle, string table) => Path.Combine(built, "assetpack", bundle) is var file && File.Exists(file)
            && Bundle.Open(file).Find("text", table) is { } rows && JsonNode.Parse(rows.Span)!.AsArray().Any(row => (uint)row!["id"]! == id);
    }

    /// <summary>Reads what has changed, so that the log names mistakes before a player asks.</summary>
    public void Look() => looks.ForEach(static look => look());
}
