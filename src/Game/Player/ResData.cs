/// <summary>A resource or a thing of the board, and how many of it: what every reward and every price is made of.</summary>
public class ResData(int id, int count, bool isMaterCard = false, MasterCardResource? mcRes = null)
{
    public int id = id;

    /// <summary>For endless energy the seconds of it.</summary>
    public int count = count;

    /// <summary>Comes with the player's card.</summary>
    public bool isMaterCard = isMaterCard;
    public MasterCardResource? mcRes = mcRes;

    /// <summary>Reads "101,5". What cannot be read gives (0, 0) and a line in the log.</summary>
    public static ResData Parse(string? text)
    {
        if (string.IsNullOrEmpty(text) || text == "0")
            return new(0, 0);
        if (text.Split(',') is [var id, var count, ..])
            return new(Number(id, text), Number(count, text));
        DebugUtil.LogError("A reward needs an id and a count. cfg:" + text);
        return new(0, 0);
    }

    /// <summary>Reads "101,5;102,100"; null for no text.</summary>
    public static List<ResData>? ParseList(string? text) =>
        string.IsNullOrEmpty(text) ? null : [.. text.Split(';').Select(Parse)];

    static int Number(string text, string all)
    {
        if (int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number))
            return number;
        DebugUtil.LogError("\"{0}\" is no whole number. cfg:{1}", text, all);
        return 0;
    }
}
