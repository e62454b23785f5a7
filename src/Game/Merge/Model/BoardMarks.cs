/// <summary>Marks on things that an event asks for.</summary>
public sealed class BoardMarks : Singleton<BoardMarks>
{
    readonly Dictionary<string, Func<int, bool>> marks = [];

    public IReadOnlyDictionary<string, Func<int, bool>> All => marks;

    /// <param name="child">The part of "Prefabs/Merge/Item1" that is the mark.</param>
    /// <param name="isAskedFor">Whether the event asks for a thing that no order needs.</param>
    public void Add(string child, Func<int, bool> isAskedFor) => marks[child] = isAskedFor;

    /// <summary>Has the board look anew what is asked for.</summary>
    public static void Refresh() => EventDispatcher.Instance.DispatchEventImmediately(MergeEvent.MERGE_BOARD_MARKS);
}
