namespace TMatch;

/// <summary>Pictures of things.</summary>
public static class ResUtil
{
    /// <summary>The icon of a thing; null, with a line in the log, for one that the tables lack.</summary>
    public static Sprite? GetIcon(ResourceId resouceId, ResourceIconType iconType = ResourceIconType.Normal)
    {
        if (TMatchShopConfigManager.Instance.GetItem((int)resouceId) == null)
            Log.Error("GetIcon Error resouceId:" + (int)resouceId);
        return CommonUtils.GetItemSprite((int)resouceId, iconType);
    }
}
