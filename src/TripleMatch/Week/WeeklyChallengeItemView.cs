namespace TMatch;

/// <summary>A reward of the bottle post.</summary>
public sealed class WeeklyChallengeItemViewParam : ItemViewParam
{
    /// <summary>A time in which bottles count twice, which is shown in place of the amount.</summary>
    public ItemData? buffData;
}

/// <summary>Shows a reward of the bottle post, which may be a time in which bottles count twice.</summary>
public sealed class WeeklyChallengeItemView : UIItemView
{
    [ComponentBinder("Double")] SceneObject doubleGroup = null!;
    [ComponentBinder("Coin")] SceneObject coin = null!;
    [ComponentBinder("Coin/NumberText")] LocalizeText coinNumberText = null!;

    public override void Refresh(ItemViewParam data)
    {
        base.Refresh(data);
        var param = (WeeklyChallengeItemViewParam)data;
        if (TMatchShopConfigManager.Instance.GetItem(data.data.id) is not { } row)
            return;
        text.Object.ActiveSelf = false;
        doubleGroup.ActiveSelf = param.buffData != null;
        coin.ActiveSelf = param.buffData == null && CommonUtils.GetItemInfinityIconType(row) is ItemInfinityIconType.None or ItemInfinityIconType.NoTag;
        coinNumberText.SetText(() => row.infinity ? CommonUtils.FormatPropItemTime(row.infiniityTime * 1000L) : Utils.FormatCount(data.data.cnt));
        if (param.buffData is not { } buff || TMatchShopConfigManager.Instance.GetItem(buff.id) is not { } time)
            return;
        tagImage.ActiveSelf = true;
        infiniteText.SetText(() => CommonUtils.FormatPropItemTime(time.infiniityTime * 1000L));
    }
}
