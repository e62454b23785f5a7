namespace Willowmend.Engine;

/// <summary>Keeps controllers, and clips for all other assets that have some.</summary>
sealed class ControllerKind() : AssetKind<Controller>("controller")
{
    protected override void Write(AssetWriter to, Controller asset) => WriteClips(to, asset.Clips);
    protected override Controller ReadAsset(AssetReader from) => new(ReadClips(from));

    internal static void WriteClips(AssetWriter to, IReadOnlyList<Clip> clips)
    {
        to.Write(clips.Count);
        foreach (var clip in clips)
            Write(to, clip);
    }

    internal static Clip[] ReadClips(AssetReader from) => from.ReadMany(() => ReadClip(from));

    internal static void WriteKeys(AssetWriter to, IReadOnlyList<Key> keys)
    {
        to.Write(keys.Count);
        foreach (var key in keys)
        {
            to.Write(key.Time);
            to.Write(key.Value);
            to.Write((byte)key.Ease);
        }
    }

    internal static Key[] ReadKeys(AssetReader from) =>
        from.ReadMany(() => new Key(from.ReadSingle(), from.ReadVector4(), (Ease)from.ReadByte()));

    /// <summary>Keeps only where a sprite is found: it stays in its atlas.</summary>
    internal static void WriteSprite(AssetWriter to, Sprite sprite)
    {
        to.WriteReference(AssetPath.Parse(SpriteAtlas.PathOf(sprite.Atlas)));
        to.Write(sprite.Name);
    }

    /// <summary>The sprite in the size that the library takes.</summary>
    internal static Sprite ReadSprite(AssetReader from) => from.Library.Sprite($"{AssetPath.Parse(from.ReadString()).Name}/{from.ReadString()}");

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
            WriteKeys(to, track.Keys);
            to.Write(track.Sprites.Count);
            foreach (var sprite in track.Sprites)
                WriteSprite(to, sprite);
            to.Write(track.Acts.Count);
            foreach (var act in track.Acts)
                to.Write(act);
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
        Tracks = from.ReadMany(() => new Track(from.ReadString(), (TrackKind)from.ReadByte(), ReadKeys(from))
        {
            Sprites = from.ReadMany(() => ReadSprite(from)),
            Acts = from.ReadMany(from.ReadString),
        }),
        Calls = from.ReadMany(() => new ClipCall(from.ReadSingle(), from.ReadString())),
    };
}
