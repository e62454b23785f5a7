/// <summary>A list of which the first thing is taken, and then the others move up.</summary>
/// <param name="content">What holds the rows. One more than can be seen slides in from below.</param>
public sealed class MovingList(SceneObject content)
{
    const float Seconds = 0.5f;

    readonly Vector3 rest = content.LocalPosition;

    /// <summary>Shows the things from the first one that is left.</summary>
    public void Show<T>(IReadOnlyList<T> things, Action<SceneObject, T, bool> fill)
    {
        content.LocalPosition = rest;
        var first = things.Count > 0 ? things[0] : default;
        content.ShowRows(things, (row, thing) => fill(row, thing, Equals(thing, first)));
    }

    /// <summary>Moves up by a row and opens the lock of the one that is first now. Then the caller shows what is left.</summary>
    public void MoveOn(Action then) => content.MoveTo(rest + new Vector3(0, Height, 0), Seconds).WhenDone(() =>
    {
        // What was paid late may be one of long ago, while only the last is left.
        if (content.Children.Count > 1)
            OpenLock(content.Children[1], then);
        else
            then();
    });

    void OpenLock(SceneObject next, Action then)
    {
        AudioManager.Instance.PlaySound(UISoundConst.OpenOrClose);
        CommonUtils.PlayAnimation(next.Find("Later/Lock")!.Get<Animator>(), UIAnimationConst.DisAppear, "normal", () =>
        {
            // The window may have closed meanwhile.
            if (content.Exists())
                then();
        });
    }

    float Height => content.Children[0].Rect!.Height + (content.Get<ColumnLayout>()?.Gap.Y ?? 0);
}
