using System.Text.RegularExpressions;

public static partial class CommonUtils
{
    /// <summary>Nothing, or the word that tables write for nothing.</summary>
    public static bool IsEmptyString(this string? text) => text is null or "" or "none";

    /// <summary>
    /// Ids and counts out of a text such as "101,50;102,20". With a third number the smaller one counts; one id, usually
    /// -1, leaves an entry out. A damaged number raises a <see cref="FormatException"/>.
    /// </summary>
    public static Dictionary<int, int> RewardStringToData(string rewardString, char splitChar1, char splitChar2, int none = -1)
    {
        var rewards = new Dictionary<int, int>();
        foreach (var entry in rewardString.Split(splitChar1))
        {
            var fields = entry.Split(splitChar2);
            var id = Number(fields[0], entry);
            if (id != none && fields.Length is 2 or 3)
                rewards[id] = fields.Length == 2 ? Number(fields[1], entry) : Math.Min(Number(fields[1], entry), Number(fields[2], entry));
        }
        return rewards;
    }

    /// <summary>Whether a text looks like an e-mail address; blanks around it do not matter.</summary>
    public static bool IsEmail(string? text) => text != null && Email().IsMatch(text.Trim());

    static int Number(string text, string entry) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number
        : throw new FormatException($"\"{text}\" in the reward \"{entry}\" is no whole number.");

    [GeneratedRegex(@"^[0-9a-zA-Z]([-.\w]*[0-9a-zA-Z])?@([0-9a-zA-Z][-\w]*[0-9a-zA-Z]\.)+[a-zA-Z]{2,9}$", RegexOptions.NonBacktracking)]
    private static partial Regex Email();
}
