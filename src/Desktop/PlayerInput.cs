using System.Numerics;
using System.Text;
using Raylib_cs;
using Willowmend.Desktop.Drawing;

namespace Willowmend.Desktop;

/// <summary>
/// Reports mouse and keys to the game. A touch screen speaks through the mouse; the left control key puts a second finger
/// opposite the first. F11 fills the screen.
/// </summary>
sealed class PlayerInput
{
    static readonly (KeyboardKey Key, KeyCode Means)[] keys =
    [
        (KeyboardKey.Escape, KeyCode.Back), (KeyboardKey.Enter, KeyCode.Enter), (KeyboardKey.KpEnter, KeyCode.Enter),
        (KeyboardKey.Backspace, KeyCode.Backspace), (KeyboardKey.Delete, KeyCode.Delete),
        (KeyboardKey.Left, KeyCode.Left), (KeyboardKey.Right, KeyCode.Right), (KeyboardKey.Up, KeyCode.Up), (KeyboardKey.Down, KeyCode.Down),
        (KeyboardKey.Home, KeyCode.Home), (KeyboardKey.End, KeyCode.End),
    ];

    static readonly (KeyboardKey Key, KeyCode Means)[] withControl =
    [
        .. keys,
        (KeyboardKey.A, KeyCode.SelectAll), (KeyboardKey.C, KeyCode.Copy), (KeyboardKey.X, KeyCode.Cut), (KeyboardKey.V, KeyCode.Paste),
    ];

    readonly StringBuilder typed = new();
    readonly MouseTaps taps = new();
    readonly LeftButton button = new();
    Vector2 lastPosition;

    /// <summary>Takes over what happened since the last frame. The area is where the window shows the layout.</summary>
    public void Report(Input to, Area area, IOverlay? overlay)
    {
        if (overlay is { TakesMouse: true })
            LeaveMouse(to);
        else
            ReportMouse(to, area);
        if (overlay is not { TakesKeys: true })
            ReportKeys(to);
    }

    /// <summary>What was clicked since the last frame was not meant for the game.</summary>
    public void ForgetClicks() => taps.Forget();

    static bool IsDown(KeyboardKey left, KeyboardKey right) => Raylib.IsKeyDown(left) || Raylib.IsKeyDown(right);

    /// <summary>Lets go of what the mouse held, and forgets the clicks that are somebody else's.</summary>
    void LeaveMouse(Input to)
    {
        ForgetClicks();
        if (to.Touches.Count > 0)
            to.Lift();
    }

    void ReportMouse(Input to, Area area)
    {
        // The library scales the mouse for the window that it asked for, which a small screen may not have given.
        Raylib.SetMouseScale(1, 1);
        var position = ToLayout(Raylib.GetMousePosition(), area);
        // Windows tells the window of its own clicks only.
        var isHere = OperatingSystem.IsWindows() || Raylib.IsCursorOnScreen();
        button.Report(to, Heard(area), Raylib.IsMouseButtonPressed(MouseButton.Left), Raylib.IsMouseButtonReleased(MouseButton.Left), isHere, position);
        if (position != lastPosition)
            to.Move(lastPosition = position);
        if (Raylib.GetMouseWheelMove() is var notches and not 0)
            to.TurnWheel(notches);
        to.Mirror(Raylib.IsKeyDown(KeyboardKey.LeftControl));
    }

    /// <summary>The clicks since the last frame.</summary>
    IEnumerable<Click> Heard(Area area)
    {
        while (taps.TryTake(out var click))
            yield return click with { Place = ToLayout(click.Place - Raylib.GetWindowPosition(), area) };
    }

    /// <summary>From a place in the window, counted from its upper left corner.</summary>
    static Vector2 ToLayout(Vector2 place, Area area)
    {
        var part = place / GameWindow.Size;
        var pixel = new Vector2(part.X, 1 - part.Y) * new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        return (pixel - new Vector2(area.X, area.Y)) / new Vector2(area.Width, area.Height) * Layout.Size;
    }

    void ReportKeys(Input to)
    {
        typed.Clear();
        for (var sign = Raylib.GetCharPressed(); sign != 0; sign = Raylib.GetCharPressed())
            if (Rune.IsValid(sign))
                typed.Append(new Rune(sign));
        if (typed.Length > 0)
            to.Type(typed.ToString());
        var isSelecting = IsDown(KeyboardKey.LeftShift, KeyboardKey.RightShift);
        var isCommand = IsDown(KeyboardKey.LeftControl, KeyboardKey.RightControl) || IsDown(KeyboardKey.LeftSuper, KeyboardKey.RightSuper);
        for (var key = (KeyboardKey)Raylib.GetKeyPressed(); key != KeyboardKey.Null; key = (KeyboardKey)Raylib.GetKeyPressed())
        {
            if (key == KeyboardKey.F11)
                Raylib.ToggleBorderlessWindowed();
            isSelecting |= key is KeyboardKey.LeftShift or KeyboardKey.RightShift;
            isCommand |= key is KeyboardKey.LeftControl or KeyboardKey.RightControl or KeyboardKey.LeftSuper or KeyboardKey.RightSuper;
            if (Find(isCommand ? withControl : keys, key) is { } means)
                to.Strike(means, isSelecting);
        }
        foreach (var (key, means) in keys)
            if (means != KeyCode.Back && Raylib.IsKeyPressedRepeat(key))
                to.Strike(means, isSelecting);
    }

    static KeyCode? Find((KeyboardKey Key, KeyCode Means)[] all, KeyboardKey key)
    {
        foreach (var known in all)
            if (known.Key == key)
                return known.Means;
        return null;
    }
}
