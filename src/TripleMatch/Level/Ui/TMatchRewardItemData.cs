namespace TMatch;

/// <summary>A thing in the rows of a window: what a level gave, or what would be lost.</summary>
public readonly record struct TMatchRewardItemData(string atlasName, string iconName, bool isShowNum, int num)
{
    const string Atlas = "SpriteAtlas/TMatchAtlas";

    /// <summary>What was collected on the side in this level.</summary>
    public static IEnumerable<TMatchRewardItemData> Collected => UITMatchMainCollectItemView.collectItems.Where(static item => item.Value > 0)
        .Select(static item => Counted(TMatchShopConfigManager.Instance.GetItem(TMatchConfigManager.Instance.GetItem(item.Key)!.boosterId)!.pic_res, item.Value));

    /// <summary>What goes back into the river with whoever leaves the level.</summary>
    public static List<TMatchRewardItemData> AtStake()
    {
        var lost = new List<TMatchRewardItemData> { Plain("ui_common_icon_stars") };
        if (!EnergyModel.Instance.GetEnterGameIsUnlimitedState())
            lost.Add(Counted("ui_common_icon_live", 1));
        lost.AddRange(Collected);
        if (TMatchGoldenHatterSystem.Instance.GoldenHatterMarkValue is > 0 and var wins)
            lost.Add(Plain($"ui_common_level_pull_{Math.Min(wins, 3)}"));
        return lost;
    }

    static TMatchRewardItemData Plain(string icon) => new(Atlas, icon, false, 0);
    static TMatchRewardItemData Counted(string icon, int count) => new(Atlas, icon, true, count);
}
