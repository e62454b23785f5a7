namespace Willowmend.Engine;

/// <summary>
/// A value that belongs to the current runtime and is forgotten with it. Any thread may ask for it; with a maker it is made
/// at its first use.
/// </summary>
public sealed class PerRuntime<T>(Func<T>? make = null) where T : class
{
    readonly int place = Belongings.NewPlace();

    /// <summary>The value of the current runtime, made now if there is none.</summary>
    public T Value
    {
        get
        {
            if (Existing is { } found)
                return found;
            var kept = Runtime.Current.Belongings[place];
            lock (kept.Gate)
                return (T)(kept.Thing ??= make!());
        }
    }

    /// <summary>The value of the current runtime, or null while there is none.</summary>
    public T? Existing
    {
        get => (T?)Runtime.CurrentOrNull?.Belongings[place].Thing;
        set => Runtime.Current.Belongings[place].Thing = value;
    }
}
