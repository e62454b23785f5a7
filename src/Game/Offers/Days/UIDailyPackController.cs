/// <summary>Breakfast, lunch and a snack for the night, one on each shelf.</summary>
public class UIDailyPackController : UIWindowController, IPopsUp, IPopsUpAtNewLevel, ISampled
{
    const string Cooling = "MaterialPack";
    const long Minute = 60_000;

    readonly EventListeners events = new();
    string source = "";

    static DailyPackModel Model => DailyPackModel.Instance;

    public static bool CanShowUI() => UnlockManager.IsOpen(UnlockManager.MergeUnlockType.DailyPack) && Show();
    public static bool CanShowUILevelUp() => ExperenceModel.Instance.GetLevel() == GlobalConfigManager.Instance.GetNumValue("daily_pack_unlock") && Show();

    protected override void PrivateAwake()
    {
        events.Add(EventEnum.Daily_Pack_Finish, _ => AnimCloseWindow());
        events.Add(EventEnum.Daily_Pack_REFRESH, _ => ShowPacks());
        events.Add(EventEnum.Daily_Pack_Time_REFRESH, _ => ShowPacks());
        Repeat(nameof(ShowTime), 0, 1, ShowTime);
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        source = objs is [string from, ..] ? from : "";
        ShowPacks();
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventDailyDealsPop);
    }

    protected override void Destroyed() => events.Clear();

    void ShowPacks() => GetItem("Root/Packs")!.ShowRows(Model.packData.PackInfo, (shelf, pack) =>
    {
        var info = AdConfigHandle.Instance.GetDailyPackInfoById(pack.PackInfoId);
        var canBuy = Model.IsCanBuyItem(pack.Shopid);
        GetItem<LocalizeText>("TitleText", shelf).SetTerm(info?.Name ?? "");
        GetItem("BestTag", shelf)!.ActiveSelf = info?.IsBest == true && canBuy;
        GetItem("RewardGroup", shelf)!.ShowWares(pack.Id, pack.Count);
        GetItem<Label>("BuyButton/Text", shelf).Text = StoreModel.Instance.GetPrice(pack.Shopid);
        GetItem("BuyButton", shelf)!.ActiveSelf = canBuy;
        GetItem("Finish", shelf)!.ActiveSelf = !canBuy;
        BindClick("BuyButton", _ =>
        {
            StoreModel.Instance.Purchase(pack.Shopid, source);
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventPackBuy, source);
        }, shelf);
    });

    void ShowTime()
    {
        Model.RefreshPack();
        GetItem<Label>("Root/TimeGroup/TimeText").Text = CommonUtils.FormatLongToTimeStr(Model.GetPackCoolTime() * 1000);
    }

    /// <summary>Some times a day, and not soon after the last time.</summary>
    static bool Show()
    {
        if (AdConfigHandle.Instance.GetCommon() is not { DailyPackContain: >= 0 } mine || CoolingTimeManager.Instance.IsCooling(CoolingTimeManager.CDType.LossTime, Cooling))
            return false;
        Model.RefreshPack();
        if (!Model.IsOpen() || Model.GetPopTimes() >= mine.DailyPackTimes)
            return false;
        CoolingTimeManager.Instance.UpdateCoolTime(CoolingTimeManager.CDType.LossTime, Cooling, Time.DeviceMilliseconds, mine.DailyPackInterval * Minute);
        Model.RecordOpenState();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIDailyPack, "pack");
        return true;
    }

    public static void OpenSample()
    {
        Saved.Home.Level = 20;
        Model.RefreshPack();
        UIManager.Instance.OpenHomeWindow(UINameConst.UIDailyPack, "pack");
    }
}
