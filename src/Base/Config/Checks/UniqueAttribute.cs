namespace Willowmend.Tables;

/// <summary>No two rows of a table hold the same value here; empty texts do not count.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UniqueAttribute : Attribute;
