/// <summary>A level of a line. What the player has not seen yet is a question mark.</summary>
public class MergeInfoUpCell : Component
{
    const string Path = "Prefabs/Merge/MergeInformationCell1";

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
    }
}
