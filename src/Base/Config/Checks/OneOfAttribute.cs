namespace Willowmend.Tables;

/// <summary>The value is one of the texts that this class names as constants.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class OneOfAttribute(Type constants) : Attribute
{
    public IEnumerable<string> Values => constants.GetFields().Where(one => one.IsLiteral).Select(one => one.GetRawConstantValue()).OfType<string>();
}
