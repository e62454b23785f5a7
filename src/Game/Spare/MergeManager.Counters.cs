/// <summary>This part counts what a board has led to.</summary>
public partial class MergeManager
{
    public void AddFinishTaskCount() => storageBoard.FinishTaskCount++;
    public int GetFinishTaskCount() => storageBoard.FinishTaskCount;
    public void AddDecoCount() => storageBoard.DecoCount++;
    public int GetDecoCount() => storageBoard.DecoCount;

    /// <summary>Counts a bubble that came by another way than a merge.</summary>
    public void AddToadyBubbuleCount() => storageBoard.TodayBubbleCount++;

    /// <summary>How many more outputs a producer that drops by itself can keep until there is room.</summary>
    public int GetTimeProductTimes(int index) =>
        GetBoardItem(index) is { } item && Tables.GetItemConfig(item.Id) is { } config ? GetTimeMaxOutputAmount(config) - item.ProductItems.Count : 0;
}
