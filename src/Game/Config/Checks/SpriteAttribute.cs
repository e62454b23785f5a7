namespace Willowmend.Tables;

/// <summary>The value is the name of a sprite in this atlas, or empty.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SpriteAttribute(string atlas) : Attribute
{
    public string Atlas => atlas;
}
