namespace TMatch;

/// <summary>Several things that are sold together.</summary>
public sealed class ShopPackItemView : ShopItemView
{
    [ComponentBinder("TitleText")] LocalizeText titleText = null!;
    [ComponentBinder("Tag")] SceneObject tag = null!;
    [ComponentBinder("TagText")] LocalizeText tagText = null!;
    [ComponentBinder("ItemsGroup")] SceneObject itemsGroup = null!;
    [ComponentBinder("Item1")] SceneObject item1 = null!;

    /// <summary>The cell from which those of all other things are made.</summary>
    [ComponentBinder("Items")] SceneObject items = null!;

    readonly List<SceneObject> cells = [];

    protected override IReadOnlyList<SceneObject> Goods => cells;

    protected override void Refresh(IReadOnlyList<int> ids, IReadOnlyList<int> counts)
    {
        titleText.SetTerm(Product.name);
        tag.ActiveSelf = Product.description != "" || Product.showDiscount != 0;
        if (Product.description != "")
            tagText.SetTerm(Product.description);
        else
            tagText.SetText(() => GoodsPrice.SavingText((int)Product.showDiscount));
        items.ActiveSelf = false;
        for (var i = 0; i < ids.Count; i++)
        {
            var cell = i == 0 ? item1 : items.Copy(itemsGroup);
            cell.ActiveSelf = true;
            cells.Add(cell);
            Show(cell, ids[i], counts[i]);
        }
    }

    static void Show(SceneObject cell, int id, int count)
    {
        if (TMatchShopConfigManager.Instance.GetItem(id) is not { } row)
            return;
        cell.Find("Icon")!.Get<Image>()!.Sprite = ItemModel.Instance.GetItemSprite(id, isSmall: true);
        cell.Find("InfiniteTag")!.ActiveSelf = CommonUtils.GetItemType(row) == ItemType.TMEnergyInfinity;
        cell.Find("NumberText")!.GetOrAdd<LocalizeText>().SetText(() => row.infinity ? CommonUtils.FormatPropItemTime(row.infiniityTime * 1000L) : Utils.FormatCount(count));
    }
}
