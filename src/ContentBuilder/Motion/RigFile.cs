using System.Numerics;
using Willowmend.ContentBuilder.Art;

namespace Willowmend.ContentBuilder.Motion;

/// <summary>
/// Reads a figure: a drawing of the same name whose groups are the parts, the bones they hang on, and clips.
/// <code>
/// &lt;Rig origin="130 330"&gt;
///   &lt;Bone name="body" at="130 240"&gt;
///     &lt;Bone name="head" at="130 130"/&gt;
///   &lt;/Bone&gt;
///   &lt;Part name="head.wink" hidden="yes"/&gt;
///   &lt;Clip name="nod" loops="yes"&gt;&lt;Turn of="head" keys="0: 0; 0.4: 8; 0.8: 0"/&gt;&lt;/Clip&gt;
/// &lt;/Rig&gt;
/// </code>
/// Bones stand where they do in the drawing. A group hangs on the bone of its own name, up to a dot in it: "head.wink" on
/// "head". The first group is drawn first, behind all others. A clip may have more names in "also". The figure also comes
/// out as a controller with the same clips, for objects that an animator moves.
/// </summary>
sealed class RigFile(ElementReader root, FigureDrawing drawing, string path, JobOutput output)
{
    static readonly string[] clipElements = ["Move", "Turn", "Scale", "Tint", "Fade", "Show", "Call"];

    readonly List<Bone> bones = [];
    readonly List<Vector2> joints = [];

    internal void Build()
    {
        var origin = root.Point("origin", default);
        var parts = new Dictionary<string, (string Skin, bool IsHidden)>();
        var clips = new List<Clip>();
        foreach (var child in root.Children)
            switch (child.Element.Name.LocalName)
            {
                case "Bone":
                    ReadBone(child, -1, origin);
                    break;
                case "Part":
                    parts[Known(child, child.Needed("name"), drawing.Parts)] = (child.Text("skin") ?? "", child.Flag("hidden"));
                    child.Finish();
                    break;
                case "Clip":
                    ReadClip(child, clips);
                    break;
                default:
                    child.Unknown("Bone", "Part", "Clip");
                    break;
            }
        root.Finish();
        output.Add(path, new Rig(bones, ReadSlots(parts), clips));
        output.Add(path, new Controller(clips.Select(Acted)));
    }

    void ReadBone(ElementReader element, int parent, Vector2 from)
    {
        var at = element.Point("at", from);
        bones.Add(new(element.Needed("name"), parent, new(at.X - from.X, from.Y - at.Y), element.Number("angle", 0)));
        joints.Add(at);
        element.Finish();
        var index = bones.Count - 1;
        foreach (var child in element.Children)
            if (child.Element.Name == "Bone")
                ReadBone(child, index, at);
            else
                child.Unknown("Bone");
    }

    List<Slot> ReadSlots(Dictionary<string, (string Skin, bool IsHidden)> parts)
    {
        var slots = new List<Slot>();
        var bitmaps = drawing.Draw();
        var pages = new AtlasPages();
        var places = pages.Place([.. bitmaps.Select(part => part.Picture)]);
        if (pages.Pages.Count != 1)
            root.Error("The figure's parts need more than one texture; draw it smaller.");
        var page = pages.Pages[0];
        var texture = new Texture(path, page.Width, page.Height, page.Pixels);
        output.Add(path, texture);
        var half = page.Half();
        output.Add(Rig.HalfPathOf(path), new Texture(Rig.HalfPathOf(path), half.Width, half.Height, half.Pixels));
        for (var i = 0; i < bitmaps.Count; i++)
        {
            var (name, picture, middle) = bitmaps[i];
            var boneName = name.Split('.')[0];
            var bone = bones.FindIndex(bone => bone.Name == boneName);
            if (bone < 0)
            {
                root.Error($"The part \"{name}\" hangs on no bone.{Names.Hint(boneName, bones.Select(bone => bone.Name))}");
                continue;
            }
            var size = new Vector2(picture.Width, picture.Height);
            var sprite = new Sprite { Name = name, Texture = texture, Pixels = new(new(places[i].X, places[i].Y), size), Size = size / FigureDrawing.Scale };
            var (skin, isHidden) = parts.GetValueOrDefault(name, ("", false));
            slots.Add(new(name, bone, sprite, new(middle.X - joints[bone].X, joints[bone].Y - middle.Y), skin, isHidden));
        }
        return slots;
    }

    void ReadClip(ElementReader element, List<Clip> clips)
    {
        var otherNames = element.Text("also") ?? "";
        var clip = ControllerFile.ReadClip(element, clipElements);
        foreach (var (track, child) in clip.Tracks.Zip(element.Children.Where(child => child.Element.Name != "Call")))
            Known(child, track.Part, track.Kind is TrackKind.Move or TrackKind.Turn or TrackKind.Scale ? bones.Select(bone => bone.Name) : drawing.Parts);
        clips.Add(clip);
        foreach (var name in otherNames.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            clips.Add(new(name, clip.Length) { Loops = clip.Loops, Tracks = clip.Tracks, Calls = clip.Calls });
    }

    /// <summary>The same clip for animators, which have the puppet beside them play it.</summary>
    static Clip Acted(Clip clip) =>
        new(clip.Name, clip.Length) { Loops = clip.Loops, Tracks = [new("", TrackKind.Act, new Key(0, default)) { Acts = [clip.Name] }] };

    static string Known(ElementReader element, string name, IEnumerable<string> names)
    {
        var all = names.ToList();
        if (!all.Contains(name))
            element.Error($"There is no \"{name}\" here.{Names.Hint(name, all)}");
        return name;
    }
}
