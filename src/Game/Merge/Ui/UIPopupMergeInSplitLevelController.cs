/// <summary>Asks whether a thing shall be split into two of the level below.</summary>
public class UIPopupMergeInSplitLevelController : MergeToolWindow
{
    protected override int ResultOf(TableMergeItem config) => config.pre_level;
}
