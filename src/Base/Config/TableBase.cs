/// <summary>A row of a configuration table. Rows are filled once when their table loads and never change afterwards.</summary>
public abstract class TableBase
{
    /// <summary>The key under which tables index the row.</summary>
    public virtual int GetID() => 0;
}
