using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// A ribbon behind a moving object. It stays in the world where the object was, thins out and fades after it has
/// arrived, and begins anew whenever the object is shown, so that a reused one draws no line across the screen.
/// </summary>
public sealed class Trail : Renderer, IMover
{
    readonly record struct Step(Vector3 Place, float Since);

    const float LeastStep = 6;

    readonly Queue<Step> steps = new();
    Vector3 last;
    float now;

    /// <summary>How long the ribbon stays behind.</summary>
    [Field] public float Seconds { get; set; } = 0.5f;

    /// <summary>Its width at the object, in canvas units.</summary>
    [Field] public float Width { get; set; } = 24;

    /// <summary>Stretched along the ribbon, with the object at its right end; null for a plain ribbon.</summary>
    [Field] public Sprite? Sprite { get; set; }

    [Field] public Color Color { get; set; } = Color.White;
    [Field] public Material? Material { get; set; }

    protected internal override bool IsStill => true;

    /// <summary>Takes the ribbon away. Call it before the object jumps.</summary>
    public void Clear()
    {
        steps.Clear();
        last = Object.Position;
        Changed();
    }

    void IMover.Move(Clocks clocks)
    {
        now += clocks.Delta;
        var place = Object.Position;
        var least = LeastStep * Scale;
        if (Vector3.DistanceSquared(place, last) >= least * least)
        {
            if (steps.Count == 0)
                steps.Enqueue(new(last, now));
            steps.Enqueue(new(last = place, now));
        }
        else if (steps.Count == 0)
            return;
        while (steps.TryPeek(out var oldest) && now - oldest.Since >= Seconds)
            steps.Dequeue();
        Changed();
    }

    protected override void Activated()
    {
        base.Activated();
        Runtime.Current.Effects.Add(this);
        Clear();
    }

    protected override void Deactivated()
    {
        base.Deactivated();
        Runtime.Current.Effects.Remove(this);
    }

    protected internal override void Draw(DrawList list)
    {
        if (steps.Count < 2)
            return;
        var uv = Sprite?.Uv ?? new(0, 1, 1, 0);
        var to = list.Add(steps.Count - 1, Sprite?.Texture, Material);
        var width = Width * Scale / 2;
        var tint = Color.Vector with { W = Color.A * list.Alpha };
        var (index, before, beforeSide, beforePart) = (-1, default(Vector3), default(Vector3), 0f);
        foreach (var step in steps)
        {
            var part = Math.Clamp(1 - (now - step.Since) / Seconds, 0, 1);
            var way = Vector3.Normalize(step.Place - before);
            var side = new Vector3(-way.Y, way.X, 0) * (width * part);
            if (index == 0)
                beforeSide = side;
            if (index >= 0)
            {
                to[index * 4] = Corner(before - beforeSide, beforePart, isUpper: false);
                to[index * 4 + 1] = Corner(before + beforeSide, beforePart, isUpper: true);
                to[index * 4 + 2] = Corner(step.Place + side, part, isUpper: true);
                to[index * 4 + 3] = Corner(step.Place - side, part, isUpper: false);
            }
            index = index + 1;
            before = step.Place;
            beforeSide = side;
            beforePart = part;
        }

        Vertex Corner(Vector3 at, float part, bool isUpper) => new()
        {
            Position = at,
            Uv = new(float.Lerp(uv.X, uv.Z, part), isUpper ? uv.W : uv.Y),
            Color = tint with { W = tint.W * part },
        };
    }

    /// <summary>The size of a canvas unit in the world.</summary>
    float Scale => Object.WorldScale.Y * UnitSize;
}
