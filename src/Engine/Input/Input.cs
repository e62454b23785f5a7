using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// What fingers, mouse and keys do. The desktop, or a test, reports it at any time; the game reads it frame by frame, and
/// the interface turns it into events of its elements. The mouse is touch 0.
/// </summary>
public sealed class Input
{
    const int MirrorId = int.MaxValue;

    /// <summary>What one notch of the mouse wheel counts.</summary>
    const float Notch = 0.1f;

    enum Act { Press, Move, Lift, Cancel, Wheel, Key }
    readonly record struct Report(Act Act, int Id = 0, Vector2 Position = default, float Notches = 0, KeyStroke Stroke = default);

    readonly Queue<Report> reports = new();
    readonly List<Touch> touches = [];
    readonly List<Touch> worldTouches = [];
    readonly HashSet<int> worldIds = [];
    readonly List<KeyStroke> strokes = [];
    bool isMirroring;

    /// <summary>All touches of this frame, those that end in it included, whatever the interface does with them.</summary>
    public IReadOnlyList<Touch> Touches => touches;

    /// <summary>
    /// The touches that the world may answer: those that began beside the interface while <see cref="Switch"/> was on. They
    /// stay the world's wherever they go, and are cancelled when the switch goes off.
    /// </summary>
    public IReadOnlyList<Touch> WorldTouches => worldTouches;

    /// <summary>Where the first finger is, or where finger or mouse were last.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>The first touch began in this frame.</summary>
    public bool WentDown => touches.Count > 0 && touches[0].Phase == TouchPhase.Began;

    /// <summary>The first touch is down.</summary>
    public bool IsDown => touches.Count > 0 && touches[0].IsDown;

    /// <summary>The first touch ended in this frame.</summary>
    public bool WentUp => touches.Count > 0 && !touches[0].IsDown;

    /// <summary>How far the mouse wheel was turned in this frame, 0.1 a notch, above 0 away from the player.</summary>
    public float Wheel { get; private set; }

    /// <summary>Keys and text of this frame, in the order in which they came.</summary>
    public IReadOnlyList<KeyStroke> KeyStrokes => strokes;

    /// <summary>Off, only the first finger counts.</summary>
    public bool TakesManyTouches { get; set; } = true;

    public InputSwitch Switch { get; } = new();

    /// <summary>The lock that guarded buttons share.</summary>
    public ClickLock ClickLock { get; } = new();

    /// <summary>Called when the back key is pressed.</summary>
    public Listeners BackPressed { get; } = new();

    /// <summary>A finger, or the mouse's button, goes down. Beside the layout that is no touch.</summary>
    public void Press(Vector2 at, int id = 0) => reports.Enqueue(new(Act.Press, id, at));

    /// <summary>A finger moves, or the mouse, held or not.</summary>
    public void Move(Vector2 to, int id = 0) => reports.Enqueue(new(Act.Move, id, to));

    public void Lift(int id = 0) => reports.Enqueue(new(Act.Lift, id));

    public void TurnWheel(float notches) => reports.Enqueue(new(Act.Wheel, Notches: notches));

    public void Type(string text) => reports.Enqueue(new(Act.Key, Stroke: new(KeyCode.Text, Text: text)));

    public void Strike(KeyCode key, bool isSelecting = false) => reports.Enqueue(new(Act.Key, Stroke: new(key, isSelecting)));

    /// <summary>While on, a second finger mirrors the first one about the screen's centre. It touches the world alone.</summary>
    public void Mirror(bool on) => isMirroring = on;

    /// <summary>While there is a point, the second finger is always there and mirrors the first one about it: for what takes two hands.</summary>
    public Vector2? SecondFinger { get; set; }

    /// <summary>Ends all touches without a click, as when the window loses the focus.</summary>
    public void Cancel() => reports.Enqueue(new(Act.Cancel));

    /// <summary>Takes over what was reported since the last frame.</summary>
    internal void Update()
    {
        Wheel = 0;
        strokes.Clear();
        touches.RemoveAll(static touch => !touch.IsDown);
        for (var i = 0; i < touches.Count; i++)
            touches[i] = touches[i] with { Phase = TouchPhase.Stationary, Movement = Vector2.Zero };
        while (reports.TryPeek(out var report) && Accept(report))
            reports.Dequeue();
        MirrorFirst();
    }

    /// <summary>Lets the interface answer what it is touched by; the rest is for the world.</summary>
    internal void Share(Interface? ui)
    {
        worldTouches.Clear();
        var isOn = Switch.IsOn;
        for (var i = 0; i < touches.Count; i++)
        {
            touches[i] = touches[i] with { IsOnInterface = touches[i].Id == MirrorId ? touches[0].IsOnInterface : ui?.ElementAt(touches[i].Position) != null };
            ShareWithWorld(touches[i], isOn);
        }
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].Id != MirrorId)
                ui?.Take(touches[i], Switch.IsOn);
        if (isOn && Wheel != 0)
            ui?.Scroll(Position, Wheel / Notch);
        foreach (var stroke in strokes)
            if (!(isOn && ui?.Take(stroke) == true) && stroke.Key == KeyCode.Back)
                BackPressed.Call();
    }

    void ShareWithWorld(Touch touch, bool isOn)
    {
        if (touch.Phase == TouchPhase.Began && isOn && !touch.IsOnInterface)
            worldIds.Add(touch.Id);
        if (!worldIds.Contains(touch.Id))
            return;
        if (!isOn)
            touch = touch with { Phase = TouchPhase.Cancelled };
        worldTouches.Add(touch);
        if (!touch.IsDown)
            worldIds.Remove(touch.Id);
    }

    /// <summary>False for what must wait for the next frame: each touch shows one frame where it began, and one of its end.</summary>
    bool Accept(in Report report)
    {
        switch (report.Act)
        {
            case Act.Wheel:
                Wheel += report.Notches * Notch;
                return true;
            case Act.Key:
                strokes.Add(report.Stroke);
                return true;
            case Act.Cancel:
                return TryCancel();
        }
        var id = report.Id;
        var index = touches.FindIndex(touch => touch.Id == id);
        if (index >= 0
            && (!touches[index].IsDown || touches[index].Phase == TouchPhase.Began && (report.Act == Act.Lift || report.Position != touches[index].Position)))
            return false;
        if (report.Act != Act.Lift && (index == 0 || touches.Count == 0))
            Position = report.Position;
        if (index < 0)
        {
            if (report.Act == Act.Press && IsInSight(report.Position) && (TakesManyTouches || touches.Count == 0))
                touches.Add(new(id, TouchPhase.Began, report.Position, Vector2.Zero));
            return true;
        }
        var old = touches[index];
        touches[index] = report.Act switch
        {
            Act.Lift => old with { Phase = TouchPhase.Ended },
            _ => old with
            {
                Position = report.Position,
                Movement = old.Phase == TouchPhase.Began ? Vector2.Zero : old.Movement + report.Position - old.Position,
                Phase = old.Phase == TouchPhase.Began || report.Position == old.Position ? old.Phase : TouchPhase.Moved,
            },
        };
        return true;
    }

    /// <summary>Beside the layout lie things that wait out of sight. Nobody means them who touches what surrounds it.</summary>
    static bool IsInSight(Vector2 place) => Vector2.Clamp(place, Vector2.Zero, Layout.Size) == place;

    bool TryCancel()
    {
        if (touches.Exists(static touch => touch.Phase == TouchPhase.Began))
            return false;
        for (var i = 0; i < touches.Count; i++)
            if (touches[i].IsDown)
                touches[i] = touches[i] with { Phase = TouchPhase.Cancelled };
        return true;
    }

    void MirrorFirst()
    {
        var corner = SecondFinger * 2 ?? (isMirroring ? Layout.Size : null);
        var index = touches.FindIndex(static touch => touch.Id == MirrorId);
        var first = touches.Count > 0 && touches[0].Id != MirrorId ? touches[0] : default(Touch?);
        if (index < 0)
        {
            if (corner is { } far && TakesManyTouches && first is { IsDown: true } begun)
                touches.Add(new(MirrorId, TouchPhase.Began, far - begun.Position, Vector2.Zero));
            return;
        }
        if (!touches[index].IsDown)
            return;
        touches[index] = corner is { } opposite && first is { } leader
            ? new(MirrorId, leader.Phase, opposite - leader.Position, -leader.Movement)
            : touches[index] with { Phase = TouchPhase.Ended };
    }
}
