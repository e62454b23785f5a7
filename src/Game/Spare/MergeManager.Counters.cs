/// <summary>This part counts what a board has led to.</summary>
public partial class MergeManager
{
    public void AddFinishTaskCount() => storageBoard.FinishTaskCount++;
    public int GetFinishTaskCount() => storageBoard.FinishTaskCount;
    public void AddDecoCount() => storageBoard.DecoCount++;
    public int GetDecoCount() => storageBoard.DecoCount;
}
