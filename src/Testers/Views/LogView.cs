/*
 * Collects log entries as they are written and draws them as coloured, wrapped text. The
 * constructor hooks Add to Log.Written, and Dispose must unhook it, or the log would go on holding
 * and feeding this object. Adding, clearing and drawing lock the same queue, so an entry from
 * another thread cannot change it in the middle of the loop.
 */
using ImGuiNET;

namespace Willowmend.Testers;

/// <summary>The last lines of the log, also what the checks of the tables found.</summary>
sealed class LogView : IDisposable
{
    const int Most = 2000;

    /// <summary>What the checks write.</summary>
    public const string Signs = "每日任务检测开始结束随机简单闪购奖励礼包神秘物初始棋盘产出对象权重时间合成链效验装修表数量不相等校没有适的未知错误完卖找到能够子买点回调";

    readonly Queue<(LogLevel Level, string Text)> lines = new();
    bool onlyTrouble;

    public LogView() => Log.Written += Add;

    public void Dispose() => Log.Written -= Add;

    public void Draw()
    {
        ImGui.Checkbox("Warnings and errors only", ref onlyTrouble);
        ImGui.SameLine();
        if (ImGui.Button("Clear"))
            Clear();
        DrawLines();
    }

    public void DrawLines()
    {
        ImGui.BeginChild("lines");
        // The lock is held for the whole loop, so a writer on another thread waits until the lines
        // are drawn.
        lock (lines)
            foreach (var (level, text) in lines)
                if (!onlyTrouble || level >= LogLevel.Warning)
                    Write(level, text);
        // Follows new lines only if the view is already at the bottom; a tester who has scrolled
        // up keeps his place.
        if (ImGui.GetScrollY() >= ImGui.GetScrollMaxY())
            ImGui.SetScrollHereY(1);
        ImGui.EndChild();
    }

    public void Clear()
    {
        lock (lines)
            lines.Clear();
    }

    internal static void Write(LogLevel level, string text)
    {
        ImGui.PushStyleColor(ImGuiCol.Text, level switch
        {
            LogLevel.Error => new Vector4(1, 0.5f, 0.45f, 1),
            LogLevel.Warning => new Vector4(1, 0.8f, 0.4f, 1),
            _ => new Vector4(0.85f, 0.88f, 0.9f, 1),
        });
        ImGui.PushTextWrapPos();
        // Unformatted, so that a percent sign in a log text is not read as a format.
        ImGui.TextUnformatted(text);
        ImGui.PopTextWrapPos();
        ImGui.PopStyleColor();
    }

    void Add(LogLevel level, string text)
    {
        lock (lines)
        {
            lines.Enqueue((level, text));
            // One comes in and at most one goes out: the 2001st entry drops the oldest.
            if (lines.Count > Most)
                lines.Dequeue();
        }
    }
}
