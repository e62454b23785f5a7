/// <summary>A monkey on his way up, for pictures and for the sweep through all windows.</summary>
sealed class ClimbTreeSample : IPictured
{
    const string Tables = """
        {
          "climbtreeconfig": [
            { "id": 1, "level": 1, "score": 10, "rewardId": [201], "rewardNum": [10] },
            { "id": 2, "level": 2, "score": 25, "rewardId": [102], "rewardNum": [30] },
            { "id": 3, "level": 3, "score": 45, "rewardId": [50001], "rewardNum": [1] },
            { "id": 4, "level": 4, "score": 70, "rewardId": [201, 101], "rewardNum": [25, 5] },
            { "id": 5, "level": 5, "score": 110, "rewardId": [201, 50001], "rewardNum": [50, 1] },
            { "id": 6, "level": 6, "score": 155, "rewardId": [101, 10004], "rewardNum": [15, 1] },
            { "id": 7, "level": 7, "score": 195, "rewardId": [50002, 201], "rewardNum": [1, 60] },
            { "id": 8, "level": 8, "score": 240, "rewardId": [50003, 101, 201], "rewardNum": [1, 20, 80] }],
          "bananaitemconfig": [{ "id": 1, "name": "appear_rate", "value": 8 }]
        }
        """;

    public static IEnumerable<Moment> Moments =>
    [
        new("visit-tree-foot", static () => Show(0, more: 0)),
        new("visit-tree-jump", static () => Show(0, more: 10)) { Settles = 2.9 },
        new("visit-tree-top", static () => Show(239, more: 1)) { Settles = 4 },
    ];

    /// <param name="score">The points that the monkey has climbed already.</param>
    public static void Begin(int score = 55)
    {
        var model = ClimbTreeModel.Instance;
        SampleGame.Announce(model, hours: 102, Tables);
        if (model.TotalScore > 0)
            return;
        model.Record.TotalScore = model.Record.LastScore = score;
    }

    /// <param name="more">The points that he climbs now.</param>
    static void Show(int score, int more)
    {
        Begin(score);
        ClimbTreeModel.Instance.AddScore(more);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIClimbTreeMain);
    }
}
