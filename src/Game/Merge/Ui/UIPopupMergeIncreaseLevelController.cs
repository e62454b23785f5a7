/// <summary>Asks whether a thing shall be raised by a level.</summary>
public class UIPopupMergeIncreaseLevelController : MergeToolWindow
{
    protected override int ResultOf(TableMergeItem config) => config.next_level;
}
