namespace TMatch;

/// <summary>Begins each week of the bottle post in its time, and lays its bottles into the heaps.</summary>
public sealed class WeeklyChallengeController : GlobalSystem<WeeklyChallengeController>, IInitable, IUpdatable
{
    /// <summary>The lesson that shows the first bottle, and how many there are then at least.</summary>
    const int Lesson = 10122, BottlesOfLesson = 3;

    const float SecondsBetweenLooks = 1, BlastPower = 450, BlastRadius = 1;

    readonly EventListeners events = new(EventDispatcher.Instance);
    float sinceLook;

    public WeeklyChallengeModel model { get; } = new();

    /// <summary>The server has told the time. Before that nobody knows which week it is.</summary>
    public bool alreadySyncWithServer { get; private set; }

    /// <summary>Bottles can be found now.</summary>
    bool IsRunning => alreadySyncWithServer && model.IsUnlock(isDependentActivity: true) && model.HasBegun && !model.IsClaimedAll();

    /// <summary>The thing that lies in the heaps.</summary>
    int Bottle => TMatchShopConfigManager.Instance.GetItem(model.GetCurWeeklyChallengeCfg()!.collectItemId)!.subId;

    /// <summary>Whether the server has announced a week for now.</summary>
    public static bool IsOpen() => global::WeeklyChallengeModel.Instance.ActivityId != "" && TMatchConfigManager.FindWeek((long)APIManager.Instance.GetServerTime()) != null;

    public void Init()
    {
        events.Add(EventEnum.TMATCH_GAME_CREATE, _ => OnGameCreateEvt());
        events.Add(EventEnum.TMATCH_GAME_START, _ => OnGameStartEvt().WrapErrors());
    }

    public void Release() => events.Clear();

    public void Update(float deltaTime)
    {
        sinceLook += deltaTime;
        if (sinceLook >= SecondsBetweenLooks)
            Look();
    }

    /// <summary>Begins a week if it is time, and tells those that show it.</summary>
    public void Look()
    {
        sinceLook = 0;
        if (!IsOpen() || APIManager.Instance.GetLastSyncServerTime() == 0)
            return;
        var isFirst = !alreadySyncWithServer;
        alreadySyncWithServer = true;
        if (model.IsUnlock(isDependentActivity: false) && model.StarNextWeek() || isFirst)
            EventDispatcher.Instance.DispatchEvent(EventEnum.WeeklyChallengeStateReset);
    }

    /// <summary>The bottles among what a level gave.</summary>
    public int CollectCnt(IReadOnlyDictionary<int, int> tripleItems) => IsRunning ? tripleItems.GetValueOrDefault(Bottle) : 0;

    void OnGameCreateEvt()
    {
        if (!IsRunning)
            return;
        var week = model.GetCurWeeklyChallengeCfg()!;
        var counts = UnlimitItemModel.Instance.IsUnlimitedItem(ItemType.TMWeeklyChallengeBuff) ? week.collectItemRandomCntBuff : week.collectItemRandomCnt;
        var count = counts[Chance.Range(0, counts.Length)];
        if (count == 0 && !DecoGuideManager.Instance.GetGuideState(Lesson))
            count = BottlesOfLesson;
        if (count == 0)
            return;
        for (var i = 0; i < count; i++)
            TMatchItemSystem.Instance.Create(Bottle);
        EventDispatcher.Instance.DispatchEvent(new TMatchNeedCollectItemEvent(Bottle));
    }

    /// <summary>Whoever has not had the lesson yet sees one bottle more fall into the heap.</summary>
    async Task OnGameStartEvt()
    {
        var level = TMatchItemSystem.Instance;
        if (!await level.DelayCareDestory(TMatchLevelBoostSystem.Wait) || !IsRunning || DecoGuideManager.Instance.GetGuideState(Lesson))
            return;
        var (bottle, stage, margin) = (level.Create(Bottle), TMatchEnvSystem.Instance, new Vector3(1, 0, 1));
        bottle.RandomPos(stage.SceneRandomPosMin + margin, stage.SceneRandomPosMax - margin, layer: 0);
        foreach (var thing in level.Items)
            thing.Explode(bottle.Obj.Position, BlastPower, BlastRadius);
    }
}
