namespace Willowmend.Tables;

/// <summary>Names a table asset whose rows have this class, e.g. "configs/merge/level". One class may serve several tables.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class TableAttribute(string path) : Attribute
{
    public string Path => path;

    /// <summary>The asset that holds this table among others, under its class's name in lower case; empty: the table has an asset of its own.</summary>
    public string Document { get; init; } = "";
}
