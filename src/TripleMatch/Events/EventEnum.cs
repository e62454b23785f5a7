namespace TMatch;

/// <summary>The names of the events on this game's bus.</summary>
public static class EventEnum
{
    public const string TMATCH_GAME_ENTER = nameof(TMATCH_GAME_ENTER);
    public const string TMATCH_GAME_EXIT = nameof(TMATCH_GAME_EXIT);
    public const string TMATCH_GAME_CREATE = nameof(TMATCH_GAME_CREATE);
    public const string TMATCH_GAME_START = nameof(TMATCH_GAME_START);
    public const string TMATCH_GAME_WIN = nameof(TMATCH_GAME_WIN);
    public const string TMATCH_GAME_FAIL = nameof(TMATCH_GAME_FAIL);
    public const string TMATCH_GAME_FINISH = nameof(TMATCH_GAME_FINISH);
    public const string TMATCH_GAME_TRY_AGAIN = nameof(TMATCH_GAME_TRY_AGAIN);
    public const string TMATCH_GAME_TARGET_FINISH = nameof(TMATCH_GAME_TARGET_FINISH);
    public const string TMATCH_GAME_TIMEOUT = nameof(TMATCH_GAME_TIMEOUT);
    public const string TMATCH_GAME_SPACEOUT = nameof(TMATCH_GAME_SPACEOUT);
    public const string TMATCH_GAME_TIME_PAUSE = nameof(TMATCH_GAME_TIME_PAUSE);
    public const string TMATCH_GAME_CHANGE_STATE = nameof(TMATCH_GAME_CHANGE_STATE);
    public const string TMATCH_GAME_TRIPLE = nameof(TMATCH_GAME_TRIPLE);
    public const string TMATCH_GAME_TRIPLE_BOOST = nameof(TMATCH_GAME_TRIPLE_BOOST);
    public const string TMATCH_GAME_TRIPLE_BOOST_HANDLE = nameof(TMATCH_GAME_TRIPLE_BOOST_HANDLE);
    public const string TMATCH_COLLECTOR_ITEMS_CHANGE = nameof(TMATCH_COLLECTOR_ITEMS_CHANGE);
    public const string TMATCH_LOW_SPACE_TIP = nameof(TMATCH_LOW_SPACE_TIP);
    public const string TMATCH_NEED_COLLECT_ITEM = nameof(TMATCH_NEED_COLLECT_ITEM);
    public const string GAME_ITEM_USE = nameof(GAME_ITEM_USE);
    public const string GAME_ITEM_CHANGE = nameof(GAME_ITEM_CHANGE);
    public const string ItemChange = nameof(ItemChange);
    public const string ItemUpdate = nameof(ItemUpdate);
    public const string ItemDurationUpdate = nameof(ItemDurationUpdate);
    public const string ItemMaxUpdate = nameof(ItemMaxUpdate);
    public const string CurrencyFlyAniEnd = nameof(CurrencyFlyAniEnd);
    public const string IAPSuccess = nameof(IAPSuccess);
    public const string CURRENCY_CHANGED = nameof(CURRENCY_CHANGED);
    public const string ENERGY_CHANGED = nameof(ENERGY_CHANGED);
    public const string BuyEnergyInOutLives = nameof(BuyEnergyInOutLives);
    public const string POPUP_OPEN = nameof(POPUP_OPEN);
    public const string POPUP_CLOSE = nameof(POPUP_CLOSE);
    public const string OpenUIWindow = nameof(OpenUIWindow);
    public const string CloseUIWindow = nameof(CloseUIWindow);
    public const string OnApplicationPause = nameof(OnApplicationPause);
    public const string GUIDE_EVENT = nameof(GUIDE_EVENT);
    public const string GAMEGUIDE_START = nameof(GAMEGUIDE_START);
    public const string GAMEGUIDE_END = nameof(GAMEGUIDE_END);
    public const string TMatchResultExecute = nameof(TMatchResultExecute);
    public const string REDPOINT = nameof(REDPOINT);
    public const string LobbyRefreshShow = nameof(LobbyRefreshShow);
    public const string LobbyMainShowState = nameof(LobbyMainShowState);
    public const string LobbyNavigationActiveType = nameof(LobbyNavigationActiveType);
    public const string JumpToLobbyNavigationType = nameof(JumpToLobbyNavigationType);
    public const string WeeklyChallengeStateReset = nameof(WeeklyChallengeStateReset);
}
