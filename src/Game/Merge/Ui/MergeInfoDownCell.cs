/// <summary>A thing that something gives, or that comes from something; a click explains it.</summary>
public static class MergeInfoDownCell
{
    const string Path = "Prefabs/Merge/MergeInformationCell2";

    /// <summary>Adds a cell to a list.</summary>
    /// <param name="text">Stands below the picture.</param>
    public static void Make(SceneObject parent, TableMergeItem mergeItem, string text = "")
    {
        var made = ResourcesManager.Instance.LoadResource<Template>(Path)!.Make(parent);
        LocalizeText.AddBelow(made);
        made.Find("Icon")!.Get<Image>()!.Sprite = MergeConfigManager.Instance.GetIcon(mergeItem.id);
        made.Find("Text")!.Get<LocalizeText>()!.SetText(text);
        made.Get<Button>()!.Clicked += () =>
        {
            if (!GuideSubSystem.Instance.IsTargetTypeGuide(GuideTargetType.CloseItemInfo))
                MergeInfoView.Instance.OpenMergeInfo(mergeItem, isShowGetResource: true);
        };
    }
}
