using ImGuiNET;
using Raylib_cs;

namespace Willowmend.Testers;

/// <summary>Shows a long text as it is, until the tester closes it.</summary>
static class TextPanel
{
    public static void Draw()
    {
        if (DebugModel.Instance.Text is not { } text)
            return;
        var (size, isOpen) = (ImGui.GetIO().DisplaySize, true);
        ImGui.SetNextWindowPos(size * new Vector2(0.1f, 0.1f), ImGuiCond.Appearing);
        ImGui.SetNextWindowSize(size * new Vector2(0.8f, 0.6f), ImGuiCond.Appearing);
        if (ImGui.Begin("Text", ref isOpen, ImGuiWindowFlags.NoCollapse | ImGuiWindowFlags.NoSavedSettings))
        {
            if (ImGui.Button("Copy"))
                Raylib.SetClipboardText(text);
            ImGui.BeginChild("text", default, true, ImGuiWindowFlags.HorizontalScrollbar);
            ImGui.TextUnformatted(text);
            ImGui.EndChild();
        }
        ImGui.End();
        if (!isOpen)
            DebugModel.Instance.Text = null;
    }
}
