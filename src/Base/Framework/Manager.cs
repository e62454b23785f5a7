/// <summary>
/// Base of a service that is a component and lives on an object of its own, made at first access and kept when the scene
/// is replaced. Services that other threads may reach first are made at start.
/// </summary>
public abstract class Manager<T> : Component where T : Manager<T>, new()
{
    static readonly Lock m_Lock = new();
    static T? m_Instance;

    public static T Instance
    {
        get
        {
            var instance = m_Instance;
            return instance.Exists() ? instance : Make();
        }
    }

    /// <summary>One-time set-up of a new manager. Whoever asks for <see cref="Instance"/> meanwhile gets this one.</summary>
    protected virtual void InitImmediately() { }

    static T Make()
    {
        lock (m_Lock)
        {
            if (m_Instance.Exists())
                return m_Instance;
            var home = new SceneObject(typeof(T).FullName + " (Singleton)") { Survives = true };
            m_Instance = home.Add<T>();
            m_Instance.InitImmediately();
            return m_Instance;
        }
    }
}
