namespace TMatch;

/// <summary>Windows to which resources fly.</summary>
public enum ResHostUI
{
    None, Shop, MainUI, LevelWinUI, BeginnerHelp, SpringDayShopUI, SpringDayLevelWin, SpringDayStartUI, SummerDayStartUI, SummerDayLevelWin,
    SummerDayLevelFailedUI, SummerDayMainUI, SummerDayShopUI, RouletteDraw, DailyLoginMission, FoodModelUI, FoodModelDetailPopup, Gacha,
}
