using System.Collections.Frozen;
using Willowmend.Engine;

namespace Willowmend.GameServer;

/// <summary>
/// The JSON files of one folder, by name without extension. An edit counts within a second; a file with a mistake is
/// named in the log, and its last good state stays in force.
/// </summary>
/// <param name="doubt">What a file says that is no mistake for the server, and hardly meant so; null for nothing.</param>
/// <param name="beside">Another file that a file names. It is read anew when that changes, too.</param>
sealed class LiveFolder<T>(string folder, Func<string, T> read, Func<T, string?>? doubt, Func<T, string>? beside, TimeProvider clock)
{
    static readonly TimeSpan betweenLooks = TimeSpan.FromSeconds(1);
    static readonly EnumerationOptions anyCase = new() { MatchCasing = MatchCasing.CaseInsensitive, IgnoreInaccessible = false };

    readonly Lock gate = new();
    readonly Dictionary<string, (DateTime Written, long Length, DateTime Beside)> seen = [];

    /// <summary>Why a file or the folder cannot be read yet, so that each look does not say it again.</summary>
    readonly Dictionary<string, string> obstacles = [];
    FrozenDictionary<string, T> files = FrozenDictionary<string, T>.Empty;
    long lastLook;
    bool looked;

    public FrozenDictionary<string, T> Files
    {
        get
        {
            lock (gate)
            {
                if (!looked || clock.GetElapsedTime(lastLook) >= betweenLooks)
                    Look();
                return files;
            }
        }
    }

    /// <summary>Deletes the files that say something, or writes them anew without it. One that cannot be changed is named in the log.</summary>
    /// <param name="without">The text of such a file without it; null if nothing else is left.</param>
    public void Delete(Predicate<T> isGone, Func<T, string, string?>? without = null)
    {
        foreach (var (name, value) in Files.Where(file => isGone(file.Value)).Select(file => (Path.Combine(folder, file.Key + ".json"), file.Value)))
            try
            {
                if (without?.Invoke(value, File.ReadAllText(name)) is { } rest)
                    File.WriteAllText(name, rest);
                else
                    File.Delete(name);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Error($"{name} has to go, but cannot be deleted: {error.Message}");
            }
    }

    void Look()
    {
        (looked, lastLook) = (true, clock.GetTimestamp());
        FileInfo[] found;
        try { found = new DirectoryInfo(folder) is { Exists: true } directory ? directory.GetFiles("*.json*", anyCase) : []; }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Warn(folder, error.Message);
            return;
        }
        // As some systems like to call them. What editors put beside their files is passed over.
        foreach (var stray in found.Where(static file => file.Extension is not ".json" && file.Extension.ToLowerInvariant() is ".json" or ".txt"))
            Warn(stray.FullName, "its name does not end in \".json\".");
        found = [.. found.Where(static file => file.Extension == ".json")];
        var next = files.ToDictionary();
        var changed = false;

        foreach (var gone in seen.Keys.Except(found.Select(file => file.Name)).ToList())
        {
            seen.Remove(gone);
            next.Remove(Path.GetFileNameWithoutExtension(gone));
            changed = true;
        }
        foreach (var file in found.OrderBy(file => file.Name, StringComparer.Ordinal))
            try
            {
                var name = Path.GetFileNameWithoutExtension(file.Name);
                var named = beside != null && next.TryGetValue(name, out var last) ? File.GetLastWriteTimeUtc(beside(last)) : default;
                // An editor may be just about to put another one in its place.
                var stamp = (file.LastWriteTimeUtc, file.Length, named);
                if (seen.TryGetValue(file.Name, out var known) && known == stamp)
                    continue;
                seen[file.Name] = stamp;
                // Windows would keep the operator from saving it meanwhile.
                using var reader = new StreamReader(file.FullName, new FileStreamOptions { Share = FileShare.ReadWrite | FileShare.Delete });
                var text = reader.ReadToEnd();
                var value = next[name] = read(text);
                obstacles.Remove(file.FullName);
                changed = true;
                if (doubt?.Invoke(value) is { } words)
                    Log.Warning($"{file.FullName}: {words}");
                // This is what becomes of letters in another encoding.
                if (text.Contains('\uFFFD'))
                    Log.Warning($"{file.FullName}: Some of its letters cannot be read. Save it as UTF-8.");
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
            {
                seen[file.Name] = default;
                Warn(file.FullName, error.Message);
            }
            // Whatever is wrong with one file, the others still count.
            catch (Exception error)
            {
                Log.Error($"{file.FullName}: {error.Message}");
            }

        if (changed)
            files = next.ToFrozenDictionary();
    }

    void Warn(string path, string why)
    {
        if (obstacles.GetValueOrDefault(path) != why)
            Log.Warning($"{path} does not count yet: {obstacles[path] = why}");
    }
}
