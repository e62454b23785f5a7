namespace TMatch;

/// <summary>
/// The two helpers that the player can take along into a level: locked, to be bought, to be chosen, or endless for a while.
/// What was chosen stays chosen for the next levels.
/// </summary>
public sealed class BoosterSlots : Component
{
    /// <param name="Endless">The type that lets the player have as many as he likes for a while.</param>
    sealed record Slot(string Name, string TimeText, ResourceId Item, ItemType Endless, Func<GlobalRow, int> Unlock, Func<bool> IsChosen, Action<bool> Choose);

    static readonly Slot[] slots =
    [
        new("PropItem1", "InfiniteTimeText1", ResourceId.TMLighting, ItemType.TMLightingInfinity, static settings => settings.MatchLevelBoosterLightningUnlock,
            static () => Chosen.UseLighting, static on => Chosen.UseLighting = on),
        new("PropItem2", "InfiniteTimeText2", ResourceId.TMClock, ItemType.TMClockInfinity, static settings => settings.MatchLevelBoosterClockUnlock,
            static () => Chosen.UseClock, static on => Chosen.UseClock = on),
    ];

    readonly EventListeners events = new(EventDispatcher.Instance);

    static StorageLevelBoost Chosen => Saved.TMatch.LevelBoost;

    public SceneObject Lightning => Object.Find(slots[0].Name)!;
    public SceneObject Clock => Object.Find(slots[1].Name)!;

    /// <summary>The same as a touch on the slot.</summary>
    public void ClickLightning() => OnClick(slots[0]);
    public void ClickClock() => OnClick(slots[1]);

    protected override void Created()
    {
        // Nobody is asked what to take along while there is nothing.
        Object.Parent!.Find("Text")!.ActiveSelf = !Array.TrueForAll(slots, IsLocked);
        foreach (var slot in slots)
            if (IsLocked(slot))
                Lock(slot);
            else
            {
                PartOf(slot).Get<Button>()!.Clicked += () =>
                {
                    AudioSysManager.Instance.PlaySound("Yx_Botton_tip");
                    OnClick(slot);
                };
                Refresh(slot);
            }
        // A pack from the shop may hold either.
        events.Add<GameItemChangeEvent>(_ =>
        {
            foreach (var slot in slots.Where(static slot => !IsLocked(slot)))
                Refresh(slot);
        });
    }

    protected override void Destroyed() => events.Clear();

    protected override void Updated()
    {
        foreach (var slot in slots)
            if (!IsLocked(slot) && PartOf(slot).Find("Countless")!.ActiveSelf)
                ShowTime(slot);
    }

    void OnClick(Slot slot)
    {
        if (IsLocked(slot) || UnlimitItemModel.Instance.IsUnlimitedItem(slot.Endless))
            return;
        if (ItemModel.Instance.GetNum((int)slot.Item) > 0)
        {
            slot.Choose(!slot.IsChosen());
            Refresh(slot);
            return;
        }
        UIViewSystem.Instance.Open<UITMatchBuyProps>(new UITMatchBuyPropsData
        {
            inItem = ItemModel.Instance.GetConfigById((int)slot.Item),
            closeAction = () =>
            {
                if (this.Exists())
                    Refresh(slot);
            },
        });
    }

    void ShowTime(Slot slot)
    {
        if (UnlimitItemModel.Instance.UnlimitedItemLeftTime(slot.Endless) is > 0 and var left)
            PartOf(slot).Find($"Countless/{slot.TimeText}")!.Get<Label>()!.Text = CommonUtils.FormatPropItemTime(left);
        else
            Refresh(slot);
    }

    void Refresh(Slot slot)
    {
        var (isEndless, count) = (UnlimitItemModel.Instance.IsUnlimitedItem(slot.Endless), ItemModel.Instance.GetNum((int)slot.Item));
        PartOf(slot).Find("NumberTag/NbText")!.Get<Label>()!.Text = $"{count}";
        Show(slot, "CheckTag", !isEndless && count > 0 && slot.IsChosen());
        Show(slot, "BuyTag", !isEndless && count == 0);
        Show(slot, "NumberTag", !isEndless);
        Show(slot, "TagImage", isEndless);
        Show(slot, "Countless", isEndless);
        if (isEndless)
            ShowTime(slot);
    }

    void Lock(Slot slot)
    {
        foreach (var part in (ReadOnlySpan<string>)["CheckTag", "NumberTag", "Icon", "BuyTag"])
            Show(slot, part, false);
        Show(slot, "Lock", true);
        PartOf(slot).Find("Lock/LockText")!.Get<LocalizeText>()!.SetTerm("UI_return_reward_help_target", UnlockOf(slot));
    }

    SceneObject PartOf(Slot slot) => Object.Find(slot.Name)!;

    void Show(Slot slot, string part, bool on) => PartOf(slot).Find(part)!.ActiveSelf = on;

    static bool IsLocked(Slot slot) => TMatchModel.Instance.GetMainLevel() < UnlockOf(slot);
    static int UnlockOf(Slot slot) => slot.Unlock(TMatchConfigManager.Instance.GlobalList[0]);
}
