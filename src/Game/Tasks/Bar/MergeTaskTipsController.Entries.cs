/// <summary>
/// What stands on the table before the orders: the way to the places that can be mended now, the reward box, which the board's
/// window fills, and events while they run.
/// </summary>
public partial class MergeTaskTipsController
{
    /// <summary>On this level the player needs a hand to find the way back to the village.</summary>
    const int ArrowLevel = 2;

    /// <summary>The cinema, for who may use it already.</summary>
    sealed class CinemaEntry : Aux_DailyRv
    {
        public override bool IsOpen => DailyRVModel.Instance.IsUnLock() && base.IsOpen;
    }

    /// <summary>The events that have run since the table was made, by their templates.</summary>
    readonly Dictionary<string, SceneObject> eventEntries = [];
    SceneObject dailyTaskItem = null!, _energyTorrentBtn = null!, _energyTorrentOff = null!;

    /// <summary>Something in the village can be mended now.</summary>
    public bool IsVillageCalling => dailyTaskItem.ActiveSelf;

    bool IsPointingHome => dailyTaskItem.Find("Arrow")!.IsActive;

    /// <summary>The tile of an event, wherever on the table it is; null while there is none.</summary>
    public SceneObject? TileOf(string template) => IsActive && eventEntries.GetValueOrDefault(template) is { ActiveSelf: true } tile ? tile : null;

    /// <summary>Brings the tile of an event into sight, and then calls with it. Without one nothing happens.</summary>
    /// <param name="template">As <see cref="TableEntries"/> has it.</param>
    public void ShowTile(string template, Action<SceneObject> then)
    {
        if (TileOf(template) is not { } tile)
            return;
        // The table already scrolls to an order, and somebody waits for it to arrive there.
        if (_isMoveing)
            then(tile);
        else
            MoveTo(tile, () => then(tile));
    }

    void FindEntries()
    {
        content.Find("Visits/Presents/RVBtn")!.Add<CinemaEntry>();
        dailyTaskItem = content.Find("Visits/Presents/TaskButton")!;
        dailyTaskItem.Get<Button>()!.Clicked += static () =>
        {
            GuideSubSystem.Instance.FinishCurrent(GuideTargetType.UnlockDeco);
            UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupTask);
        };
        GuideSubSystem.Instance.RegisterTarget(GuideTargetType.UnlockDeco, dailyTaskItem, topLayer: dailyTaskItem);
        (_energyTorrentBtn, _energyTorrentOff) = (Object.Find("EnergyTorrentBtn")!, Object.Find("EnergyTorrentBtn/Off")!);
        _energyTorrentBtn.Get<Button>()!.Clicked += OnBtnEnergyTorrent;
        GuideSubSystem.Instance.RegisterTarget(GuideTargetType.EnergyTorrent1, _energyTorrentBtn, topLayer: _energyTorrentBtn);
    }

    void ListenForEntries()
    {
        events.Add(MergeEvent.MERGE_BORAD_REFRESH_ENERGY_TORREND, _ => RefreshEnergyTorrendState());
        events.Add<ExperienceChanged>(_ => RefreshEnergyTorrendState());
        RefreshEnergyTorrendState();
        UpdateDailyTaskStatus();
        Repeat(nameof(RefreshEvents), 0, 1, RefreshEvents);
    }

    /// <summary>Events come and go while the player is at the board. A new one takes its place behind the others.</summary>
    void RefreshEvents()
    {
        foreach (var (template, isOpen) in TableEntries.Instance.All)
        {
            var (entry, isThere) = (eventEntries.GetValueOrDefault(template), isOpen());
            if (isThere && entry == null)
                entry = eventEntries[template] = ResourcesManager.Instance.LoadResource<Template>(template)!.Make(content.Find("Visits/Events"));
            entry?.ActiveSelf = isThere;
        }
    }

    void RefreshEnergyTorrendState()
    {
        _energyTorrentBtn.ActiveSelf = EnergyTorrentModel.Instance.IsUnlock();
        _energyTorrentOff.ActiveSelf = !EnergyTorrentModel.Instance.IsOpen();
    }

    /// <summary>The way to the village stands in sight while the player could pay for something in it. At first a hand points at it.</summary>
    void UpdateDailyTaskStatus()
    {
        dailyTaskItem.ActiveSelf = DecoManager.Instance.CanBuyOrGet();
        dailyTaskItem.Find("Arrow")!.ActiveSelf = ExperenceModel.Instance.GetLevel() == ArrowLevel;
        if (IsVillageCalling)
            StartRoutine(Show(() => dailyTaskItem));
    }

    /// <summary>Leads to the switch of the energy frenzy, the first time past an explanation.</summary>
    static void OnBtnEnergyTorrent()
    {
        GuideSubSystem.Instance.FinishCurrent(GuideTargetType.EnergyTorrent1);
        UIManager.Instance.OpenHomeWindow(EnergyTorrentModel.Instance.IsShowStart() ? UINameConst.UIPopupEnergyTorrentMain : UINameConst.UIPopupEnergyTorrentStart);
    }
}
