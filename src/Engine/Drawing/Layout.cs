using System.Numerics;

namespace Willowmend.Engine;

/// <summary>The shape of all that the player sees, whatever the window's size.</summary>
public static class Layout
{
    public const float Width = 768;
    public const float Height = 1366;

    /// <summary>In canvas units, 100 of which are one unit of the world.</summary>
    public static Vector2 Size => new(Width, Height);

    public const float Aspect = Width / Height;
}
