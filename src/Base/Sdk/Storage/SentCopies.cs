using System.Security.Cryptography;
using System.Text;

namespace ZorvanSDK.Storage;

/// <summary>
/// The copies of the save that the server may hold: the one it last confirmed and all that were sent since, for an answer can
/// get lost. A copy is known by its version and its text together, since another device counts its own versions.
/// </summary>
sealed class SentCopies
{
    /// <summary>More than this only gather when the server was silent for hours.</summary>
    const int Most = 1000;

    /// <param name="Version">The number of the save's last change.</param>
    /// <param name="Hash">Stands for its text.</param>
    /// <param name="Progress">What the player had done, as <see cref="PlayerProgress.MarkOf"/> says it; empty where nobody knows.</param>
    readonly record struct Sent(string Version, string Hash, string Progress);

    readonly List<Sent> copies = [];

    internal static SentCopies Read(string text)
    {
        var read = new SentCopies();
        foreach (var copy in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            read.copies.Add(copy.Split(':') is [var version, var hash, .. var progress] ? new(version, hash, progress.FirstOrDefault("")) : new(copy, "", ""));
        return read;
    }

    public override string ToString() => string.Join(' ', copies.Select(copy => $"{copy.Version}:{copy.Hash}:{copy.Progress}"));

    internal bool Has(Profile profile) => Find(profile) >= 0;

    /// <summary>What the player had done when the save was at a version; empty where nobody knows.</summary>
    internal string ProgressAt(ulong version) => copies.FindLast(copy => copy.Version == Text(version)).Progress ?? "";

    internal void Add(Profile profile, string progress)
    {
        copies.Add(new(Text(profile.Version), HashOf(profile), progress));
        // The first and the last are the likeliest to have arrived.
        if (copies.Count > Most)
            copies.RemoveAt(Most / 2);
    }

    /// <summary>The server holds this one: those before never arrived, and are refused if they still do. Later ones may be on their way. False if it is none of them.</summary>
    internal bool Confirm(Profile profile)
    {
        var index = Find(profile);
        if (index > 0)
            copies.RemoveRange(0, index);
        return index >= 0;
    }

    internal void Clear() => copies.Clear();

    int Find(Profile profile)
    {
        var (version, hash) = (Text(profile.Version), HashOf(profile));
        return copies.FindLastIndex(copy => copy.Version == version && copy.Hash == hash);
    }

    static string HashOf(Profile profile) => Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(profile.Json)).AsSpan(0, 8));

    static string Text(ulong version) => version.ToString(CultureInfo.InvariantCulture);
}
