using System.Text.Json.Nodes;

namespace ZorvanSDK.Asset;

/// <summary>
/// Values that can be changed from afar, with defaults, and the test group that the player belongs to. The groups come from the
/// remote values first and are then settled by the game's server.
/// </summary>
public sealed class ChangeableConfig
{
    const string KEY_GROUP = "group", KEY_GROUPAll = "groupAll";
    const string REMOTE_CONFIG_PREDICT_KEY_FOR_MARKETING = "marketing_purchase_probability_most_likely", REMOTE_CONFIG_TAICHI_CONFIGS = "taichi_configs";
    const string OtherCountries = "OTHERS", Platform = "android";

    /// <summary>The marks of a day's ad revenue in a country, in US dollars, the highest first.</summary>
    public sealed class TaichiAC25Config
    {
        public string? app_name;
        public string platform = "";
        public string country = "";
        public List<float> thresholds = [];
    }

    static readonly TaichiAC25Config DEFAULT_TAICHI_AC_25_CONFIG = new() { platform = Platform, country = OtherCountries, thresholds = [0.97f, 0.64f, 0.46f, 0.35f, 0.26f] };
    static readonly TimeSpan keptFor = TimeSpan.FromHours(12);
    static readonly PerRuntime<ChangeableConfig> instance = new(() => new ChangeableConfig());

    readonly Dictionary<string, string> defaults = [];

    /// <summary>Replaced as a whole, so that any thread may read it.</summary>
    IReadOnlyDictionary<string, TaichiAC25Config> taichiAC25Configs = new Dictionary<string, TaichiAC25Config>();
    string m_groupId = "";
    bool m_isTarget;

    public static ChangeableConfig Instance => instance.Value;

    /// <summary>True once something was fetched.</summary>
    public bool HasNewRemoteData { get; set; }

    static IRemoteValues? Remote => FirebaseState.Instance.Initialized ? OutsideServices.Instance.RemoteValues : null;
    static Preferences Preferences => Runtime.Current.Preferences;

    /// <summary>Keeps a default and answers what counts now; null, and nothing kept, without a key or a value.</summary>
    public string? AddChangeableConfig(string key, string value)
    {
        if (key == "" || value == "")
            return null;
        defaults[key] = value;
        return GetRemoteStringValue(key);
    }

    public string? GetRemoteStringValue(string key) => Remote?.GetText(key) is { Length: > 0 } value ? value : defaults.GetValueOrDefault(key);

    /// <summary>Fetches what is older than half a day, or all. Does nothing while the service is not there.</summary>
    public async Task FetchDataAsync(bool fetchImmediately)
    {
        if (Remote is not { } remote)
            return;
        try { await remote.Fetch(fetchImmediately || Runtime.Current.Device.IsDebugBuild ? TimeSpan.Zero : keptFor); }
        catch (Exception error) { Log.Info($"Remote values could not be fetched: {error.Message}"); }
        if (remote.Info.Status != FetchStatus.Success)
        {
            Log.Info($"Remote values: {remote.Info.Status} {remote.Info.Failure}");
            return;
        }
        HasNewRemoteData = true;
        Runtime.Current.MainLoop.Post(() => onFetchSuccess(remote));
    }

    /// <summary>The player's test group, or "".</summary>
    public string GetGroups() => m_groupId != "" ? m_groupId : Remote?.GetText(KEY_GROUP) ?? "";
    public string GetServerAdjustedGroup() => m_groupId;
    public string GetGroupsAll() => Preferences.GetText(KEY_GROUPAll);

    /// <summary>Whether the player takes part in a test.</summary>
    public bool IsTargetPlayer() => m_isTarget || Preferences.GetText(KEY_GROUP) != "";

    /// <summary>Puts the player into a group, or into none.</summary>
    public void SetGroupId(string? groupId)
    {
        m_groupId = groupId ?? "";
        m_isTarget = m_groupId != "";
        if (!m_isTarget)
        {
            Preferences.Delete(KEY_GROUP);
            return;
        }
        Preferences.Set(KEY_GROUP, m_groupId);
        SDK.GetInstance().adjustPlugin?.SetPartnerParameter("abtests", m_groupId);
        var all = GetGroupsAll().Split(',', StringSplitOptions.RemoveEmptyEntries);
        if (!all.Contains(m_groupId))
            Preferences.Set(KEY_GROUPAll, string.Join(',', [.. all, m_groupId]));
    }

    /// <summary>The marks for the player's country, else those for all others.</summary>
    public TaichiAC25Config GetTaichiAC25Config()
    {
        var country = Saved.Common.Country.ToUpperInvariant();
        return taichiAC25Configs.GetValueOrDefault(country) ?? taichiAC25Configs.GetValueOrDefault(OtherCountries) ?? DEFAULT_TAICHI_AC_25_CONFIG;
    }

    void onFetchSuccess(IRemoteValues remote)
    {
        m_groupId = GetGroups();
        if (remote.GetFlag(REMOTE_CONFIG_PREDICT_KEY_FOR_MARKETING))
            OutsideServices.Instance.Analytics.LogEvent("prediction_payer");
        if (m_groupId != "")
            APIManager.Instance.Send<CGetTestGroups, SGetTestGroups>(new CGetTestGroups { GroupId = m_groupId }, response =>
            {
                if (response.GroupIds is [var group, ..])
                    SetGroupId(group);
            }, (_, text, _) => Log.Info($"No test groups: {text}"));
        if (remote.GetText(REMOTE_CONFIG_TAICHI_CONFIGS) is { Length: > 0 } marks)
            try { ReadMarks(marks); }
            catch (Exception error) when (error is FormatException or InvalidCastException) { Log.Error($"The marks of ad revenue are damaged: {error.Message}"); }
    }

    void ReadMarks(string text)
    {
        var all = taichiAC25Configs.ToDictionary();
        foreach (var (country, platforms) in (JsonObject)Json.ReadTree(text)!)
            all[country] = platforms?[Platform] is { } row ? Json.Read<TaichiAC25Config>(row.ToJsonString()) : DEFAULT_TAICHI_AC_25_CONFIG;
        taichiAC25Configs = all;
    }
}
