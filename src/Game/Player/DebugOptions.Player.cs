using Willowmend.Testers;
using static Gameplay.UserData;

/// <summary>What the player owns, and who he is to those who choose offers.</summary>
public sealed partial class DebugOptions
{
    [Option(categoryUI, "修改装修币", Sort = -10, Saves = true)]
    public int coin { get => Get(ResourceId.Coin); set => Set(ResourceId.Coin, value); }

    [Option(categoryUI, "任务获得总装修币", Sort = -10)]
    public int TotalCoin => Saved.Home.TotalDecoCoin;

    [Option(categoryUI, "修改特殊装修币", Sort = -9, Saves = true)]
    public int key { get => Get(ResourceId.RareDecoCoin); set => Set(ResourceId.RareDecoCoin, value); }

    [Option(categoryUI, "修改海豹装修币", Sort = -9, Saves = true)]
    public int sealKey { get => Get(ResourceId.Seal); set => Set(ResourceId.Seal, value); }

    [Option(categoryUI, "修改海豚装修币", Sort = -9, Saves = true)]
    public int DolphinKey { get => Get(ResourceId.Dolphin); set => Set(ResourceId.Dolphin, value); }

    [Option(categoryUI, "修改美人鱼活动币", Sort = -8, Saves = true)]
    public int MermaidNum { get => Get(ResourceId.Mermaid); set => Set(ResourceId.Mermaid, value); }

    [Option(categoryUI, "修改钻石", Sort = -8, Saves = true)]
    public int DiamondNum { get => Get(ResourceId.Diamond); set => Set(ResourceId.Diamond, value); }

    [Option(categoryUI, "修改体力", Sort = -7, Saves = true)]
    public int EnergyNum { get => Get(ResourceId.Energy); set => Set(ResourceId.Energy, value); }

    [Option(categoryUI, "修改经验", Sort = -6, Saves = true)]
    public int ExpNum
    {
        get => Get(ResourceId.Exp);
        set
        {
            Set(ResourceId.Exp, value);
            EventDispatcher.Instance.DispatchEvent(new ExperienceChanged(IsNewLevel: false));
        }
    }

    [Option(categoryUI, "修改等级", Sort = -6, Saves = true)]
    public int UserLevel
    {
        get => Saved.Home.Level;
        set
        {
            Saved.Home.Level = value;
            EventDispatcher.Instance.DispatchEvent(new ExperienceChanged(IsNewLevel: true));
        }
    }

    [Option(categoryUI, "清体力", Saves = true)]
    public void ClearEnergy() => EnergyModel.Instance.CostEnergy(EnergyModel.Instance.EnergyNumber(), new(ItemChangeReason.Debug));

    [Option(categoryUI, "能量狂潮重置", Saves = true)]
    public void ResetEnergyTorrent()
    {
        HideDebugPanel();
        Saved.Home.EnergyTorrent.Clear();
    }

    [Option(Dynamic, "国家-PlatformGroup")]
    public int PlatformGroup => AdConfigHandle.Instance.GetPlatformGroup();

    [Option(Dynamic, "国家-是否美国", Saves = true)]
    public bool Country { get => Saved.Common.Country.ToUpperInvariant() == "US"; set => Saved.Common.Country = value ? "US" : "NoUS"; }

    [Option(Dynamic, "国家-是IOS", Saves = true)]
    public bool IsIos { get => Saved.Common.Platform == 0; set => Saved.Common.Platform = value ? 0 : 1; }

    [Option(Dynamic, "大分组-UserGroup", Saves = true)]
    public int UserGroup { get => Saved.Home.AdData.UserGroup; set => Saved.Home.AdData.UserGroup = value; }

    [Option(Dynamic, "小分组-SubUserGroup", Saves = true)]
    public int SubUserGroup { get => Saved.Home.AdData.SubUserGroup; set => Saved.Home.AdData.SubUserGroup = value; }

    [Option(Dynamic, "当前最大充值金额", Saves = true)]
    public float PayMaxAmount { get => Saved.Home.PayMaxAmount; set => Saved.Home.PayMaxAmount = value; }

    [Option(categoryUI, "设置广告预测用户组", Saves = true)]
    public int ADUserGroup { get => Saved.Common.AdsPredictUserGroup; set => Saved.Common.AdsPredictUserGroup = value; }

    [Option(categoryUI, "Common 表id")]
    public string AdCommonID => AdConfigHandle.Instance.GetCommon() is { } row ? $"{row.Id}" : "no get";

    [Option(categoryUI, "广告-重置", Saves = true)]
    public void ResetAd() => Saved.Home.AdData.Clear();

    [Option(categoryUI, "拉取AdConfig")]
    public void UpdateRemoteConfig() => ConfigHubManager.Instance.UpdateRemoteConfig(true);

    [Option(categoryAd, "playerid")]
    public string playerid => Utils.PlayerIdToString((long)Saved.Common.PlayerId);

    [Option(categoryAd, "DeviceInfo")]
    public string ANDROID_DEVICEINFO => $"ANDROID_ID:{ZorvanNativeBridge.getAndroidID()},DEVICEID:{ZorvanNativeBridge.getDeivceId()}";

    static int Get(ResourceId id) => UserData.Instance.GetRes((int)id);
    static void Set(ResourceId id, int count) => UserData.Instance.SetRes((int)id, count, new(ItemChangeReason.Debug));
}
