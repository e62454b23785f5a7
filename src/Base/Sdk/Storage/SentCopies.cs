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

    readonly List<string> names = [];

    internal static SentCopies Read(string text)
    {
        var copies = new SentCopies();
        copies.names.AddRange(text.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        return copies;
    }

    public override string ToString() => string.Join(' ', names);

    internal bool Has(Profile copy) => names.Contains(NameOf(copy));

    internal void Add(Profile copy)
    {
        names.Add(NameOf(copy));
        // The first and the last are the likeliest to have arrived.
        if (names.Count > Most)
            names.RemoveAt(Most / 2);
    }

    /// <summary>The server holds this one: the others never arrived, and are refused if they still do.</summary>
    internal void Confirm(Profile copy)
    {
        names.Clear();
        Add(copy);
    }

    internal void Clear() => names.Clear();

    static string NameOf(Profile copy) =>
        $"{copy.Version}:{Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(copy.Json)).AsSpan(0, 8))}";
}
