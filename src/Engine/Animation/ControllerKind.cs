using System.Numerics;

namespace Willowmend.Engine;

sealed class ControllerKind() : AssetKind<Controller>("controller")
{
    protected override void Write(AssetWriter to, Controller asset)
    {
        to.Write(asset.Clips.Count);
        foreach (var clip in asset.Clips)
            Write(to, clip);
    }

    protected override Controller ReadAsset(AssetReader from) => new(from.ReadMany(() => ReadClip(from)));

    static void Write(AssetWriter to, Clip clip)
    {
        to.Write(clip.Name);
        to.Write(clip.Length);
        to.Write(clip.Loops);
        to.Write(clip.Next ?? "");
        to.Write(clip.Layer);
        to.Write(clip.Tracks.Count);
        foreach (var track in clip.Tracks)
        {
            to.Write(track.Part);
            to.Write((byte)track.Kind);
            to.Write(track.Keys.Count);
            foreach (var key in track.Keys)
            {
                to.Write(key.Time);
                to.Write(key.Value);
                to.Write((byte)key.Ease);
            }
        }
        to.Write(clip.Calls.Count);
        foreach (var call in clip.Calls)
        {
            to.Write(call.Time);
            to.Write(call.Function);
        }
    }

    static Clip ReadClip(AssetReader from) => new(from.ReadString(), from.ReadSingle())
    {
        Loops = from.ReadBoolean(),
        Next = from.ReadString() is { Length: > 0 } next ? next : null,
        Layer = from.ReadInt32(),
        Tracks = from.ReadMany(() => new Track(from.ReadString(), (TrackKind)from.ReadByte(),
            from.ReadMany(() => new Key(from.ReadSingle(), from.ReadVector4(), (Ease)from.ReadByte())))),
        Calls = from.ReadMany(() => new ClipCall(from.ReadSingle(), from.ReadString())),
    };
}
