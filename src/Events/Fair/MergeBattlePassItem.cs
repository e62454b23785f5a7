/// <summary>
/// Shows for a moment how far the tasks of the fair have come, while the player works on them at the board. Each list of tasks has
/// a hint, which stays with one task until that is finished, so that its number does not jump.
/// </summary>
public class MergeBattlePassItem : Component
{
    const float Seconds = 3;

    readonly EventListeners events = new();

    /// <summary>The task that each hint tells of.</summary>
    readonly Dictionary<SceneObject, int> shown = [];

    protected override void Activated() => events.Add<BattlePassTaskProgressed>(Show);

    protected override void Deactivated()
    {
        events.Clear();
        shown.Clear();
        foreach (var hint in Object.Children)
            hint.ActiveSelf = false;
    }

    void Show(BattlePassTaskProgressed progressed)
    {
        var (row, isDone) = (progressed.Task, progressed.Count >= progressed.Task.number);
        var hint = Object.Find(row.difficulty switch
        {
            <= (int)DifficultyType.NormalHard => "DailyTask",
            (int)DifficultyType.Challenge => "ChallengeTask",
            _ => "FixedTask",
        })!;
        if (!isDone && shown.TryGetValue(hint, out var task) && task != row.id)
            return;
        hint.ActiveSelf = true;
        if (!shown.ContainsKey(hint))
            hint.Get<Animator>()!.Play(UIAnimationConst.Appear);
        shown[hint] = row.id;
        hint.Find("Icon")!.Get<Image>()!.Sprite = BattlePassTaskView.IconOf(row);
        hint.Find("Text")!.Get<Label>()!.Text = isDone ? "" : $"{progressed.Count}/{row.number}";
        hint.Find("Finish")!.ActiveSelf = isDone;
        Repeat(hint.Name, Seconds, Seconds, () => Hide(hint));
    }

    void Hide(SceneObject hint)
    {
        CancelRepeat(hint.Name);
        shown.Remove(hint);
        hint.Get<Animator>()!.Play(UIAnimationConst.DisAppear);
    }
}
