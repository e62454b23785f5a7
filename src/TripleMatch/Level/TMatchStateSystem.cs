namespace TMatch;

/// <summary>The stages of a level, one after the other.</summary>
public enum TMatchStateType { Prepare, Create, Play, Finish, Destory }

public abstract record TMatchStateParam;

public interface TMatchBaseState
{
    TMatchStateType Type { get; }
    Task Enter(TMatchStateParam param);
    void Update(float deltaTime) { }
    Task Exit() => Task.CompletedTask;
}

/// <summary>Asks for the next stage. It begins when all that was sent before has been heard.</summary>
public sealed record TMatchGameChangeStateEvent(TMatchStateType stateType, TMatchStateParam param) : BaseEvent(Name), INamedEvent
{
    public static string Name => EventEnum.TMATCH_GAME_CHANGE_STATE;
}

/// <summary>Leads a level from stage to stage.</summary>
public sealed class TMatchStateSystem : GlobalSystem<TMatchStateSystem>, IInitable, IUpdatable
{
    readonly Dictionary<TMatchStateType, TMatchBaseState> states = [];
    readonly EventListeners events = new(EventDispatcher.Instance);
    TMatchBaseState? curState;

    public void Init() => events.Add<TMatchGameChangeStateEvent>(asked => ChangeStateAsync(asked.stateType, asked.param).WrapErrors());

    public void Release()
    {
        events.Clear();
        curState?.Exit().WrapErrors();
        curState = null;
    }

    public void Update(float deltaTime) => curState?.Update(deltaTime);

    public void RegisterState(TMatchBaseState state) => states.Add(state.Type, state);

    async Task ChangeStateAsync(TMatchStateType stateType, TMatchStateParam param)
    {
        var before = curState;
        curState = null;
        try
        {
            if (before != null)
                await before.Exit();
            var state = states[stateType];
            await state.Enter(param);
            if (!destory)
                curState = state;
        }
        catch (Exception error) when (!destory)
        {
            Log.Error($"The level did not get to {stateType}", error);
            TMatchSystem.LevelController.Abandon();
        }
    }
}
