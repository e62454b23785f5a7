namespace OutsideGuide;

/// <summary>
/// Darkens the screen but for what a step points at. It takes every touch, also in its holes, and tells what the touch was
/// meant for.
/// </summary>
public sealed class GuideMask : GuideGraphicBase
{
    /// <summary>How far it reaches in the drawing order: what was lifted lies between the darkness and its holes.</summary>
    internal const int Height = 3;

    /// <summary>What the darkness has room for.</summary>
    const int HOLE_SIZE = 4;

    /// <summary>The size of a hole over something that is no element of the interface.</summary>
    const float defaultRect = 150;

    const float OpenSeconds = 0.3f, FadeSeconds = 0.5f, OpenFrom = 2;

    sealed record Hole(SceneObject Target, SceneObject Image, GuideMaskType Kind, Vector2 Offset, bool Follows, Vector2 HalfSize, float Radius);

    static readonly UiEventKind[] touches = [UiEventKind.Press, UiEventKind.Release, UiEventKind.Click, UiEventKind.DragBegin, UiEventKind.Drag, UiEventKind.DragEnd];

    readonly Material darkness = new("Darkness");
    readonly List<Hole> holes = [];
    Image dark = null!;
    SceneObject maskGroup = null!;
    Color shade;
    Tween? opening, fade;
    float width = 1;
    double changed;
    bool isMeant;

    /// <summary>Hears of every touch: whether it lies in a hole, and over which target.</summary>
    public Action<GuideTouchMaskEnum, UiEventKind, SceneObject?>? OnTouchMaskEvent { get; set; }

    /// <summary>Shows the darkness with a hole over each target. The lists say how, target by target, and may be too short.</summary>
    public void ChangeTarget(IReadOnlyList<SceneObject> points, float[] radius, int[] maskTypes, string[] offsetGroups, bool isTransparent, int[] trace)
    {
        Clear();
        Show();
        dark.CatchesTouches = true;
        Fade(isTransparent ? 0 : shade.A);
        (changed, isMeant) = (Time.Seconds, false);
        foreach (var (i, point) in points.Index().DistinctBy(one => one.Item))
            holes.Add(Cut(point, (GuideMaskType)At(maskTypes, i, 0), At(radius, i, 1), OffsetOf(At(offsetGroups, i, "")), At(trace, i, 1) == 1));
        opening = Tweens.Run(OpenFrom, 1, OpenSeconds, value => width = value).Of(this);
        ShowHoles();
    }

    /// <summary>Fades away. Touches go through at once.</summary>
    public override void Hide()
    {
        if (!IsShow())
            return;
        Clear();
        ShowHoles();
        dark.CatchesTouches = false;
        Fade(0).WhenDone(base.Hide);
    }

    protected override void Created()
    {
        (dark, maskGroup) = (Object.Find("Mask")!.Get<Image>()!, Object.Find("MaskGroup")!);
        (dark.Material, shade) = (darkness, dark.Color);
        dark.Color = shade.WithAlpha(0);
        maskGroup.GetOrAdd<Canvas>().Above = Height - 1;
        foreach (var image in maskGroup.Children)
            image.ActiveSelf = false;
        foreach (var kind in touches)
            Object.On(kind, OnTouch);
    }

    protected override void LateUpdated()
    {
        if (opening is { IsRunning: false })
            foreach (var hole in holes)
                if (hole.Follows && hole.Target.Exists())
                    Place(hole);
        ShowHoles();
    }

    /// <summary>A finger that was down already when the holes opened, or on its way, means nothing.</summary>
    void OnTouch(UiEvent happened)
    {
        if (happened.Kind == UiEventKind.Press)
            isMeant = Time.Seconds - changed >= OpenSeconds;
        if (!isMeant)
            return;
        var hit = happened.Target is { } over && over.IsBelow(maskGroup) ? over : null;
        OnTouchMaskEvent?.Invoke(hit == null ? GuideTouchMaskEnum.Outside : GuideTouchMaskEnum.Within, happened.Kind, holes.Find(hole => hole.Image == hit)?.Target);
    }

    Hole Cut(SceneObject target, GuideMaskType kind, float factor, Vector2 offset, bool follows)
    {
        var image = FindCanUseItem(kind == GuideMaskType.Rectangle ? "Rectangle" : "Circle");
        var size = target.Rect?.Size ?? new(defaultRect);
        if (kind == GuideMaskType.Circle)
            size = new(Math.Min(size.X, size.Y));
        else if (kind == GuideMaskType.ChangeOrder)
            target.GetOrAdd<GuideTarget>();
        image.MakeRect().Size = size * factor;
        var hole = new Hole(target, image, kind, offset, follows, kind == GuideMaskType.Rectangle ? size / 2 : default, kind == GuideMaskType.Circle ? size.X / 2 * factor : 0);
        Place(hole);
        return hole;
    }

    void Place(Hole hole) => hole.Image.LocalPosition = new(maskGroup.PointToLocal(TutorialMask.Middle(hole.Target)).AsVector2() + hole.Offset, 0);

    /// <summary>A picture that lies over a hole, only to be found by touches.</summary>
    SceneObject FindCanUseItem(string name)
    {
        var kind = maskGroup.Children.Where(image => image.Name == name).ToList();
        var free = kind.Find(image => !image.ActiveSelf) ?? kind[0].Copy(maskGroup);
        free.Name = name;
        free.ActiveSelf = true;
        return free;
    }

    void ShowHoles()
    {
        var drawn = holes.Where(hole => hole.Kind != GuideMaskType.ChangeOrder).Take(HOLE_SIZE).ToList();
        darkness.Set("_Count", drawn.Count);
        if (drawn.Count == 0)
            return;
        darkness.Set("_Centers", [.. drawn.Select(hole => new Vector4(hole.Image.LocalPosition.AsVector2(), hole.HalfSize.X, hole.HalfSize.Y))]);
        darkness.Set("_Rs", [.. drawn.Select(hole => new Vector4(hole.Radius * width, 0, 0, 0))]);
    }

    void Clear()
    {
        opening?.Kill();
        width = 1;
        foreach (var hole in holes)
        {
            hole.Image.ActiveSelf = false;
            if (hole.Target.Exists())
                hole.Target.Get<GuideTarget>()?.RemoveNow();
        }
        holes.Clear();
    }

    Tween Fade(float alpha)
    {
        fade?.Kill();
        return fade = dark.FadeTo(alpha, FadeSeconds).Ease(Ease.Linear);
    }

    /// <summary>"40|0": two numbers, where what is none counts as 0.</summary>
    internal static Vector2 OffsetOf(string text) => text.Split('|') is [var x, var y] ? new(Number(x), Number(y)) : default;

    static float Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;

    internal static T At<T>(T[] list, int index, T missing) => index < list.Length ? list[index] : missing;
}
