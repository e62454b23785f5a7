namespace Gameplay;

/// <summary>How resources and things of the board are shown.</summary>
public partial class UserData
{
    public enum ResourceSubType { Small, Big, Reward }

    public static string GetResourceName(int id) => LocalizationManager.Instance.GetLocalizedString($"UI_boost_name_{id}");
    public static string GetResourceDesc(int id) => LocalizationManager.Instance.GetLocalizedString($"UI_boost_desc_{id}");

    /// <summary>The name of a resource's sprite in that size; null for what is no resource.</summary>
    public static string? GetResourceIconName(int id, ResourceSubType subType)
    {
        if (GlobalConfigManager.Instance.GetTableItem(id) is not { } item)
            return null;
        var name = subType switch
        {
            ResourceSubType.Big => item.imageBig,
            ResourceSubType.Reward => item.imageReward,
            _ => item.image,
        };
        return name == "" ? item.image : name;
    }

    /// <summary>The sprite of a resource, of a thing of the board, of a look for the village, or of the tidying game; null for an unknown id.</summary>
    public static Sprite? GetResourceIcon(int id, ResourceSubType subType = ResourceSubType.Small) =>
        Instance.IsResource(id) ? GetResourceIcon(GetResourceIconName(id, subType))
            : id == (int)ResourceId.Asmr ? GetResourceIcon("Icon_Wand")
            : GameConfigManager.Instance.GetItemConfig(id) is { } item ? Runtime.Current.Assets.Sprite("MergeIconAtlas/" + item.image)
            : DecoManager.Instance.FindItem(id) is { } look ? CommonUtils.LoadDecoItemIconSprite(look.Node.Area.Id, look.Config.buildingIcon)
            : null;

    public static Sprite? GetResourceIcon(string? fileName) =>
        string.IsNullOrEmpty(fileName) ? null : Runtime.Current.Assets.Sprite("CoomonAtlas/" + fileName);
}
