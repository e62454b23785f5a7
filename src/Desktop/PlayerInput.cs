using System.Numerics;
using System.Text;
using Raylib_cs;
using Willowmend.Desktop.Drawing;

namespace Willowmend.Desktop;

/// <summary>
/// Reports mouse and keys to the game. A touch screen speaks through the mouse; the left control key puts a second finger
/// opposite the first. F11 fills the screen.
/// </summary>
sealed class PlayerInput : IDisposable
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
    /// <summary>Asking the screen takes a while, in which the window opens.</summary>
    readonly Task<MouseTaps> taps = Task.Run(() => new MouseTaps());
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

    public void Dispose() => taps.Result.Dispose();

    static bool IsDown(KeyboardKey left, KeyboardKey right) => Raylib.IsKeyDown(left) || Raylib.IsKeyDown(right);

    /// <summary>Lets go of what the mouse held, and forgets the taps that are somebody else's.</summary>
    void LeaveMouse(Input to)
    {
        taps.Result.Missed(Raylib.IsMouseButtonPressed(MouseButton.Left));
        if (to.Touches.Count > 0)
            to.Lift();
    }

    void ReportMouse(Input to, Area area)
    {
        // The library scales the mouse for the window that it asked for, which a small screen may not have given.
        Raylib.SetMouseScale(1, 1);
        var mouse = Raylib.GetMousePosition() / GameWindow.Size;
        var pixel = new Vector2(mouse.X, 1 - mouse.Y) * new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        var position = (pixel - new Vector2(area.X, area.Y)) / new Vector2(area.Width, area.Height) * Layout.Size;
        if (position != lastPosition)
            to.Move(lastPosition = position);
        var isPress = Raylib.IsMouseButtonPressed(MouseButton.Left);
        var isTap = taps.Result.Missed(isPress) && Raylib.IsCursorOnScreen();
        if (isTap || isPress)
            to.Press(position);
        if (isTap || Raylib.IsMouseButtonReleased(MouseButton.Left))
            to.Lift();
        if (Raylib.GetMouseWheelMove() is var notches and not 0)
            to.TurnWheel(notches);
        to.Mirror(Raylib.IsKeyDown(KeyboardKey.LeftControl));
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
