namespace Willowmend.Tables;

/// <summary>The text or list is never empty.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NeededAttribute : Attribute;
