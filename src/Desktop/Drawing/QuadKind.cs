namespace Willowmend.Desktop.Drawing;

/// <summary>What a quad shows, which decides how its pixels are worked out. Each has a shader part of its name.</summary>
enum QuadKind
{
    Picture,
    Letter,
    Solid,
    /// <summary>Shadows on solid things and nothing else.</summary>
    Floor,
    /// <summary>How high a thing is, on the <see cref="ShadowMap"/>.</summary>
    Shadow,
}
