namespace Willowmend.Tables;

/// <summary>The list has as many values as the list in another field of the row.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SameLengthAsAttribute(string list) : Attribute
{
    public string List => list;

    /// <summary>An empty list is fine too.</summary>
    public bool OrEmpty { get; init; }
}
