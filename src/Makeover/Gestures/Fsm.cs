namespace MiniGame;

/// <summary>Has exactly one state at a time. Whoever asks for another from inside a state is left at once and finishes what it is doing.</summary>
public sealed class Fsm
{
    public FsmStateBase? CurrentState { get; private set; }

    public void ChangeState(FsmStateBase newState)
    {
        CurrentState?.OnExit();
        CurrentState = newState;
        Log.Info($"Tidying: {newState}");
        newState.OnEnter();
    }

    public void Update() => CurrentState?.Update();
    public void FixedUpdate(float deltaTime) => CurrentState?.FixedUpdate(deltaTime);
}

/// <summary>A state of a <see cref="Fsm"/>. Each change has an object of its own.</summary>
public abstract class FsmStateBase
{
    /// <summary>Seconds since it began.</summary>
    public float ElapsedTime { get; private set; }

    public virtual void OnEnter() { }
    public virtual void OnExit() { }

    /// <summary>Once a frame: reads the fingers.</summary>
    public virtual void Update() { }

    /// <summary>Once a frame, after <see cref="Update"/>: lets time pass.</summary>
    public virtual void FixedUpdate(float deltaTime) => ElapsedTime += deltaTime;
}
