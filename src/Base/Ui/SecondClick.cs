/// <summary>Lies for a moment where a touch has closed or opened something, and takes the second half of a double click: it would press what is there now.</summary>
public sealed class SecondClick : Component
{
    const float Seconds = 0.5f, Size = 60;

    /// <summary>Waits for it, unless it is too late for one.</summary>
    /// <param name="place">The point of the screen that was touched.</param>
    /// <param name="since">When, in real seconds.</param>
    public static void Await(Vector2 place, double since)
    {
        var left = (float)(since + Seconds - Time.RealSeconds);
        if (left <= 0)
            return;
        var spot = new SceneObject(nameof(SecondClick), Runtime.Current.Interface.Root);
        spot.MakeRect().Size = new(Size);
        spot.Rect!.AnchoredPosition = place - Layout.Size / 2;
        spot.Add<Canvas>().SortLayer = SortLayer.Top;
        spot.Add<TouchArea>();
        spot.Add<SecondClick>().After(left, spot.Destroy);
    }
}
