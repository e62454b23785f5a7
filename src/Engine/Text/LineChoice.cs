namespace Willowmend.Engine;

/// <summary>
/// Chooses where the lines of a paragraph end so that all of them together look best: after a sentence or a clause rather
/// than between words, within a word only where nothing else helps, and in as few lines as that takes. It reuses its memory.
/// </summary>
sealed class LineChoice
{
    /// <summary>What a line costs, and what the room beside it costs at most.</summary>
    const float Line = 10, Gap = 4;

    /// <summary>A last line with more room than this beside it looks lost.</summary>
    const float Stub = 0.85f;

    /// <summary>What a torn word costs: more than a further line, or less.</summary>
    const float DearWord = 16, CheapWord = 5;

    float[] costs = [];
    int[] ends = [];

    /// <summary>Where the line that begins with this piece ends, after <see cref="Choose"/>.</summary>
    public int EndOf(int first) => ends[first];

    /// <summary>Chooses the ends of the lines between two pieces. Every word has to be shorter than the limit.</summary>
    /// <param name="isEven">The lines should be about equally long, as centred ones should; others are as long as they may be.</param>
    /// <param name="mayAdd">Whether one more line is better than an end within a word.</param>
    public void Choose(ReadOnlySpan<TextPiece> pieces, int first, int end, float limit, bool isEven, bool mayAdd)
    {
        if (costs.Length <= pieces.Length)
            (costs, ends) = (new float[pieces.Length + 1], new int[pieces.Length + 1]);
        costs[end] = 0;
        for (var start = end - 1; start >= first; start--)
        {
            if (start > first && pieces[start].EndBefore == LineEnd.Never)
                continue;
            costs[start] = float.PositiveInfinity;
            float width = 0, solid = 0;
            for (var i = start; i < end && (solid <= limit || i == start);)
            {
                width += pieces[i].Advance;
                if (!pieces[i].Is(TextMarks.Blank))
                    solid = width;
                i++;
                if (solid > limit || i < end && pieces[i].EndBefore == LineEnd.Never)
                    continue;
                var gap = (limit - solid) / limit;
                var cost = Line + costs[i] + (isEven ? Gap * gap * gap : 0);
                if (i < end)
                    cost += CostOf(pieces[i].EndBefore, isEven, mayAdd);
                else if (gap > Stub && start > first)
                    cost++;
                if (cost <= costs[start])
                    (costs[start], ends[start]) = (cost, i);
            }
        }
    }

    static float CostOf(LineEnd lineEnd, bool isEven, bool mayAdd) => lineEnd switch
    {
        LineEnd.InsideWord => mayAdd ? DearWord : CheapWord,
        LineEnd.BetweenSigns when isEven => 3,
        LineEnd.AfterWord when isEven => 1,
        LineEnd.AfterClause when isEven => 0.6f,
        _ => 0,
    };
}
