namespace TMatch;

/// <summary>The thing that a view shows.</summary>
public class ItemViewParam : UIViewParam
{
    public ItemData data;
}
