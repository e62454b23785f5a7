using System.Numerics;

namespace Willowmend.ContentBuilder.Village;

/// <summary>
/// How the plan of the village becomes a world. The plan counts in units of the screen from the land's lower left corner, x
/// to the right and y up; 100 of them are one of the world's, whose middle is the view from the cottage yard.
/// </summary>
static class Plan
{
    internal const int World = 1;
    internal const string Folder = "Decoration/Worlds/World1";

    /// <summary>How far things of equal height stand apart in depth, so that the later one lies in front.</summary>
    internal const float Step = 0.001f;

    /// <summary>The depth of what lies on the ground, behind everything that stands.</summary>
    internal const float FlatDepth = 500;

    const float Unit = 100;

    /// <summary>A thing is the farther away the higher on the screen its foot is.</summary>
    const float DepthOfHeight = 0.57735f;

    internal static readonly Vector2 Size = new(2600, 3600);

    /// <summary>So far the land goes on below its lower edge, for the lowest places to be seen over what covers the lower part of the screen.</summary>
    internal const float Below = 450;

    static readonly Vector2 middle = new(500, 807);

    internal static Vector2 ToWorld(Vector2 plan) => (plan - middle) / Unit;

    /// <summary>Where a thing stands whose foot is there.</summary>
    internal static Vector3 Stand(Vector2 plan) => ToWorld(plan) is var at ? new(at, at.Y * DepthOfHeight) : default;

    internal static float Length(float units) => units / Unit;

    internal static int AreaOf(int place) => place / 1000;

    /// <summary>An atlas of the world, as templates name it.</summary>
    internal static string Atlas(string folder, string name) => $"{Folder}/SpriteAtlas/{folder}/{name}";
}
