/// <summary>Asks whether a thing shall be raised by a level.</summary>
public class UIPopupMergeIncreaseLevelController : MergeToolWindow, ISampled
{
    protected override int ResultOf(TableMergeItem config) => config.next_level;

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow<MergeToolWindow>(UINameConst.UIPopupMergeIncreaseLevel)?.SetItemId(1003, 40101);
}
