namespace Willowmend.GameServer;

/// <summary>The folders that an operator edits while the server runs.</summary>
sealed class LiveFolders(string folder, TimeProvider clock)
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

    /// <summary>Reads what has changed, so that the log names mistakes before a player asks.</summary>
    public void Look() => looks.ForEach(static look => look());
}
