using System.Numerics;

namespace Willowmend.Engine;

/// <summary>The particles of one emitter, measured in canvas units from their effect.</summary>
sealed class ParticleStream(Emitter emitter)
{
    const float Degree = MathF.PI / 180;
    const int Most = 1000;

    static readonly Material light = new("Light");

    struct Particle
    {
        internal Vector2 Place, Speed;
        internal float Age, Life, Size, Angle, Spin, Tumble;
        internal int Sprite, Tint;
    }

    Particle[] particles = new Particle[8];
    float age, owed, walked;
    bool hasBurst;

    internal int Count { get; private set; }

    /// <summary>How far the outermost particle reaches from the effect.</summary>
    internal float Reach { get; private set; }

    internal void Begin()
    {
        age = 0;
        owed = 0;
        walked = 0;
        hasBurst = false;
    }

    internal void Clear() => Count = 0;

    /// <summary>Goes on by some seconds; false once there is nothing more to come.</summary>
    /// <param name="back">Where the effect was before, seen from where it is now.</param>
    internal bool Move(float seconds, Vector2 back, bool emits, bool loops, ref Dice dice)
    {
        Live(seconds, emitter.StaysBehind ? back : default);
        if (!emits)
            return false;
        age += seconds;
        if (loops && age >= emitter.Delay + emitter.Lasts && emitter.Lasts > 0)
            (age, hasBurst) = (emitter.Delay + (age - emitter.Delay) % emitter.Lasts, false);
        if (age < emitter.Delay)
            return true;
        var isOver = !loops && age > emitter.Delay + emitter.Lasts;
        var burst = hasBurst ? 0 : emitter.Burst;
        hasBurst = true;
        for (var i = 0; i < burst; i++)
            Add(ref dice, 0, default);
        if (isOver)
            return false;
        // Those that were due between two frames are spread over the time and the way between them.
        owed += emitter.Rate * seconds;
        walked += emitter.Trail * back.Length() / 100;
        var due = (int)owed + (int)walked;
        for (var i = 0; i < due; i++)
            Add(ref dice, seconds * i / due, back * i / due);
        (owed, walked) = (owed - (int)owed, walked - (int)walked);
        return true;
    }

    internal void Draw(DrawList list, in Place place, Vector4 tint)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        for (var i = 0; i < Count; i++)
        {
            ref readonly var particle = ref particles[i];
            var part = particle.Age / particle.Life;
            var color = emitter.ColorAt(part) * emitter.Tints[particle.Tint].Vector * tint;
            var size = emitter.SizeAt(part) * particle.Size / 2;
            if (color.W <= 0 || size.X == 0)
                continue;
            var sprite = emitter.Sprites[particle.Sprite];
            var half = new Vector2(size.X, size.Y * sprite.Size.Y / Math.Max(1, sprite.Size.X));
            if (particle.Tumble != 0)
            {
                var turn = MathF.Cos(particle.Tumble * particle.Age * 2 * MathF.PI + i);
                half.Y *= turn;
                color *= new Vector4(new Vector3(0.8f + 0.2f * MathF.Abs(turn)), 1);
            }
            var (sin, cos) = MathF.SinCos(emitter.FollowsWay ? MathF.Atan2(particle.Speed.Y, particle.Speed.X) : particle.Angle * Degree);
            var (along, across) = (new Vector2(cos, sin) * half.X, new Vector2(-sin, cos) * half.Y);
            var at = particle.Place;
            corners[0] = at - along - across;
            corners[1] = at + across - along;
            corners[2] = at + along + across;
            corners[3] = at + along - across;
            place.Draw(list, sprite, corners, color, emitter.IsLight ? light : null);
        }
    }

    void Live(float seconds, Vector2 shift)
    {
        Reach = 0;
        var slower = MathF.Exp(-emitter.Drag * seconds);
        for (var i = 0; i < Count; i++)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life)
            {
                particle = particles[--Count];
                i--;
                continue;
            }
            particle.Speed *= slower;
            particle.Speed.Y -= emitter.Gravity * seconds;
            particle.Place += particle.Speed * seconds + shift;
            particle.Angle += particle.Spin * seconds;
            Reach = Math.Max(Reach, particle.Place.Length() + particle.Size * 2);
        }
    }

    void Add(ref Dice dice, float since, Vector2 back)
    {
        if (Count == Most)
            return;
        if (Count == particles.Length)
            Array.Resize(ref particles, Count * 2);
        var from = PlaceIn(emitter.Shape, ref dice);
        var direction = emitter.Direction is { } given ? dice.In(given) * Degree
            : from == default ? dice.Next() * 2 * MathF.PI
            : MathF.Atan2(from.Y, from.X);
        var speed = new Vector2(MathF.Cos(direction), MathF.Sin(direction)) * dice.In(emitter.Speed);
        ref var added = ref particles[Count++];
        added = new()
        {
            Place = from * emitter.Extent + back + speed * since,
            Speed = speed,
            Age = since,
            Life = dice.In(emitter.Life),
            Size = dice.In(emitter.Size),
            Angle = dice.In(emitter.Angle),
            Spin = dice.In(emitter.Spin),
            Tumble = dice.In(emitter.Tumble),
            Sprite = dice.Below(emitter.Sprites.Count),
            Tint = dice.Below(emitter.Tints.Count),
        };
        Reach = Math.Max(Reach, added.Place.Length() + added.Size * 2);
    }

    /// <summary>A place in the shape, in parts of its extent.</summary>
    static Vector2 PlaceIn(EmitterShape shape, ref Dice dice)
    {
        switch (shape)
        {
            case EmitterShape.Box:
                return new(dice.Next() * 2 - 1, dice.Next() * 2 - 1);
            case EmitterShape.Disc or EmitterShape.Ring:
                var (sin, cos) = MathF.SinCos(dice.Next() * 2 * MathF.PI);
                return new Vector2(cos, sin) * (shape == EmitterShape.Ring ? 1 : MathF.Sqrt(dice.Next()));
            default:
                return default;
        }
    }
}
