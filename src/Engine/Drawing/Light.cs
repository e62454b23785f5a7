using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Where light on solid things comes from, and what is left of it where none comes.</summary>
public enum LightRole
{
    /// <summary>From far away along its object's forward axis. It throws shadows.</summary>
    Sun,
    /// <summary>From everywhere above.</summary>
    Above,
    /// <summary>From everywhere below.</summary>
    Below,
    /// <summary>The colour of the shadows on a <see cref="ShadowFloor"/>. Its alpha tells how dark they are.</summary>
    Shadow,
}

/// <summary>Shines on all solid things. Of each kind the oldest one that is on counts.</summary>
public sealed class Light : Component, ITinted
{
    [Field] public LightRole Role { get; set; }

    [Field] public Color Color { get; set; } = Color.White;

    public Vector3 Direction => Object.Forward;

    protected override void Activated() => Runtime.Current.Stage.Lights.Add(this);
    protected override void Deactivated() => Runtime.Current.Stage.Lights.Remove(this);
}
