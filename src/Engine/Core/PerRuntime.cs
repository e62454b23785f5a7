namespace Willowmend.Engine;

/// <summary>A value that is made at its first use in each runtime and forgotten with it. Any thread may ask for it.</summary>
public sealed class PerRuntime<T>(Func<T> make) where T : class
{
    readonly Lock gate = new();
    Runtime? owner;
    T? value;

    /// <summary>The value of the current runtime, made now if there is none.</summary>
    public T Value
    {
        get
        {
            if (ReferenceEquals(Volatile.Read(ref owner), Runtime.Current) && value is { } made)
                return made;
            lock (gate)
            {
                if (owner != Runtime.Current || value == null)
                {
                    value = make();
                    Volatile.Write(ref owner, Runtime.Current);
                }
                return value;
            }
        }
    }

    /// <summary>The value of the current runtime, or null while none was made.</summary>
    public T? Existing => owner == Runtime.CurrentOrNull ? value : null;

    /// <summary>Forgets the value; the next use makes a new one.</summary>
    public void Forget()
    {
        lock (gate)
            (owner, value) = (null, null);
    }
}
