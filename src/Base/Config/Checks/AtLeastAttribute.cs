namespace Willowmend.Tables;

/// <summary>The number, or every number of the list, is no smaller than this.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AtLeastAttribute(double least) : Attribute
{
    public double Least => least;
}
