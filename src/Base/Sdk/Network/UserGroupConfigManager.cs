using CommonGameEventType = ZorvanSDK.Network.API.Protocol.BiEventCommon.Types.CommonGameEventType;

namespace ZorvanSDK.Network.RemoteConfig;

/// <summary>Asks the server which group the player belongs to for a configuration, and for the group's document.</summary>
public class UserGroupConfigManager : Manager<UserGroupConfigManager>
{
    /// <summary>Asks for the player's own groups. The callback hears once whether an answer came; the save learns the groups after it.</summary>
    public void Request(IReadOnlyCollection<string>? configNames, Action<bool, SGetSegmentationConfig?> callback, bool onlyGroupConfig)
    {
        var request = new CGetSegmentationConfig { OnlyGroupConfig = onlyGroupConfig };
        request.ConfigKey.AddRange(configNames ?? []);
        Send(request, callback, isOwn: true);
    }

    /// <summary>Asks for the documents of given groups. Without any nothing is sent, and the callback is never called.</summary>
    public static void Request(IReadOnlyDictionary<string, uint>? configs, Action<bool, SGetSegmentationConfig?> callback, bool onlyGroupConfig)
    {
        if (configs is not { Count: > 0 })
            return;
        var request = new CGetSegmentationConfig { OnlyGroupConfig = onlyGroupConfig };
        foreach (var (name, group) in configs)
        {
            request.ConfigKey.Add(name);
            request.ConfigGroupId.Add(name, group);
        }
        Send(request, callback, isOwn: false);
    }

    static void Send(CGetSegmentationConfig request, Action<bool, SGetSegmentationConfig?> callback, bool isOwn) =>
        APIManager.Instance.Send<CGetSegmentationConfig, SGetSegmentationConfig>(request, response =>
        {
            callback(true, response);
            Remember(response, isOwn);
        }, (_, text, _) =>
        {
            BIManager.Instance.SendCommonGameEvent(CommonGameEventType.UserGroupConfigFailure, text);
            Log.Info("### SGetSegmentationConfig response Error ###" + text);
            callback(false, null);
        });

    static void Remember(SGetSegmentationConfig response, bool isOwn)
    {
        var common = Saved.Common;
        if (isOwn)
            common.CampaignTypeCode = response.CampaignTypeCode;
        foreach (var (name, group) in response.GroupIdData)
        {
            common.RemoteGroupIdDatas[name] = group;
            BIManager.Instance.SendCommonGameEvent(CommonGameEventType.UserGroupConfigSuccess, name, group.ToString(CultureInfo.InvariantCulture));
        }
    }
}
