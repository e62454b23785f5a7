/// <summary>The picture by which the player is known, one of the avatar table.</summary>
public static class PlayerPicture
{
    static StorageAvatar Avatar => Saved.Home.AvatarData;

    /// <summary>Choosing another one tells whoever shows it.</summary>
    public static int Id
    {
        get => Math.Max(0, Avatar.AvatarIconId);
        set
        {
            if (value == Avatar.AvatarIconId)
                return;
            Avatar.AvatarIconId = value;
            EventDispatcher.Instance.DispatchEvent(EventEnum.UPDATE_HEAD);
        }
    }

    /// <summary>Shows the player's picture; one that the table no longer has changes nothing.</summary>
    public static void ShowOn(Image image)
    {
        if (GlobalConfigManager.Instance.GetTableAvatar(Id) is { } row)
            image.Sprite = SpriteOf(row);
    }

    public static Sprite? SpriteOf(TableAvatar row) => ResourcesManager.Instance.GetSpriteVariant(row.headIconAtlas, row.headIconName);
}
