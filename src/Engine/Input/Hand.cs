using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// Plays without a window: presses, drags and types as a player would, and lets frames pass meanwhile. Stories, tests and
/// runs that take pictures use it. Frames pass fast here, so time stands still while a file is read or a server answers.
/// </summary>
/// <param name="frame">Lets one frame pass where there is more to do than to run it.</param>
public sealed class Hand(Runtime runtime, Action? frame = null)
{
    const double FrameSeconds = 1.0 / 60;
    const int DragFrames = 10;

    /// <summary>Who says nothing for so long is not waited for.</summary>
    static readonly TimeSpan silence = TimeSpan.FromSeconds(5);

    Vector2 place = Layout.Size / 2;
    bool isSilent;

    public void Wait(double seconds)
    {
        var end = runtime.Clocks.RealSeconds + seconds;
        while (runtime.Clocks.RealSeconds < end - FrameSeconds / 2)
            WaitFrames();
    }

    public void WaitFrames(int count = 1)
    {
        for (var i = 0; i < count; i++)
            if (frame != null)
                frame();
            else
            {
                AwaitErrands();
                runtime.Frame(FrameSeconds);
            }
    }

    /// <summary>Puts the finger down on the middle of an element. An element that cannot be touched there is an error.</summary>
    public void Press(SceneObject element) => Press(PlaceOf(element));

    public void Press(Vector2 screen)
    {
        runtime.Input.Press(place = screen);
        WaitFrames();
    }

    /// <summary>Moves the finger in even steps.</summary>
    public void MoveTo(Vector2 screen, int frames = DragFrames)
    {
        var from = place;
        for (var i = 1; i <= frames; i++)
        {
            runtime.Input.Move(place = Vector2.Lerp(from, screen, i / (float)frames));
            WaitFrames();
        }
    }

    public void Release()
    {
        runtime.Input.Lift();
        WaitFrames();
    }

    public void Tap(SceneObject element) => Tap(PlaceOf(element));

    public void Tap(Vector2 screen)
    {
        Press(screen);
        Release();
    }

    public void Drag(SceneObject element, Vector2 to) => Drag(PlaceOf(element), to);
    public void Drag(SceneObject element, SceneObject to) => Drag(PlaceOf(element), PlaceOf(to));

    public void Drag(Vector2 from, Vector2 to)
    {
        Press(from);
        MoveTo(to);
        Release();
    }

    /// <summary>Types into the field that was tapped last.</summary>
    public void Type(string text)
    {
        runtime.Input.Type(text);
        WaitFrames();
    }

    public void Strike(KeyCode key, bool isSelecting = false)
    {
        runtime.Input.Strike(key, isSelecting);
        WaitFrames();
    }

    void AwaitErrands() =>
        isSilent = runtime.MainLoop.HasErrands && (isSilent || !SpinWait.SpinUntil(() => !runtime.MainLoop.HasErrands, silence));

    /// <summary>The middle of an element on the screen, if a touch can reach it there, maybe through something that passes touches on.</summary>
    static Vector2 PlaceOf(SceneObject element)
    {
        var rect = element.Rect ?? throw new InvalidOperationException($"\"{element.Path}\" is no part of the interface; touch it by a point of the screen.");
        var screen = Interface.ToScreen(element.PointToWorld(new(rect.Local.Centre, 0)));
        var found = Runtime.Current.Interface.ElementsAt(screen);
        if (found.Exists(hit => hit.IsBelow(element)))
            return screen;
        var there = found.Count == 0 ? "nothing" : string.Join(", ", found.Select(hit => $"\"{hit.Path}\""));
        throw new InvalidOperationException($"\"{element.Path}\" cannot be touched at {screen}; there is {there}.");
    }
}
