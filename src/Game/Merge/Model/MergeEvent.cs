/// <summary>The names of the merge board's events on the global bus.</summary>
public static class MergeEvent
{
    public const string MERGE_BOARD_DRAGIN = nameof(MERGE_BOARD_DRAGIN);
    public const string MERGE_BOARD_POINTERUP = nameof(MERGE_BOARD_POINTERUP);

    /// <summary>A cell changed: the board's id, the cell, the cell the thing came from or -1, the source, the new id, the old one.</summary>
    public const string MERGE_BOARD_REFRESH = nameof(MERGE_BOARD_REFRESH);
    public const string MERGE_BAG_REFRESH = nameof(MERGE_BAG_REFRESH);
    public const string MERGE_REWARD_REFRESH = nameof(MERGE_REWARD_REFRESH);

    /// <summary>The player chose a cell. The event carries a pair: the cell and the id in it, or twice 0 for none.</summary>
    public const string MERGE_BORAD_SELECTED_GRID = nameof(MERGE_BORAD_SELECTED_GRID);

    /// <summary>The thing in a cell, which the event names, is sold.</summary>
    public const string MERGE_BORAD_SELL_ITEM = nameof(MERGE_BORAD_SELL_ITEM);
    public const string MERGE_BORAD_REFRESH_ENERGY_TORREND = nameof(MERGE_BORAD_REFRESH_ENERGY_TORREND);
    public const string MERGE_INFO_PRODUCT_EXPLAIN = nameof(MERGE_INFO_PRODUCT_EXPLAIN);
    public const string DO_REFRESH_EXPERENCE = nameof(DO_REFRESH_EXPERENCE);
    public const string LEVELUP_TASK_REFRESH = nameof(LEVELUP_TASK_REFRESH);
    public const string DAILYDEALS_PURCHASE_SUCCESS = nameof(DAILYDEALS_PURCHASE_SUCCESS);
    public const string ZIRERAR_MERGE_REWARD_REFRESH = nameof(ZIRERAR_MERGE_REWARD_REFRESH);
}
