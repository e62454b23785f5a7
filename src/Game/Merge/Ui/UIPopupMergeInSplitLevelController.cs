/// <summary>Asks whether a thing shall be split into two of the level below.</summary>
public class UIPopupMergeInSplitLevelController : MergeToolWindow, ISampled
{
    protected override int ResultOf(TableMergeItem config) => config.pre_level;

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow<MergeToolWindow>(UINameConst.UIPopupMergeInSplitLevel)?.SetItemId(1003, 40201);
}
