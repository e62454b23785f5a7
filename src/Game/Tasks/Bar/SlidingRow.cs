/// <summary>Lets what stands in a row slide to where the layout has put it, instead of being there at once.</summary>
public class SlidingRow : Component
{
    public const float Seconds = 0.2f;

    /// <summary>Smaller steps come from rounding, not from the layout.</summary>
    const float Hair = 0.01f;

    sealed class Slide
    {
        public float From, Shown, Rest, Since = Seconds;
    }

    readonly Dictionary<SceneObject, Slide> slides = [];

    /// <summary>Where a child comes to rest, from the row's left end.</summary>
    public float RestOf(SceneObject child) => slides.GetValueOrDefault(child)?.Rest ?? child.LocalPosition.X;

    protected override void LateUpdated()
    {
        // Counted, for an enumerator would be garbage in every frame.
        for (var i = 0; i < Object.Children.Count; i++)
            if (Object.Children[i] is { ActiveSelf: true } child)
                Follow(child);
            else
                slides.Remove(Object.Children[i]);
    }

    void Follow(SceneObject child)
    {
        var x = child.LocalPosition.X;
        if (!slides.TryGetValue(child, out var slide))
        {
            slides.Add(child, new() { Shown = x, Rest = x });
            return;
        }
        if (Math.Abs(x - slide.Shown) > Hair)
            (slide.From, slide.Rest, slide.Since) = (slide.Shown, x, 0);
        if (slide.Since >= Seconds)
            return;
        slide.Since += Time.Delta;
        slide.Shown = slide.From + (slide.Rest - slide.From) * Ease.SineOut.At(Math.Min(1, slide.Since / Seconds));
        child.LocalPosition = child.LocalPosition with { X = slide.Shown };
    }
}
