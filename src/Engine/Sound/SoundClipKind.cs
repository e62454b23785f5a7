/*
 * Stores a clip's packed bytes unchanged; reading hands them to SoundClip's constructor, which
 * checks them.
 */
namespace Willowmend.Engine;

sealed class SoundClipKind() : AssetKind<SoundClip>("sound")
{
    protected override void Write(AssetWriter to, SoundClip asset) => to.Write(asset.Data);
    protected override SoundClip ReadAsset(AssetReader from) => new(from.Path.ToString(), from.ReadRest());
}
