/// <summary>Base of the windows of events: the time that is left, the way to the board, and what can be won.</summary>
public abstract class EventWindow : UIWindowController
{
    /// <summary>Shows once a second how much time is left, until there is none.</summary>
    /// <param name="ended">Runs once, when the event is over.</param>
    protected void CountDown(string label, Func<string> left, Func<bool> isOver, Action ended)
    {
        var text = GetItem<Label>(label);
        Repeat(nameof(CountDown), 0, 1, () =>
        {
            text.Text = left();
            if (!isOver())
                return;
            CancelRepeat(nameof(CountDown));
            ended();
        });
    }

    /// <summary>Closes the window and leads to the board, where everything is earned.</summary>
    protected void ToBoard() => AnimCloseWindow(static () =>
    {
        if (SceneFsm.mInstance.IsHome)
            SceneFsm.mInstance.TransitionGame();
    });

    /// <summary>Shows a reward in a cell: its picture, how many, and an "i" that explains a thing of the board.</summary>
    public static void Show(SceneObject cell, ResData reward)
    {
        var isThing = !UserData.Instance.IsResource(reward.id);
        (cell.Find("Icon")?.Get<Image>() ?? cell.Get<Image>())!.Sprite = UserData.GetResourceIcon(reward.id, UserData.ResourceSubType.Big);
        (cell.Find("Num") ?? cell.Find("Text"))?.Get<Label>()?.Text = RewardData.AmountText(reward.id, reward.count);
        if (cell.Find("TipsBtn") is not { } info)
            return;
        info.ActiveSelf = isThing;
        var button = info.Get<Button>()!;
        button.RemoveListeners();
        button.Clicked += () => WareCell.Explain(reward.id);
    }
}
