namespace TMatch;

public static partial class CommonUtils
{
    /// <summary>A point of the screen within a rectangle, from its pivot.</summary>
    public static Vector2 ScreenToCanvasPos(UiRect parent, Vector2 screenPos) => parent.LocalPoint(screenPos);

    /// <summary>A point of the interface's world within a rectangle, from its pivot.</summary>
    public static Vector2 WorldToCanvasPos(UiRect parent, Vector3 world) => parent.TryLocalPoint(world, out var point) ? point : default;

    /// <summary>Whether the first finger, or the mouse, is over the interface.</summary>
    public static bool IsTouchInterface() => Runtime.Current.Interface.ElementAt(Runtime.Current.Input.Position) != null;

    /// <summary>Puts one thing into another, in its middle and as it was made.</summary>
    public static void AddChildTo(SceneObject? parent, SceneObject? obj) => AddChild(parent, obj, resetState: true);

    public static void AddChild(SceneObject? parent, SceneObject? obj, bool resetState = false)
    {
        if (parent == null || obj == null)
            return;
        obj.SetParent(parent);
        if (resetState)
            (obj.LocalPosition, obj.LocalRotation, obj.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
    }

    /// <summary>Changes for how long a button stays deaf after a click.</summary>
    public static void SetShieldButTime(SceneObject? obj, float time)
    {
        if (obj?.Get<ClickShield>() is { } shield)
            shield.Seconds = time;
    }

    /// <summary>Lets a button hear every click.</summary>
    public static void SetShieldButUnEnable(SceneObject? obj) => SetShieldButTime(obj, 0);

    /// <summary>Asks whether to leave the program.</summary>
    public static void PopExitGame(Action? onCancel = null) => global::CommonUtils.OpenCommonConfirmWindow(new()
    {
        DescString = "UI_quit_game_tips_text",
        OKButtonText = "UI_button_yes",
        CancelButtonText = "UI_button_no",
        HasCancelButton = true,
        OKCallback = Runtime.Current.Quit,
        CancelCallback = onCancel,
    });
}
