/// <summary>
/// A thing on the board as the player sees it: its picture and all marks on it. Views are used again and again, so whatever
/// moves one ends when it goes back to its pool.
/// </summary>
public partial class MergeBoardItem : Component
{
    const float BubbleSeconds = 2;
    const double Moment = 1e-3;

    static readonly Material pale = MakePale();
    static readonly float[] _energyPowerScale = [0.68f, 0.76f, 0.84f, 0.92f, 1];

    SceneObject obj_icon = null!, obj_shadow = null!, obj_box = null!, obj_lock = null!, obj_bubble = null!, obj_openTips = null!, obj_energy = null!, obj_energyTorrent = null!,
        obj_output = null!, vfx_increase = null!, obj_time = null!, obj_mc_time = null!, obj_vfx_speed = null!, obj_timeMask = null!, obj_power = null!,
        _fullLevel = null!, obj_task = null!, obj_taskBg = null!, obj_dailyTask = null!, obj_orderTask = null!, obj_merge = null!,
        obj_tap = null!, obj_hint = null!, obj_smoke = null!, vfx_transition_01 = null!, obj_ring = null!, vfx_trail = null!;
    SceneObject[] marks = [];
    Image image_icon = null!, image_box = null!, image_lock = null!, image_time = null!;
    int _id = -1;

    static MergeManager Model => MergeManager.Instance;
    static MergeConfigManager Rules => MergeConfigManager.Instance;

    /// <summary>The thing shown; -1 for a view that is free.</summary>
    public int id
    {
        get => _id;
        set => (_id, tableMergeItem) = (value, GameConfigManager.Instance.GetItemConfig(value));
    }

    /// <summary>The cell in which it lies.</summary>
    public int index { get; set; } = -1;

    public MergeItemStatus state { get; set; } = MergeItemStatus.box;
    public TableMergeItem? tableMergeItem { get; private set; }
    public StorageMergeItem? storageMergeItem => Model.GetBoardItem(index);

    bool IsProducer => Rules.IsCanProductItem(tableMergeItem);
    bool IsTimeProducer => Rules.IsTimeProductItem(tableMergeItem);

    /// <summary>Hides all marks.</summary>
    public void Reset()
    {
        foreach (var mark in marks)
            mark.ActiveSelf = false;
        ShowEventMarks(-1);
        obj_icon.LocalScale = Vector3.One;
        PlayAnimator("Normal");
    }

    /// <summary>Shows the thing as it lies in its cell now.</summary>
    public void UpdateData(bool isInitImages)
    {
        Object.LocalScale = Vector3.One;
        if (isInitImages)
        {
            image_lock.Sprite ??= Rules.GetSprite("Web11");
            image_box.Sprite ??= Rules.GetSprite($"LockBox{Chance.Range(1, 5)}");
            UpdateIconImage(-1);
        }
        if (state != MergeItemStatus.box)
            Model.AddShowedItemId(id);
        Model.RecordGetItem(storageMergeItem);
        InitStatus();
        PlayPowerAnimator();
        SetTapImageActive(state == MergeItemStatus.open && tableMergeItem is { next_level: -1 } config
            && (MergeConfigManager.ResourceOf(config) != UserData.ResourceId.None || BoardThings.Instance.Of(config) is { ShowsTap: true }));
        var isCaught = state is MergeItemStatus.box or MergeItemStatus.locked;
        (image_icon.Material, image_icon.Color) = isCaught ? (pale, Color.White) : (null, Color.White);
        RefreshAllStatus();
    }

    /// <summary>Shows the picture of another thing, or its own one with -1.</summary>
    public void UpdateIconImage(int id)
    {
        if ((GameConfigManager.Instance.GetItemConfig(id) ?? tableMergeItem) is { } config)
            image_icon.Sprite = Rules.GetSprite(config.type == (int)MergeItemType.energy ? config.image + "1" : config.image);
    }

    /// <summary>Brings the lights and clocks up to date, and keeps them so while something counts down.</summary>
    public void RefreshAllStatus()
    {
        CancelRepeat(nameof(RefreshBubbleStatus));
        CancelRepeat(nameof(RefreshCdStatus));
        if (!IsActive)
            return;
        RefreshOutPutStatus();
        var isBubble = state == MergeItemStatus.bubble;
        obj_bubble.ActiveSelf = isBubble;
        if (isBubble)
            Repeat(nameof(RefreshBubbleStatus), 0, BubbleSeconds, RefreshBubbleStatus);
        var isWaiting = FindWait(out var progress);
        SetCdStatus(isWaiting);
        if (!isWaiting)
            return;
        image_time.FillAmount = 1 - progress;
        Repeat(nameof(RefreshCdStatus), 1, 1, RefreshCdStatus);
    }

    /// <summary>Whether a producer waits until it can give something again.</summary>
    public bool IsInProductCD() => FindWait(out _);

    /// <summary>Whether it shows something that the player can use.</summary>
    public bool CanUpdate() => tableMergeItem != null && state is not (MergeItemStatus.box or MergeItemStatus.locked) && MergeManager.IsOpen(storageMergeItem);

    public void SetTaskStatus(bool status, bool bgStatus) => (obj_task.ActiveSelf, obj_taskBg.ActiveSelf) = (status, bgStatus);
    public void SetDailyTaskStatus(bool status) => obj_dailyTask.ActiveSelf = status;
    public void SetOrderTaskStatus(bool status) => (obj_orderTask.ActiveSelf, obj_taskBg.ActiveSelf) = (status, status);

    /// <summary>Shows which events ask for a thing; with -1 none does.</summary>
    public void ShowEventMarks(int id)
    {
        foreach (var (child, missing) in BoardMarks.Instance.All)
            Object.FindBelow(child)!.ActiveSelf = id > 0 && missing().Contains(id);
    }

    /// <summary>Shows that it would merge with the thing above it.</summary>
    public void SetMergeStatus(bool status) => obj_merge.ActiveSelf = status;

    /// <summary>Shows that it can be used by a tap.</summary>
    public void SetTapImageActive(bool isActive) => obj_tap.ActiveSelf = isActive;

    /// <summary>A copy of its picture, to fly away.</summary>
    public SceneObject CloneIconGameObject() => obj_icon.CopyLooks();
    public Vector3 GetIconPosition() => obj_icon.Position;

    /// <summary>What is caught is a little paler: the player plans with it and must see what it is.</summary>
    static Material MakePale()
    {
        var material = new Material("Grey");
        material.Set("_Saturation", 0.9f);
        return material;
    }

    protected override void Created()
    {
        animator = Object.Get<Animator>()!;
        obj_icon = Part("Icon");
        marks =
        [
            obj_shadow = Part("Shadow"), obj_box = Part("box"), obj_lock = Part("Lock"), obj_bubble = Part("bubble"), obj_openTips = Part("OpenTips"), obj_energy = Part("Energy"),
            obj_energyTorrent = Part("EnergyTorrent"), obj_output = Part("vfx_Output"), vfx_increase = Part("vfx_increase"), obj_time = Part("Time"),
            obj_mc_time = Part("MCTime"), obj_vfx_speed = Part("vfx_speed"), obj_timeMask = Part("TimeMask"), obj_power = Part("Power"),
            _fullLevel = Part("FullLevel"), obj_task = Part("Task"), obj_taskBg = Part("TaskBG"), obj_dailyTask = Part("DailyTask"),
            obj_orderTask = Part("OrderTask"), obj_merge = Part("vfx_merge"), obj_tap = Part("StyleTip"),
            obj_hint = Part("vfx_BG_Hint"), obj_smoke = Part("vfx_Smoke"), vfx_transition_01 = Part("vfx_transition_01"), obj_ring = Part("vfx_Ring_001"),
            vfx_trail = Part("vfx_trail"),
        ];
        image_icon = ImageOf(obj_icon);
        image_box = ImageOf(obj_box);
        image_lock = ImageOf(obj_lock);
        image_time = ImageOf(obj_timeMask);
        itemSize = Object.Rect!.Width;

        SceneObject Part(string name) => Object.FindBelow(name)!;
        static Image ImageOf(SceneObject part) => part.Get<Image>()!;
    }

    protected override void Activated()
    {
        Object.LocalScale = Vector3.One;
        if (id < 0)
            return;
        UpdateIconImage(-1);
        InitStatus();
        RefreshAllStatus();
    }

    protected override void Deactivated()
    {
        CancelRepeat(nameof(RefreshBubbleStatus));
        CancelRepeat(nameof(RefreshCdStatus));
        StopMoving();
    }

    void InitStatus()
    {
        obj_lock.ActiveSelf = state == MergeItemStatus.locked;
        obj_bubble.ActiveSelf = state == MergeItemStatus.bubble;
        obj_icon.ActiveSelf = state != MergeItemStatus.box;
        obj_box.ActiveSelf = state == MergeItemStatus.box;
        obj_openTips.ActiveSelf = state == MergeItemStatus.time;
        _fullLevel.ActiveSelf = state == MergeItemStatus.open && Rules.IsCanShowStar(tableMergeItem);
    }

    /// <summary>An energy producer shows what a tap takes: a bolt, or two in the frenzy.</summary>
    void ShowEnergyMark(bool isShown)
    {
        isShown &= Rules.IsEnergyProductItem(tableMergeItem);
        var isFrenzy = isShown && MergeManager.IsInFrenzy(tableMergeItem!);
        (obj_energy.ActiveSelf, obj_energyTorrent.ActiveSelf) = (isShown && !isFrenzy, isFrenzy);
    }

    void PlayPowerAnimator()
    {
        obj_power.ActiveSelf = state is not (MergeItemStatus.box or MergeItemStatus.locked) && tableMergeItem?.type == (int)MergeItemType.energy;
        if (obj_power.ActiveSelf)
            obj_power.Rect!.Size = new(PowerSize * _energyPowerScale[Math.Clamp(tableMergeItem!.level, 1, _energyPowerScale.Length) - 1]);
    }

    void RefreshOutPutStatus()
    {
        var isOpen = CanUpdate() && !MergeManager.IsActiveItem(storageMergeItem) && Model.GetLeftActiveTime(index) < 1;
        var canTap = isOpen && IsProducer && Model.GetLeftProductCount(index) > 0;
        var isReady = canTap
            || isOpen && IsTimeProducer && Model.GetTimeProductItems(index).Count > 0;
        obj_output.ActiveSelf = isReady;
        vfx_increase.ActiveSelf = isReady && MasterCardModel.Instance.IsBuyMasterCard;
        ShowEnergyMark(canTap);
        if (Time.Seconds >= busyUntil - Moment)
            PlayAnimator(isReady ? "object_output" : "Normal");
    }

    void RefreshCdStatus()
    {
        if (FindWait(out var progress))
            image_time.FillAmount = 1 - progress;
        else
            RefreshAllStatus();
    }

    /// <summary>A producer's wait, if there is one, and which part of it is over.</summary>
    bool FindWait(out float progress)
    {
        progress = 0;
        return CanUpdate() && Model.FindWait(index, out progress);
    }

    void SetCdStatus(bool status)
    {
        (obj_time.ActiveSelf, obj_timeMask.ActiveSelf) = (status, status);
        var hasCard = status && MasterCardModel.Instance.IsBuyMasterCard;
        (obj_mc_time.ActiveSelf, obj_vfx_speed.ActiveSelf) = (hasCard, hasCard);
    }
}
