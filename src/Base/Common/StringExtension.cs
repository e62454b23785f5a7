/// <summary>Reads numbers that others wrote. What is none, or too large, counts as 0.</summary>
public static class StringExtension
{
    public static int ToInt(this string? text) => int.TryParse(text, NumberStyles.Number, CultureInfo.InvariantCulture, out var number) ? number : 0;
    public static long ToLong(this string? text) => long.TryParse(text, NumberStyles.Number, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
