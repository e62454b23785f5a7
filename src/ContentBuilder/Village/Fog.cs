using System.Numerics;

namespace Willowmend.ContentBuilder.Village;

/// <summary>
/// Lays one field of clouds over the whole land, large ones and beneath them small ones for its edges. An area that is closed
/// shows those of them that lie over it, so that neighbours under fog have no seam between them.
/// </summary>
sealed class Fog(Atlas pictures, string atlas, IReadOnlyList<Fog.Area> areas)
{
    internal sealed record Area(int Id, Vector2 Lower, Vector2 Upper);

    /// <summary>What the sprite of a cloud is called, and each object that shall show one.</summary>
    const string Sprite = "fog";

    /// <summary>How far fog reaches over the land's edges, and up over the trees behind an area.</summary>
    const float Over = 90, OverTrees = 180;

    /// <summary>So near a cloud comes to open land with its clear corners.</summary>
    const float Corner = 16;

    /// <summary>How deep small clouds go in from open land: behind the large ones at the sides, and before them at the lower edge.</summary>
    const float Border = 190, Hem = 100;

    /// <summary>What lies a unit higher is so much farther away; all of a layer is before the trees that it covers.</summary>
    const float DepthOfHeight = 5e-6f;

    internal static readonly Piece Cloud = new("parts/fog.svg", new(260, 210), default, 0, false, "", "", false, false);

    readonly List<Piece> large = Lay(Cloud.Size, 1), small = Lay(Cloud.Size * 0.45f, 2);

    /// <summary>The clouds over an area, without their pictures: the game gives them to those that are to be seen.</summary>
    internal TemplatePart Layer(Area area)
    {
        // Beside an area that opened before, it keeps out of what lies behind that as well.
        var open = areas.Where(other => other.Id < area.Id)
            .Select(other => other.Lower.Y < area.Lower.Y ? other : other with { Upper = new(other.Upper.X, float.MaxValue) }).ToList();
        var (lower, upper) = (area.Lower, area.Upper + new Vector2(0, OverTrees));
        var reach = area.Upper - area.Lower;
        if (lower.X < reach.X)
            lower.X = -Over;
        if (upper.X > Plan.Size.X - reach.X)
            upper.X = Plan.Size.X + Over;
        if (area.Upper.Y > Plan.Size.Y - reach.Y)
            upper.Y = Plan.Size.Y + OverTrees;
        var clouds = large.Where(cloud => Belongs(cloud) && cloud.At.Y > lower.Y + Hem / 2).Select(cloud => Show(cloud, 0))
            .Concat(small.Where(cloud => Belongs(cloud) && IsAtBorder(cloud)).Select(cloud => Show(cloud, cloud.At.Y < lower.Y + Hem ? -2 * Plan.Size.Y : 2 * Plan.Size.Y)));
        return new($"{area.Id}") { Position = Plan.Stand(area.Lower), Children = [.. clouds] };

        bool Belongs(Piece cloud) => cloud.At.Y >= lower.Y && Overlap(cloud, lower, upper, 0) && !open.Exists(other => Overlap(cloud, other.Lower, other.Upper, -Corner));

        bool IsAtBorder(Piece cloud) => cloud.At.Y < lower.Y + Hem || open.Exists(other => Overlap(cloud, other.Lower, other.Upper, Border));

        TemplatePart Show(Piece cloud, float behind)
        {
            var part = pictures.Show(atlas, Sprite, cloud with { At = cloud.At - area.Lower }, (cloud.At.Y + behind) * DepthOfHeight);
            return part with { Components = [], Scale = part.Scale * new Vector3(cloud.IsMirrored ? -1 : 1, 1, 1) };
        }
    }

    /// <summary>Rows of clouds that overlap, none quite like the other.</summary>
    static List<Piece> Lay(Vector2 size, int seed)
    {
        var (clouds, chance) = (new List<Piece>(), new Random(seed));
        for (var y = 0f; y < Plan.Size.Y + OverTrees; y += size.Y * 0.34f)
            for (var x = -Over; x < Plan.Size.X + Over + size.X / 2; x += size.X * 0.48f)
                clouds.Add(Cloud with { Size = size * (1 + Vary(0.35f)), At = new(x + size.X * Vary(0.2f), y + size.Y * Vary(0.1f)), IsMirrored = chance.Next(2) > 0 });
        return clouds;

        float Vary(float most) => (chance.NextSingle() * 2 - 1) * most;
    }

    /// <summary>Whether a cloud comes nearer to a box than this; a margin below 0 lets it reach into the box.</summary>
    static bool Overlap(Piece cloud, Vector2 lower, Vector2 upper, float margin) =>
        cloud.At.X + cloud.Size.X / 2 > lower.X - margin && cloud.At.X - cloud.Size.X / 2 < upper.X + margin
        && cloud.At.Y + cloud.Size.Y > lower.Y - margin && cloud.At.Y < upper.Y + margin;
}
