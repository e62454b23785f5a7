namespace Willowmend.Tables;

/// <summary>What is wrong with a row, for whoever wrote it.</summary>
/// <param name="Twin">The row that it clashes with, if there is one.</param>
public sealed record RowFault(TableBase Row, string Text, TableBase? Twin = null)
{
    public override string ToString() => $"{Row.GetType().Name} {Row.GetID()}: {Text}";
}
