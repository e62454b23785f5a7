/// <summary>One state of <see cref="SceneFsm"/>. There is one object of each for the whole run.</summary>
public interface IFsmState
{
    StatusType Type { get; }

    /// <summary>The state is now the current one; the arguments are those of the request.</summary>
    void Enter(params object?[] objs);

    void Update(float deltaTime) { }
    void LateUpdate(float deltaTime) { }
    void Exit() { }
}
