/*
 * Draws the testers' ImGui layer on top of the game. Draw flips the panel on F2, opens a frame on
 * the canvas, draws the overlays, camera, buttons and text panel whether or not the panel is open,
 * and then either the tabbed panel or the small tab. ImGui calls that make windows belong between
 * canvas.Begin and canvas.End. The flag isOpen is shared by the key, the tab's button, the panel's
 * close box and the Hidden callback.
 */
using ImGuiNET;
using Raylib_cs;
using Willowmend.Desktop;

namespace Willowmend.Testers;

/// <summary>What testers have over the game: a tab at its upper edge, and all tools behind it.</summary>
sealed class Console : IOverlay
{
    readonly Canvas canvas;
    readonly OptionList options;
    readonly LogView log = new();
    readonly InspectorView inspector = new();
    readonly Overlays overlays = new();
    readonly AssetCheckView assets = new();
    readonly PlayView play = new();
    readonly CameraView camera = new();
    readonly ButtonPanel buttons;
    bool isOpen;

    public Console(Runtime runtime)
    {
        options = new(DebugOptions.Current, runtime.MainLoop.Post);
        buttons = new(runtime.MainLoop.Post);
        DebugOptions.Current.Hidden = () => isOpen = false;
        // Reads options.Signs, so options must be built first. The literal holds the signs of the
        // Chinese labels in Overlays.NetworkText, each once.
        canvas = new(options.Signs + ButtonPanel.Signs + LogView.Signs + "已拥有商品奖励视频插屏广告情况位曝光次数：…");
    }

    public bool TakesMouse => ImGui.GetIO().WantCaptureMouse;
    /// <summary>
    /// True only while a text field is being edited, not whenever the panel is open.
    /// </summary>
    public bool TakesKeys => ImGui.GetIO().WantTextInput;

    public void Draw()
    {
        if (Raylib.IsKeyPressed(KeyboardKey.F2))
            isOpen = !isOpen;
        canvas.Begin();
        overlays.Draw();
        camera.Draw();
        buttons.Draw();
        TextPanel.Draw();
        if (isOpen)
            DrawPanel();
        else
            DrawTab();
        canvas.End();
    }

    public void Dispose()
    {
        log.Dispose();
        buttons.Dispose();
        canvas.Dispose();
    }

    void DrawTab()
    {
        // The pivot (0.5, 0) puts the window's top middle on this point: 1280 wide, it is centred
        // on x = 640 whatever the button's width.
        ImGui.SetNextWindowPos(new(ImGui.GetIO().DisplaySize.X / 2, 0), ImGuiCond.Always, new(0.5f, 0));
        ImGui.Begin("tab", ImGuiWindowFlags.NoDecoration | ImGuiWindowFlags.AlwaysAutoResize | ImGuiWindowFlags.NoBackground | ImGuiWindowFlags.NoSavedSettings);
        if (ImGui.Button("Test"))
            isOpen = true;
        ImGui.End();
    }

    void DrawPanel()
    {
        var size = ImGui.GetIO().DisplaySize;
        // Appearing sets place and size only when the panel comes up, so a tester can move it
        // until it is closed.
        ImGui.SetNextWindowPos(size * new Vector2(0.03f, 0.02f), ImGuiCond.Appearing);
        ImGui.SetNextWindowSize(size * new Vector2(0.94f, 0.7f), ImGuiCond.Appearing);
        if (ImGui.Begin("Willowmend for testers", ref isOpen, ImGuiWindowFlags.NoCollapse | ImGuiWindowFlags.NoSavedSettings) && ImGui.BeginTabBar("tools"))
        {
            Tab("Options", options.Draw);
            Tab("Log", log.Draw);
            Tab("Play", play.Draw);
            Tab("Inspector", inspector.Draw);
            Tab("Overlays", () =>
            {
                overlays.DrawSwitches();
                camera.DrawSwitch();
                buttons.DrawSwitch();
            });
            Tab("Assets", assets.Draw);
            ImGui.EndTabBar();
        }
        // End is due even when Begin answered false, unlike EndTabBar, which may only follow a
        // BeginTabBar that answered true.
        ImGui.End();
    }

    static void Tab(string name, Action draw)
    {
        if (!ImGui.BeginTabItem(name))
            return;
        // The child region scrolls by itself, so the row of tabs stays in sight above long
        // content.
        ImGui.BeginChild(name);
        draw();
        ImGui.EndChild();
        ImGui.EndTabItem();
    }
}
