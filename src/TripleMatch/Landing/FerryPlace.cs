namespace TMatch;

/// <summary>A place of this game, from where the village cannot be seen.</summary>
public abstract class FerryPlace : IFsmState
{
    public abstract StatusType Type { get; }
    public bool ShowsVillage => false;

    public abstract void Enter(params object?[] objs);

    public virtual void Update(float deltaTime) { }
    public virtual void LateUpdate(float deltaTime) { }
    public virtual void Exit() { }

    /// <summary>What lies over the ferry's windows comes first. Nothing else leads out of here.</summary>
    public bool OnBack()
    {
        _ = global::UIManager.Instance.Back() || UIManager.Instance.Back();
        return true;
    }
}
