namespace Willowmend.Tables;

/// <summary>The value, or every value of the list, is the name of a sprite in this atlas, or empty.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SpriteAttribute(string atlas) : Attribute
{
    public string Atlas => atlas;
}
