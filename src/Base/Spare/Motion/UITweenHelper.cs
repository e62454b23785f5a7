/// <summary>Ready motions for parts of windows. Opening and closing goes on while the game stands still.</summary>
public static class UITweenHelper
{
    const float PopSeconds = 0.25f, SwellSeconds = 0.05f, SlideSeconds = 0.3f;

    static readonly Vector3 small = new(0, 0, 1);

    /// <summary>Lets a panel pop up while what is around it appears.</summary>
    public static void PopupOpen(SceneObject body, Action? done = null)
    {
        body.LocalScale = new(0.7f);
        var pop = new Sequence().At(0, body.ScaleTo(1, PopSeconds).Ease(Ease.BackOut));
        if (body.Parent?.GetOrAdd<Group>() is { } around)
        {
            around.Alpha = 0;
            pop.At(0, around.FadeTo(1, 0.21f).Ease(Ease.CubicOut));
        }
        pop.Unscaled().WhenDone(() => done?.Invoke());
    }

    /// <summary>The panel shrinks and fades, and is as large as before when it is out of sight.</summary>
    public static void PopupClose(SceneObject body, Action? done = null)
    {
        var pop = new Sequence().At(0, body.ScaleTo(0.5f, PopSeconds).Ease(Ease.BackIn));
        if (body.Parent?.GetOrAdd<Group>() is { } around)
            pop.At(0.08f, around.FadeTo(0, 0.17f).Ease(Ease.CubicIn));
        pop.Unscaled().WhenDone(() =>
        {
            body.LocalScale = Vector3.One;
            done?.Invoke();
        });
    }

    /// <summary>Grows from nothing to a little more than its size, and back to that.</summary>
    public static void PopupOpen2(SceneObject body, Action? done = null)
    {
        var size = body.LocalScale;
        body.ActiveSelf = true;
        body.LocalScale = small;
        new Sequence().Then(body.ScaleTo(Larger(size), PopSeconds)).Then(body.ScaleTo(size, SwellSeconds)).Unscaled().WhenDone(() => done?.Invoke());
    }

    /// <summary>The same backwards; then the panel is hidden and as large as before.</summary>
    public static void PopupClose2(SceneObject body, Action? done = null)
    {
        var size = body.LocalScale;
        new Sequence().Then(body.ScaleTo(Larger(size), SwellSeconds)).Then(body.ScaleTo(small, PopSeconds)).Unscaled().WhenDone(() =>
        {
            (body.ActiveSelf, body.LocalScale) = (false, size);
            done?.Invoke();
        });
    }

    public static void ScreenRightToCenter(SceneObject thing, Action? done = null) => Slide(thing, Layout.Size.X, 0, done);
    public static void ScreenCenterToRight(SceneObject thing, Action? done = null) => Slide(thing, 0, Layout.Size.X, done);

    /// <summary>Flies to a place beside its own, first mostly to the side.</summary>
    public static void DoLocalPathToTargetPos(SceneObject image, Vector3 target, Ease ease, Action? done = null) =>
        Fly(image, target, ease, done, (from, part) => new(from.X + (target.X - from.X) * part, from.Y + (target.Y - from.Y) * part / 2));

    /// <summary>Flies in an arc from below; for a target on the right.</summary>
    public static void DoLocalPathToTargetPos1(SceneObject image, Vector3 target, Ease ease, Action? done = null) =>
        Fly(image, target, ease, done, (from, part) => OnArc(from, target, 180 + 90 * part, part));

    /// <summary>The same for a target on the left.</summary>
    public static void DoLocalPathToTargetPos2(SceneObject image, Vector3 target, Ease ease, Action? done = null) =>
        Fly(image, target, ease, done, (from, part) => OnArc(from, target, 360 - 90 * part, part));

    /// <summary>Swells for a moment.</summary>
    public static void DoScaleEffect(SceneObject thing, float factor, Action? done = null)
    {
        var size = thing.LocalScale;
        new Sequence().Then(thing.ScaleTo(size * factor, 0.2f)).Then(thing.ScaleTo(size, 0.2f)).WhenDone(() => done?.Invoke());
    }

    public static void SetPositionX(SceneObject? thing, float value) => thing?.Position = thing.Position with { X = value };
    public static void SetPositionY(SceneObject? thing, float value) => thing?.Position = thing.Position with { Y = value };
    public static void SetPositionZ(SceneObject? thing, float value) => thing?.Position = thing.Position with { Z = value };
    public static void SetLocalPositionX(SceneObject? thing, float value) => thing?.LocalPosition = thing.LocalPosition with { X = value };
    public static void SetLocalPositionY(SceneObject? thing, float value) => thing?.LocalPosition = thing.LocalPosition with { Y = value };

    static Vector3 Larger(Vector3 size) => size + new Vector3(0.1f, 0.1f, 0);

    static void Slide(SceneObject thing, float from, float to, Action? done)
    {
        SetLocalPositionX(thing, from);
        thing.MoveXTo(to, SlideSeconds).WhenDone(() => done?.Invoke());
    }

    static Vector2 OnArc(Vector3 from, Vector3 target, float degrees, float part)
    {
        const float Drop = 50;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        var radius = MathF.Abs(target.X - from.X);
        return new(target.X + radius * cos, from.Y + radius * sin - Drop * part);
    }

    /// <param name="between">A point of the way; three fifths of it are asked for.</param>
    static void Fly(SceneObject image, Vector3 target, Ease ease, Action? done, Func<Vector3, float, Vector2> between)
    {
        var (size, from) = (image.LocalScale, image.LocalPosition);
        var way = Curve.Straight(from, Between(0.2f), Between(0.4f), Between(0.6f), target);
        image.LocalScale = size / 2;
        var flight = new Sequence()
            .At(0, image.ScaleTo(size, 0.2f))
            .At(0.2f, image.MoveAlong(way, 0.8f).Ease(ease))
            .At(0.5f, image.ScaleTo(size * 0.8f, 0.3f));
        if (image.Get<Image>() is { } picture)
            flight.At(0.5f, picture.FadeTo(0.6f, 0.3f));
        flight.WhenDone(() => done?.Invoke());

        Vector3 Between(float part) => new(between(from, part), from.Z);
    }
}
