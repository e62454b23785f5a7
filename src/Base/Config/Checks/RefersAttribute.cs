namespace Willowmend.Tables;

/// <summary>Every value is the id of a row in one of these tables, or <see cref="None"/>.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RefersAttribute(params Type[] rows) : Attribute
{
    public IReadOnlyList<Type> Rows => rows;

    /// <summary>The value that stands for "no row".</summary>
    public int None { get; init; }
}
