namespace ZorvanSDK.Asset;

/// <summary>How the game's assets are packed: versions, groups and bundles. The content build writes it.</summary>
public class AssetConfigController
{
    public const string AssetConfigPath = "Settings/AssetConfigController";

    static readonly PerRuntime<AssetConfigController> instance = new(() =>
        Runtime.Current.Assets.Load<TextFile>(AssetConfigPath) is { } text
            ? Json.Read<AssetConfigController>(text.Text)
            : throw new InvalidOperationException($"The settings \"{AssetConfigPath}\" are missing. Build the content again."));

    /// <summary>The version of all bundles that the program ships with, such as "v1_0_0".</summary>
    public string RootVersion = "v1_0_0";

    /// <summary>Names the version file on the content server.</summary>
    public string VersionCode = "1";

    public BundleGroup[] Groups = [];

    public static AssetConfigController Instance => instance.Value;
}

/// <summary>Bundles that are updated together or one by one.</summary>
public class BundleGroup
{
    public string GroupName = "";
    public List<BundleState> Paths = [];

    /// <summary>The bundles that ship with the program, by their names in the version file.</summary>
    public IEnumerable<string> InInitialPacket => Paths.Where(bundle => bundle.InInitialPacket).Select(bundle => Bundle.FileOf(bundle.Path));
}

/// <summary>One folder of assets, which is one bundle.</summary>
public class BundleState
{
    public string Path = "";
    public bool InInitialPacket;
}
