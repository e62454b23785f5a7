/// <summary>Tools that are dropped on a thing to raise or to split it. The player is asked first.</summary>
public partial class MergeBoard
{
    const string SplitSound = "sfx_slipt";

    void AskToRaise(int from, int to)
    {
        if (CanRaise(to))
            Ask(UINameConst.UIPopupMergeIncreaseLevel, from, to, Raise);
        else
            MoveHome(from);
    }

    void AskToSplit(int from, int to)
    {
        if (!CanSplit(to))
            MoveHome(from);
        else if (!Model.MergeBoardIsFull())
            Ask(UINameConst.UIPopupMergeInSplitLevel, from, to, Split);
        else
        {
            MergePromptManager.Instance.ShowTextPrompt(IndexToPosition(to), 1);
            MoveHome(from);
        }
    }

    /// <summary>Whether a tool can raise what lies in a cell by a level.</summary>
    bool CanRaise(int index) => Model.IsOpen(index)
        && PlainRow(index) is { } config
        && Rules.IsCanOmnipoten(config)
        && Tables.GetItemConfig(config.next_level) != null;

    /// <summary>Whether what lies in a cell can be split.</summary>
    public bool CanSplit(int index) => Model.IsOpen(index)
        && PlainRow(index) is { } config
        && Rules.IsCanSplit(config.id)
        && Tables.GetItemConfig(config.pre_level) != null;

    /// <summary>The row of what lies in a cell, unless that makes things.</summary>
    TableMergeItem? PlainRow(int index) =>
        Tables.GetItemConfig(grids[index].id) is { } config && !Rules.IsTimeStoreItem(config) && !Rules.IsCanProductItem(config) ? config : null;

    /// <summary>The tool stays where it was dropped until the player has answered. By then the board may have changed.</summary>
    void Ask(string window, int from, int to, Action<int, int> use)
    {
        if (UIManager.Instance.OpenHomeWindow<MergeToolWindow>(window) is not { } question)
        {
            MoveHome(from);
            return;
        }
        var (tool, thing) = (grids[from].id, grids[to].id);
        question.SetItemId(thing, tool);
        question.OnDismiss = () => MoveHome(from);
        question.OnConfirm = () =>
        {
            if (grids[from].id == tool && grids[to].id == thing)
                use(from, to);
            else
                MoveHome(from);
        };
    }

    void Raise(int from, int to)
    {
        if (!CanRaise(to))
        {
            MoveHome(from);
            return;
        }
        var config = Tables.GetItemConfig(grids[to].id)!;
        Merge(to, config.next_level, config.id, GetBoxProductCount(to, from), RefreshItemSource.mergeOk_omnipoten, 0);
        UseUp(from);
    }

    void Split(int from, int to)
    {
        if (!CanSplit(to) || Model.MergeBoardIsFull())
        {
            MoveHome(from);
            return;
        }
        Split(to);
        UseUp(from);
    }

    /// <summary>Makes two things of the level below of what lies in a cell.</summary>
    public void Split(int index)
    {
        AudioManager.Instance.PlaySound(SplitSound);
        grids[index].board?.SpliteItem();
    }

    /// <summary>Takes one use of a tool, which is gone after its last one.</summary>
    void UseUp(int index)
    {
        var tool = Model.GetBoardItem(index)!;
        if (tool.BoosterFactor < 2)
        {
            Model.RemoveBoardItem(index);
            SelectNone();
            return;
        }
        tool.BoosterFactor--;
        MoveHome(index);
        TellSelected(index, tool.Id);
    }
}
