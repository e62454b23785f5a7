/// <summary>A season in its middle, for pictures and for the sweep through all windows.</summary>
static class SeasonSample
{
    const string Tables = """
        {
          "battlepassconfig": [{ "id": 1, "shopItemId": 7011, "buyReward": [101, 30] }],
          "battlepassreward": [
            { "id": 1, "normalRewardId": [102], "normalRewardNum": [40], "keyRewardId": [50001, 101], "keyRewardNum": [1, 10], "exchangeItemNum": 10 },
            { "id": 2, "normalRewardId": [50001], "normalRewardNum": [1], "keyRewardId": [201, 102], "keyRewardNum": [60, 60], "exchangeItemNum": 22 },
            { "id": 3, "normalRewardId": [201], "normalRewardNum": [25], "keyRewardId": [101], "keyRewardNum": [30], "exchangeItemNum": 52 },
            { "id": 4, "normalRewardId": [101], "normalRewardNum": [3], "keyRewardId": [202], "keyRewardNum": [1800], "exchangeItemNum": 90 }],
          "battlepasstask": [
            { "id": 1, "contentKey": "UI_fair_task_make", "type": 2, "mergeid": 1008, "number": 1, "difficulty": 1, "reward": 3 },
            { "id": 2, "contentKey": "UI_fair_task_make", "type": 2, "mergeid": 4005, "number": 3, "difficulty": 2, "reward": 5 },
            { "id": 3, "contentKey": "UI_fair_task_make", "type": 2, "mergeid": 2008, "number": 2, "difficulty": 3, "reward": 8 },
            { "id": 4, "contentKey": "UI_fair_task_orders", "image": "Icon_Bell", "type": 1, "number": 2, "difficulty": 1, "reward": 3 },
            { "id": 5, "contentKey": "UI_fair_task_orders", "image": "Icon_Bell", "type": 1, "number": 5, "difficulty": 2, "reward": 5 },
            { "id": 6, "contentKey": "UI_fair_task_merge", "image": "Icon_Wand", "type": 4, "number": 20, "difficulty": 1, "reward": 3 },
            { "id": 7, "contentKey": "UI_fair_task_merge", "image": "Icon_Wand", "type": 4, "number": 60, "difficulty": 2, "reward": 5 },
            { "id": 8, "contentKey": "UI_fair_task_orders", "image": "Icon_Trophy", "type": 1, "number": 12, "difficulty": 9, "reward": 20 },
            { "id": 9, "contentKey": "UI_fair_task_energy", "image": "Icon_Energy", "type": 3, "mergeid": 201, "number": 60, "difficulty": 100, "reward": 1 }]
        }
        """;

    public static void Begin()
    {
        var model = BattlePassModel.Instance;
        SampleGame.Announce(model, hours: 219, Tables);
        model.RecordShowStart();
        if (model.CurScoreRatio > 0)
            return;
        model.AddScore(34);
        model.storageBattlePass!.Reward[0].IsNormalGet = true;
    }
}
