/// <summary>What events ask for. The board marks such things, and whoever plays by himself makes them.</summary>
public sealed class BoardMarks : Singleton<BoardMarks>
{
    readonly Dictionary<string, Func<IEnumerable<int>>> marks = [];

    public IReadOnlyDictionary<string, Func<IEnumerable<int>>> All => marks;

    /// <summary>What all events together still lack, each thing as often as they ask for it.</summary>
    public IEnumerable<int> Missing => marks.Values.SelectMany(static missing => missing());

    /// <param name="child">The part of "Prefabs/Merge/Item1" that is the mark.</param>
    /// <param name="missing">What the event still lacks.</param>
    public void Add(string child, Func<IEnumerable<int>> missing) => marks[child] = missing;

    /// <summary>Has the board look anew what is asked for.</summary>
    public static void Refresh() => EventDispatcher.Instance.DispatchEventImmediately(MergeEvent.MERGE_BOARD_MARKS);
}
