public enum GroupEnum { UI, Data, Room, LocalSpriteAtlas, RemoteSpriteAtlas, RemoteConfig, RoomSounds, TMatch }

/// <summary>The names of the bundle groups in version files and on the content server.</summary>
public static class AssetBundleEnum
{
    public static readonly IReadOnlyDictionary<GroupEnum, string> GroupNames = new Dictionary<GroupEnum, string>
    {
        [GroupEnum.UI] = "UI",
        [GroupEnum.Data] = "Data",
        [GroupEnum.Room] = "Scene",
        [GroupEnum.LocalSpriteAtlas] = "LocalSpriteAtlas",
        [GroupEnum.RemoteSpriteAtlas] = "RemoteSpriteAtlas",
        [GroupEnum.RemoteConfig] = "RemoteConfig",
        [GroupEnum.RoomSounds] = "RoomSounds",
        [GroupEnum.TMatch] = "TMatch",
    };
}
