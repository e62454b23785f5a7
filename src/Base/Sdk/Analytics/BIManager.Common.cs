/*
 * Builds the block of shared facts that goes with an analytics event. Stamp calls MakeCommon while
 * it puts a batch together, and only for events without such a block, so an event already stamped
 * keeps its values through retries and restarts. The saved player, the account, the device and the
 * configuration are read as they stand at that moment; the game's extras and the user groups are
 * added last.
 */
namespace ZorvanSDK.Network.BI;

/// <summary>What every event says of the player, the device and the program.</summary>
public partial class BIManager
{
    /// <summary>Made when an event is first sent, not when it happens: an event made at start knows the player all the same.</summary>
    BiEvent.Types.Common MakeCommon()
    {
        var (player, saves, account) = (Saved.Common, StorageManager.Instance, AccountManager.Instance);
        // Facebook wins over email where both are bound, and neither gives Guest. Protobuf setters
        // throw on null, so a text that may be missing has to become "" first. Each call uses up
        // one sequence number.
        var common = new BiEvent.Types.Common
        {
            PlayerId = player.PlayerId,
            PlayerType = account.HasBindFacebook() ? PlayerType.Facebook : account.HasBindEmail() ? PlayerType.Email : PlayerType.Guest,
            PlayerName = player.Name,
            PlayerEmail = player.Email,
            FacebookId = player.FacebookId,
            FacebookEmail = player.FacebookEmail,
            FacebookName = player.FacebookName,
            Platform = (Platform)DeviceHelper.GetPlatform(),
            RevenueUsdCents = player.RevenueUSDCents,
            Environment = "prod",
            ClientVersion = Text(ZorvanNativeBridge.GetVersionCode()),
            ClientVersionName = ZorvanNativeBridge.GetVersionName(),
            ResourceVersion = player.ResVersion,
            InstalledAt = player.InstalledAt,
            CreatedAt = APIManager.Instance.GetServerTime(),
            AdjustId = player.AdjustId,
            Adid = player.Adid,
            Idfa = player.Idfa,
            DeviceId = DeviceHelper.GetDeviceId(),
            DeviceOsName = DeviceHelper.GetOSName(),
            DeviceOsVersion = DeviceHelper.GetOSVersion(),
            DeviceScreenResolution = DeviceHelper.GetResolution(),
            DeviceLanguage = DeviceHelper.GetLanguage(),
            DeviceModel = DeviceHelper.GetDeviceModel(),
            DeviceType = DeviceHelper.GetDeviceType(),
            DeviceCountry = player.Country,
            DeviceMemory = Text(DeviceHelper.GetTotalMemory()),
            DeviceTimezone = Text(Runtime.Current.Clocks.Zone.BaseUtcOffset.TotalHours),
            NetworkType = DeviceHelper.GetNetworkName(),
            Ip = DeviceHelper.GetLocalIp(),
            LocalVersion = saves.LocalVersion,
            RemoteVersionAck = saves.RemoteVersionACK,
            RemoteVersionLocal = saves.RemoteVersionSYN,
            HasLogin = account.HasLogin,
            HasNetwork = APIManager.Instance.HasNetwork,
            UserGroupAd = (uint)player.AdsPredictUserGroup,
            CampaignTypeCode = player.CampaignTypeCode,
            Abtests = ChangeableConfig.Instance.IsTargetPlayer() ? ChangeableConfig.Instance.GetGroups() : "",
            Sequence = sequence++,
        };
        ExtraCommonFiller?.Invoke(common.CommonExtras);
        // UserGroupDic replaces the hub's groups as a whole: an empty one is not null, so it
        // leaves the event without groups.
        foreach (var (name, group) in UserGroupDic ?? ConfigHubManager.Instance.GetStatusInfo())
            common.UserGroups[name] = group;
        return common;
    }

    /// <summary>
    /// The invariant culture keeps the decimal point: an offset of five and a half hours is "5.5"
    /// whatever the device's language.
    /// </summary>
    static string Text(IFormattable number) => number.ToString(null, CultureInfo.InvariantCulture);
}
