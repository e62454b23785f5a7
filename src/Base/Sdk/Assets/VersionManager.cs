using System.Net;
using System.Text;

namespace ZorvanSDK.Asset;

/// <summary>
/// Knows which bundles this device has and which the content server offers, and decides what is to be downloaded. The
/// version file exists three times: built into the program, on this device beside the downloaded bundles, and on the server.
/// </summary>
public partial class VersionManager : Manager<VersionManager>
{
    const string BuiltInFile = "versionfile/Version";
    const string versionFileName = "Version.txt";

    /// <summary>Seconds for which the server's version file counts as new.</summary>
    const double downloadRemoteVersionCD = 86_400;

    /// <summary>A check time that makes the next check ask the server.</summary>
    const double Stale = double.NegativeInfinity;

    double lastDownloadRemoteVersionTime = Stale;
    (TextFile Source, VersionInfo File)? builtIn;

    /// <summary>Whether the server's version file counts. It does not if it is older than the built-in one, which then stands in for it.</summary>
    public bool IsServed { get; private set; }

    public VersionInfo localVersionFile { get; private set; } = new();

    /// <summary>Null until it was loaded.</summary>
    public VersionInfo? remoteVersionFile { get; private set; }

    /// <summary>The server's version file by the name it has there.</summary>
    public static string RemoteVersionFileName => $"Version.{AssetConfigController.Instance.VersionCode}.txt";

    /// <summary>The file of this build, for reading only.</summary>
    public VersionInfo BuiltIn
    {
        get
        {
            var source = BuiltInSource;
            if (builtIn?.Source != source)
                builtIn = (source, ReadBuiltIn());
            return builtIn.Value.File;
        }
    }

    static TextFile BuiltInSource => Runtime.Current.Assets.Load<TextFile>(BuiltInFile) ?? throw NoBuiltIn;

    static InvalidOperationException NoBuiltIn => new($"The version file \"{BuiltInFile}\" is missing or damaged. Build the content again.");

    static string LocalFile => FilePathTools.GetBundleLoadPath(versionFileName);

    /// <summary>The content's version as players see it.</summary>
    public string GetResDesplayVersion() => remoteVersionFile?.Version.Replace('_', '.') ?? "v0.0.0";

    /// <summary>Makes sure that both version files are loaded. Tells whether the server's could be.</summary>
    public void LoadVersionFile(Action<bool> onComplete)
    {
        if (IsVersionInfoValid())
        {
            onComplete(true);
            return;
        }
        LoadLocalVersionFile();
        StartRoutine(LoadRemoteVersionFile(onComplete));
    }

    /// <summary>Fetches the server's version file. Without an answer the built-in one stands in for it.</summary>
    public IEnumerator LoadRemoteVersionFile(Action<bool> onComplete)
    {
        if (OfflineMode)
        {
            TakeRemote(null);
            onComplete(true);
            yield break;
        }
        var call = new WebCall(HttpMethod.Get, $"{FilePathTools.AssetBundleDownloadPath}/{RemoteVersionFileName}") { Seconds = 10 };
        var isAnswered = false;
        call.Send(_ => isAnswered = true);
        while (!isAnswered)
            yield return Wait.NextFrame;

        if (call.State != WebState.Finished)
            Log.Warning($"Response null. Server unreachable? Try again later. {call.Address}");
        else if (!call.IsSuccess && call.Status != HttpStatusCode.NotFound)
            Log.Warning($"Unexpected response from server: {call.Address}, StatusCode = {(int)call.Status}");
        var loaded = call.IsSuccess ? VersionInfo.Read(Encoding.UTF8.GetString(call.Answer)) : null;
        var isKnown = loaded != null || call.Status == HttpStatusCode.NotFound;
        // A server that has nothing for this program, or only what is older than its own, has nothing newer.
        TakeRemote(loaded != null && NumbersOf(loaded.Version) >= NumbersOf(BuiltIn.Version) ? loaded : null);
        if (IsServed)
            Saved.Common.ResVersion = loaded!.Version;
        if (isKnown)
            lastDownloadRemoteVersionTime = Time.Seconds;
        onComplete(isKnown);
    }

    /// <summary>The server's content cannot be had now. Until its version file is fetched anew, what is there counts.</summary>
    public void GoWithoutServer() => (IsServed, lastDownloadRemoteVersionTime) = (false, Stale);

    /// <summary>What the device's version file says of a bundle; an empty entry when it does not know it.</summary>
    public AssetBundleInfo GetAssetBundleInfo(string key) => localVersionFile.Find(key);

    protected override void InitImmediately() => localVersionFile = ReadBuiltIn();

    static VersionInfo ReadBuiltIn() => VersionInfo.Read(BuiltInSource.Text) ?? throw NoBuiltIn;

    static VersionInfo? ReadLocal()
    {
        try { return File.Exists(LocalFile) ? VersionInfo.Read(WholeFile.Read(LocalFile)) : null; }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{LocalFile} cannot be read: {error.Message}");
            return null;
        }
    }

    /// <summary>Without the server's version file the built-in one stands in for it.</summary>
    void TakeRemote(VersionInfo? served) => (remoteVersionFile, IsServed) = (served ?? BuiltIn, served != null);

    bool IsVersionInfoValid() => remoteVersionFile != null && Time.Seconds - lastDownloadRemoteVersionTime < downloadRemoteVersionCD;

    void LoadLocalVersionFile() => localVersionFile = ReadLocal() ?? ReadBuiltIn();

    bool SaveVersionFile() => TryWrite(LocalFile, Json.Write(localVersionFile));

    /// <summary>Where the disk refuses, the game goes on with what is there, and the next start looks at the bundles anew.</summary>
    static bool TryWrite(string file, string text)
    {
        try
        {
            WholeFile.Write(file, text);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{file} cannot be written: {error.Message}");
            return false;
        }
    }
}
