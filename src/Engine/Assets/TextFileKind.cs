/*
 * Stores the bytes bare, without a length, because reading takes all that remains.
 */
namespace Willowmend.Engine;

sealed class TextFileKind() : AssetKind<TextFile>("text")
{
    protected override void Write(AssetWriter to, TextFile asset) => to.Write(asset.Bytes);
    protected override TextFile ReadAsset(AssetReader from) => new(from.ReadRest());
}
