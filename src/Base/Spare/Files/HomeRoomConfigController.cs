/*
 * Describes the bundles of rooms and builds their download addresses. A bundle's info derives its
 * paths and dependencies from a folder and an item name, and takes the version from the shared
 * settings. For its address it hands itself back to those settings, which put the server in front.
 */
namespace ZorvanSDK.Asset;

public class RoomFolderInfo : BaseFolderInfo;

/// <summary>A bundle of a room: its pictures, its things, or the room itself, which needs its things.</summary>
public class RoomResFakeInfo : BaseResFakeInfo
{
    const string Item = "item", Room = "room", Material = "dummymaterial.ab";

    public RoomResFakeInfo() { }

    public RoomResFakeInfo(RoomFolderInfo folder, string itemName)
    {
        (InInitialPacket, VersionCode, LocalABPath) = (folder.InInitialPacket, HomeRoomConfigController.Instance.ResVersionCode, $"{folder.Path}/{itemName}.ab");
        // Folder Room/101, item Item and version 7 give 7/Room/101/Item.ab; the local path lacks
        // the 7.
        DownloadABPath = TargetPath = $"{VersionCode}/{folder.Path}/{itemName}.ab";
        // The name is matched in any case. Dependencies are written in lower case, so Room in
        // Room/101 needs dummymaterial.ab and room/101/item.ab.
        DependenciesBundleNames = itemName.ToLowerInvariant() switch
        {
            Item => [Material],
            Room => [Material, $"{folder.Path}/{Item}.ab".ToLowerInvariant()],
            _ => [],
        };
    }

    public override string GetDownLoadUrl() => HomeRoomConfigController.Instance.AddressOf(this);
    public override string GetDownLoadUrlForInitial() => HomeRoomConfigController.Instance.AddressOf(this, isInitial: true);
}

/// <summary>Where the bundles of rooms come from.</summary>
public class HomeRoomConfigController : SideServerConfig<RoomResFakeInfo>
{
    public const string AssetConfigPath = "Settings/HomeRoomConfigController";

    static readonly PerRuntime<HomeRoomConfigController> instance = new(static () => Load<HomeRoomConfigController>(AssetConfigPath));

    public RoomFolderInfo[] RoomFolderInfos = [];
    public List<string> RoomChildFolders = ["2DRes", "Item", "Room"];
    public bool UseCommonAnimator;

    public HomeRoomConfigController() => VersionFileName = "pathfile/pathfile_scene.json";

    public static HomeRoomConfigController Instance => instance.Value;
}
