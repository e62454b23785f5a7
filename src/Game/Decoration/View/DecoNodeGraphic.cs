namespace Deco.Graphic;

/// <summary>A place on the map: an object of the area's template, below which the looks appear.</summary>
public class DecoNodeGraphic(DecoNode node) : DecoGraphic
{
    public override string PREFAB_PATH => "";

    /// <summary>What a bubble over the place points at. In a closed area that is where one stands before it.</summary>
    public SceneObject? TipTransform => (node.Area.IsUnlock ? null : node.Area.Graphic.Gate) ?? node.CurrentItem?.Graphic.TipTransform ?? gameObject?.Find("Tip") ?? gameObject;

    /// <summary>What the camera looks at.</summary>
    public SceneObject? CameraTipTransform => node.CurrentItem?.Graphic.CameraTipTransform ?? gameObject?.Find("CameraTip") ?? gameObject;

    /// <summary>
    /// Exchanges the look, lets the place's film begin, and takes the camera back to where it was before the place was chosen.
    /// Without a new look the old one only goes.
    /// </summary>
    public IEnumerator ChangeItem(DecoItem? item, bool playShowAnim, bool playHideAnim)
    {
        yield return Exchange(item, playShowAnim, playHideAnim, () => StoryMovieSubSystem.Instance.Trigger(StoryMovieTrigger.StartNode, node.Id.ToString()));
        if (!playShowAnim || DecoManager.Instance.CurrentWorld is not { } world)
            yield break;
        var isBack = false;
        world.FocusDefaultCameraSize(_ => isBack = true);
        while (!isBack)
            yield return null;
    }

    /// <summary>Exchanges the look and nothing else.</summary>
    public IEnumerator ReplaceItem(DecoItem item, bool playShowAnim, bool playHideAnim) => Exchange(item, playShowAnim, playHideAnim);

    protected override void OnLoad() => gameObject = Parent;
    protected override void OnUnload() { }

    IEnumerator Exchange(DecoItem? item, bool playShowAnim, bool playHideAnim, Action? onLoaded = null)
    {
        if (!gameObject.Exists())
            yield break;
        item?.Graphic.ShowSelectStatus(false);
        yield return item?.Graphic.Hide(playAnim: false);
        if (node.CurrentItem is { } before && before != item)
        {
            yield return before.Graphic.Hide(playHideAnim);
            before.UnloadGraphic();
        }
        if (item == null)
            yield break;
        item.Graphic.Load(gameObject);
        item.Show(playNormalAnim: !playShowAnim);
        onLoaded?.Invoke();
        if (playShowAnim)
            yield return item.Graphic.PlayShowAnimation();
    }
}
