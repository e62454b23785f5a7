/// <summary>A race in its middle, for pictures and for the sweep through all windows.</summary>
sealed class RaceSample : IPictured
{
    const string Tables = """
        {
          "drdifficulty": [{ "id": 1, "defaultValue": 100, "loseCount": 1, "loseChangeValue": 1, "winCount": 2, "winChangeValue": -1 }],
          "drbotscore": [
            { "id": 1, "le_Min_80": 94, "le_Max_80": 122, "gr_Min_100": 86, "gr_Max_100": 102, "defaultMin": 150, "defaultMax": 300 },
            { "id": 2, "le_Min_80": 90, "le_Max_80": 120, "gr_Min_100": 78, "gr_Max_100": 96, "defaultMin": 100, "defaultMax": 240 },
            { "id": 3, "le_Min_80": 84, "le_Max_80": 118, "gr_Min_100": 66, "gr_Max_100": 88, "defaultMin": 80, "defaultMax": 180 },
            { "id": 4, "le_Min_80": 74, "le_Max_80": 108, "gr_Min_100": 60, "gr_Max_100": 86, "defaultMin": 50, "defaultMax": 120 }],
          "drreward": [
            { "id": 1, "rank": 1, "rewardType": 3000014, "rewardNum": 1 },
            { "id": 2, "rank": 1, "rewardType": 101, "rewardNum": 30 },
            { "id": 3, "rank": 1, "rewardType": 201, "rewardNum": 100 },
            { "id": 4, "rank": 1, "rewardType": 50002, "rewardNum": 2 },
            { "id": 5, "rank": 1, "rewardType": 40101, "rewardNum": 1 },
            { "id": 6, "rank": 2, "rewardType": 3000012, "rewardNum": 1 },
            { "id": 7, "rank": 2, "rewardType": 101, "rewardNum": 15 },
            { "id": 8, "rank": 3, "rewardType": 3000011, "rewardNum": 1 },
            { "id": 9, "rank": 3, "rewardType": 101, "rewardNum": 5 }]
        }
        """;

    public static IEnumerable<Moment> Moments => [new("visit-boats-won", static () => ShowEnd(500)), new("visit-boats-lost", static () => ShowEnd(7))];

    /// <param name="score">Makes the player second.</param>
    public static void Begin(int score = 386)
    {
        SampleGame.FillOrders(500);
        SampleGame.Announce(DailyRankModel.Instance, hours: 9.2, Tables);
        var race = DailyRankModel.Instance.Record;
        (race.CurScore, race.UpdateTime) = (score, race.ActiveEndTime);
        foreach (var (robot, points) in race.Robots.Zip([412, 344, 267, 198]))
            robot.CurScore = points;
    }

    static void ShowEnd(int score)
    {
        Begin(score);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupLevelRankingMain, DailyRankModel.Instance.Record);
    }
}
