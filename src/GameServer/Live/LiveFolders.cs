using System.Text.Json.Nodes;
using Willowmend.Engine;

namespace Willowmend.GameServer;

/// <summary>The folders that an operator edits while the server runs.</summary>
/// <param name="published">Where content lies that is newer than the game's own.</param>
/// <param name="built">The content build that players download from, if there is one. It may be newer than the server.</param>
sealed class LiveFolders(string folder, string published, string? built, TimeProvider clock)
{
    readonly List<Action> looks = [];

    /// <summary>Where the pictures of notices lie.</summary>
    public string Pictures => Path.Combine(folder, "pictures");

    /// <summary>The files of one folder, each turned into what it stands for.</summary>
    public LiveFolder<T> Open<T>(string name, Func<string, T> read)
    {
        var opened = new LiveFolder<T>(Path.Combine(folder, name), read, clock);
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
