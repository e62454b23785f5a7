using System.Diagnostics.CodeAnalysis;

namespace ZorvanSDK.Asset;

/// <summary>Where bundles lie: on this device, in the installation and on the content server.</summary>
public static class FilePathTools
{
    public const string targetName = "android";

    /// <summary>Bytes of the disk that content leaves to saves, and to all else that the player does.</summary>
    const long LeftFree = 50 << 20;

    /// <summary>The folder of downloaded files. No name that a server or table gives leads out of it.</summary>
    public static string localRootPath_Platform =>
        $"{Runtime.Current.DataFolder ?? throw new InvalidOperationException("Without a data folder nothing can be downloaded.")}/DownLoad/{targetName}";

    /// <summary>The folder of the bundles that ship with the program.</summary>
    public static string packedFilesPath_Platform => Runtime.Current.Assets.PackedFolder ?? "";

    /// <summary>The address below which the content server has version files and bundles.</summary>
    public static string AssetBundleDownloadPath => ConfigurationController.Instance.ResServerURL + targetName;

    /// <summary>The local file of a bundle. Raises an <see cref="ArgumentException"/> for a name that leads out of the folder.</summary>
    public static string GetBundleLoadPath(string relativePath) =>
        TryGetBundleLoadPath(relativePath, out var path) ? path : throw new ArgumentException($"\"{relativePath}\" is no name of a downloaded file.");

    /// <summary>False for a name that leads out of the folder.</summary>
    public static bool TryGetBundleLoadPath([NotNullWhen(true)] string? relativePath, out string path)
    {
        path = AssetPath.TryParse(relativePath, out var parsed) ? $"{localRootPath_Platform}/{parsed}" : "";
        return path != "";
    }

    /// <summary>Whether the disk can take so many more bytes of content.</summary>
    public static bool HasRoomFor(long bytes) => bytes <= Runtime.Current.Shell.FreeSpaceAt(Runtime.Current.DataFolder!) - LeftFree;

    /// <summary>Whether a file was downloaded or copied to the download folder.</summary>
    public static bool IsFileExists(string path) => TryGetBundleLoadPath(path, out var file) && File.Exists(file);
}
