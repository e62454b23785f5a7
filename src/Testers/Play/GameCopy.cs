using System.Text.Json;

namespace Willowmend.Testers;

/// <summary>A second game beside the one that runs, without window, disk and network, that begins with a copy of its save.</summary>
sealed class GameCopy(Runtime original, string save)
{
    /// <summary>Does something in the copy. The original stands still meanwhile.</summary>
    public T Run<T>(Func<T> act)
    {
        T? result = default;
        Exception? failure = null;
        var thread = new Thread(() =>
        {
            try { result = Play(act); }
            catch (Exception error) { failure = error; }
        });
        thread.Start();
        thread.Join();
        return failure == null ? result! : throw new InvalidOperationException("The copy of the game stopped.", failure);
    }

    /// <summary>Makes the current game's save another one, in all its roots.</summary>
    public static void Read(string save)
    {
        StorageManager.Instance.Clear();
        using var document = JsonDocument.Parse(save);
        foreach (var root in StorageManager.Instance.Roots)
            if (document.RootElement.TryGetProperty(root.GetType().Name, out var kept))
                SaveDocument.Read(kept, root);
    }

    T Play<T>(Func<T> act)
    {
        new ProcessScope().Enter();
        using var runtime = new Runtime();
        runtime.Device.Network = NetworkState.None;
        runtime.Assets.Add(original.Assets);
        SampleGame.Begin();
        Read(save);
        return act();
    }
}
