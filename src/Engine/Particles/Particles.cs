using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// Shows an effect, in the interface or in the world. It starts anew whenever its object is shown, has the place in the
/// drawing order, the fading and the size that its parents give it, and costs nothing once it is over.
/// </summary>
public sealed class Particles : Renderer, IMover
{
    ParticleEffect? effect;
    ParticleStream[] streams = [];
    Dice dice;
    Vector3 lastPlace;
    int startFrame;

    [Field]
    public ParticleEffect? Effect
    {
        get => effect;
        set
        {
            if (effect == value)
                return;
            effect = value;
            streams = value == null ? [] : [.. value.Emitters.Select(emitter => new ParticleStream(emitter))];
            if (IsActive)
                Appear();
        }
    }

    /// <summary>Off, it waits for <see cref="Play"/> when it is shown.</summary>
    [Field] public bool PlaysWhenShown { get; set; } = true;

    [Field] public Color Color { get; set; } = Color.White;

    /// <summary>True until it is stopped or, unless it loops, has sent out all that it has.</summary>
    public bool IsEmitting { get; private set; }

    /// <summary>True while there is something to see or still to come.</summary>
    public bool IsAlive { get; private set; }

    protected internal override bool IsStill => true;

    /// <summary>Begins to emit from the start. What is in the air stays there.</summary>
    public void Play()
    {
        IsEmitting = effect != null;
        IsAlive = effect != null;
        startFrame = Time.Frame;
        lastPlace = Object.Position;
        foreach (var stream in streams)
            stream.Begin();
    }

    /// <summary>Ends the emission only; what is in the air lives on.</summary>
    public void Stop() => IsEmitting = false;

    /// <summary>Takes away what is in the air and begins anew.</summary>
    public void Restart()
    {
        Clear();
        Play();
    }

    /// <summary>Stops and takes away what is in the air.</summary>
    public void Clear()
    {
        (IsEmitting, IsAlive) = (false, false);
        foreach (var stream in streams)
            stream.Clear();
        Changed();
    }

    void IMover.Move(Clocks clocks)
    {
        if (!IsAlive)
            return;
        // The frame in which it began is its moment 0.
        var seconds = clocks.Frame == startFrame ? 0 : clocks.Delta;
        var place = Object.Position;
        var moved = place == lastPlace ? default : Object.PointToLocal(lastPlace) / UnitSize;
        lastPlace = place;
        var emits = false;
        IsAlive = false;
        foreach (var stream in streams)
        {
            emits |= stream.Move(seconds, new(moved.X, moved.Y), IsEmitting, effect!.Loops, ref dice);
            IsAlive |= stream.Count > 0;
        }
        IsEmitting &= emits;
        IsAlive |= IsEmitting;
        Changed();
    }

    protected override void Activated()
    {
        base.Activated();
        dice = new((uint)Object.Id);
        Runtime.Current.Effects.Add(this);
        Appear();
    }

    protected override void Deactivated()
    {
        base.Deactivated();
        Runtime.Current.Effects.Remove(this);
    }

    void Appear()
    {
        Clear();
        if (PlaysWhenShown)
            Play();
    }

    protected internal override void Draw(DrawList list)
    {
        var place = new Place(Object.ToWorld, UnitSize);
        var tint = Color.Vector with { W = Color.A * list.Alpha };
        foreach (var stream in streams)
        {
            var bounds = Bounds.Around(place.Origin, place.Right * stream.Reach, place.Up * stream.Reach);
            if (stream.Count > 0 && list.Shows(bounds.Min, bounds.Max))
                stream.Draw(list, place, tint);
        }
    }
}
