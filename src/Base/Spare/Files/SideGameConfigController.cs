/*
 * Describes the bundles of a side game and builds their download addresses. Each info takes its
 * version from the shared settings when it is made, and later asks the same settings for its
 * address.
 */
namespace ZorvanSDK.Asset;

public class SideGameFolderInfo
{
    public string LocalPath = "", RemotePath = "";
}

public class SideGameMapInfo
{
    public int LocalId, RemoteId;
    public bool InInitialPacket;
}

public class SideGameFakeInfo : BaseResFakeInfo
{
    public SideGameFakeInfo() { }

    /// <summary>
    /// The two paths are independent: local a/1, remote b/9 and version 3 give a/1.ab on the device
    /// and 3/b/9.ab for download and target.
    /// </summary>
    public SideGameFakeInfo(bool inInitialPacket, string localPath, string remotePath)
    {
        (InInitialPacket, VersionCode, LocalABPath) = (inInitialPacket, SideGameConfigController.Instance.ResVersionCode, $"{localPath}.ab");
        DownloadABPath = TargetPath = $"{VersionCode}/{remotePath}.ab";
    }

    public override string GetDownLoadUrl() => SideGameConfigController.Instance.AddressOf(this);
    /// <summary>
    /// Uses the beta server even in a release.
    /// </summary>
    public override string GetDownLoadUrlForInitial() => SideGameConfigController.Instance.AddressOf(this, isInitial: true);
}

/// <summary>Where the maps and folders of a side game come from.</summary>
public class SideGameConfigController : SideServerConfig<SideGameFakeInfo>
{
    public const string AssetConfigPath = "Settings/SideGameConfigController";

    static readonly PerRuntime<SideGameConfigController> instance = new(static () => Load<SideGameConfigController>(AssetConfigPath));

    public SideGameFolderInfo[] FolderPaths = [];
    public SideGameMapInfo[] MapInfos = [];

    public static SideGameConfigController Instance => instance.Value;
}
