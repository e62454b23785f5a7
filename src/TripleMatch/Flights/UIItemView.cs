/*
 * Shows one item with its icon and its amount or duration. Opening the view with an ItemViewParam
 * leads to Refresh, which looks the item up in the shop table and chooses which labels and tags
 * are seen. Fly later sends off the item that Refresh remembered, so Refresh has to come first.
 */
namespace TMatch;

/// <summary>A thing that the player gets, and how much of it.</summary>
[AssetAddress("TMatch/Prefabs/UICommonItem")]
public class UIItemView : UIView
{
    [ComponentBinder("Icon")] Image icon = null!;
    [ComponentBinder("NumberText")] protected LocalizeText text = null!;
    [ComponentBinder("InfiniteTag")] SceneObject infiniteTag = null!;
    [ComponentBinder("TagImage/NumberText")] protected LocalizeText infiniteText = null!;
    [ComponentBinder("TagImage")] protected SceneObject tagImage = null!;
    [ComponentBinder("Countless")] SceneObject countLess = null!;

    public ItemData ItemData { get; private set; }

    protected override bool IsChildView => true;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        if (param is ItemViewParam item)
            Refresh(item);
    }

    /// <summary>What lasts for a while says for how long, and not how often it is given.</summary>
    public virtual void Refresh(ItemViewParam data)
    {
        ItemData = data.data;
        // An item without a row is logged and the picture stays as it was, though ItemData already
        // holds the new item.
        if (TMatchShopConfigManager.Instance.GetItem(ItemData.id) is not { } row)
        {
            Log.Error($"There is no thing {ItemData.id} to show.");
            return;
        }
        icon.Sprite = ItemModel.Instance.GetItemSprite(row.id, isSmall: true);
        var tag = CommonUtils.GetItemInfinityIconType(row);
        infiniteTag.ActiveSelf = CommonUtils.GetItemType(row) == ItemType.TMEnergyInfinity;
        // The plain label and the tag exclude each other; a tag type outside these three shows
        // neither.
        text.Object.ActiveSelf = tag is ItemInfinityIconType.None or ItemInfinityIconType.NoTag;
        tagImage.ActiveSelf = countLess.ActiveSelf = tag == ItemInfinityIconType.TagAndInfinity;
        // The table's time is multiplied by 1000, so 1800 goes in as 1800000. The L makes the
        // product a long, as an int would overflow from 2147484 on.
        var amount = row.infinity ? CommonUtils.FormatPropItemTime(row.infiniityTime * 1000L) : Utils.FormatCount(ItemData.cnt);
        text.SetText(amount);
        infiniteText.SetText(amount);
    }

    /// <summary>Flies it to where it is counted.</summary>
    public void Fly(Action? arrived = null) => FlySystem.Instance.FlyItem(ItemData.id, ItemData.cnt, Object.Position, FlySystem.Instance.GetTargetTransform(ItemData.id), arrived);
}
