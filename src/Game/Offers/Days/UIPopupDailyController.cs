/// <summary>A small present, some a day: energy, gems or a doll, for a film or for nothing, as the player's settings say.</summary>
public class UIPopupDailyController : UIWindowController, IPopsUp, ISampled
{
    const string Place = ADConstDefine.RV_DAILY_BONUS;

    List<ResData> present = [];
    bool isPaid, isAskedAgain;

    static AdSubSystem Films => AdSubSystem.Instance;
    static bool IsFree => AdConfigHandle.Instance.GetDailyRewardType() != 0;

    /// <summary>Whether Biscuit still has one for today.</summary>
    public static bool IsThere => IsFree ? Films.CanPlayRVFilterFill(Place) : Films.CanPlayRV(Place);

    public static bool CanShowUI()
    {
        if (CoolingTimeManager.Instance.IsCooling(CoolingTimeManager.CDType.OtherDay, Place) || !IsThere)
            return false;
        ShowUI();
        CoolingTimeManager.Instance.UpdateCoolTime(CoolingTimeManager.CDType.OtherDay, Place, Time.DeviceMilliseconds);
        return true;
    }

    public static void ShowUI() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupDaily);

    /// <summary>Biscuit first asks with his eyes whether the player forgot something, and lets go the second time.</summary>
    public override void AnimCloseWindow(Action? closeCall = null)
    {
        if (isPaid || isAskedAgain)
        {
            base.AnimCloseWindow(closeCall);
            return;
        }
        SetCanClickMask(true);
        isAskedAgain = true;
        ShowPerson();
    }

    protected override void PrivateAwake()
    {
        present = AdConfigHandle.Instance.GetBonus(Place, isUpdateIndex: false) is [var first, ..] ? [first] : [];
        GetItem("Root/RewardGroup")!.ShowWares([.. present.Select(static thing => thing.id)], [.. present.Select(static thing => thing.count)]);
        GetItem("Root/ReplayButton")!.ActiveSelf = !IsFree;
        GetItem("Root/FreeButton")!.ActiveSelf = IsFree;
        AdPlacementMonitor.Bind(GetItem("Root/ReplayButton")!, Place, null);
        BindEvent("Root/FreeButton", action: _ => TakeFree());
        BindEvent("Root/ReplayButton", action: _ => Watch());
        ShowPerson();
    }

    void TakeFree()
    {
        if (isPaid)
            return;
        isPaid = true;
        Films.ADPlayRecord(Place);
        _ = AdConfigHandle.Instance.GetBonus(Place, isUpdateIndex: true);
        AnimCloseWindow();
        CommonRewardManager.Instance.PopCommonReward(present, CurrencyGroupManager.Instance.currencyController, autoAddRes: true,
            new(ItemChangeReason.Adv) { data1 = "Free", data2 = Place });
    }

    void Watch()
    {
        if (isPaid)
            return;
        isPaid = true;
        AnimCloseWindow();
        Films.PlayRV(Place, null);
    }

    void ShowPerson()
    {
        GetItem("Root/Person1")!.ActiveSelf = !isAskedAgain;
        GetItem("Root/Person2")!.ActiveSelf = isAskedAgain;
    }

    public static void OpenSample() => ShowUI();
}
