namespace Willowmend.Tables;

/// <summary>The value is a key of the game's texts, or empty.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TextKeyAttribute : Attribute;
