/*
 * Turns an atlas into a table of texture references followed by its sprites, each of which names
 * its texture by index in that table. Writing and reading mirror each other field by field with no
 * tags between, so a change to one side needs the same change in the other, and bundles written
 * before no longer read correctly. Pixels stay out: loading an atlas loads its textures through
 * the reader's references.
 */
using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Keeps an atlas beside its textures, which are assets of their own called like their names.</summary>
sealed class SpriteAtlasKind() : AssetKind<SpriteAtlas>("atlas")
{
    protected override void Write(AssetWriter to, SpriteAtlas asset)
    {
        to.Write(asset.Name);
        // Sprites on textures A, B, A give the table A, B and the indices 0, 1, 0.
        var textures = asset.Sprites.Select(sprite => sprite.Texture).Distinct().ToList();
        to.Write(textures.Count);
        // A texture's name must parse as an asset path, and going through WriteReference also puts
        // it among the writer's references.
        foreach (var texture in textures)
            to.WriteReference(AssetPath.Parse(texture.Name));
        to.Write(asset.Sprites.Count);
        foreach (var sprite in asset.Sprites)
        {
            to.Write(textures.IndexOf(sprite.Texture));
            Write(to, sprite);
        }
    }

    protected override SpriteAtlas ReadAsset(AssetReader from)
    {
        var name = from.ReadString();
        var textures = new Texture?[from.ReadInt32()];
        for (var i = 0; i < textures.Length; i++)
            textures[i] = from.ReadReference<Texture>();
        var sprites = new Sprite[from.ReadCount()];
        for (var i = 0; i < sprites.Length; i++)
            sprites[i] = ReadSprite(from, name, textures[from.ReadInt32()] ?? StandIn.Texture);
        return new(name, sprites);
    }

    static void Write(AssetWriter to, Sprite sprite)
    {
        to.Write(sprite.Name);
        Write(to, sprite.Pixels.Min);
        Write(to, sprite.Pixels.Size);
        Write(to, sprite.Size);
        Write(to, sprite.Pivot);
        Write(to, new Vector2(sprite.Border.Left, sprite.Border.Bottom));
        Write(to, new Vector2(sprite.Border.Right, sprite.Border.Top));
        to.Write(sprite.Outline.Length);
        foreach (var point in sprite.Outline)
            Write(to, point);
    }

    static Sprite ReadSprite(AssetReader from, string atlas, Texture texture)
    {
        var name = from.ReadString();
        // Arguments are evaluated from left to right, which keeps these reads in the order of the
        // writes.
        var pixels = new Box(ReadVector(from), ReadVector(from));
        var (size, pivot) = (ReadVector(from), ReadVector(from));
        var (lowerLeft, upperRight) = (ReadVector(from), ReadVector(from));
        var outline = new Vector2[from.ReadCount()];
        for (var i = 0; i < outline.Length; i++)
            outline[i] = ReadVector(from);
        return new()
        {
            Name = name,
            Atlas = atlas,
            Texture = texture,
            Pixels = pixels,
            Size = size,
            Pivot = pivot,
            Border = new(lowerLeft.X, lowerLeft.Y, upperRight.X, upperRight.Y),
            Outline = outline,
        };
    }

    static void Write(AssetWriter to, Vector2 value)
    {
        to.Write(value.X);
        to.Write(value.Y);
    }

    static Vector2 ReadVector(AssetReader from) => new(from.ReadSingle(), from.ReadSingle());
}
