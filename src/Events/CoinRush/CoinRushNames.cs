/// <summary>What the coin clock adds to the names of the game, and to the numbers of its tables.</summary>
public static class CoinRushNames
{
    extension(UINameConst)
    {
        public static string UICoinRushMain => "Activity/CoinRush/UICoinRushMain";
        public static string UICoinRushTaskCompleted => "Activity/CoinRush/UICoinRushTaskCompleted";
    }
}
