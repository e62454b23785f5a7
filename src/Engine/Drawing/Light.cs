using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Shines on all solid things along its object's forward axis, like the sun. The oldest one that is on counts.</summary>
public sealed class Light : Component
{
    /// <summary>What the light adds on the sides that it falls on.</summary>
    [Field] public Color Color { get; set; } = new(0.55f, 0.53f, 0.5f);

    /// <summary>What all sides get, whichever way they face.</summary>
    [Field] public Color Around { get; set; } = new(0.62f, 0.64f, 0.68f);

    public Vector3 Direction => Object.Forward;

    protected override void Activated() => Runtime.Current.Stage.Lights.Add(this);
    protected override void Deactivated() => Runtime.Current.Stage.Lights.Remove(this);
}
