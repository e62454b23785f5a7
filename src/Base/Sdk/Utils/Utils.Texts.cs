using System.Collections.Specialized;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace ZorvanSDK;

/// <summary>Texts for people, and out of other texts.</summary>
public static partial class Utils
{
    const ulong PlayerIdOffset = 5032109;

    /// <summary>A whole number as the player's language writes it.</summary>
    public static string FormatNumber(long number) => number.ToString("N0", LocalizationManager.Instance.NumberFormat);
    public static string FormatNumber(float number) => number.ToString("N0", LocalizationManager.Instance.NumberFormat);

    /// <summary>A price without the sign of its money.</summary>
    public static string FormatPrice(decimal price) => price.ToString("N2", LocalizationManager.Instance.NumberFormat);
    public static string FormatMoney(float money) => "$" + FormatPrice((decimal)money);

    /// <summary>How many of something there are: "x20".</summary>
    public static string FormatCount(long count) => "x" + FormatNumber(count);

    /// <summary>A part of 1: "64%".</summary>
    public static string FormatPercent(float part) => part.ToString("P0", LocalizationManager.Instance.NumberFormat);

    public static string FormatSize(float bytes) => bytes switch
    {
        <= 0 => "0K",
        < 102.4f => "0.1K",
        < 1048576 => (bytes / 1024).ToString("F1", CultureInfo.InvariantCulture) + "K",
        _ => (bytes / 1048576).ToString("F1", CultureInfo.InvariantCulture) + "M",
    };

    public static string GetLevelDisplay(int levelId) => Text(levelId % 100);

    /// <summary>Takes out control signs and all signs beyond the first 65,536, which most emoji are.</summary>
    public static string Validate(string text) => RemoveEmoji(text, @"\p{C}");
    public static string RemoveEmoji(string text, string pattern) => Regex.Replace(text, pattern, "");

    /// <summary>Takes out emoji and leaves all scripts as they are.</summary>
    public static string ValidateEx(string text) => Emoji().Replace(text, "");

    public static string GetMD5Hash(string text) => Convert.ToHexString(MD5.HashData(Encoding.ASCII.GetBytes(text)));

    public static string ConvertJsonString(string text) => Json.ReadTree(text)?.ToJsonString(new() { WriteIndented = true, IndentSize = 4 }) ?? text;

    /// <summary>The player's number as players see it and tell it to others.</summary>
    public static string PlayerIdToString(long playerId) => ((ulong)playerId + PlayerIdOffset).ToString("x", CultureInfo.InvariantCulture);
    public static long StringToPlayerId(string text) => (long)(ulong.Parse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture) - PlayerIdOffset);

    /// <summary>The names and values of an address's query. A part without a "=" has no value.</summary>
    public static NameValueCollection ParseQueryString(string s)
    {
        var values = new NameValueCollection();
        foreach (var part in s[(s.IndexOf('?') + 1)..].Split('&'))
        {
            var pieces = part.Split('=', 2);
            values.Add(Uri.UnescapeDataString(pieces[0]), pieces.Length == 2 ? Uri.UnescapeDataString(pieces[1]) : "");
        }
        return values;
    }

    static string Text(long value) => value.ToString(CultureInfo.InvariantCulture);

    // Pictographs, flags, joiners and the signs that make others into pictures; no letters of any script.
    [GeneratedRegex(@"[\uD83C-\uD83E][\uDC00-\uDFFF]|[\u2600-\u27BF\u2B00-\u2BFF\uFE0F\u200D\u20E3]")]
    private static partial Regex Emoji();
}
