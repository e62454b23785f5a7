/*
 * Stores a text style as three colours followed by three lengths and reads it back in the same
 * order.
 */
namespace Willowmend.Engine;

sealed class TextStyleKind() : AssetKind<TextStyle>("textstyle")
{
    protected override void Write(AssetWriter to, TextStyle asset)
    {
        to.Write(asset.Face.Vector);
        to.Write(asset.Outline.Vector);
        to.Write(asset.Shadow.Vector);
        to.Write(asset.OutlineWidth);
        to.Write(asset.ShadowDrop);
        to.Write(asset.ShadowBlur);
    }

    /// <summary>
    /// Initializers run from top to bottom, so their order must match Write; a new or moved value
    /// has to change in both places.
    /// </summary>
    protected override TextStyle ReadAsset(AssetReader from) => new()
    {
        Face = ReadColor(from),
        Outline = ReadColor(from),
        Shadow = ReadColor(from),
        OutlineWidth = from.ReadSingle(),
        ShadowDrop = from.ReadSingle(),
        ShadowBlur = from.ReadSingle(),
    };

    static Color ReadColor(AssetReader from)
    {
        var parts = from.ReadVector4();
        return new(parts.X, parts.Y, parts.Z, parts.W);
    }
}
