/// <summary>This part splits a thing that no tool was dropped on.</summary>
public partial class MergeBoardItem
{
    /// <summary>Makes two of the level below of it, if there is room for the second one.</summary>
    public void SpliteItem() => Model.Split(index);
}
