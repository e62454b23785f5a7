/// <summary>
/// The dark behind a window. Only that of the topmost window shows, however many are open; it comes and goes softly, and leaves
/// with its window.
/// </summary>
public class Shade : Component
{
    const float FadeSeconds = 0.15f;

    static readonly PerRuntime<List<Shade>> shown = new(() => []);

    Image dark = null!;
    float depth;

    /// <summary>How dark it is now, from 0 to 1 for as dark as it gets.</summary>
    float part;

    bool IsLeaving => Object.GetAbove<UIWindow>() is { IsClosing: true };

    protected override void Created()
    {
        dark = Object.Get<Image>()!;
        depth = dark.Color.A;
    }

    protected override void Activated()
    {
        shown.Value.Add(this);
        Show(0);
    }

    protected override void Deactivated()
    {
        shown.Value.Remove(this);
        // A window that is gone at once lets no light through to the one below it.
        if (Top() is { } next && next.part < part)
            next.Show(part);
    }

    protected override void Updated()
    {
        var goal = Top() == this ? 1 : 0;
        if (part != goal)
            Show(part + Math.Clamp(goal - part, -Time.UnscaledDelta / FadeSeconds, Time.UnscaledDelta / FadeSeconds));
    }

    void Show(float now)
    {
        part = now;
        dark.Color = dark.Color.WithAlpha(depth * now);
    }

    static Shade? Top()
    {
        Shade? top = null;
        foreach (var shade in shown.Value)
            if (!shade.IsLeaving && (top == null || OrderOf(shade) >= OrderOf(top)))
                top = shade;
        return top;
    }

    static int OrderOf(Shade shade) => shade.Object.GetAbove<Canvas>()?.Order ?? 0;
}
