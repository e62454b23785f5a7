namespace TMatch;

public static partial class CommonUtils
{
    const string Atlas = "TMatchAtlas", Portraits = "Portrait/SpriteAtlas/Portrait/Portrait";

    /// <summary>How a picture's name ends for each difficulty.</summary>
    static readonly string[] TMatchSpriteEndNameByDifficulty = ["_diffnormal", "_diffhard", "_diffsuperhard"];

    public static Sprite? GetTMatchSprite(string name) => ResourcesManager.Instance.GetSpriteVariant(Atlas, name);

    /// <summary>What the mode shares with others lies there, too.</summary>
    public static Sprite? GetCommonSprite(string name) => GetTMatchSprite(name);
    public static Sprite? GetRewardImage(string name) => ResourcesManager.Instance.GetSpriteVariant("UIIconAllAtlas", name);
    public static Sprite? GetSprite(string atlas, string name) => ResourcesManager.Instance.GetSprite(atlas, name);

    /// <summary>These belong to features that the game does not have yet: the log says so, and nothing is shown.</summary>
    public static Sprite? GetMapCommonSprite(string name) => GetSprite("Common/SpriteAtlas/MapCommon/MapCommon", name);
    public static Sprite? GetGuildSprite(string name) => GetSprite("Guild/SpriteAtlas/Guild/Guild", name);
    public static Sprite? GetAchievementIcon(string name) => GetSprite("UICollect/SpriteAtlas/UICollect/UICollect", name);
    public static Sprite? GetPortraitSprite(string name) => GetSprite(Portraits, name) ?? GetSprite(Portraits, "Default");
    public static Sprite? GetAvatarSprite(string name) => GetSprite("Fashion/SpriteAtlas/Fashion/Fashion", name);
    public static Sprite? GetPetSprite(string name) => GetSprite("Pet/SpriteAtlas/Pet/Pet", name);

    /// <summary>The picture of something that the player can have.</summary>
    public static Sprite? GetItemSprite(int itemId, ResourceIconType iconType) => TMatchShopConfigManager.Instance.GetItem(itemId) is not { } item ? null
        : GetTMatchSprite(iconType switch
        {
            ResourceIconType.Special => item.pic_res_special,
            ResourceIconType.Big => item.pic_res_big,
            _ => item.pic_res,
        });

    /// <summary>Shows each picture below an object that ends in "_ReplaceDiff" as it is for a level of this difficulty.</summary>
    public static void TMatchRefreshImageByDifficulty(SceneObject root, int difficulty)
    {
        if (difficulty < 1 || difficulty > TMatchSpriteEndNameByDifficulty.Length)
            return;
        foreach (var image in root.GetAllBelow<Image>(hidden: true))
            if (image.Object.Name.EndsWith("_ReplaceDiff", StringComparison.Ordinal) && image.Sprite is { } shown)
                image.Sprite = GetTMatchSprite(WithoutDifficulty(shown.Name) + TMatchSpriteEndNameByDifficulty[difficulty - 1]);
    }

    /// <summary>Shows of a box's pictures the one of this place, "Icon1" for 0.</summary>
    public static void SetGuildBoxStatus(SceneObject box, int index)
    {
        foreach (var icon in box.Children)
            icon.ActiveSelf = icon.Name == $"Icon{index + 1}";
    }

    static string WithoutDifficulty(string sprite)
    {
        foreach (var ending in TMatchSpriteEndNameByDifficulty)
            if (sprite.LastIndexOf(ending, StringComparison.Ordinal) is > 0 and var at)
                return sprite[..at];
        return sprite;
    }
}
