/// <summary>Lets people talk when something has happened. Each talk comes once, unless its row says otherwise.</summary>
public class StorySubSystem : GlobalSystem<StorySubSystem>
{
    /// <summary>The talk with which the village begins to be noticed.</summary>
    public const string FirstStory = "101001";

    /// <summary>Who waits for the end of what is under way. A talk that takes the place of another one answers for both.</summary>
    readonly List<Action<bool>> onDialogExit = [], onGuideTriggered = [];
    TableStory? current;

    /// <summary>Somebody talks. False from the moment in which the player leaves.</summary>
    public bool IsShowing => current != null;

    static StorageList<int> Seen => Saved.Home.DialogData.FinishedDialog;

    /// <summary>Begins the talk that belongs here; false when there is none or it was seen.</summary>
    /// <param name="onStoryFinish">Hears true when the talk and what follows it are over, and false at once when there is none.</param>
    /// <param name="onGuideTriggered">Hears whether a step of the tutorial follows.</param>
    public bool Trigger(StoryTrigger position, string param, Action<bool>? onStoryFinish = null, Action<bool>? onGuideTriggered = null)
    {
        if (GlobalConfigManager.Instance.GetTableStory((int)position, param) is not { } row || !row.repeatTrigger && IsStoryFinished(row.id))
        {
            onStoryFinish?.Invoke(false);
            onGuideTriggered?.Invoke(false);
            return false;
        }
        if (onStoryFinish != null)
            onDialogExit.Add(onStoryFinish);
        if (onGuideTriggered != null)
            this.onGuideTriggered.Add(onGuideTriggered);
        if (row.immediatelySave)
            MarkSeen(row);
        Begin(row);
        return true;
    }

    public bool IsStoryFinished(int storyId) => Seen.Contains(storyId);

    public bool IsStoryFinished(StoryTrigger position, string param) =>
        GlobalConfigManager.Instance.GetTableStory((int)position, param) is { } row && IsStoryFinished(row.id);

    /// <summary>Lets the steps begin that wait for a talk which the player saw in an earlier visit.</summary>
    public void TriggerStoryEndGuide()
    {
        foreach (var id in Seen.ToList())
            GuideSubSystem.Instance.Trigger(GuideTriggerPosition.StoryEnd, $"{id}");
    }

    /// <summary>The player leaves the talk.</summary>
    public void ExitStory()
    {
        if (current is not { } row)
            return;
        MarkSeen(row);
        current = null;
        UIStoryController.ExitStory(() => GoOn(row));
    }

    /// <summary>Shows a talk, seen or not.</summary>
    public void DEBUG_StartStory(int storyId)
    {
        if (GlobalConfigManager.Instance.GetTableStory(storyId) is { } row)
            Begin(row);
    }

    /// <summary>Forgets the talk, and who waits for its end: the player has gone.</summary>
    internal void Forget()
    {
        current = null;
        onDialogExit.Clear();
        onGuideTriggered.Clear();
    }

    void Begin(TableStory row)
    {
        current = row;
        UIManager.Instance.SetCanvasGroupAlpha(isShow: false, anim: true);
        if (!row.bi.IsEmptyString() && GameBIManager.TryParseGameEventType(row.bi, out var type))
            GameBIManager.Instance.SendGameEvent(type);
        if (!UIStoryController.StartStory(row))
            ExitStory();
    }

    static void MarkSeen(TableStory row)
    {
        if (!Seen.Contains(row.id))
            Seen.Add(row.id);
    }

    /// <summary>Gives the screen back, and the word to the tutorial and to the scene that may follow.</summary>
    void GoOn(TableStory row)
    {
        if (!IsShowing)
            UIManager.Instance.SetCanvasGroupAlpha(isShow: !row.hideUI, anim: !row.hideUI);
        var isTaught = GuideSubSystem.Instance.Trigger(GuideTriggerPosition.StoryEnd, $"{row.id}");
        Tell(onGuideTriggered, isTaught);
        var waiting = onDialogExit.ToList();
        onDialogExit.Clear();
        if (!StoryMovieSubSystem.Instance.Trigger(StoryMovieTrigger.StoryEnd, $"{row.id}", onStoryEnd: _ => Tell(waiting, true)))
            Tell(waiting, true);
    }

    static void Tell(List<Action<bool>> waiting, bool answer)
    {
        var all = waiting.ToList();
        waiting.Clear();
        foreach (var callback in all)
            callback(answer);
    }
}
