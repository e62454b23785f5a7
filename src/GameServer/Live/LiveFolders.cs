namespace Willowmend.GameServer;

/// <summary>The folders that an operator edits while the server runs.</summary>
/// <param name="published">Where content lies that is newer than the game's own.</param>
sealed class LiveFolders(string folder, string published, TimeProvider clock)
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

    /// <summary>Throws for a reward that the game does not have, unless there is newer content, which may bring it.</summary>
    public void Check(IEnumerable<LiveReward> rewards)
    {
        if (rewards.Where(static reward => !reward.IsKnown).Select(static reward => $"{reward.Id}").FirstOrDefault() is { } stray
            && !Directory.EnumerateFiles(published, "Version.*", SearchOption.AllDirectories).Any())
            throw new FormatException($"There is neither a resource nor a thing of the board with the id {stray}.");
    }

    /// <summary>Reads what has changed, so that the log names mistakes before a player asks.</summary>
    public void Look() => looks.ForEach(static look => look());
}
