namespace TMatch;

/// <summary>Begins each lesson where it is due: once, and one at a time.</summary>
public sealed partial class TMatchModel
{
    const int LevelLesson = 10113;
    const int CloudInHeap = 126, ClockInHeap = 236;

    /// <summary>Where a thing that a lesson brings along begins to fall onto the heap: right below the deck's ceiling.</summary>
    static readonly Vector3 inSight = new(0, 7, 0);

    static UITMatchMainController? Hud => UIViewSystem.Instance.Get<UITMatchMainController>();
    static IReadOnlyList<TMatchBaseItem> Heap => TMatchItemSystem.Instance.Items;
    static GlobalRow Settings => TMatchConfigManager.Instance.GlobalList[0];

    /// <summary>On the landing: how a level begins, and what a win is good for.</summary>
    /// <param name="levelButton">What begins a level, and does so when the lesson is followed.</param>
    public bool TryGuideOnLanding(Button levelButton) => TryGuideLevel(levelButton) || TryGuideFinishLevel();

    /// <summary>When a level begins.</summary>
    public bool TryGuideInLevel() => TryGuideGame() || TryGuideWeekCollect() || TryGuideCollectLighting() || TryGuideCollectClock()
        || TryGuideMagnet() || TryGuideCover() || TryGuideBroom() || TryGuideWindmill() || TryGuideFrozen();

    /// <summary>Where helpers are chosen.</summary>
    public bool TryGuideBeforeLevel() => TryGuideLighting() || TryGuideClock();

    /// <summary>What stands on the button comes into the light with it, and so does the way home for who only came to look.</summary>
    public bool TryGuideLevel(Button levelButton) => TryGuide(LevelLesson, isDue: true, () =>
    {
        var (words, home) = (levelButton.Object.Parent?.Find("LevelNumber"), levelButton.Object.Parent?.Find("ExitButton"));
        void Dim() => words?.Get<GuideTarget>()?.RemoveNow();
        return
        [
            new()
            {
                target = levelButton.Object,
                targetButtonAction = () => words?.GetOrAdd<GuideTarget>(),
                eventAction = () =>
                {
                    Dim();
                    GameBIManager.Instance.SendGameEvent(GameEventType.GameEventTmFristLevle1Play);
                    levelButton.Click();
                },
                instead = Touch(home, () =>
                {
                    // Who only came to look is taught when he comes to play.
                    DecoGuideManager.Instance.Reset();
                    DecoGuideManager.Instance.ClearGameGuide(LevelLesson);
                    Dim();
                    home?.Get<Button>()?.Click();
                }),
            },
        ];
    });

    public bool TryGuideFinishLevel()
    {
        var isTaught = TryGuide(10115, GetMainLevel() >= 2, static () => []);
        if (isTaught)
            GameBIManager.Instance.SendGameEvent(GameEventType.GameEventTmLevle1Pass);
        return isTaught;
    }

    /// <summary>The first three things are alike.</summary>
    public bool TryGuideGame() => TryGuideInHud(10114, GetMainLevel() == 1 && Heap.Count > 2, hud =>
    [
        Take(hud, () => Heap[0], () => GameBIManager.Instance.SendGameEvent(GameEventType.GameEventTmLevle1Click)),
        Take(hud, () => Heap[1]),
        Take(hud, () => Heap[2]),
        new() { target = hud.GuideTips, isDue = static () => !TMatchItemSystem.Instance.Items.Any(static thing => thing.OperState != TMatchBaseItem.OperStateType.Scene) },
    ]);

    public bool TryGuideMagnet() => TryGuideInHud(10116, GetMainLevel() >= Settings.MatchLevelBoosterUnlock1, static hud => [Touch(UITMatchMainController.GetMagentTopView, hud.GuideClickMagnet)]);

    /// <summary>What is wanted may lie underneath.</summary>
    public bool TryGuideCover() => TryGuideInHud(10117, GetMainLevel() >= 4, static hud =>
    [
        new() { target = hud.GuideTips2 },
        new() { target = hud.GuideFrame, targetButtonAction = () => hud.GuideFrame!.ActiveSelf = true, clickAnyWhereAction = () => hud.GuideFrame!.ActiveSelf = false },
    ]);

    /// <summary>The broom needs something to sweep, so different things go to the bench first.</summary>
    public bool TryGuideBroom() => TryGuideInHud(10118, GetMainLevel() >= Settings.MatchLevelBoosterUnlock2, static hud =>
    {
        foreach (var thing in Heap.Where(static thing => thing.Cfg.boosterId == 0).DistinctBy(static thing => thing.Id).Take(3).ToList())
            TMatchCollectorSystem.Instance.Collect([thing], hit: false, effect: false, time: 0, Ease.Linear);
        return [Touch(UITMatchMainController.GetBroomTopView, hud.GuideClickBroom)];
    });

    public bool TryGuideWindmill() => TryGuideInHud(10119, GetMainLevel() >= Settings.MatchLevelBoosterUnlock3, static hud => [Touch(UITMatchMainController.GetWindmillTopView, hud.GuideClickWindmill)]);

    public bool TryGuideFrozen() => TryGuideInHud(10120, GetMainLevel() >= Settings.MatchLevelBoosterUnlock4, static hud => [Touch(UITMatchMainController.GetFozenTopView, hud.GuideClickFrozen)]);

    public bool TryGuideLighting() => TryGuide(10121, GetMainLevel() >= Settings.MatchLevelBoosterLightningUnlock,
        static () => [Touch(UITMatchLevelPrepareView.GetLightingTopView, UITMatchLevelPrepareView.GuideClickLighting)]);

    public bool TryGuideClock() => TryGuide(10123, GetMainLevel() >= Settings.MatchLevelBoosterClockUnlock,
        static () => [Touch(UITMatchLevelPrepareView.GetClockTopView, UITMatchLevelPrepareView.GuideClickClock)]);

    /// <summary>The week's things lie among the others.</summary>
    public bool TryGuideWeekCollect() => GetMainLevel() == 11 && FindCollected() is { } thing && TryGuideInHud(10122, isDue: true, hud => [Show(hud, thing)]);

    public bool TryGuideCollectLighting() => TryGuideInHud(10124, GetMainLevel() == 23, static hud => [Show(hud, TMatchItemSystem.Instance.Create(CloudInHeap, TMatchBaseItem.OnHeap))]);

    public bool TryGuideCollectClock() => TryGuideInHud(10125, GetMainLevel() == 24, static hud => [Show(hud, TMatchItemSystem.Instance.Create(ClockInHeap, TMatchBaseItem.OnHeap))]);

    static TMatchBaseItem? FindCollected()
    {
        var tables = TMatchConfigManager.Instance;
        return tables.GetWeeklyChallenge(tables.GetSuitableWeekId((long)APIManager.Instance.GetServerTime())) is { } week && tables.GetItemByBoosterId(week.collectItemId) is { } row
            ? Heap.FirstOrDefault(thing => thing.Id == row.id) : null;
    }

    static bool TryGuideInHud(int group, bool isDue, Func<UITMatchMainController, List<GuideStepData>> steps) =>
        Hud is { } hud && TryGuide(group, isDue, () => steps(hud));

    /// <summary>Names what the steps of a lesson point at, and asks for it. Only a lesson that will be taught prepares anything.</summary>
    static bool TryGuide(int group, bool isDue, Func<List<GuideStepData>> steps)
    {
        var guide = DecoGuideManager.Instance;
        if (!isDue || guide.GetGuideState(group))
            return false;
        foreach (var (i, step) in (guide.IsTaught(group) ? steps() : []).Index())
            guide.RegisterUIGuide(group * 100 + i + 1, step.instead is { } other ? [step, other] : [step], isClear: true);
        guide.StartGuide(group);
        return true;
    }

    static GuideStepData Touch(SceneObject? target, Action action) => new() { target = target, eventAction = action };

    /// <summary>The player takes a thing.</summary>
    static GuideStepData Take(UITMatchMainController hud, Func<TMatchBaseItem> thing, Action? taken = null) => new()
    {
        target = hud.GuideTipsCenter,
        targetButtonAction = () =>
        {
            hud.SetGuideTMItem(thing());
            hud.GuideTipsCenter!.Position = thing().ToUIPosition();
        },
        eventAction = () =>
        {
            taken?.Invoke();
            TMatchCollectorSystem.Instance.Collect([thing()], hit: true, effect: false, time: 0.2f, Ease.QuadOut);
        },
    };

    /// <summary>Lays a thing on top of the heap, where the player takes it.</summary>
    static GuideStepData Show(UITMatchMainController hud, TMatchBaseItem thing)
    {
        thing.Obj.Position = inSight;
        return Take(hud, () => thing);
    }
}
