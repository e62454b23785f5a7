/*
 * Turns the JSON records under "m_Map" into typed settings, filed by service name, and tells
 * callers which services are configured and how. Loading happens while the instance is
 * constructed, and the lookups then only read the finished map. The table of kinds decides which
 * names are known and how each record is parsed, for loading as well as for Pack. The two differ
 * in strictness: loading skips or logs a bad record and keeps the others, while Pack refuses the
 * whole text.
 */
using System.Text.Json.Nodes;

namespace Prexel;

/// <summary>
/// Reads "Settings/PluginsConfig" once. A build whose records hold credentials packs it encrypted with the installation's asset
/// key; without any it is plain JSON. What is missing or damaged starts no service, and nothing else.
/// </summary>
public sealed class PluginsInfoManager
{
    const string Path = "Settings/PluginsConfig";

    static readonly PerRuntime<PluginsInfoManager> instance = new(() => new PluginsInfoManager());

    /// <summary>
    /// A new service needs an entry here: without one, loading passes over its record silently and
    /// Pack throws.
    /// </summary>
    static readonly Dictionary<string, Func<string, PluginsInfoBase>> kinds = new()
    {
        [Constants.Admob] = Read<AdmobConfigInfo>,
        [Constants.Adjust] = Read<AdjustConfigInfo>,
        [Constants.AdColony] = Read<AdColonyConfigInfo>,
        [Constants.Audience] = Read<AudienceConfigInfo>,
        [Constants.FireBase] = Read<FirebaseConfigInfo>,
        [Constants.FaceBook] = Read<FacebookConfigInfo>,
        [Constants.Chartboost] = Read<ChartboostConfigInfo>,
        [Constants.IronSource] = Read<IronSourceConfigInfo>,
        [Constants.LudrimAds] = Read<LudrimAdsConfigInfo>,
        [Constants.OneSignal] = Read<OneSignalConfigInfo>,
        [Constants.AppLovin] = Read<AppLovinConfigInfo>,
        [Constants.MAX] = Read<MAXConfigInfo>,
        [Constants.Tapjoy] = Read<TapjoyConfigInfo>,
        [Constants.APT] = Read<APTPluginInfo>,
    };

    readonly PluginConfigInfo m_ConfigInfo = LoadPluginConfig();

    public static PluginsInfoManager Instance => instance.Value;

    /// <summary>Whether a service shall be started.</summary>
    public bool UsePlugin(string pluginName) => m_ConfigInfo.m_Map.ContainsKey(pluginName);

    public T? GetPluginConfig<T>(string pluginName) where T : PluginsInfoBase
    {
        // A record of another type than T gives null without a log entry, for instance when
        // MAXConfigInfo is asked for under the name of Adjust. Only a missing name is logged.
        if (m_ConfigInfo.m_Map.TryGetValue(pluginName, out var info))
            return info as T;
        Log.Error($"Don't contain the plugin config : {pluginName}");
        return null;
    }

    /// <summary>What a build with credentials packs: settings in plain JSON, encrypted. A <see cref="FormatException"/> says what is wrong with them.</summary>
    public static string Pack(string settings)
    {
        if (Json.ReadTree(settings)?[nameof(PluginConfigInfo.m_Map)] is not JsonObject records)
            throw new FormatException($"The settings have no \"{nameof(PluginConfigInfo.m_Map)}\".");
        // Each record is parsed just for the errors this may raise, and the result is discarded.
        // An unknown name or a null record throws here, although loading would only skip it.
        foreach (var (name, record) in records)
            _ = kinds.TryGetValue(name, out var read) && record != null ? read(record.ToJsonString())
                : throw new FormatException($"There is no service \"{name}\", or nothing is said of it. The services are {string.Join(", ", kinds.Keys)}.");
        // The text is encrypted as it was given, not written anew from the parsed records.
        return EncryptDecrypt.Encrypt(settings)!;
    }

    static PluginsInfoBase Read<T>(string record) where T : PluginsInfoBase => Json.Read<T>(record);

    static PluginConfigInfo LoadPluginConfig()
    {
        var info = new PluginConfigInfo();
        if (!Runtime.Current.Assets.Has<TextFile>(Path))
        {
            Log.Info($"There is no \"{Path}\": no outside service is used.");
            return info;
        }
        try
        {
            var text = Runtime.Current.Assets.Load<TextFile>(Path)!.Text;
            // Plain JSON is told from packed text by its first character after white space: "
            // {..." is read as it is, anything else is decrypted first.
            var tree = Json.ReadTree(text.TrimStart().StartsWith('{') ? text : EncryptDecrypt.Decrypt(text)!);
            // If "m_Map" is missing or is no object, the loop runs over an empty one, and no
            // service is configured.
            foreach (var (name, record) in tree?[nameof(info.m_Map)] as JsonObject ?? [])
                if (kinds.TryGetValue(name, out var read) && record != null)
                    Add(info, name, read, record.ToJsonString());
        }
        catch (Exception error)
        {
            Log.Error($"The settings of outside services are damaged, so that none is used: {error.Message}");
        }
        return info;
    }

    static void Add(PluginConfigInfo info, string name, Func<string, PluginsInfoBase> read, string record)
    {
        try
        {
            // The entry is made only after the record was read, so a damaged one leaves no name
            // behind and UsePlugin answers false for it. The map's key replaces any pluginName
            // within the record.
            var made = read(record);
            made.pluginName = name;
            info.m_Map[name] = made;
        }
        catch (FormatException error)
        {
            Log.Error($"The settings of {name} are damaged, so that it is not used: {error.Message}");
        }
    }
}
