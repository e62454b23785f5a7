namespace Willowmend.ContentBuilder.Motion;

/// <summary>
/// Reads a controller with its clips:
/// <code>
/// &lt;Controller like="Animations/Window"&gt;
///   &lt;Clip name="appear" then="normal"&gt;
///     &lt;Scale of="Root" keys="0: 0.8; 0.2: 1.05 SineOut; 0.3: 1"/&gt;
///     &lt;Call at="0.3" function="OnAnimationFinished"/&gt;
///   &lt;/Clip&gt;
/// &lt;/Controller&gt;
/// </code>
/// A key is a time in seconds, a value and, if wanted, the ease of the way to it. Places, angles, scales, colours and
/// opacity are told from how the part rests.
/// </summary>
static class ControllerFile
{
    static readonly string[] elements = [.. Enum.GetNames<TrackKind>(), "Call"];

    /// <param name="root">The file's root element.</param>
    /// <param name="find">Gives the clips of another controller by its path, or null.</param>
    internal static IReadOnlyList<Clip> Read(ElementReader root, Func<string, IReadOnlyList<Clip>?> find)
    {
        var clips = new List<Clip>();
        foreach (var child in root.Children)
        {
            if (child.Element.Name != "Clip")
                child.Unknown("Clip");
            else if (ReadClip(child, elements) is var clip && clips.Exists(other => Same(other.Name, clip.Name)))
                child.Error($"There are two clips \"{clip.Name}\".");
            else
                clips.Add(clip);
        }
        if (root.Text("like") is { } like)
        {
            if (find(like) is not { } others)
                root.Error($"There is no controller \"{like}\" to be like.");
            else
                clips.AddRange(others.Where(other => !clips.Exists(own => Same(own.Name, other.Name))));
        }
        root.Finish();
        foreach (var clip in clips)
            if (clip.Next != null && !clips.Exists(other => Same(other.Name, clip.Next)))
                root.Error($"\"{clip.Name}\" leads to \"{clip.Next}\", which is not there.{Names.Hint(clip.Next, clips.Select(other => other.Name))}");
        return clips;
    }

    /// <summary>Reads one clip of a controller or of any other file that has some.</summary>
    /// <param name="clip">The clip's element.</param>
    /// <param name="known">What may stand in it.</param>
    internal static Clip ReadClip(ElementReader clip, string[] known)
    {
        var tracks = new List<Track>();
        var calls = new List<ClipCall>();
        foreach (var child in clip.Children)
        {
            var name = child.Element.Name.LocalName;
            if (!known.Contains(name))
                child.Unknown(known);
            else if (name == "Call")
                calls.Add(new(child.Number("at", 0), child.Needed("function")));
            else
                tracks.Add(ReadTrack(child, Enum.Parse<TrackKind>(name)));
            child.Finish();
        }
        var end = tracks.Select(track => track.Keys[^1].Time).Concat(calls.Select(call => call.Time)).DefaultIfEmpty().Max();
        var read = new Clip(clip.Needed("name"), clip.Number("length", end))
        {
            Loops = clip.Flag("loops"),
            Next = clip.Text("then"),
            Layer = (int)clip.Number("layer", 0),
            Tracks = tracks,
            Calls = [.. calls.OrderBy(call => call.Time)],
        };
        if (read.Length < end)
            clip.Error($"\"{read.Name}\" ends at {read.Length} s, but something in it happens at {end} s.");
        clip.Finish();
        return read;
    }

    static Track ReadTrack(ElementReader track, TrackKind kind)
    {
        var part = track.Text("of") ?? "";
        if (kind < TrackKind.Sprite)
            return new(part, kind, KeyText.Read(track, "keys", kind));
        var names = new List<string>();
        var keys = KeyText.ReadNames(track, "keys", names);
        return kind == TrackKind.Act
            ? new(part, kind, keys) { Acts = names }
            : new(part, kind, keys) { Sprites = [.. names.Select(name => SpriteName.Read(track, name))] };
    }

    static bool Same(string a, string b) => a.Equals(b, StringComparison.OrdinalIgnoreCase);
}
