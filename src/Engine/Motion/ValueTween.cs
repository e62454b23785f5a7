namespace Willowmend.Engine;

/// <summary>A tween of one value, which may begin from a given one instead of what it finds.</summary>
public abstract class Tween<TValue>(object? target, float seconds) : Tween(target, seconds)
{
    /// <summary>Begins from this value, and sets it at once.</summary>
    public abstract Tween<TValue> From(TValue value);
}

/// <summary>Something about a thing that can be read, written and mixed from two values.</summary>
sealed record Property<TThing, TValue>(Func<TThing, TValue> Get, Action<TThing, TValue> Set, Func<TValue, TValue, float, TValue> Mix);

sealed class ValueTween<TThing, TValue>(object? target, TThing thing, Property<TThing, TValue> property, TValue to, float seconds)
    : Tween<TValue>(target, seconds)
{
    TValue from = default!;
    bool hasFrom;

    /// <summary>A tween whose start value is known, though nothing is set yet.</summary>
    internal ValueTween(object? target, TThing thing, Property<TThing, TValue> property, TValue to, float seconds, TValue from)
        : this(target, thing, property, to, seconds) => (this.from, hasFrom) = (from, true);

    public override Tween<TValue> From(TValue value)
    {
        (from, hasFrom) = (value, true);
        property.Set(thing, value);
        return this;
    }

    protected override void Begin()
    {
        if (!hasFrom)
            from = property.Get(thing);
    }

    protected override void Apply(float part) => property.Set(thing, part == 1 ? to : property.Mix(from, to, part));
}
