public static partial class CommonUtils
{
    /// <summary>Scrolls a list until a row of it stands at the top, or as high as the list allows.</summary>
    /// <param name="seconds">0 to be there at once.</param>
    public static void ScrollTo(ScrollArea list, SceneObject row, float seconds = 0)
    {
        list.Stop();
        var (content, view) = (list.Content!, list.Object.Rect!);
        var room = content.Rect!.Size.Y - view.Size.Y;
        if (room <= 0)
            return;
        var fromTop = content.Rect.Local.Max.Y - (content.PointToLocal(row.Position).Y + row.Rect!.Local.Max.Y);
        var goal = 1 - Math.Clamp(fromTop / room, 0, 1);
        if (seconds > 0)
            Tweens.Run(list.VerticalPosition, goal, seconds, part => list.VerticalPosition = part).Of(list);
        else
            list.VerticalPosition = goal;
    }
}
