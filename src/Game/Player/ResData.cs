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
        return Read(text, wrong => Log.Error(wrong + " cfg:" + text));
    }

    /// <summary>Reads "101,5;102,100"; null for no text.</summary>
    public static List<ResData>? ParseList(string? text) =>
        string.IsNullOrEmpty(text) ? null : [.. text.Split(';').Select(Parse)];

    /// <summary>What two columns of a table hold side by side.</summary>
    public static List<ResData> ListOf(IEnumerable<int> ids, IEnumerable<int> counts) => [.. ids.Zip(counts, static (id, count) => new ResData(id, count))];

    /// <summary>Lays together what is the same.</summary>
    public static List<ResData> AddUp(IEnumerable<ResData> all) =>
        [.. all.GroupBy(static one => (one.id, one.isMaterCard, one.mcRes), static (kind, same) => new ResData(kind.id, same.Sum(static one => one.count), kind.isMaterCard, kind.mcRes))];

    /// <summary>Reads "101,5". What is no number counts as 0, if the complaint about it returns.</summary>
    internal static ResData Read(string text, Action<string> complain)
    {
        if (text.Split(',') is [var id, var count, ..])
            return new(Number(id), Number(count));
        complain("A reward needs an id and a count.");
        return new(0, 0);

        int Number(string part)
        {
            if (int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number))
                return number;
            complain($"\"{part}\" is no whole number.");
            return 0;
        }
    }
}
