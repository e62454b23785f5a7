using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// Makes the scroll area on its object show any number of rows at the cost of those in sight: a row that leaves the view is filled
/// anew for one that comes. The content's first child is the model of all rows. Gap, padding and columns are those of the content's
/// layout, which places nothing itself any more.
/// </summary>
public sealed class LongList : Component
{
    /// <summary>Rows whose sizes keep changing each other end here.</summary>
    const int MostRounds = 20;

    /// <summary>The rows in sight by their number. In a circle numbers go on beyond both ends.</summary>
    readonly Dictionary<int, SceneObject> shown = [];
    Action<SceneObject, int>? fill;
    ScrollArea? area;
    LayoutGroup? layout;
    ObjectPool? pool;
    Tween? way;

    /// <summary>How long each line is, and where it begins; one more beginning says where the last one ends.</summary>
    float[] lengths = [];
    double[] starts = [0];

    /// <summary>The lines in sight, the last one excluded.</summary>
    int first, end;
    int lanes = 1;
    Side? start;

    public ScrollArea Area => area ??= Object.GetOrAdd<ScrollArea>();
    public int Count { get; private set; }

    /// <summary>How many rows lie side by side; 0 for as many as the content's layout says.</summary>
    [Field] public int Lanes { get; set; }

    /// <summary>Begins at the lower or right end.</summary>
    [Field] public bool IsBackwards { get; set; }

    /// <summary>Begins each line at its right or lower end.</summary>
    [Field] public bool IsMirrored { get; set; }

    /// <summary>After the last row comes the first one again.</summary>
    [Field] public bool IsCircular { get; set; }

    /// <summary>How far beyond the view rows are ready.</summary>
    [Field] public float Ahead { get; set; }

    /// <summary>The length of each row. Without it a row is measured once it is filled, and what is in sight stays put.</summary>
    public Func<int, float>? SizeOf { get; set; }

    /// <summary>Makes a row, in place of a copy of the first child.</summary>
    public Func<SceneObject>? Make { get; set; }

    /// <summary>Names rows that somebody else keeps. They are hidden while they are out of sight, and never become another one.</summary>
    public Func<int, SceneObject>? RowOf { get; set; }

    /// <summary>Called with each row that goes out of sight and the thing that it showed.</summary>
    public Action<SceneObject, int>? Left { get; set; }

    /// <summary>The rows that are there, from the first to the last, each with the thing that it shows.</summary>
    public IEnumerable<(int Index, SceneObject Row)> Rows
    {
        get
        {
            for (var number = first * lanes; number < end * lanes; number++)
                if (shown.TryGetValue(number, out var row))
                    yield return (IndexOf(number), row);
        }
    }

    /// <summary>How far the view stands behind the beginning.</summary>
    public float Offset
    {
        get => StartsAtMax ? ContentAt + Content.Local.Max[Axis] - View.Local.Max[Axis] : View.Local.Min[Axis] - ContentAt - Content.Local.Min[Axis];
        set => Move(value - Offset);
    }

    /// <summary>The length of the view and that of all rows, with the padding.</summary>
    public float ViewLength => View.Size[Axis];
    public float Length => (float)starts[^1] + layout!.PaddingOf(Axis);

    /// <summary>Shows this many things. Rows in sight are filled anew, so what they hear must replace what they heard before.</summary>
    public void Show(int count, Action<SceneObject, int> fill)
    {
        if (layout == null)
            Prepare();
        Turn();
        if (IsCircular && count != Count)
            Clear();
        (Count, this.fill) = (count, fill);
        lanes = Math.Max(1, Lanes > 0 ? Lanes : layout is GridLayout grid ? grid.CountAlong(1 - Axis, count) : 1);
        foreach (var number in shown.Keys.Where(number => !Has(number)).ToList())
            TakeBack(number);
        foreach (var (number, row) in shown.ToList())
            fill(row, IndexOf(number));
        Estimate();
        Refresh();
    }

    /// <summary>Takes all rows out of sight until the next <see cref="Show"/>.</summary>
    public void Clear()
    {
        foreach (var number in shown.Keys.ToList())
            TakeBack(number);
        (first, end, fill) = (0, 0, null);
    }

    /// <summary>The row that shows a thing, or null while it is out of sight.</summary>
    public SceneObject? Find(int index) => Rows.FirstOrDefault(row => row.Index == index).Row;

    /// <summary>
    /// Brings a thing to a part of the view, 0 for its beginning and 1 for its end. 2.5 is the middle of the third row. In a circle
    /// it takes the shorter way.
    /// </summary>
    public void GoTo(float index, float align = 0, float seconds = 0)
    {
        way?.Kill();
        if (Count == 0)
            return;
        if (seconds > 0)
        {
            var gone = 0f;
            way = Tweens.Run(0, 1, seconds, part =>
            {
                if (Area.IsHeld)
                    way?.Kill();
                else
                    Step(gone < 1 ? (part - gone) / (1 - gone) : 1);
                gone = part;
            }).Of(this);
            return;
        }
        // What comes in sight on the way may turn out longer than it seemed.
        for (var round = 0; round < MostRounds && MathF.Abs(PlaceOf(index, align) - Offset) > 0.01f; round++)
        {
            Step(1);
            Refresh();
        }

        void Step(float part)
        {
            Offset += (PlaceOf(index, align) - Offset) * part;
            Area.Stop();
        }
    }

    /// <summary>What stands at a part of the view: 2.5 for the middle of the third row.</summary>
    public float IndexAt(float align)
    {
        var at = Offset + ViewLength * align;
        var line = LineAt(at);
        var length = LengthOf(line);
        return (line + (length > 0 ? Math.Clamp((at - StartOf(line)) / length, 0, 0.999f) : 0)) * lanes;
    }

    /// <summary>Brings the rows up to date with the view, now instead of before the next drawing.</summary>
    public void Refresh()
    {
        if (fill == null || !Area.Content.Exists())
            return;
        if (IsCircular && Round > 0 && MathF.Abs(Offset) > 2 * Round)
            GoRound((int)MathF.Floor(Offset / Round));
        for (var round = 0; round < MostRounds; round++)
        {
            // What was in sight already stays where it is, whatever turns out about the rows before it.
            var held = LineAt(Offset);
            if (first > held && first < end && StartOf(first) < Offset + ViewLength)
                held = first;
            var inView = StartOf(held) - Offset;
            if (!Fill())
                return;
            Arrange();
            Offset = StartOf(held) - inView;
        }
    }

    protected override void Created() => _ = Area;
    protected override void LateUpdated() => Refresh();

    int Axis => Area.Vertical ? 1 : 0;
    int LineCount => (Count + lanes - 1) / lanes;

    /// <summary>The beginning lies where coordinates are largest: above, or on the right.</summary>
    bool StartsAtMax => Area.Vertical != IsBackwards;
    Side Start => (Area.Vertical, IsBackwards) switch
    {
        (true, false) => Side.Top,
        (true, true) => Side.Bottom,
        (false, false) => Side.Left,
        _ => Side.Right,
    };

    UiRect Content => Area.Content!.MakeRect();
    UiRect View => Area.Content!.Parent!.MakeRect();
    float ContentAt => Axis == 1 ? Area.Content!.LocalPosition.Y : Area.Content!.LocalPosition.X;
    float Gap => layout!.Gap[Axis];

    /// <summary>One round of a circle, to where the first row comes again.</summary>
    float Round => (float)(starts[^1] - starts[0]) + Gap;

    float Padding => IsCircular ? 0 : Start switch
    {
        Side.Top => layout!.Padding.Top,
        Side.Bottom => layout!.Padding.Bottom,
        Side.Left => layout!.Padding.Left,
        _ => layout!.Padding.Right,
    };

    void Move(float by)
    {
        if (by != 0)
            Area.Shift((StartsAtMax ? by : -by) * (Axis == 1 ? Vector2.UnitY : Vector2.UnitX));
    }

    /// <summary>Takes the content over from its layout.</summary>
    void Prepare()
    {
        var content = Area.Content!;
        layout = content.Get<LayoutGroup>() ?? (Area.Vertical ? content.Add<ColumnLayout>() : content.Add<RowLayout>());
        layout.Enabled = false;
        if (content.Get<SizeFitter>() is { } fitter)
            fitter.Enabled = false;
        if (RowOf != null)
            return;
        var model = content.Children.FirstOrDefault();
        pool = new(content, () => Make?.Invoke() ?? model?.Copy(content)) { NewestFirst = true };
        foreach (var row in content.Children.ToList())
            pool.Add(row);
    }

    /// <summary>Hangs the content on the edge at which it begins.</summary>
    void Turn()
    {
        if (IsCircular)
            Area.End = ScrollEnd.Free;
        if (start == Start)
            return;
        start = Start;
        var pivot = Content.Pivot;
        pivot[Axis] = StartsAtMax ? 1 : 0;
        Content.Pivot = pivot;
        Content.HangOn(Start, 0, Content.Size[Axis]);
    }

    /// <summary>Says how long each line is, as far as that is known. One that was never seen is taken to be as long as the model.</summary>
    void Estimate()
    {
        var known = lengths.Length;
        Array.Resize(ref lengths, LineCount);
        var usual = layout is GridLayout grid ? grid.Cell[Axis] : Area.Content!.Children is [{ Rect: { } model }, ..] ? model.SizeInLayout(Axis) : 100;
        for (var line = SizeOf == null ? known : 0; line < lengths.Length; line++)
            lengths[line] = SizeOf == null ? usual : Enumerable.Range(line * lanes, Math.Min(lanes, Count - line * lanes)).Max(SizeOf);
        Arrange();
    }

    /// <summary>Works out where each line begins, and how long the content is.</summary>
    void Arrange()
    {
        if (starts.Length != lengths.Length + 1)
            starts = new double[lengths.Length + 1];
        var at = (double)Padding;
        for (var line = 0; line < lengths.Length; line++)
        {
            starts[line] = at;
            at += StepOf(line);
        }
        starts[^1] = Math.Max(Padding, at - Gap);
        Content.Size = Axis == 1 ? new(Content.Width, Length) : new(Length, Content.Height);
    }

    /// <summary>Has a row for everything that is in sight. True if a line turned out longer or shorter than it seemed.</summary>
    bool Fill()
    {
        var (from, to) = (Offset - Ahead, Offset + ViewLength + Ahead);
        var (line, after) = (LineAt(from), LineAt(to) + 1);
        for (var number = first * lanes; number < Math.Min(line, end) * lanes; number++)
            TakeBack(number);
        for (var number = Math.Max(after, first) * lanes; number < end * lanes; number++)
            TakeBack(number);
        (first, end) = (Math.Max(first, line), Math.Min(end, after));
        if (first >= end)
            (first, end) = (line, line);
        var (isChanged, empty) = (false, 0);
        // A circle of rows without any length would have no end.
        for (var at = StartOf(line); at < to && Has(line * lanes) && empty < LineCount; line++)
        {
            (first, end) = (Math.Min(first, line), Math.Max(end, line + 1));
            isChanged |= ShowLine(line, at);
            var step = StepOf(Wrap(line));
            (at, empty) = (at + step, step > 0 ? 0 : empty + 1);
        }
        return isChanged;
    }

    /// <summary>Brings a circle that was turned far back to its first round, with all that is in sight.</summary>
    void GoRound(int rounds)
    {
        var (lines, rows) = (rounds * LineCount, shown.ToList());
        shown.Clear();
        foreach (var (number, row) in rows)
            shown[number - lines * lanes] = row;
        (first, end) = (first - lines, end - lines);
        Offset -= rounds * Round;
    }

    /// <summary>Places the rows of a line, and measures them. True if the line is not as long as it seemed.</summary>
    bool ShowLine(int line, float at)
    {
        var isNew = false;
        for (var number = line * lanes; number < (line + 1) * lanes && Has(number); number++)
            isNew |= Take(number);
        if (isNew && SizeOf == null)
            Runtime.Current.Interface.LayOut();
        var (length, breadth) = (0f, -layout!.Gap[1 - Axis]);
        for (var number = line * lanes; number < (line + 1) * lanes && shown.TryGetValue(number, out var row); number++)
        {
            length = MathF.Max(length, SizeOf?.Invoke(IndexOf(number)) ?? SizeAlong(row, Axis));
            breadth += SizeAlong(row, 1 - Axis) + layout.Gap[1 - Axis];
        }
        Place(line, at, length, breadth);
        ref var known = ref lengths[Wrap(line)];
        if (MathF.Abs(known - length) < 0.01f)
            return false;
        known = length;
        return true;
    }

    void Place(int line, float at, float length, float breadth)
    {
        var across = layout!.StartOf(1 - Axis, breadth);
        for (var lane = 0; lane < lanes; lane++)
        {
            if (!shown.TryGetValue(line * lanes + (IsMirrored ? lanes - 1 - lane : lane), out var row))
                continue;
            var (own, wide) = (SizeOf != null ? length : SizeAlong(row, Axis), SizeAlong(row, 1 - Axis));
            row.Rect!.HangOn(Start, at + (length - own) * (StartsAtMax ? 1 - layout.Align[Axis] : layout.Align[Axis]), own);
            row.Rect.HangOn(Axis == 1 ? Side.Left : Side.Top, across, wide);
            across += wide + layout.Gap[1 - Axis];
        }
    }

    float SizeAlong(SceneObject row, int axis) => !row.ActiveSelf ? 0
        : layout is GridLayout grid ? grid.Cell[axis]
        : axis != Axis && layout is StackLayout { Stretches: true } ? Content.Size[axis] - layout.PaddingOf(axis)
        : row.MakeRect().SizeInLayout(axis);

    /// <summary>Sees to it that a thing has its row; true if it had none.</summary>
    bool Take(int number)
    {
        if (shown.TryGetValue(number, out var there) && there.Exists() || (RowOf?.Invoke(IndexOf(number)) ?? pool?.Take()) is not { } row)
            return false;
        row.PutLast();
        for (var next = number + 1; next < end * lanes; next++)
            if (shown.TryGetValue(next, out var other))
            {
                row.PutBehind(other);
                break;
            }
        row.ActiveSelf = true;
        shown[number] = row;
        fill!(row, IndexOf(number));
        return true;
    }

    void TakeBack(int number)
    {
        shown.Remove(number, out var row);
        if (!row.Exists())
            return;
        Left?.Invoke(row, IndexOf(number));
        if (RowOf == null)
            pool!.Return(row);
        else
            row.ActiveSelf = false;
    }

    bool Has(int number) => Count > 0 && IndexOf(number) < Count;
    int IndexOf(int number) => IsCircular ? Wrap(number, LineCount * lanes) : number;
    int Wrap(int line) => IsCircular ? Wrap(line, LineCount) : line;
    static int Wrap(int number, int count) => (number % count + count) % count;

    /// <summary>From one line to the next; what has no length has no gap either.</summary>
    float StepOf(int line) => lengths[line] > 0 ? lengths[line] + Gap : 0;

    float LengthOf(int line) => Count == 0 ? 0 : lengths[Wrap(line)];
    float StartOf(int line) => Count == 0 ? 0 : (float)starts[Wrap(line)] + (IsCircular ? (line - Wrap(line)) / LineCount * Round : 0);

    /// <summary>The line at a distance from the beginning, or the nearest one.</summary>
    int LineAt(float distance)
    {
        if (starts.Length < 2)
            return 0;
        var rounds = IsCircular && Round > 0 ? (int)MathF.Floor(distance / Round) : 0;
        var found = Array.BinarySearch(starts, 0, lengths.Length, distance - rounds * Round);
        return Math.Max(0, found < 0 ? ~found - 1 : found) + rounds * LineCount;
    }

    /// <summary>Where the view must stand so that a thing is at a part of it, within the ends.</summary>
    float PlaceOf(float index, float align)
    {
        var line = Math.Clamp((int)(index / lanes), 0, LineCount - 1);
        var at = StartOf(line) + LengthOf(line) * Math.Clamp(index / lanes - line, 0, 1) - ViewLength * align;
        if (IsCircular)
            return Round > 0 ? at + MathF.Round((Offset - at) / Round) * Round : at;
        return Area.End == ScrollEnd.Free ? at : Math.Clamp(at, 0, MathF.Max(0, Length - ViewLength));
    }
}
