namespace Deco.Node;

/// <summary>How a place changes its look, tries one on, and which other places are seen because of it.</summary>
public partial class DecoNode
{
    DecoItem? previewItem;

    /// <summary>The place whose looks follow this one's choice is out of sight while a single look is tried on.</summary>
    bool hidesFollower;

    DecoNode? Follower => DecorationConfigManager.Instance.GetNodeThatFollows(Id) is { } row ? DecoWorld.NodeLib.GetValueOrDefault(row.id) : null;

    /// <summary>Places that it waits for are finished, and none that takes its room belongs to the player or tries on a look.</summary>
    bool IsSeen => Array.TrueForAll(Config.viewDependNodes, static id => DecoWorld.NodeLib.GetValueOrDefault(id)?.IsFinish != false)
        && !DecoWorld.NodeLib.Values.Any(other => (other.IsOwned || other.previewItem != null) && Array.IndexOf(other.Config.hideNodes, Id) >= 0)
        && DecoWorld.NodeLib.GetValueOrDefault(Config.nodeDepends) is not { hidesFollower: true };

    /// <summary>Notes what the place is about to wear, so that whoever leaves before it stands finds it there.</summary>
    public void Choose(DecoItem look) => Storage.CurrentItemId = look.Id;

    /// <summary>Puts a look in place without anything to be seen of it.</summary>
    public void ChangeItemSilence(int itemId)
    {
        Storage.CurrentItemId = itemId;
        CurrentItem = items.GetValueOrDefault(itemId);
    }

    /// <summary>Gives a place that was just bought its first look, and finishes it.</summary>
    public IEnumerator BuyFirstItem(int itemId, Action? onFinished = null)
    {
        RefreshOthers();
        yield return ChangeItem(itemId, playShowAnim: true, playHideAnim: true);
        RefreshView();
        RefreshOthers();
        onFinished?.Invoke();
        NodeBubbleManager.Instance.UnLoadBubble(this);
    }

    /// <summary>
    /// Changes the look with all that belongs to it: the place's film begins, and the camera returns. A place without looks is
    /// only cleared. Finishes an unfinished place.
    /// </summary>
    public IEnumerator ChangeItem(int itemId, bool playShowAnim, bool playHideAnim, Action? onFinished = null)
    {
        previewItem?.Graphic.ShowSelectStatus(false);
        var item = items.GetValueOrDefault(itemId);
        if (itemId != CurrentItem?.Id && (item != null || !HasChoices))
        {
            yield return Graphic.ChangeItem(item, playShowAnim, playHideAnim);
            ChangeItemSilence(itemId);
        }
        if (!IsFinish)
            UnlockNextAfterFirstBuy();
        onFinished?.Invoke();
    }

    /// <summary>Changes the look and nothing else.</summary>
    public IEnumerator ReplaceItem(int itemId, bool playShowAnim, bool playHideAnim, Action? onFinished = null)
    {
        previewItem?.Graphic.ShowSelectStatus(false);
        if (itemId != CurrentItem?.Id && items.TryGetValue(itemId, out var item))
        {
            yield return Graphic.ReplaceItem(item, playShowAnim, playHideAnim);
            ChangeItemSilence(itemId);
        }
        RefreshOthers();
        LeadFollower();
        onFinished?.Invoke();
    }

    /// <summary>Shows a look as it would be. Nothing is saved.</summary>
    /// <param name="showSelectEffect">It is the one that the player looks at, and pulses.</param>
    public void PreviewItem(int itemId, bool showSelectEffect)
    {
        if (previewItem != null && previewItem.Id != itemId)
            previewItem.Hide(playAnim: false);
        previewItem = items.GetValueOrDefault(itemId);
        if (CurrentItem != previewItem)
            CurrentItem?.Hide(playAnim: false);
        if (previewItem != null)
        {
            previewItem.Graphic.Load(GameObject);
            previewItem.Show(playNormalAnim: true);
            previewItem.Graphic.ShowSelectStatus(showSelectEffect);
        }
        hidesFollower = showSelectEffect;
        RefreshView();
        RefreshOthers();
    }

    /// <summary>Shows a look as the player's choice would: the one before goes, the new one comes.</summary>
    public IEnumerator PreviewItem(int itemId, bool playShowAnim, bool playHideAnim)
    {
        if (CurrentItem is { } before && playHideAnim)
        {
            before.Graphic.ShowSelectStatus(false);
            yield return before.Graphic.Hide(playAnim: true);
        }
        PreviewItem(itemId, showSelectEffect: false);
        if (playShowAnim && previewItem != null)
            yield return previewItem.Graphic.PlayShowAnimation();
    }

    /// <summary>Puts on again what the place really wears.</summary>
    public void EndPreview(bool playAnim)
    {
        var tried = previewItem;
        previewItem = null;
        hidesFollower = false;
        tried?.Graphic.ShowSelectStatus(false);
        if (tried != CurrentItem)
        {
            tried?.Hide(playAnim);
            CurrentItem?.Show(playNormalAnim: true);
        }
        RefreshView();
        RefreshOthers();
    }

    /// <summary>Shows or hides the place, as other places ask for it.</summary>
    public void RefreshView()
    {
        if (GameObject is { } thing)
            thing.ActiveSelf = IsSeen;
    }

    public void Show(bool playNormalAnim)
    {
        CurrentItem?.Show(playNormalAnim);
        RefreshView();
    }

    /// <summary>Has all places that this one shows or hides look anew.</summary>
    void RefreshOthers()
    {
        foreach (var other in DecoWorld.NodeLib.Values)
            if (other.Config.nodeDepends == Id || Array.IndexOf(Config.hideNodes, other.Id) >= 0 || Array.IndexOf(other.Config.viewDependNodes, Id) >= 0)
                other.RefreshView();
    }

    /// <summary>The follower takes the look at the same position of its own list.</summary>
    void LeadFollower()
    {
        if (Follower is not { IsOwned: true, Config.itemList: { Length: > 0 } looks } follower)
            return;
        var index = Math.Max(0, SelectItemIndex(Storage.CurrentItemId));
        var look = looks[index < looks.Length ? index : 0];
        CoroutineManager.Instance.StartCoroutine(follower.ReplaceItem(look, playShowAnim: false, playHideAnim: false));
    }
}
