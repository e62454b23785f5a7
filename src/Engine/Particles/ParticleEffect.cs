namespace Willowmend.Engine;

/// <summary>Particles from some emitters, drawn from the first emitter to the last.</summary>
public sealed class ParticleEffect(IEnumerable<Emitter> emitters)
{
    public IReadOnlyList<Emitter> Emitters { get; } = [.. emitters];

    /// <summary>Emits again and again until it is stopped.</summary>
    public bool Loops { get; init; }
}
