/// <summary>Keeps the two numbers by which offers are chosen: the group that the server gave the player, and a kind that follows from the payments.</summary>
public class UserGroupManager : Manager<UserGroupManager>
{
    const int GroupWithoutServer = 100;

    bool listens;

    /// <summary>The group whose configuration is in use.</summary>
    public int UserGroup => AdConfigManager.Instance.MetaData is { GroupId: not 0 and var group } ? group : GroupWithoutServer;

    /// <summary>A <see cref="CommercialUserType"/>.</summary>
    public int SubUserGroup => storageAdData.SubUserGroup is not 0 and var kind ? kind : (int)CommercialUserType.JustEntered;

    public StorageAdData storageAdData => Saved.Home.AdData;

    TimeSpan TimeAfterInstall
    {
        get
        {
            var installed = Saved.Common.InstalledAt is not 0 and var server ? (long)server : Saved.Home.LocalFirstRunTimeStamp;
            return TimeSpan.FromMilliseconds(Time.DeviceMilliseconds - installed);
        }
    }

    /// <summary>Records the groups of a new player and waits for the first payment.</summary>
    public void Init()
    {
        RecordUserGroup();
        if (storageAdData.SubUserGroup < 1)
            SetSubUserGroup(CommercialUserType.JustEntered);
        if (listens)
            return;
        listens = true;
        EventDispatcher.Instance.AddEventListener(EventEnum.OnIAPItemPaid, _ => OnIAPItemPaid());
    }

    /// <summary>Moves a player on who has not paid for days.</summary>
    public void UpdateSubUserGroup()
    {
        if (TimeAfterInstall.TotalHours >= 96 && Saved.Common.RevenueUSDCents == 0)
            SetSubUserGroup(CommercialUserType.NotPaidWithin96hours);
    }

    /// <summary>Takes over the group of a newer configuration.</summary>
    public void OnConfigHubUpdated()
    {
        RecordUserGroup();
        if (AdConfigManager.Instance.IsRemote)
            storageAdData.UserGroup = UserGroup;
    }

    /// <summary>Both numbers as the analytics carry them.</summary>
    public string GetPlatformUserGroupString() => $"{UserGroup}_{SubUserGroup}";

    /// <summary>Moves the player on, if the configuration has settings for that kind.</summary>
    public void SetSubUserGroup(CommercialUserType type)
    {
        if (storageAdData.SubUserGroup >= (int)type || AdConfigHandle.Instance.GetCommon((int)type) == null)
            return;
        Log.Info($"Set New SubUserGroup {type} for Old type {storageAdData.SubUserGroup}");
        storageAdData.SubUserGroup = (int)type;
    }

    void RecordUserGroup()
    {
        if (storageAdData.UserGroup == 0)
            storageAdData.UserGroup = UserGroup;
    }

    void OnIAPItemPaid()
    {
        if (Saved.Common.RevenueCount != 1)
            return;
        SetSubUserGroup(TimeAfterInstall.TotalHours switch
        {
            <= 24 => CommercialUserType.FirstPayWithin24hours,
            <= 48 => CommercialUserType.FirstPayBetween24To48Hours,
            <= 72 => CommercialUserType.FirstPayBetween48To72Hours,
            <= 96 => CommercialUserType.FirstPayBetween72To96Hours,
            _ => CommercialUserType.FirstPayOver96Hours,
        });
    }
}
