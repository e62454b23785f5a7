using System.Text.RegularExpressions;

namespace Prexel;

/// <summary>Texts as the plug-ins of devices write them.</summary>
public static partial class Util
{
    public static string[] DecodeLudrimMessage(string? msg) => Split(msg, Constants.kLudrimSendMessageDelimiter);
    public static string[] DecodeStructString(string? str) => Split(str, Constants.kStructDelimiter);
    public static string EncodeStructString(string[]? str) => string.Join(Constants.kStructDelimiter, str ?? []);

    /// <summary>A part from 0 to 1 of the way between two numbers, rounded up.</summary>
    public static int Float01MapToInteger(float value01, int a_include, int b_include)
    {
        var (low, high) = (Math.Min(a_include, b_include), Math.Max(a_include, b_include));
        return Math.Min(high, low + (int)MathF.Ceiling((high - low) * value01));
    }

    public static string? RemoveEmojiFromString(string? text) => string.IsNullOrEmpty(text) ? text : Emoji().Replace(text, "");

    static string[] Split(string? text, char delimiter) => string.IsNullOrEmpty(text) ? [] : text.Split(delimiter);

    [GeneratedRegex(@"\p{Cs}")]
    private static partial Regex Emoji();
}
