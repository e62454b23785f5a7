/// <summary>An order that was filled: the things that left the board, with the cells they lay in, and the orders that follow.</summary>
public sealed record FilledOrder(StorageTaskItem Order, IReadOnlyList<(int Cell, int Id)> Things, List<StorageTaskItem> FollowUps)
{
    /// <summary>Biscuit's bones, paid while the event runs.</summary>
    public int DogCookies { get; init; }

    /// <summary>Pearls, paid while the mermaid's event runs.</summary>
    public int MermaidPoints { get; init; }
}
