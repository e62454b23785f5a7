/// <summary>A text and the time in which it is read, in seconds from the beginning.</summary>
public class SubtitleBlock(int index, double from, double to, string text)
{
    /// <summary>What is shown between two texts. It is one and the same, so that nobody takes it for news.</summary>
    public static readonly SubtitleBlock Blank = new(0, 0, 0, "");

    public int Index { get; set; } = index;
    public double From { get; set; } = from;
    public double To { get; set; } = to;
    public double Length { get; set; } = to - from;
    public string Text { get; set; } = text;
}
