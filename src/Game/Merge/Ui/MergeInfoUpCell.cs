/// <summary>A level of a line. What the player has not seen yet is a question mark, and some things bring a gift when they are first looked up.</summary>
public class MergeInfoUpCell : Component
{
    const string Path = "Prefabs/Merge/MergeInformationCell1";
    const float FlySeconds = 0.8f;

    TableMergeItem mergeItem = null!;

    /// <summary>Adds a cell to a list.</summary>
    /// <param name="clicked">Called for a thing that the player knows.</param>
    public static MergeInfoUpCell Make(SceneObject parent, TableMergeItem mergeItem, bool isCurrent, Action? clicked = null)
    {
        var made = ResourcesManager.Instance.LoadResource<Template>(Path)!.Make(parent);
        LocalizeText.AddBelow(made);
        var cell = made.GetOrAdd<MergeInfoUpCell>();
        cell.mergeItem = mergeItem;
        made.Find("Icon")!.Get<Image>()!.Sprite = MergeConfigManager.Instance.GetIcon(mergeItem.id);
        made.Find("Text")!.Get<LocalizeText>()!.SetText($"{mergeItem.level}");
        cell.Mark(isCurrent ? mergeItem : null);
        made.Get<Button>()!.Clicked += () =>
        {
            if (MergeManager.Instance.HasGalleryGift(mergeItem.id))
                cell.TakeGift();
            if (MergeManager.Instance.IsShowedItemId(mergeItem.id))
                clicked?.Invoke();
        };
        return cell;
    }

    /// <summary>Shows whether this is the thing that the window is about.</summary>
    public void Mark(TableMergeItem? current)
    {
        var isCurrent = mergeItem == current;
        var isKnown = isCurrent || MergeManager.Instance.IsShowedItemId(mergeItem.id);
        Object.Find("Current")!.ActiveSelf = isCurrent;
        Object.Find("Icon")!.ActiveSelf = isKnown;
        Object.Find("QuestionMark")!.ActiveSelf = !isKnown;
        Object.Find("Gift")!.ActiveSelf = MergeManager.Instance.HasGalleryGift(mergeItem.id);
    }

    void TakeGift()
    {
        var (resource, amount) = (mergeItem.gallery_award[0], mergeItem.gallery_award[1]);
        MergeManager.Instance.RecordItemGalleryAwards(mergeItem.id);
        Object.Find("Gift")!.ActiveSelf = false;
        MergeMainController.Instance?.mergeClickTips.ShowGift();
        // The currency bar counts up as it arrives.
        UserData.Instance.AddRes(resource, amount, new(ItemChangeReason.HarvestMergeItem), isEvent: false);
        FlyGameObjectManager.Instance.FlyCurrency(CurrencyGroupManager.Instance.currencyController, (UserData.ResourceId)resource, amount,
            Object.Position.AsVector2(), FlySeconds, showNum: true, showEffect: true);
    }
}
