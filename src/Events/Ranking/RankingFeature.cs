using static AutoPopUI;

/// <summary>The race of the paper boats.</summary>
public sealed class RankingFeature : Feature
{
    static DailyRankModel Race => DailyRankModel.Instance;

    public override IEnumerable<HomeButton> Buttons => [HomeButton.Of<Aux_DailyRank>("ButtonLevelRanking", "Icon_Boat", "UI_home_boats")];
    public override IEnumerable<Action> Loads => [Register];
    public override IEnumerable<AutoPopUI> PopUps =>
    [
        Of(UINameConst.UIPopupLevelRankingMain, UINameConst.UIPopupReward) with { BackHome = 56, FirstHome = 36, Staying = 50, IsOwed = true, TellsOfEnd = true },
        Of(UINameConst.UIPopupLevelRankingShow, UINameConst.UIPopupLevelRankingStart) with { BackHome = 120, FirstHome = 100, IsNew = Race.CheckActivityStart },
    ];

    public override void Listen(EventDispatcher events) => events.AddEventListener<ThingsMerged>(Race.AddScore);

    static void Register()
    {
        ActivityManager.Instance.Register(Race);
        GoalWays.Instance.Add(TaskStatisticsModel.CustomType.joinRank, Race.IsOpenActivity, static () => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupLevelRankingStart));
    }
}
