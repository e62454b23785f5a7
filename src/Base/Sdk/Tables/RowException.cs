namespace ZorvanSDK;

/// <summary>A row that cannot be read.</summary>
/// <param name="index">Its place in the table, from 0.</param>
public sealed class RowException(Type rowType, int index, string fault) : FormatException($"{rowType.Name}, row {index + 1}: {fault}")
{
    public Type RowType => rowType;
    public int Index => index;
    public string Fault => fault;

    /// <summary>The member that no field is named after, if that is the fault.</summary>
    public string? Unknown { get; init; }
}
