using System.Security.Cryptography;

/// <summary>This part keeps the last list of events on the device, and knows conditions under which one may open.</summary>
public partial class ActivityManager
{
    const string ACTIVITY_DATA_CACHE = "ACTIVITY_DATA_CACHE";

    /// <summary>Begins the events of the last list, for a game without a line. A damaged list is forgotten.</summary>
    public void LoadFromCache()
    {
        try
        {
            var kept = Convert.FromBase64String(Runtime.Current.Preferences.GetText(ACTIVITY_DATA_CACHE));
            ParseActivityServerData(SGetResActivities.Parser.ParseJson(RijndaelManager.Instance.DecryptStringFromBytes(kept)));
        }
        catch (Exception error) when (error is FormatException or CryptographicException or ArgumentException or Google.Protobuf.InvalidProtocolBufferException)
        {
            Log.Warning($"本地已缓存活动配置格式错误 (the kept events cannot be read): {error.Message}");
            Runtime.Current.Preferences.Delete(ACTIVITY_DATA_CACHE);
        }
    }

    static void Keep(SGetResActivities data) =>
        Runtime.Current.Preferences.Set(ACTIVITY_DATA_CACHE, Convert.ToBase64String(RijndaelManager.Instance.EncryptStringToBytes(data.ToString())));

    /// <summary>True when all conditions hold: a least level (1) or a highest one (5), so many seconds since the installation (3) or not more (4).</summary>
    public static bool CheckOpenType(IReadOnlyList<int>? openType, IReadOnlyList<int> openTypeParam)
    {
        var level = ExperenceModel.Instance.GetLevel();
        var seconds = (Time.DeviceMilliseconds - (long)Saved.Common.InstalledAt) / 1000;
        return (openType ?? []).Zip(openTypeParam).All(condition => condition.First switch
        {
            1 => level >= condition.Second,
            3 => seconds >= condition.Second,
            4 => seconds <= condition.Second,
            5 => level <= condition.Second,
            _ => true,
        });
    }
}
