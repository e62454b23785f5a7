/*
 * Stores a font face as a short header, the raw memory of its sign and kern tables and the packed
 * fields, which makes the layout of FaceSign and FaceKern part of the format.
 */
using System.Runtime.InteropServices;

namespace Willowmend.Engine;

sealed class FontFaceKind() : AssetKind<FontFace>("fontface")
{
    protected override void Write(AssetWriter to, FontFace asset)
    {
        to.Write(asset.PixelsPerEm);
        to.Write(asset.Ascent);
        to.Write(asset.Descent);
        to.Write(asset.Signs.Length);
        to.Write(asset.Kerns.Length);
        to.Write(MemoryMarshal.AsBytes(asset.Signs));
        to.Write(MemoryMarshal.AsBytes(asset.Kerns.AsSpan()));
        to.Write(asset.Fields.Span);
    }

    protected override FontFace ReadAsset(AssetReader from)
    {
        var (pixelsPerEm, ascent, descent) = (from.ReadInt32(), from.ReadSingle(), from.ReadSingle());
        var signs = new FaceSign[from.ReadCount()];
        var kerns = new FaceKern[from.ReadCount()];
        from.BaseStream.ReadExactly(MemoryMarshal.AsBytes(signs.AsSpan()));
        from.BaseStream.ReadExactly(MemoryMarshal.AsBytes(kerns.AsSpan()));
        // The fields are stored without a length and take all that is left, so they must come
        // last.
        return new(pixelsPerEm, ascent, descent, signs, kerns, from.Rest);
    }
}
