/// <summary>Puts things of the board into words.</summary>
public static class MergeItemText
{
    /// <summary>What a thing is good for; empty when there is nothing to say.</summary>
    public static string Describe(TableMergeItem config)
    {
        if (config.item_des is "" or "none")
            return "";
        var text = LocalizationManager.Instance.GetLocalizedString(config.item_des);
        return text.Contains("{0}") ? LocalizationManager.FormatCSharp(text, ValueOf(config)) : text;
    }

    /// <summary>The number or the name that the description has a place for.</summary>
    static object ValueOf(TableMergeItem config) => (MergeItemType)config.type switch
    {
        MergeItemType.box when config.active_cost is [_, var minutes] => minutes,
        MergeItemType.timeBooster => config.booster_factor < 60 ? config.booster_factor : config.booster_factor / 60,
        MergeItemType.diamonds or MergeItemType.energy or MergeItemType.decoCoin or MergeItemType.exp or MergeItemType.activityKey => config.value,
        _ when BoardThings.Instance.Of(config) != null => config.value,
        _ => GameConfigManager.Instance.GetItemConfig(config.next_level) is { } next ? LocalizationManager.Instance.GetLocalizedString(next.name_key) : config.value,
    };
}
