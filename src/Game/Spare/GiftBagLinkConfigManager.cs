/// <summary>A line of gifts: which ones, in their order.</summary>
public class GiftBagLinkListConfig : TableBase
{
    public int Id;
    public List<int> listData = [];

    public override int GetID() => Id;
}

/// <summary>A gift of a line, and what it costs.</summary>
public class GiftBagLinkResourceConfig : TableBase
{
    public int Id;
    public int[] RewardID = [], Amount = [];
    public int ConsumeType, ConsumeAmount;

    public override int GetID() => Id;
}

/// <summary>The lines of gifts that come with an announcement. The game reads those of its own tables.</summary>
public class GiftBagLinkConfigManager : Singleton<GiftBagLinkConfigManager>
{
    readonly TableBook book = new TableBook().Add<GiftBagLinkResourceConfig>("giftbaglinkresource").Add<GiftBagLinkListConfig>("giftbaglinklist");

    /// <summary>A damaged announcement leaves everything as it was.</summary>
    public void InitFromServerData(string configJson)
    {
        try
        {
            book.Read(new TableDocument(configJson))();
        }
        catch (FormatException error)
        {
            Log.Error(error.ToString());
        }
    }

    public IReadOnlyList<T> GetConfig<T>() where T : TableBase => book.Rows<T>() ?? [];
}
