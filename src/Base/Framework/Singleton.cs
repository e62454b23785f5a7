/// <summary>Base of a plain service object that is made at first access, by whichever thread comes first, and lives for the whole run.</summary>
public abstract class Singleton<T> where T : class, new()
{
    static readonly PerRuntime<T> instance = new(() => new T());

    public static T Instance => instance.Value;
}
