using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Where a flat thing lies in the world: its origin and its two axes, each as long as one of its own units.</summary>
readonly record struct Place(Vector3 Right, Vector3 Up, Vector3 Origin)
{
    internal Place(in Matrix4x4 toWorld, float unit = 1) : this(
        new Vector3(toWorld.M11, toWorld.M12, toWorld.M13) * unit,
        new Vector3(toWorld.M21, toWorld.M22, toWorld.M23) * unit,
        toWorld.Translation)
    {
    }

    internal Vector3 At(Vector2 point) => Origin + Right * point.X + Up * point.Y;

    /// <summary>Draws a whole sprite between four corners in this place: lower left, upper left, upper right, lower right.</summary>
    internal void Draw(DrawList list, Sprite sprite, ReadOnlySpan<Vector2> corners, Vector4 color, Material? material = null)
    {
        var uv = sprite.Uv;
        var to = list.Add(1, sprite.Texture, material);
        for (var i = 0; i < 4; i++)
            to[i] = new()
            {
                Position = At(corners[i]),
                Uv = new(i < 2 ? uv.X : uv.Z, i is 1 or 2 ? uv.W : uv.Y),
                Color = color,
            };
    }
}
