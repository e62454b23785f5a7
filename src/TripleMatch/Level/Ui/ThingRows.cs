namespace TMatch;

/// <summary>Two rows of things in a window, "Items" and "Items1" below a part of it.</summary>
static class ThingRows
{
    const int PerRow = 4;

    /// <summary>Fills the rows. More than four things need the second one, and the answer is true.</summary>
    public static bool Show(SceneObject group, IReadOnlyList<TMatchRewardItemData> things)
    {
        var (first, second) = (group.Find("Items")!, group.Find("Items1")!);
        var template = first.Find("Items")!;
        foreach (var old in first.Children.Concat(second.Children).Where(child => child != template).ToArray())
            old.Destroy();
        template.ActiveSelf = false;
        second.ActiveSelf = things.Count > PerRow;
        for (var i = 0; i < things.Count; i++)
        {
            var thing = template.Copy(i < PerRow ? first : second);
            thing.Find("Icon")!.Get<Image>()!.Sprite = ResourcesManager.Instance.GetSpriteVariant(things[i].atlasName, things[i].iconName);
            thing.Find("NumberText")!.Get<Label>()!.Text = things[i].isShowNum ? Utils.FormatCount(things[i].num) : "";
            thing.ActiveSelf = true;
        }
        return things.Count > PerRow;
    }
}
