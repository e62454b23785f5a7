/// <summary>
/// Reads subtitles as most players write them: a number, a line "from --> to", the text, and an empty line. What does not fit is
/// passed over.
/// </summary>
public class CGSubtitleParser(TextFile? textAsset)
{
    enum ReadState { Index, Time, Text }

    const string LineEnd = "\r\n";

    /// <summary>What is still to come.</summary>
    readonly Queue<SubtitleBlock> m_Subtitles = new(textAsset == null ? [] : Load(textAsset.Text));

    public static List<SubtitleBlock> Load(string text)
    {
        var (blocks, state) = (new List<SubtitleBlock>(), ReadState.Index);
        var (index, from, to, words) = (0, 0.0, 0.0, "");
        var lines = text.ReplaceLineEndings("\n").Split('\n');
        for (var i = 0; i < lines.Length; i++)
            switch (state)
            {
                case ReadState.Index:
                    if (int.TryParse(lines[i], CultureInfo.InvariantCulture, out index))
                        state = ReadState.Time;
                    break;
                case ReadState.Time:
                    if (TryReadTimes(lines[i], out from, out to))
                        state = ReadState.Text;
                    break;
                case ReadState.Text:
                    words += words == "" ? lines[i] : LineEnd + lines[i];
                    if (lines[i] != "" && i < lines.Length - 1)
                        break;
                    blocks.Add(new(index, from, to, words));
                    (words, state) = ("", ReadState.Index);
                    break;
            }
        return blocks;
    }

    /// <summary>
    /// The text for a moment, <see cref="SubtitleBlock.Blank"/> before the next one, and null after the last. Asked frame by
    /// frame: a text that is over makes room for one other.
    /// </summary>
    public SubtitleBlock? GetForTime(float time)
    {
        if (m_Subtitles.TryPeek(out var block) && block.To <= time)
            m_Subtitles.Dequeue();
        return !m_Subtitles.TryPeek(out block) ? null : time < block.From ? SubtitleBlock.Blank : block;
    }

    static bool TryReadTimes(string line, out double from, out double to)
    {
        (from, to) = (0, 0);
        if (line.Replace(',', '.').Split("-->", StringSplitOptions.RemoveEmptyEntries) is not [var first, var second]
            || !TimeSpan.TryParse(first, CultureInfo.InvariantCulture, out var start) || !TimeSpan.TryParse(second, CultureInfo.InvariantCulture, out var end))
            return false;
        (from, to) = (start.TotalSeconds, end.TotalSeconds);
        return true;
    }
}
