/// <summary>A part of the game that a <see cref="SubSystemManager"/> creates, updates and releases. Its interfaces say what it takes part in.</summary>
public abstract class SubSystem
{
    /// <summary>Set when the host releases the sub-system.</summary>
    public bool destory { get; internal set; }

    public bool Enable = true;

    public virtual void Update() { }

    /// <summary>Waits and answers whether the sub-system is still there.</summary>
    public async Task<bool> DelayCareDestory(int millisecondsDelay)
    {
        await Wait.RealSeconds(millisecondsDelay / 1000.0);
        return !destory;
    }
}

public interface IInitable
{
    void Init();
    void Release();
}

public interface IStart
{
    void Start();
}

public interface IUpdatable
{
    void Update(float deltaTime);
}

public interface ILateUpdatable
{
    void LateUpdate(float deltaTime);
}

public interface IOnApplicationPause
{
    void OnApplicationPause(bool pauseStatus);
}

/// <summary>Wants to be reachable by its class once it is initialised.</summary>
public interface IGlobal
{
    void ToGlobal();
}
