namespace ZorvanSDK.Asset;

public class BaseFolderInfo
{
    public string Path = "";
    public bool InInitialPacket;
}

/// <summary>A file that a server of its own offers.</summary>
public class BaseVersionFileItem
{
    public string batchName = "", sourcePath = "", targetPath = "", md5 = "";
    public int versionCode;
}

/// <summary>A bundle of which the settings know where it comes from, where it goes and how to check it.</summary>
public abstract class BaseResFakeInfo
{
    public string DownloadABPath = "", LocalABPath = "", TargetPath = "", Md5 = "", Md5Ios = "";
    public bool InInitialPacket;
    public int VersionCode;
    public List<string> DependenciesBundleNames = [];

    public abstract string GetDownLoadUrl();

    /// <summary>The address for what ships with the game, which is always the test server's.</summary>
    public abstract string GetDownLoadUrlForInitial();

    public virtual string GetPlatformMd5() => Md5;
}

/// <summary>Settings for bundles that lie on a server beside the game's own.</summary>
public abstract class SideServerConfig<TInfo> where TInfo : BaseResFakeInfo
{
    const string Platform = "android";

    public string VersionFileName = "", Res_Server_URL_Release = "", Res_Server_URL_Beta = "";
    public int ResVersionCode;
    public TInfo[]? FakeVersionInfos;

    public string ResServerURL => ConfigurationController.Instance.IsRelease ? Res_Server_URL_Release : Res_Server_URL_Beta;

    public TInfo? GetRoomResInfoByABPath(string abPath) => FakeVersionInfos?.FirstOrDefault(info => info.LocalABPath.Equals(abPath, StringComparison.OrdinalIgnoreCase));

    /// <summary>Takes over the checksums of the files that a version lists.</summary>
    public void RefreshMd5(IReadOnlyDictionary<string, BaseVersionFileItem> items, bool isIos)
    {
        foreach (var info in FakeVersionInfos ?? [])
        {
            var file = items.Values.FirstOrDefault(item => item.versionCode == info.VersionCode && item.targetPath.Equals(info.TargetPath, StringComparison.OrdinalIgnoreCase));
            if (file != null && isIos)
                info.Md5Ios = file.md5;
            else if (file != null)
                info.Md5 = file.md5;
        }
    }

    internal string AddressOf(TInfo info, bool isInitial = false) =>
        $"{(isInitial ? Res_Server_URL_Beta : ResServerURL)}{Platform}/{info.DownloadABPath.ToLowerInvariant()}";

    /// <summary>Reads the settings; a game without such a server has none.</summary>
    protected static T Load<T>(string path) where T : new() => Runtime.Current.Assets.Load<TextFile>(path) is { } file ? Json.Read<T>(file.Text) : new();
}
