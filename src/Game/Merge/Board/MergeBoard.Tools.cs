/// <summary>Tools that are dropped on a thing to raise or to split it. The player is asked first.</summary>
public partial class MergeBoard
{
    const string SplitSound = "sfx_slipt";

    void AskToRaise(int from, int to)
    {
        if (Model.CanRaise(to))
            Ask(UINameConst.UIPopupMergeIncreaseLevel, from, to, Raise);
        else
            MoveHome(from);
    }

    void AskToSplit(int from, int to)
    {
        if (!Model.CanSplit(to))
            MoveHome(from);
        else if (!Model.MergeBoardIsFull())
            Ask(UINameConst.UIPopupMergeInSplitLevel, from, to, Split);
        else
        {
            MergePromptManager.Instance.ShowTextPrompt(IndexToPosition(to), 1);
            MoveHome(from);
        }
    }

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
        if (Model.Raise(from, to) is not { } merged)
        {
            MoveHome(from);
            return;
        }
        Show(merged);
        ShowUse(from);
    }

    void Split(int from, int to)
    {
        if (!Model.Split(from, to))
        {
            MoveHome(from);
            return;
        }
        AudioManager.Instance.PlaySound(SplitSound);
        ShowUse(from);
    }

    /// <summary>A tool goes home, unless that was its last use.</summary>
    void ShowUse(int index)
    {
        if (!Model.IsBoardItemExist(index))
        {
            SelectNone();
            return;
        }
        MoveHome(index);
        TellSelected(index, grids[index].id);
    }
}
