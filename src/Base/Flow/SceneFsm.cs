/// <summary>
/// Moves the player between loading, login, the village, the board and the other games. Exactly one state is current; a
/// request takes effect at the end of the frame.
/// </summary>
public class SceneFsm : Manager<SceneFsm>
{
    readonly Dictionary<StatusType, IFsmState> mStateDictionary = [];
    readonly List<Feature> features = [];
    IFsmState? currentState;

    public static SceneFsm mInstance => Instance;

    /// <summary>Loading is through, so that the next way home needs none.</summary>
    public bool ClientInited { get; set; }

    /// <summary>The player has been home since the last login.</summary>
    public bool ClientLogin { get; set; }

    /// <summary>The player has not gone in yet.</summary>
    public bool IsAtDoor => GetCurrSceneType() is StatusType.Login or StatusType.BackLogin;

    /// <summary>Opens the ways to a feature's places.</summary>
    public void Add(Feature feature)
    {
        features.Add(feature);
        foreach (var place in feature.Places)
            AddState(place.Request, place);
    }

    /// <summary>Tells all features that the player has come home.</summary>
    public void TellHome(bool isFirst) => features.ForEach(feature => feature.ComeHome(isFirst));

    /// <summary>Registers the state for a type. An older one for it is forgotten.</summary>
    public void AddState(StatusType type, IFsmState state) => mStateDictionary[type] = state;

    /// <summary>Whether there is a way to this state.</summary>
    public bool Has(StatusType type) => mStateDictionary.ContainsKey(type);

    /// <summary>The player leaves for a place that is asked for later, as when a curtain falls before.</summary>
    public void SetOut() => HasSetOut = true;

    /// <summary>Asks for a state, unless it is the current one.</summary>
    public void ChangeState(StatusType type, params object?[] objs)
    {
        if (StateOf(type) is { } state && state != currentState)
            Go(state, objs);
    }

    /// <summary>Asks for a state; the current one is left and entered again.</summary>
    public void ChangeStateForce(StatusType type, params object?[] objs)
    {
        if (StateOf(type) is { } state)
            Go(state, objs);
    }

    /// <summary>The type of the current state; <see cref="StatusType.Non"/> before the first one.</summary>
    public StatusType GetCurrSceneType() => currentState?.Type ?? StatusType.Non;

    /// <summary>The player is on his way to another place, and nothing that belongs to this one may come up any more.</summary>
    public bool HasSetOut { get; private set; }

    /// <summary>Whether the player is in the village, and stays there.</summary>
    public bool IsHome => !HasSetOut && GetCurrSceneType() is StatusType.Home or StatusType.BackHome;

    /// <summary>The player stands in the village, and nothing has his attention.</summary>
    public bool IsPlayerIdle => IsHome && IsPlayerFree;

    /// <summary>No window, lesson or scene has the player's attention, and nothing is in his hand.</summary>
    public bool IsPlayerFree => Runtime.Current.Input.Switch.IsOn
        && !Runtime.Current.Input.IsDown
        && UIManager.Instance.GetTopPopUp() == null
        && !features.Exists(static feature => feature.HasAttention);

    public bool ShowsVillage => currentState?.ShowsVillage ?? true;

    public bool OnBack() => currentState?.OnBack() ?? false;

    public void StartGame() => ChangeState(StatusType.Loading, StatusType.Login);

    /// <summary>Takes the player home from the login; anywhere else it does nothing.</summary>
    public void EnterGame()
    {
        if (GetCurrSceneType() is StatusType.Non or StatusType.Login or StatusType.BackLogin)
            ChangeState(StatusType.LoadRoom, StatusType.Home, -1);
    }

    /// <summary>Takes the player from the board home, maybe to do something there.</summary>
    public void BackHome(params object?[] objs) => ChangeState(StatusType.Transition, [StatusType.BackHome, .. objs]);

    /// <summary>Tears the running game down and shows the login; the next way home loads everything anew.</summary>
    public void BackToLogin()
    {
        ClientInited = false;
        ChangeState(StatusType.BackLogin, StatusType.Login);
    }

    public void StartTMEntry() => ChangeState(StatusType.TripleMatchEntry);
    public void ExitTM() => ChangeState(StatusType.BackHome);

    protected override void Updated() => currentState?.Update(Time.Delta);
    protected override void LateUpdated() => currentState?.LateUpdate(Time.Delta);

    IFsmState? StateOf(StatusType type)
    {
        if (mStateDictionary.TryGetValue(type, out var state))
            return state;
        Log.Error($"There is no way to {type} yet; the player stays in {GetCurrSceneType()}.");
        return null;
    }

    void Go(IFsmState state, object?[] objs)
    {
        SetOut();
        StartRoutine(Switch(state, objs));
    }

    IEnumerator Switch(IFsmState state, object?[] objs)
    {
        yield return Wait.FrameEnd;
        Log.Info($"Scene {GetCurrSceneType()} -> {state.Type}");
        currentState?.Exit();
        (currentState, HasSetOut) = (state, false);
        state.Enter(objs);
    }
}
