/// <summary>Base of a sub-system that other code reaches by its class. The host that registers it sets <see cref="Instance"/>.</summary>
public abstract class GlobalSystem<T> : SubSystem, IGlobal where T : GlobalSystem<T>
{
    static readonly PerRuntime<T> registered = new();

    /// <summary>The sub-system that was registered last, also after its release; null before the first one.</summary>
    public static T Instance => registered.Existing!;

    public void ToGlobal() => registered.Existing = (T)this;
}
