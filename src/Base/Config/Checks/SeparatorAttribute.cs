namespace Willowmend.Tables;

/// <summary>Parts the values of a list in its sheet, where ";" belongs to the values themselves.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SeparatorAttribute(char sign) : Attribute
{
    public char Sign => sign;
}
