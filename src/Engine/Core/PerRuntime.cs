namespace Willowmend.Engine;

/// <summary>
/// A value that belongs to the current runtime and is forgotten with it. Any thread may ask for it; with a maker it is made
/// at its first use.
/// </summary>
public sealed class PerRuntime<T>(Func<T>? make = null) where T : class
{
    readonly Lock gate = new();
    volatile Entry? entry;

    /// <summary>The value of the current runtime, made now if there is none.</summary>
    public T Value
    {
        get
        {
            if (Existing is { } found)
                return found;
            lock (gate)
                return Existing ?? (Existing = make!());
        }
    }

    /// <summary>The value of the current runtime, or null while there is none.</summary>
    public T? Existing
    {
        get => entry is { } now && now.Owner == Runtime.CurrentOrNull ? now.Value : null;
        set => entry = value == null ? null : new(Runtime.Current, value);
    }

    sealed record Entry(Runtime Owner, T Value);
}
