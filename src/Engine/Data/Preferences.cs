using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Willowmend.Engine;

/// <summary>
/// Small facts that outlive the program: texts, whole numbers and decimals by key. All values that were set before a
/// write reach the disk together or not at all: large texts go to files of their own first, then one index that names
/// them all takes the old one's place, with a spare beside it. Writing happens beside the frame, soon after a change.
/// </summary>
public sealed class Preferences : IDisposable
{
    const int LargeFrom = 2048;

    /// <summary>Milliseconds from a change to its write, and from a write that failed to the next.</summary>
    const int Soon = 500, Again = 2000;

    const string IndexName = "preferences.json", SpareName = "preferences.spare.json";

    readonly record struct LargeFile(string Name, string Hash);

    readonly Lock gate = new();
    readonly Lock writing = new();
    readonly Dictionary<string, string> values = [];
    readonly HashSet<string> changed = [], damaged = [];
    readonly string? folder;
    readonly Timer? writer;
    Dictionary<string, LargeFile> files = [];
    bool isDirty, isWriteComing, isRefused, isTold;

    /// <summary>Opens the preferences of a folder, or ones that live in memory only.</summary>
    public Preferences(string? folder = null)
    {
        this.folder = folder;
        if (folder == null)
            return;
        Directory.CreateDirectory(folder);
        writer = new Timer(_ => Write());
        Read();
    }

    /// <summary>
    /// Called when the disk begins to refuse writes, on the writing thread; the values stay in memory and are tried again by
    /// themselves.
    /// </summary>
    public event Action<IOException>? WriteFailed;

    public bool Has(string key)
    {
        lock (gate)
            return values.ContainsKey(key);
    }

    /// <summary>Whether the value on the disk was lost, or not the one that was written, until it is set anew.</summary>
    public bool IsDamaged(string key)
    {
        lock (gate)
            return damaged.Contains(key);
    }

    public string GetText(string key, string fallback = "")
    {
        lock (gate)
            return values.GetValueOrDefault(key, fallback);
    }

    public int GetInt(string key, int fallback = 0) =>
        int.TryParse(GetText(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public float GetFloat(string key, float fallback = 0) =>
        float.TryParse(GetText(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : fallback;

    public void Set(string key, string value)
    {
        lock (gate)
        {
            if (values.TryGetValue(key, out var old) && old == value && !damaged.Contains(key))
                return;
            values[key] = value;
            Changed(key);
        }
    }

    /// <summary>Sets several values that belong together: the disk never holds some of them without the others.</summary>
    public void Set(params ReadOnlySpan<(string Key, string Value)> together)
    {
        lock (gate)
            foreach (var (key, value) in together)
                Set(key, value);
    }

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    public void Delete(string key)
    {
        lock (gate)
            if (values.Remove(key))
                Changed(key);
    }

    /// <summary>Forgets every key of every feature.</summary>
    public void DeleteAll()
    {
        lock (gate)
        {
            foreach (var key in values.Keys)
                changed.Add(key);
            values.Clear();
            Changed(null);
        }
    }

    /// <summary>Asks for a write now, beside the frame.</summary>
    public void Save()
    {
        lock (gate)
        {
            isWriteComing = true;
            writer?.Change(0, Timeout.Infinite);
        }
    }

    /// <summary>Writes what has changed and returns when it is on the disk; false if the disk refuses.</summary>
    public bool SaveNow()
    {
        Write();
        return !isRefused;
    }

    public void Dispose()
    {
        Write();
        writer?.Dispose();
    }

    void Changed(string? key)
    {
        if (key != null)
        {
            changed.Add(key);
            damaged.Remove(key);
        }
        WriteIn(Soon);
    }

    /// <summary>Notes that something is not on the disk, and sees to it that a write comes.</summary>
    void WriteIn(int milliseconds)
    {
        isDirty = true;
        if (isWriteComing)
            return;
        isWriteComing = true;
        writer?.Change(milliseconds, Timeout.Infinite);
    }

    void Write()
    {
        if (folder == null)
            return;
        lock (writing)
        {
            Dictionary<string, string> all;
            List<string> touched;
            lock (gate)
            {
                isWriteComing = false;
                if (!isDirty)
                    return;
                isDirty = false;
                all = new(values);
                touched = [.. changed];
                changed.Clear();
            }
            try
            {
                Write(all, touched);
                isRefused = isTold = false;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                lock (gate)
                {
                    changed.UnionWith(touched);
                    WriteIn(Again);
                }
                if (!isRefused)
                    Log.Error($"The preferences in {folder} could not be written; they are tried again until it works", error);
                isRefused = true;
                // At a start nobody listens yet; the next try tells him.
                if (isTold || WriteFailed is not { } tell)
                    return;
                isTold = true;
                tell(error as IOException ?? new IOException(error.Message, error));
            }
        }
    }

    /// <summary>Takes what has reached the disk off the list, also when something after it fails.</summary>
    void Write(Dictionary<string, string> all, List<string> touched)
    {
        var next = files.ToDictionary();
        var made = new List<LargeFile>();
        var (path, spare) = (Path.Combine(folder!, IndexName), Path.Combine(folder!, SpareName));
        // Whoever is ended in the middle of the very first write has lost nothing, and the next start can tell.
        if (!File.Exists(path) && !File.Exists(spare))
            WholeFile.Write(path, Json.Write(new Index([], [])));
        try
        {
            foreach (var key in touched)
            {
                next.Remove(key);
                if (all.TryGetValue(key, out var text) && text.Length >= LargeFrom)
                    made.Add(next[key] = WriteLarge(key, text));
            }
            var index = new Index(
                all.Where(entry => !next.ContainsKey(entry.Key)).ToDictionary(),
                next.ToDictionary(entry => entry.Key, entry => new[] { entry.Value.Name, entry.Value.Hash }));
            var indexText = Json.Write(index, JsonStyle.Indented);
            WholeFile.Write(path, indexText);
            made.Clear();
            touched.Clear();
            var replaced = files.Values.Except(next.Values).ToList();
            files = next;
            WholeFile.Write(spare, indexText);
            Delete(replaced);
        }
        finally
        {
            // A full disk must not fill up with tries.
            Delete(made);
        }
    }

    void Delete(List<LargeFile> unnamed) => unnamed.ForEach(file => WholeFile.Delete(Path.Combine(folder!, file.Name)));

    LargeFile WriteLarge(string key, string text)
    {
        var safeKey = string.Concat(key.Take(40).Select(sign => char.IsAsciiLetterOrDigit(sign) ? sign : '_'));
        var file = new LargeFile($"{safeKey}.{Guid.NewGuid():N}.txt", Hash(text));
        WholeFile.Write(Path.Combine(folder!, file.Name), text);
        return file;
    }

    /// <summary>The index counts whose files are all there, else the one that can be read; what it does not name is then kept.</summary>
    void Read()
    {
        var (path, spare) = (Path.Combine(folder!, IndexName), Path.Combine(folder!, SpareName));
        var (index, isSpare) = (ReadIndex(path), false);
        if ((index == null || !IsWhole(index))
            && ReadIndex(spare) is { } other
            && (index == null || IsWhole(other)))
        {
            (index, isSpare) = (other, true);
            Log.Warning($"The preferences were read from {spare}.");
        }
        foreach (var (key, value) in index?.Values ?? [])
            values[key] = value;
        foreach (var (key, file) in index?.Files ?? [])
            ReadLarge(key, file);
        RemoveStrays(mayDelete: index != null && IsWhole(index));
        // Not earlier: a write in the middle would leave out what is not read yet.
        if (isSpare)
            WriteIn(Soon);
    }

    bool IsWhole(Index index) => index.Files.Values.All(file => file is [{ } name, _] && File.Exists(Path.Combine(folder!, Path.GetFileName(name))));

    static Index? ReadIndex(string path)
    {
        if (!File.Exists(path))
            return null;
        try
        {
            // Whatever else it is, it must not count as that of a player who has nothing.
            return Json.Read<Index>(WholeFile.Read(path)) is { Values: not null, Files: not null } index ? index : throw new FormatException("It lists no values or no files.");
        }
        catch (FormatException error)
        {
            Log.Error($"The preferences {path} are damaged and were kept as {PutAside(path)}. {error.Message}");
            return null;
        }
    }

    void ReadLarge(string key, string[] file)
    {
        if (file is not [{ } name, var hash] || Path.GetFileName(name) != name)
        {
            Log.Error($"The preference \"{key}\" names no file of its folder; it is left out.");
            return;
        }
        var path = Path.Combine(folder!, name);
        if (!File.Exists(path))
        {
            Log.Error($"The preference \"{key}\" is missing: there is no file {path}.");
            return;
        }
        var text = WholeFile.Read(path);
        if (Hash(text) != hash)
        {
            Log.Error($"The preference \"{key}\" in {path} was changed from outside or cut off; a copy was kept as {PutAside(path, copy: true)}.");
            damaged.Add(key);
        }
        values[key] = text;
        files[key] = new(name, hash);
    }

    /// <summary>
    /// Deletes files that a write left behind when the program was ended in its middle. Where the index was lost or names files
    /// that are gone, the others may be all that is left of the player's: they are put aside.
    /// </summary>
    void RemoveStrays(bool mayDelete)
    {
        var known = files.Values.Select(file => file.Name).ToHashSet();
        foreach (var path in Directory.GetFiles(folder!))
            if (Path.GetExtension(path) is not (".txt" or WholeFile.Unfinished) || known.Contains(Path.GetFileName(path)))
                continue;
            else if (mayDelete)
                WholeFile.Delete(path);
            else if (Path.GetExtension(path) == ".txt")
            {
                Log.Error($"No index names {path} any more; it was kept as {PutAside(path)}.");
                var key = Path.GetFileName(path).Split('.')[0];
                if (!values.ContainsKey(key))
                    damaged.Add(key);
            }
    }

    static string PutAside(string path, bool copy = false)
    {
        var aside = $"{path}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}";
        if (copy)
            File.Copy(path, aside, overwrite: true);
        else
            WholeFile.Move(path, aside);
        return aside;
    }

    static string Hash(string text) => Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(text)));

    sealed record Index(Dictionary<string, string> Values, Dictionary<string, string[]> Files);
}
