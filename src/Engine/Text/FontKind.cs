/*
 * Stores a font as its parts and an optional heavier font, with faces and fonts written as
 * references and read back as links in the same order.
 */
namespace Willowmend.Engine;

sealed class FontKind() : AssetKind<Font>("font")
{
    protected override void Write(AssetWriter to, Font asset)
    {
        to.Write(asset.Parts.Length);
        foreach (var part in asset.Parts)
        {
            to.WriteReference(part.Face.Path);
            // Counts the numbers, not the pairs: two ranges give 4.
            to.Write(part.Ranges.Length);
            foreach (var edge in part.Ranges)
                to.Write(edge);
            to.Write(part.Weight);
        }
        to.Write(asset.Heavier != null);
        if (asset.Heavier != null)
            to.WriteReference(asset.Heavier.Path);
    }

    protected override Font ReadAsset(AssetReader from) => new(
        from.ReadMany(() => new FontPart(from.ReadLink<FontFace>(), from.ReadMany(from.ReadInt32), from.ReadInt32())),
        from.ReadBoolean() ? from.ReadLink<Font>() : null);
}
