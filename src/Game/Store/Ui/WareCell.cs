/// <summary>Shows the things of a pack: each with its picture, how many, and an "i" if it is one of the board.</summary>
public static class WareCell
{
    /// <summary>Shows all things of a pack where the template holds one of them.</summary>
    public static void ShowWares(this SceneObject group, IReadOnlyList<int> ids, IReadOnlyList<int> counts) =>
        group.ShowRows([.. ids.Zip(counts)], static (cell, ware) => Show(cell, ware.First, ware.Second));

    /// <summary>Shows a thing in a cell with an "Icon", a "Text" and, if wanted, a "HelpButton".</summary>
    public static void Show(SceneObject cell, int id, int count)
    {
        cell.Find("Icon")!.Get<Image>()!.Sprite = UserData.GetResourceIcon(id, UserData.ResourceSubType.Reward);
        cell.Find("Text")!.Get<Label>()!.Text = id == (int)UserData.ResourceId.Infinity_Energy ? TimeUtils.GetTimeString(count, shortStr: true) : Utils.FormatCount(count);
        if (cell.Find("HelpButton") is not { } help)
            return;
        help.ActiveSelf = !UserData.Instance.IsResource(id);
        var button = help.Get<Button>()!;
        button.RemoveListeners();
        button.Clicked += () => Explain(id);
    }

    /// <summary>Explains a thing, but leads nowhere else: the player is in the middle of a purchase.</summary>
    public static void Explain(int id)
    {
        AudioManager.Instance.PlaySound(UISoundConst.Click);
        MergeInfoView.Instance.OpenMergeInfo(id, isShowProbability: true);
        UIManager.Instance.GetOpenedWindowByPath<UIPopupMergeInformationController>(UINameConst.UIPopupMergeInformation)?.SetResourcesActive(false);
    }
}
