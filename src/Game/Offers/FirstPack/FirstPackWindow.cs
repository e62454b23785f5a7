/// <summary>The stall of a pack for who has bought nothing yet. It goes with its offer.</summary>
public abstract class FirstPackWindow<T> : UIStallController where T : FirstPackModel<T>, new()
{
    readonly EventListeners events = new();
    string source = "";

    protected static T Model => Singleton<T>.Instance;
    protected sealed override IStorePack Pack => Model;

    protected override void PrivateAwake()
    {
        base.PrivateAwake();
        GetItem<LocalizeText>("Root/Title/TextTitle").SetTerm(Model.Pack?.Description ?? "");
        GetItem<Label>("Root/TagGroup/Text1").Text = GoodsPrice.SavingText(Model.Pack?.Discount ?? 0);
        events.Add(EventEnum.IceBreak_Pack_Finish, _ => AnimCloseWindow());
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        source = objs is [string from, ..] ? from : "";
        Report(GameEventType.GameEventPackOpen);
    }

    protected override void OnCloseWindow(bool destroy) => Report(GameEventType.GameEventPackClose);

    protected override void Destroyed() => events.Clear();

    protected override void Buy()
    {
        Report(GameEventType.GameEventPackBuy);
        base.Buy();
    }

    protected static bool Show(string window)
    {
        Model.RecordOpenState();
        UIManager.Instance.OpenHomeWindow(window, "auto_main");
        return true;
    }

    void Report(GameEventType what) => GameBIManager.Instance.SendGameEvent(what, source, $"{TaskModuleManager.Instance.GetCurMaxTaskID()}", "IceBreak");
}

/// <summary>The baker has packed a basket.</summary>
public class UIPopupIcebreakingPackController : FirstPackWindow<IcebreakingPackModel>, IPopsUp, IPopsUpAtNewLevel, ISampled
{
    const string Cooling = "IceBreakPack";

    public static bool CanShowUI()
    {
        if (!UnlockManager.IsOpen(UnlockManager.MergeUnlockType.IceBreak) || Model.packData.IsFinish || Model.Pack == null
            || CoolingTimeManager.Instance.IsCooling(CoolingTimeManager.CDType.OtherDay, Cooling)
            || Model.packData.StartTime > 0 && Model.GetPackCoolTime() == 0)
            return false;
        CoolingTimeManager.Instance.UpdateCoolTime(CoolingTimeManager.CDType.OtherDay, Cooling, Time.DeviceMilliseconds);
        return Show(UINameConst.UIPopupIcebreakingPack);
    }

    public static bool CanShowUILevelUp() => ExperenceModel.Instance.GetLevel() == GlobalConfigManager.Instance.GetNumValue("icebreak_pack_unlock") && CanShowUI();

    public static void OpenSample() => Show(UINameConst.UIPopupIcebreakingPack);
}

/// <summary>The gardener tries again a day later, and says no word about the first time.</summary>
public class UIPopupIcebreakingPackLowController : FirstPackWindow<IcebreakingPackSecondModel>, IPopsUp, ISampled
{
    const string Cooling = "IceBreakPackLow";
    const int Day = 86_400;

    public static bool CanShowUI()
    {
        var first = IcebreakingPackModel.Instance.packData;
        if (Saved.Common.RevenueCount > 0 || !first.IsFinish || Time.DeviceMilliseconds / 1000 - first.FinishTime < Day
            || Model.packData.IsFinish
            || Model.Pack == null
            || CoolingTimeManager.Instance.IsCooling(CoolingTimeManager.CDType.LossTime, Cooling)
            || Model.packData.StartTime > 0 && Model.GetPackCoolTime() == 0)
            return false;
        CoolingTimeManager.Instance.UpdateCoolTime(CoolingTimeManager.CDType.LossTime, Cooling, Time.DeviceMilliseconds, GlobalConfigManager.Instance.GetNumValue("icebreak_pack_auto") * 60_000L);
        return Show(UINameConst.UIPopupIcebreakingPackLow);
    }

    public static void OpenSample() => Show(UINameConst.UIPopupIcebreakingPackLow);
}
