using ImGuiNET;

namespace Willowmend.Testers;

/// <summary>Flies the village's camera wherever the tester wants, and puts it back afterwards.</summary>
sealed class CameraView
{
    const float TurnsPerSecond = 100;

    static readonly (string Name, Vector3 Way, float Turn)[] buttons =
    [
        ("Left", -Vector3.UnitX, 0), ("Right", Vector3.UnitX, 0), ("Up", Vector3.UnitY, 0), ("Down", -Vector3.UnitY, 0), ("Forward", Vector3.UnitZ, 0), ("Back", -Vector3.UnitZ, 0),
        ("Turn left", default, -1), ("Turn right", default, 1),
    ];

    (Camera Camera, Vector3 Position, Quaternion Rotation, bool IsActive, bool IsEnabled)? before;

    bool isOpen;

    public void DrawSwitch() => ImGui.Checkbox("Fly the village's camera", ref isOpen);

    /// <summary>The buttons stand in a window of their own, which stays when the console goes. With it goes the flight.</summary>
    public void Draw()
    {
        if (!isOpen)
        {
            PutBack();
            return;
        }
        ImGui.SetNextWindowPos(ImGui.GetIO().DisplaySize * new Vector2(0.03f, 0.6f), ImGuiCond.Appearing);
        if (ImGui.Begin("Camera", ref isOpen, ImGuiWindowFlags.AlwaysAutoResize | ImGuiWindowFlags.NoCollapse | ImGuiWindowFlags.NoSavedSettings))
            DrawButtons();
        ImGui.End();
    }

    void DrawButtons()
    {
        if (Runtime.Current.Stage.MainCamera is not { } camera)
        {
            ImGui.TextUnformatted("No camera shows a world now.");
            return;
        }
        ImGui.TextUnformatted("Hold a button to fly.");
        foreach (var (name, way, turn) in buttons)
        {
            ImGui.Button(name, new(130, 40));
            if (ImGui.IsItemActive())
                Move(camera, way, turn);
            if (name is not ("Right" or "Down" or "Back" or "Turn right"))
                ImGui.SameLine();
        }
    }

    void Move(Camera camera, Vector3 way, float turn)
    {
        var (thing, seconds) = (camera.Object, ImGui.GetIO().DeltaTime);
        before ??= (camera, thing.Position, thing.Rotation, thing.ActiveSelf, camera.Enabled);
        HoldMap(true);
        (thing.ActiveSelf, camera.Enabled) = (true, true);
        thing.Position += Vector3.Transform(way * seconds, thing.Rotation);
        thing.Rotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(turn * TurnsPerSecond * seconds));
    }

    /// <summary>The village's own hand on the camera keeps the edges of the world out of sight.</summary>
    static void HoldMap(bool isHeld)
    {
        if (DecoManager.Instance.CurrentWorld?.PinchMap is { } map && map.Exists())
            map.Enabled = !isHeld;
    }

    void PutBack()
    {
        if (before is not { } start)
            return;
        before = null;
        HoldMap(false);
        if (!start.Camera.Exists())
            return;
        (start.Camera.Object.Position, start.Camera.Object.Rotation) = (start.Position, start.Rotation);
        (start.Camera.Enabled, start.Camera.Object.ActiveSelf) = (start.IsEnabled, start.IsActive);
    }
}
