namespace Willowmend.Tables;

/// <summary>Names a table asset whose rows have this class, e.g. "configs/merge/level". One class may serve several tables.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class TableAttribute(string path) : Attribute
{
    public string Path => path;
}
