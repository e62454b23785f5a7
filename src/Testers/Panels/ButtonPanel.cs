using ImGuiNET;

namespace Willowmend.Testers;

/// <summary>The buttons of all features, with two fields for what they need to know. Below stands what the last one said.</summary>
/// <param name="post">Runs what a button does in the next frame, as if the game had done it.</param>
sealed class ButtonPanel(Action<Action> post) : IDisposable
{
    readonly LogView said = new();
    DebugTabCfg? chosen;
    DebugCfg? asked;
    string first = "", second = "";
    bool isOpen;

    public static string Signs => string.Concat(DebugModel.Instance.Cfg.Select(static tab => tab.TitleStr + string.Concat(tab.Cfg.Select(static button => button.TitleStr))));

    public void Dispose() => said.Dispose();

    public void DrawSwitch() => ImGui.Checkbox("Buttons of the features", ref isOpen);

    public void Draw()
    {
        if (!isOpen)
            return;
        var size = ImGui.GetIO().DisplaySize;
        ImGui.SetNextWindowPos(size * new Vector2(0.03f, 0.5f), ImGuiCond.Appearing);
        ImGui.SetNextWindowSize(size * new Vector2(0.94f, 0.45f), ImGuiCond.Appearing);
        if (ImGui.Begin("Buttons", ref isOpen, ImGuiWindowFlags.NoCollapse | ImGuiWindowFlags.NoSavedSettings))
        {
            var lists = ImGui.GetContentRegionAvail() * new Vector2(0.3f, 0.65f);
            ImGui.BeginChild("features", lists);
            foreach (var tab in DebugModel.Instance.Cfg)
                if (ImGui.Selectable(tab.TitleStr, tab == chosen))
                    chosen = tab;
            ImGui.EndChild();
            ImGui.SameLine();
            ImGui.BeginChild("buttons", new(0, lists.Y));
            if (chosen != null)
                DrawButtons(chosen);
            ImGui.EndChild();
            ImGui.Separator();
            said.DrawLines();
        }
        ImGui.End();
    }

    void DrawButtons(DebugTabCfg tab)
    {
        ImGui.SetNextItemWidth(ImGui.GetContentRegionAvail().X / 2);
        ImGui.InputTextWithHint("##first", "First field", ref first, 100);
        ImGui.SameLine();
        ImGui.SetNextItemWidth(-1);
        ImGui.InputTextWithHint("##second", "Second field", ref second, 100);
        foreach (var button in tab.Cfg)
            if (ImGui.Button(button == asked ? $"{button.TitleStr}: ends the program. Press again" : button.TitleStr))
                Press(button, first, second);
    }

    void Press(DebugCfg button, string first, string second)
    {
        said.Clear();
        asked = button.Quits && asked != button ? button : null;
        if (asked != null)
            return;
        post(() =>
        {
            try { button.ClickCallBack(first, second); }
            catch (Exception error) { Log.Error($"\"{button.TitleStr}\" failed", error); }
        });
    }
}
