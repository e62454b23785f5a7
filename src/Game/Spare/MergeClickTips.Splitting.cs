/// <summary>This part splits the chosen thing into two of the level below. So far only tools do that.</summary>
public partial class MergeClickTips
{
    /// <summary>Whether the chosen thing can be split, and has a price for it.</summary>
    public bool IsCanDecompos() => curMergeItem is { Gem_split: > 0 } && Model.CanSplit(selecGridIndex);

    /// <summary>Asks whether the chosen thing shall be split, and does it once that is paid for.</summary>
    public void DecomposItem()
    {
        if (!IsCanDecompos() || Model.MergeBoardIsFull() || UIManager.Instance.OpenHomeWindow<MergeSpliteController>(UINameConst.MergeSplite) is not { } question)
            return;
        var (index, thing) = (selecGridIndex, curMergeItem!);
        question.SetItemId(thing.id);
        question.onSpliteCallBack = useRv =>
        {
            // The board may have changed while the player was asked.
            if (index == selecGridIndex && thing == curMergeItem && IsCanDecompos() && (useRv || Pay(thing.Gem_split, "diamond_lack_split", ItemChangeReason.Debug)))
                Board!.Split(index);
        };
    }
}
