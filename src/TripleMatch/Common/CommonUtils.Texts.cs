using System.Text;
using System.Text.RegularExpressions;

namespace TMatch;

public static partial class CommonUtils
{
    const int LongestEmail = 320, LongestName = 64, LongestDomain = 255;

    /// <summary>The colour of six or eight hexadecimal digits without a sign before them. What is missing counts as 0, or as opaque.</summary>
    public static Color HexToColor(string hex) => Color.TryParse(hex.PadRight(6, '0').PadRight(8, 'F').AsSpan(0, 8), out var color) ? color
        : throw new FormatException($"\"{hex}\" is no colour such as \"FFCC00\".");

    /// <summary>A whole number, or 0 with a line in the log.</summary>
    public static int StringToInt(string? x)
    {
        if (int.TryParse(x ?? "0", CultureInfo.InvariantCulture, out var number))
            return number;
        Log.Error($"\"{x}\" is no whole number.");
        return 0;
    }

    /// <summary>The numbers between commas.</summary>
    public static List<int> StringToIntList(string? str)
    {
        if (str != null)
            return [.. str.Split(',').Select(StringToInt)];
        Log.Error("There is no text to take numbers from.");
        return [];
    }

    /// <summary>
    /// Ids and counts out of a text such as "100001,50;100002,1". With a third number the smaller one counts; the id 0 leaves an
    /// entry out. A damaged number raises a <see cref="FormatException"/>.
    /// </summary>
    public static Dictionary<ResourceId, int> RewardStringToData(string rewardString, char splitChar1, char splitChar2) =>
        global::CommonUtils.RewardStringToData(rewardString, splitChar1, splitChar2, none: 0).ToDictionary(one => (ResourceId)one.Key, one => one.Value);

    public static string FirstCharToUpper(string str) => str == "" ? "" : string.Concat([char.ToUpper(str[0], CultureInfo.CurrentCulture)], str.AsSpan(1));

    /// <summary>Whether a text can be an e-mail address; blanks around it do not matter.</summary>
    public static bool IsEmail(string? email) => email is { Length: <= LongestEmail } && email.IndexOf('@') is > 0 and <= LongestName and var at
        && email.Length - at - 1 <= LongestDomain && global::CommonUtils.IsEmail(email);

    /// <summary>How wide a text is, in Latin letters; all other signs are as wide as two.</summary>
    public static int GetStringLength(string str) => str.EnumerateRunes().Sum(WidthOf);

    /// <summary>A part of a text.</summary>
    /// <param name="start">Bytes of the text in UTF-8 to leave out.</param>
    /// <param name="length">The width from which on nothing more is taken: see <see cref="GetStringLength"/>.</param>
    public static string GetSubString(string srcStr, int start, int length)
    {
        var part = new StringBuilder();
        var (at, width) = (0, 0);
        foreach (var sign in srcStr.EnumerateRunes())
        {
            if (width >= length)
                break;
            if (at >= start)
            {
                part.Append(sign);
                width += WidthOf(sign);
            }
            at += sign.Utf8SequenceLength;
        }
        return part.ToString();
    }

    /// <summary>Keeps a text on one line.</summary>
    public static string ReplaceNewLineSpace(string srcStr) => srcStr.Replace(' ', '\u00A0');

    public static bool IsMatchEmoji(string text, string pattern) => Regex.IsMatch(text, pattern);
    public static bool ContainsEmoji(string text) => Emoji().IsMatch(text);

    /// <summary>Notes a fault that the player need not know of, also with the service that collects them.</summary>
    public static void CatchErrorLog(string log)
    {
        Log.Error(log);
        try { OutsideServices.Instance.Analytics.LogException(new InvalidOperationException(log)); }
        catch (Exception error) { Log.Debug($"The fault was not reported: {error.Message}"); }
    }

    /// <summary>The version of the content.</summary>
    public static int GetVersionCode() => int.Parse(AssetConfigController.Instance.VersionCode, CultureInfo.InvariantCulture);

    static int WidthOf(Rune sign) => sign.IsAscii && sign.Value != '?' ? 1 : 2;

    [GeneratedRegex(@"\ud83c[\udf00-\udfff]|\ud83d[\udc00-\ude4f\ude80-\udeff]|[\u2600-\u2B55]")]
    private static partial Regex Emoji();
}
