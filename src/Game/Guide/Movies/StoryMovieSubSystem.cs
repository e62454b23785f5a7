using StoryMovie;

/// <summary>
/// Plays short scenes in the village: all rows of a scene run side by side, each from its own moment on. Nothing can be touched
/// meanwhile, but a touch or the back key brings the end at once.
/// </summary>
public class StoryMovieSubSystem : Manager<StoryMovieSubSystem>
{
    /// <summary>The touch that started a scene does not end it.</summary>
    const float TouchPause = 0.7f;

    internal const string ThingsPath = "Prefabs/Scenes/Films";
    const string Things = "Films";

    readonly List<ActionBase> _actions = [];
    Action<bool>? _onFinish, _onStoryEnd;
    TableStoryMovie? _firstConfig;
    float played;

    /// <summary>A scene plays.</summary>
    public bool IsShowing => _firstConfig != null;

    static GlobalConfigManager Rows => GlobalConfigManager.Instance;
    static StorageList<int> Finished => Saved.Home.StoryMovieData.FinishedId;
    static IEnumerable<DecoNode> MendedPlaces => DecoWorld.NodeLib.Values.Where(static place => place.IsFinish);

    /// <summary>Scenes that bring something, and that the player missed because he left when their places had just been mended.</summary>
    IEnumerable<TableStoryMovie> Missed => MendedPlaces
        .Select(static place => Rows.GetTableStoryMovie((int)StoryMovieTrigger.FinishNode, $"{place.Id}")).OfType<TableStoryMovie>()
        .Where(row => !IsFinished(row.id) && RowsOf(row.id).Any(static action => ActionFactory.CreateAction(action) is Action_AddTask or Action_AddReward));

    /// <summary>Begins the scene that belongs here; false when there is none, it was seen for good, or another one plays.</summary>
    /// <param name="onFinish">Hears true when the scene is over, and false at once when it does not begin.</param>
    /// <param name="onStoryEnd">Hears when the talk after the scene is over, or at the scene's end that there was none.</param>
    public bool Trigger(StoryMovieTrigger position, string param, Action<bool>? onFinish = null, Action<bool>? onStoryEnd = null)
    {
        if (Next(position, param) is not { } row)
        {
            onFinish?.Invoke(false);
            return false;
        }
        (_onFinish, _onStoryEnd) = (onFinish, onStoryEnd);
        StartMovie(row);
        return true;
    }

    /// <summary>Whether a scene waits here.</summary>
    public bool IsDue(StoryMovieTrigger position, string param) => Next(position, param) != null;

    /// <summary>Plays the first scene that the player missed; false when there is none.</summary>
    public bool TriggerMissed() => Missed.FirstOrDefault() is { triggerParam: [var place, ..] } && Trigger(StoryMovieTrigger.FinishNode, place);

    /// <summary>Counts the scenes of a village that nobody has mended by hand as seen.</summary>
    internal void SkipMissed()
    {
        foreach (var row in Missed.ToList())
            Finished.Add(row.id);
    }

    public bool IsFinished(int movieId) => Finished.Contains(movieId);

    /// <summary>Brings everything to where the scene leaves it. False when none plays.</summary>
    public bool Skip()
    {
        if (!IsShowing)
            return false;
        foreach (var action in _actions)
            Try(action, action.Skip);
        StopMovie();
        return true;
    }

    /// <summary>
    /// Brings the things that only scenes show into the village, which keeps what scenes have changed: those that the player saw,
    /// and those that he missed because he left too early.
    /// </summary>
    public void ShowTraces()
    {
        if (DecoManager.Instance.CurrentWorld?.PinchMap?.Object is not { } map)
            return;
        if (map.Find(Things) == null && ResourcesManager.Instance.LoadResource<Template>(ThingsPath)?.Make(map) is { } made)
            made.Name = Things;
        foreach (var row in Finished.Union(MendedPlaces.SelectMany(ScenesOf)).SelectMany(RowsOf))
            if (ActionFactory.CreateAction(row) is Action_SetActive change)
                Try(change, change.DoAgain);
    }

    /// <summary>Plays a scene, seen or not, in the place of another one.</summary>
    public void DEBUG_StartStory(int movieId)
    {
        Skip();
        if (Rows.GetTableMovie(movieId) is { } row)
            StartMovie(row);
    }

    /// <summary>Breaks the scene off: the player has gone.</summary>
    internal void Forget()
    {
        (_onFinish, _onStoryEnd, _firstConfig) = (null, null, null);
        _actions.Clear();
    }

    protected override void Updated()
    {
        if (!IsShowing)
            return;
        played += Time.Delta;
        foreach (var action in _actions)
            Try(action, () => action.OnUpdate(Time.Delta));
        if (_actions.TrueForAll(static action => action.IsStop()))
            StopMovie();
        else if (played > TouchPause && Runtime.Current.Input.WentDown)
            Skip();
    }

    void StartMovie(TableStoryMovie first)
    {
        (_firstConfig, played) = (first, 0);
        UIRoot.Instance.BlockInput(this);
        foreach (var row in RowsOf(first.id))
            if (ActionFactory.CreateAction(row) is { } action)
            {
                _actions.Add(action);
                Try(action, action.OnInit);
            }
    }

    void StopMovie()
    {
        var first = _firstConfig!;
        foreach (var action in _actions)
        {
            Try(action, action.OnStop);
            Try(action, action.OnExit);
        }
        _actions.Clear();
        if (first.autoSave)
            foreach (var id in first.saveIds.Prepend(first.id))
                if (!IsFinished(id))
                    Finished.Add(id);
        var (onFinish, onStoryEnd) = (_onFinish, _onStoryEnd);
        (_onFinish, _onStoryEnd, _firstConfig) = (null, null, null);
        UIRoot.Instance.EnableEventSystem = true;
        StorySubSystem.Instance.Trigger(StoryTrigger.StoryMovieEnd, $"{first.id}", onStoryEnd);
        onFinish?.Invoke(true);
    }

    /// <summary>The scenes that a finished place leads to, by itself or through what is said there.</summary>
    static IEnumerable<int> ScenesOf(DecoNode place)
    {
        var talk = Rows.GetTableStory((int)StoryTrigger.BuyNodeShowSuccess, $"{place.Id}");
        foreach (var (position, param) in ((StoryMovieTrigger, int)[])[(StoryMovieTrigger.FinishNode, place.Id), (StoryMovieTrigger.StoryEnd, talk?.id ?? 0)])
            if (Rows.GetTableStoryMovie((int)position, $"{param}") is { autoSave: true } row)
                yield return row.id;
    }

    /// <summary>The rows of a scene, each once.</summary>
    static IEnumerable<TableStoryMovie> RowsOf(int first)
    {
        var seen = new HashSet<int>();
        for (var row = Rows.GetTableMovie(first); row != null && seen.Add(row.id); row = Rows.GetTableMovie(row.next_id))
            yield return row;
    }

    TableStoryMovie? Next(StoryMovieTrigger position, string param) =>
        !IsShowing && Rows.GetTableStoryMovie((int)position, param) is { } row && !IsFinished(row.id) && (!row.checkDecoNode || AreOwned(row)) ? row : null;

    static bool AreOwned(TableStoryMovie row) =>
        (row.triggerParam ?? []).All(param => int.TryParse(param, CultureInfo.InvariantCulture, out var id) && DecoManager.Instance.IsOwnedNode(id));

    /// <summary>Whatever goes wrong in one action, the others go on, and the scene ends.</summary>
    static void Try(ActionBase action, Action step)
    {
        try
        {
            step();
        }
        catch (Exception error)
        {
            Log.Error($"The action {action.Config.id} of a scene failed", error);
            action.GiveUp();
        }
    }
}
