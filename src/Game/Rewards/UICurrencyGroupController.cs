using static Gameplay.UserData.ResourceId;

/// <summary>The strip at the top that shows what the player owns. Rewards fly to it.</summary>
public class UICurrencyGroupController : UIWindowController
{
    /// <summary>One resource on the bar.</summary>
    sealed class Slot
    {
        public required Image Icon;
        public required Animator Animator;
        public Label? Text;

        /// <summary>What the player owns and has not seen arrive yet.</summary>
        public long OnTheWay;
    }

    const string Group = "Root/ResourcesGroup/";
    const float MoveSeconds = 0.3f;

    /// <summary>The energy that comes back while somebody thinks about a step.</summary>
    const int Little = 5;

    /// <summary>While energy is endless, its time stands where the amount would.</summary>
    static readonly Vector2 amountPlace = new(20, 2);

    static GuideSubSystem Guide => GuideSubSystem.Instance;
    static bool IsOnBoard => SceneFsm.mInstance.GetCurrSceneType() == StatusType.Game;

    readonly Dictionary<int, Slot> slots = [];
    readonly List<SceneObject> addButtons = [];
    readonly EventListeners events = new();
    ExperienceProgress experience = null!;
    SceneObject root = null!, keys = null!, shop = null!, energyPlus = null!, energyTime = null!;
    Label energyTimeText = null!;
    Vector2 energyTimePlace;
    int energyIcon = (int)Energy;
    int orgSortOrder;
    bool isHome;

    /// <summary>Its buttons may be touched; where the bar only tells they are hidden.</summary>
    bool leadsOn = true;

    /// <summary>Writes all amounts as the wallet has them, but for what is still on its way to the bar or waits in a reward window.</summary>
    public void UpdateUI()
    {
        foreach (var id in slots.Keys)
            Show(id);
        RefreshEnergy();
        ShowKeys();
    }

    /// <summary>The player owns this already and will see it arrive: until <see cref="Arrive"/> the amount leaves it out. Below 0 it is awaited no longer.</summary>
    public void Await(int resId, int count)
    {
        if (!slots.TryGetValue(resId, out var slot))
            return;
        slot.OnTheWay += count;
        Show(resId);
    }

    /// <summary>What was awaited is there, and the amount climbs by it.</summary>
    public void Arrive(int resId, int count, float seconds, Action? callBack = null)
    {
        if (resId == (int)Exp)
        {
            experience.UpdateText(callBack);
            return;
        }
        if (!slots.TryGetValue(resId, out var slot))
        {
            callBack?.Invoke();
            return;
        }
        if (resId == (int)RareDecoCoin)
            ShowKeys();
        long left = count;
        var climb = Tweens.Count(left, 0, seconds, now =>
        {
            slot.OnTheWay -= left - now;
            left = now;
            Show(resId);
        }).Of(slot.Icon);
        if (callBack != null)
            climb.WhenDone(callBack);
    }

    /// <summary>The shop belongs to the board, the keys to the village.</summary>
    public void UpdateShowType(CurrencyGroupManager.CurrencyShowType showType)
    {
        isHome = showType == CurrencyGroupManager.CurrencyShowType.Home;
        ShowShop();
        ShowKeys();
    }

    /// <summary>The icon of a resource; null for what the bar does not show.</summary>
    public SceneObject? GetIconTransform(int resId) => slots.GetValueOrDefault(resId)?.Icon.Object;

    /// <summary>Where the icon of a resource rests in the world, wherever the bar slides meanwhile; zero for what the bar does not show.</summary>
    public Vector3 GetResourcePosition(int resId) => GetIconTransform(resId) is { } icon ? icon.Position - (root.Position - Object.Position) : Vector3.Zero;

    public void PlayShakeAnim(int resId) => slots.GetValueOrDefault(resId)?.Animator.Play("shake");

    /// <summary>Lifts the bar above a window that wants it there, until <see cref="RecoverCanvasSortOrder"/>.</summary>
    public void SetCanvasSortOrder(int order) => Canvas.Order = order;

    public void RecoverCanvasSortOrder() => Canvas.Order = orgSortOrder;

    public void SetAddButtonsActive(bool active)
    {
        leadsOn = active;
        foreach (var button in addButtons)
            button.ActiveSelf = active;
        ShowShop();
        ShowKeys();
    }

    public void CheckLevelUp(Action? callFunc = null) => experience.CheckLevelUp(callFunc);

    public override void UpdateCanvasSortOrder() => orgSortOrder = Canvas.Order;

    protected override void PrivateAwake()
    {
        isPlayDefaultAudio = false;
        root = GetItem("Root")!;
        experience = GetItem(Group + "Slider")!.Add<ExperienceProgress>();
        slots[(int)Exp] = new() { Icon = experience.ExpBackGround, Animator = GetItem<Animator>(Group + "Slider") };
        AddSlot(Diamond, "CurrencyBarGroup2");
        AddSlot(Coin, "CurrencyBarGroup0");
        AddSlot(Energy, "CurrencyBarGroup1");
        AddSlot(RareDecoCoin, "CurrencyBarGroup3");
        keys = GetItem(Group + "CurrencyBarGroup3")!;
        shop = BindEvent(Group + "ButtonShop", action: _ => OpenShop())!;
        energyPlus = GetItem(Group + "CurrencyBarGroup1/ButtonAdd/Icon")!;
        energyTime = GetItem(Group + "CurrencyBarGroup1/TimeBG")!;
        energyTimeText = GetItem<Label>("TimeText", energyTime);
        energyTimePlace = energyTime.Rect!.AnchoredPosition;
        addButtons.Add(GetItem(Group + "Slider/ButtonAdd")!);
        AddButton("CurrencyBarGroup1", UINameConst.UIPopupBuyEnergy, AskForEnergy);
        AddButton("CurrencyBarGroup2", UINameConst.UIStore, static () => UIStoreController.OpenUI(IsOnBoard ? "diamond_game" : "diamond_main", ShowArea.gem_shop));
        AddButton("CurrencyBarGroup3", UINameConst.UIPopupNoMoney, UIPopupNoMoneyController.ExplainKeys);
        Guide.RegisterTarget(GuideTargetType.AddEnergy, addButtons[1], topLayer: addButtons[1]);
        Guide.RegisterTarget(GuideTargetType.ClickStore, shop, topLayer: shop);
        Repeat(nameof(RefreshEnergy), 1, 1, RefreshEnergy);
        Repeat(nameof(ShowGifts), 0, 1, ShowGifts);
        events.Add<WalletChanged>(_ => UpdateUI());
        events.Add<EnergyChanged>(OnEnergyChanged);
        AnimControlManager.Instance.InitAnimControl(AnimKey.Main_ResBar, Object, isAnimator: true, MoveSeconds);
    }

    protected override void Destroyed() => events.Clear();

    void AddSlot(UserData.ResourceId id, string group) => slots[(int)id] = new()
    {
        Icon = GetItem<Image>($"{Group}{group}/Icon"),
        Text = GetItem<Label>($"{Group}{group}/Text"),
        Animator = GetItem<Animator>(Group + group),
    };

    void ShowShop() => shop.ActiveSelf = leadsOn && !isHome && UIManager.HasWindow(UINameConst.UIStore);

    /// <summary>Keys are shown to who has some, and only in the village: over other screens they would hide the title.</summary>
    void ShowKeys() => keys.ActiveSelf = leadsOn && isHome && UserData.Instance.GetRes((int)RareDecoCoin) > 0;

    /// <summary>A plus that leads nowhere is not shown.</summary>
    void AddButton(string group, string window, Action open)
    {
        var button = BindEvent($"{Group}{group}/ButtonAdd", action: _ => open())!;
        if (UIManager.HasWindow(window))
            addButtons.Add(button);
        else
            button.ActiveSelf = false;
    }

    /// <summary>The shop has something for nothing.</summary>
    void ShowGifts() => shop.Find("RedPoint")!.ActiveSelf = StoreModel.Instance.IsCanBuyFreeStoreItem(out _);

    static void AskForEnergy()
    {
        // Before the window opens, for that already shows the lesson's next step.
        Guide.FinishCurrent(GuideTargetType.AddEnergy);
        BuyResourceManager.Instance.TryShowBuyResource((int)Energy, IsOnBoard ? "2" : "1", "", "diamond_lack_energy", showRecharge: true, needCount: 0);
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventLackEnergyPop, "handle");
    }

    static void OpenShop()
    {
        Guide.FinishCurrent(GuideTargetType.ClickStore);
        UIStoreController.OpenUI();
    }

    void Show(int id)
    {
        if (slots[id] is { Text: { } text, OnTheWay: var coming })
            text.Text = Utils.FormatNumber(Math.Max(0, UserData.Instance.GetRes(id) - coming - CommonRewardManager.Instance.Untaken(id)));
    }

    void OnEnergyChanged(EnergyChanged energy)
    {
        Show((int)Energy);
        RefreshEnergy();
    }

    /// <summary>Tells when more energy comes, or how long it is endless. With some there, nobody is taught that it is used up.</summary>
    void RefreshEnergy()
    {
        if (Guide.IsTargetTypeGuide(GuideTargetType.AddEnergy) && EnergyModel.Instance.EnergyNumber() > Little)
            Guide.CloseCurrent();
        var (slot, endless) = (slots[(int)Energy], EnergyModel.Instance.EnergyUnlimitedLeftTime());
        var icon = (int)(endless > 0 ? Infinity_Energy : Energy);
        if (energyIcon != icon)
        {
            energyIcon = icon;
            slot.Icon.Sprite = UserData.GetResourceIcon(icon, UserData.ResourceSubType.Big);
        }
        slot.Text!.Object.ActiveSelf = endless <= 0;
        var isRefilling = endless <= 0 && !EnergyModel.Instance.IsEnergyFull();
        energyPlus.ActiveSelf = isRefilling;
        energyTime.ActiveSelf = isRefilling || endless > 0;
        energyTime.Rect!.AnchoredPosition = endless > 0 ? amountPlace : energyTimePlace;
        if (energyTime.ActiveSelf)
            energyTimeText.Text = Utils.GetTimeString("%mm:%ss", (int)((endless > 0 ? endless : EnergyModel.Instance.LeftAutoAddEnergyTime()) / 1000));
    }
}
