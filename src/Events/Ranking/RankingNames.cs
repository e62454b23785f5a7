/// <summary>What the race adds to the names of the game, and to the numbers of its tables.</summary>
public static class RankingNames
{
    extension(UINameConst)
    {
        public static string UIPopupLevelRankingMain => "Activity/LevelRanking/UIPopupLevelRankingMain";
        public static string UIPopupLevelRankingShow => "Activity/LevelRanking/UIPopupLevelRankingShow";
        public static string UIPopupLevelRankingStart => "Activity/LevelRanking/UIPopupLevelRankingStart";
        public static string UIPopupLevelRankingStartPreview => "Activity/LevelRanking/UIPopupLevelRankingStartPreview";
    }

    extension(EventEnum)
    {
        public static string DAILY_RANK_UPDATE => "DAILY_RANK_UPDATE";
    }
}
