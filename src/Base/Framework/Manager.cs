/// <summary>
/// Base of a service that is a component and lives on an object of its own, made at first access and kept when the scene
/// is replaced. Services that other threads may reach first are made at start.
/// </summary>
public abstract class Manager<T> : Component where T : Manager<T>, new()
{
    static readonly PerRuntime<Home> home = new(static () => new());

    public static T Instance
    {
        get
        {
            var known = home.Value;
            return known.Manager is { } manager && manager.Exists() ? manager : Make(known);
        }
    }

    /// <summary>One-time set-up of a new manager. Whoever asks for <see cref="Instance"/> meanwhile gets this one.</summary>
    protected virtual void InitImmediately() { }

    static T Make(Home home)
    {
        lock (home)
        {
            if (home.Manager.Exists())
                return home.Manager;
            home.Manager = new SceneObject(typeof(T).FullName + " (Singleton)") { Survives = true }.Add<T>();
            home.Manager.InitImmediately();
            return home.Manager;
        }
    }

    sealed class Home
    {
        internal volatile T? Manager;
    }
}
