namespace OutsideGuide;

/// <summary>Lifts an element over the darkness, and puts it back when it is removed.</summary>
public sealed class GuideTarget : Component
{
    Canvas canvas = null!;
    (SortLayer? Layer, int? Order, int? Above) before;
    bool isOwn;

    protected override void Created()
    {
        isOwn = Object.Get<Canvas>() == null;
        canvas = Object.GetOrAdd<Canvas>();
        before = (canvas.OwnLayer, canvas.OwnOrder, canvas.Above);
        canvas.Order = GuideWidgets.Order + 1;
    }

    protected override void Destroyed()
    {
        if (!canvas.Exists())
            return;
        if (isOwn)
            canvas.RemoveNow();
        else
            (canvas.OwnLayer, canvas.OwnOrder, canvas.Above) = before;
    }
}
