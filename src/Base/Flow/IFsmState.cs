/// <summary>One state of <see cref="SceneFsm"/>. There is one object of each for the whole run.</summary>
public interface IFsmState
{
    StatusType Type { get; }

    /// <summary>What a request names to come here; another one than <see cref="Type"/> for a further way into the same place.</summary>
    StatusType Request => Type;

    /// <summary>Whether the village can be seen from there. Unseen, it is not drawn.</summary>
    bool ShowsVillage => true;

    /// <summary>The state is now the current one; the arguments are those of the request.</summary>
    void Enter(params object?[] objs);

    void Update(float deltaTime) { }
    void LateUpdate(float deltaTime) { }
    void Exit() { }

    /// <summary>The back key, before the village's windows are asked; true if it was meant for this place.</summary>
    bool OnBack() => false;
}
