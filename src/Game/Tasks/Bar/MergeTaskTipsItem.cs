/// <summary>
/// An order as the player sees it: who asks, what for, what is paid, and a button that hands everything over as soon as it is
/// all there. Cards are used again for other orders.
/// </summary>
public partial class MergeTaskTipsItem : Component
{
    const int Keys = (int)UserData.ResourceId.RareDecoCoin, Seal = (int)UserData.ResourceId.Seal, Dolphin = (int)UserData.ResourceId.Dolphin;

    /// <summary>A first look at a card lets it settle before it hops.</summary>
    const float FirstHopDelay = 0.1f, GuideDelay = 0.2f;

    /// <summary>Badges stand on top of each other.</summary>
    const float BadgeHeight = 32;

    readonly List<MergeTaskTipsGoods> m_itemList = [];
    readonly List<SceneObject> pays = [];
    readonly Dictionary<string, SceneObject> badges = [];
    SceneObject badge = null!, personHead = null!, arrow = null!, hint = null!, readyFace = null!, usualFace = null!, specialFace = null!, rewardGroup = null!;
    SceneObject? portrait;
    Puppet? person;
    int headIndex = -1;

    /// <summary>The order; null on a card that rests.</summary>
    public StorageTaskItem? StorageTaskItem { get; private set; }

    /// <summary>All things that the order asks for are on the board.</summary>
    public bool IsComplteTask { get; private set; }

    /// <summary>At least one of them is.</summary>
    public bool IsComplteSubTask { get; private set; }

    /// <summary>The card stands in its place, and its button may be pressed.</summary>
    public bool CanTouchComplete { get; set; }

    public int HeadIndex => headIndex;
    public Animator animator { get; private set; } = null!;

    /// <summary>The button that hands everything over.</summary>
    public SceneObject completButton { get; private set; } = null!;

    /// <summary>What a step of the tutorial points at.</summary>
    public SceneObject guideObj { get; private set; } = null!;

    static TaskModuleManager Orders => TaskModuleManager.Instance;

    public int TableTaskId() => StorageTaskItem?.Id ?? -1;
    public int GetFirstNeedItemId() => m_itemList[0].id;

    MergeTaskTipsGoods? FirstMissing => m_itemList.Find(static slot => slot is { Object.ActiveSelf: true, IsThere: false });

    /// <summary>Where a thing that is handed in flies to: its own slot if it can be, else another one that shows it.</summary>
    public SceneObject SlotFor(int place, int id) =>
        (m_itemList.ElementAtOrDefault(place) is { Object.ActiveSelf: true } own && own.id == id ? own
            : m_itemList.Find(slot => slot.Object.ActiveSelf && slot.id == id) ?? m_itemList[0]).Object;

    /// <summary>Where a reward flies from.</summary>
    public SceneObject PayPlace(int reward) => rewardGroup.ActiveSelf ? rewardGroup : pays.ElementAtOrDefault(reward) ?? completButton;

    /// <summary>The badge of what an event adds, made when it is first needed.</summary>
    public SceneObject BadgeOf(OrderExtra extra)
    {
        if (badges.TryGetValue(extra.Badge, out var made))
            return made;
        made = badges[extra.Badge] = badge.Copy(badge.Parent);
        made.Name = extra.Badge;
        made.SiblingIndex = badge.SiblingIndex;
        made.Find("Icon")!.Get<Image>()!.Sprite = UserData.GetResourceIcon(extra.Id);
        if (extra.Tapped is { } tapped)
            made.Get<Button>()!.Clicked += tapped;
        return made;
    }

    /// <summary>Shows an order.</summary>
    public void Init(StorageTaskItem task)
    {
        (StorageTaskItem, CanTouchComplete) = (task, false);
        animator.Play("Normal");
        PlayCompleteEf(playBomEf: false);
        ShowPay(task);
        for (var i = 0; i < m_itemList.Count; i++)
        {
            var row = i < task.ItemIds.Count ? GameConfigManager.Instance.GetItemConfig(task.ItemIds[i]) : null;
            m_itemList[i].Object.ActiveSelf = row != null;
            if (row != null)
                m_itemList[i].SetImageIcon(row);
            else if (i < task.ItemIds.Count)
                Log.Error($"物品id 配置错误  {task.ItemIds[i]} (an order asks for a thing that does not exist)");
        }
        InitHeadIcon(task);
        ShowBadges();
        RefreshView(-1, isInit: true);
    }

    /// <summary>Counts what the board has for the order, and answers whether that is all of it. An order that is being filled stays as it is.</summary>
    /// <param name="mergeId">Looks only if the order asks for this thing; -1 for any.</param>
    public bool RefreshView(int mergeId, bool isInit)
    {
        if (StorageTaskItem is not { } task
            || Orders.CurMergeTask == this
            || mergeId > 0 && !task.ItemIds.Contains(mergeId))
            return false;
        var wasComplete = IsComplteTask;
        var left = MergeManager.Instance.GetMergeItemCounts().ToDictionary();
        (IsComplteTask, IsComplteSubTask) = (true, false);
        for (var i = 0; i < task.ItemIds.Count; i++)
        {
            var (have, need) = (left.GetValueOrDefault(task.ItemIds[i]), task.ItemNums[i]);
            left[task.ItemIds[i]] = Math.Max(0, have - need);
            IsComplteTask &= have >= need;
            IsComplteSubTask |= have >= need;
            m_itemList.ElementAtOrDefault(i)?.Show(have, need);
        }
        IsComplteTask |= Orders.IsDebugCompleteTask(task.Id);
        readyFace.ActiveSelf = IsComplteTask;
        completButton.ActiveSelf = IsComplteTask && CanTouchComplete && MergeTaskTipsController.Instance?.IsServedLater(task.Id) != true;
        if (IsComplteTask)
            MergeFtueBiManager.Instance.SendFtueBi(MergeFtueBiManager.SendType.FinishTask, StorageTaskItem!.Id);
        if (IsComplteTask && !wasComplete)
            PlayCompleteEf(playBomEf: true, isInit);
        else if (!IsComplteTask)
        {
            hint.ActiveSelf = false;
            SetArrowActive(false);
        }
        person?.Play(TaskConfigManager.Instance.GetSpineName(headIndex, IsComplteTask ? 2 : 1), loops: true);
        return IsComplteTask;
    }

    /// <summary>Lets light rise behind the card, and the card hop if it stands in its place; or takes the light away.</summary>
    public void PlayCompleteEf(bool playBomEf, bool delayAnim = false)
    {
        hint.ActiveSelf = false;
        hint.ActiveSelf = playBomEf;
        if (!playBomEf || !CanTouchComplete)
            return;
        if (delayAnim)
            After(FirstHopDelay, () => animator.Play("Finish_01"));
        else
            animator.Play("Finish_01");
    }

    public void PlayShake() => animator.Play("shake");
    public void SetArrowActive(bool active) => arrow.ActiveSelf = active;

    /// <summary>Hands everything over, once the card is in sight.</summary>
    public void OnCompleteButton()
    {
        if (StorageTaskItem is not { } task
            || !CanTouchComplete
            || MergeTaskTipsController.Instance is not { } bar
            || Orders.CurMergeTask == this)
            return;
        AudioManager.Instance.PlaySound(UISoundConst.Click);
        if (Orders.CurMergeTask.Exists() || bar._isMoveing)
        {
            bar.ServeLater(task.Id);
            PutButtonAway();
            PlayShake();
            return;
        }
        PutButtonAway();
        bar.MoveTo(this, () =>
        {
            // Somebody else may have this card by now.
            if (StorageTaskItem != task)
                return;
            // What happened on the board meanwhile may have brought it back.
            PutButtonAway();
            GuideSubSystem.Instance.FinishCurrent(GuideTargetType.Task, $"{task.OrgId}");
            if (Orders.CompleteTask(this) == null)
                bar.ServeNext();
        });
    }

    /// <summary>The order was handed over, and needs no button while it waits until others before it are filled.</summary>
    void PutButtonAway()
    {
        completButton.ActiveSelf = false;
        SetArrowActive(false);
    }

    /// <summary>Lets the card rest until another order needs it.</summary>
    public void Complete()
    {
        StorageTaskItem = null;
        IsComplteTask = false;
        IsComplteSubTask = false;
        CanTouchComplete = false;
        // The slots show other things next.
        GuideSubSystem.Instance.ClearTarget(GuideTargetType.ClickTaskNeedItem);
        SetArrowActive(false);
        PlayCompleteEf(playBomEf: false);
        if (portrait.Exists())
            ObjectPoolManager.Instance.DeSpawn(PoolOf(headIndex), portrait);
        (portrait, person, headIndex) = (null, null, -1);
        Object.ActiveSelf = false;
    }

    /// <summary>Lets the tutorial ask for a tap on the first thing that is missing, and brings that into sight.</summary>
    public void CheckTaskGuide()
    {
        if (!GuideSubSystem.Instance.isFinished(GuideTriggerPosition.ClickTaskNeedItem))
            After(GuideDelay, () =>
            {
                if (FirstMissing is not { } missing)
                    return;
                var wanted = $"{missing.id}";
                GuideSubSystem.Instance.RegisterTarget(GuideTargetType.ClickTaskNeedItem, missing.Object, targetParam: wanted);
                if (GuideSubSystem.Instance.Trigger(GuideTriggerPosition.ClickTaskNeedItem, wanted, wanted))
                    MergeTaskTipsController.Instance?.MoveTo(this);
            });
    }

    protected override void Created()
    {
        LocalizeText.AddBelow(Object);
        animator = Object.Get<Animator>()!;
        foreach (var name in (string[])["MergeTaskRewardItem0", "MergeTaskRewardItem1", "MergeTaskRewardItem2"])
            m_itemList.Add(Part($"RewardList/{name}").GetOrAdd<MergeTaskTipsGoods>());
        pays.AddRange([Part("StartGroup/Start"), Part("StartGroup/Start1")]);
        personHead = Part("Person/PortraitSpine");
        arrow = Part("Arrow");
        hint = Part("VFX_Hint_01");
        guideObj = Part("guide");
        (readyFace, usualFace, specialFace) = (Part("vfx_BG_soft_clip"), Part("BG"), Part("BG1"));
        (completButton, rewardGroup) = (Part("Button"), Part("RewardButton"));
        completButton.Get<Button>()!.Clicked += OnCompleteButton;
        Part("Face").Get<Button>()!.Clicked += TellWhatIsMissing;
        rewardGroup.Get<Button>()!.Clicked += () => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupOrderReward, StorageTaskItem);
        badge = Part("Badge");
        Repeat(nameof(ShowBadges), 1, 1, ShowBadges);
    }

    SceneObject Part(string path) => Object.NeededPart(path, nameof(MergeTaskTipsItem))!;

    /// <summary>A tap on the card, beside its things, asks what is still missing. If that is nothing, the button hops.</summary>
    void TellWhatIsMissing()
    {
        if (completButton.ActiveSelf)
            animator.Play("Point");
        else
            FirstMissing?.ShowTips();
    }

    static string PoolOf(int head) => string.Format(CultureInfo.InvariantCulture, ObjectPoolName.PortraitSpine, TaskConfigManager.Instance.GetSpineName(head, 0));

    /// <summary>Where a seal or a dolphin is the pay, the card shows the animal in place of icons and numbers.</summary>
    void ShowPay(StorageTaskItem task)
    {
        var shown = task.RewardTypes.Take(pays.Count).ToList();
        var hasGuest = shown.Contains(Seal) || shown.Contains(Dolphin);
        for (var i = 0; i < pays.Count; i++)
        {
            pays[i].ActiveSelf = i < shown.Count && !hasGuest;
            if (i >= shown.Count)
                continue;
            pays[i].Find("Icon")!.Get<Image>()!.Sprite = UserData.GetResourceIcon(shown[i]);
            pays[i].Find("Text")!.Get<LocalizeText>()!.SetText(Utils.FormatNumber(task.RewardNums[i]));
        }
        rewardGroup.ActiveSelf = hasGuest;
        Part("RewardButton/seal").ActiveSelf = shown.Contains(Seal);
        Part("RewardButton/dolphin").ActiveSelf = shown.Contains(Dolphin);
        (usualFace.ActiveSelf, specialFace.ActiveSelf) = (!shown.Contains(Keys), shown.Contains(Keys));
    }

    /// <summary>Somebody without a face gets one, and keeps it.</summary>
    void InitHeadIcon(StorageTaskItem task)
    {
        if (TaskConfigManager.Instance.GetHeadSpine(task.HeadIndex) == null)
            task.HeadIndex = Orders.RandomHeadIndex();
        headIndex = task.HeadIndex;
        portrait = ObjectPoolManager.Instance.Spawn(PoolOf(headIndex));
        portrait?.SetParent(personHead, Placing.Reset);
        person = portrait?.GetBelow<Puppet>();
    }

    /// <summary>What events add to the order.</summary>
    void ShowBadges()
    {
        var shown = 0;
        foreach (var extra in OrderExtras.Instance.All)
        {
            var count = StorageTaskItem is { } order ? extra.Count(order) : 0;
            if (count < 1)
            {
                badges.GetValueOrDefault(extra.Badge)?.ActiveSelf = false;
                continue;
            }
            var made = BadgeOf(extra);
            made.ActiveSelf = true;
            made.Rect!.AnchoredPosition = badge.Rect!.AnchoredPosition + new Vector2(0, BadgeHeight * shown++);
            made.Find("Text")!.Get<LocalizeText>()!.SetText($"{count}");
            made.Find("Double")!.Get<LocalizeText>()!.SetText(extra.Note?.Invoke() ?? "");
        }
    }
}
