/*
 * Stores a film as its size and rate, an optional sound path and then frames with their lengths;
 * ReadAsset must take the fields in the order in which Write puts them.
 */
namespace Willowmend.Engine;

sealed class VideoClipKind() : AssetKind<VideoClip>("video")
{
    protected override void Write(AssetWriter to, VideoClip asset)
    {
        to.Write(asset.Width);
        to.Write(asset.Height);
        to.Write(asset.Rate);
        // Tells ReadAsset whether a path follows, as a silent film stores none.
        to.Write(asset.Sound != "");
        if (asset.Sound != "")
            to.WriteReference(AssetPath.Parse(asset.Sound));
        to.Write(asset.Frames.Length);
        foreach (var frame in asset.Frames)
        {
            to.Write(frame.Length);
            to.Write(frame);
        }
    }

    protected override VideoClip ReadAsset(AssetReader from)
    {
        var (width, height, rate) = (from.ReadInt32(), from.ReadInt32(), from.ReadInt32());
        var sound = from.ReadBoolean() ? from.ReadString() : "";
        var count = from.ReadInt32();
        if (width is < 1 or > 4096
            || height is < 1 or > 4096
            || rate is < 1 or > 120
            || count is < 1 or > 1 << 20)
            throw new InvalidDataException($"The video \"{from.Path}\" is damaged.");
        // Made only after the check above, so a damaged count cannot ask for more than 1 << 20 =
        // 1,048,576 frames.
        var frames = new byte[count][];
        for (var i = 0; i < count; i++)
            frames[i] = from.ReadBytes(from.ReadCount());
        return new(from.Path.ToString(), width, height, rate, frames) { Sound = sound };
    }
}
