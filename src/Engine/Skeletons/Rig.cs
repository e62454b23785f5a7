using System.Numerics;

namespace Willowmend.Engine;

/// <summary>A joint of a figure, placed and turned (in degrees) from its parent. Parents come before their children.</summary>
/// <param name="Parent">The parent's index, or -1.</param>
public readonly record struct Bone(string Name, int Parent, Vector2 Place, float Angle = 0);

/// <summary>A picture that hangs on a bone.</summary>
/// <param name="Place">Where the middle of the picture lies, from the bone.</param>
/// <param name="Skin">The picture is only there while this skin is worn; empty for always.</param>
/// <param name="IsHidden">Hidden until a clip shows it.</param>
public sealed record Slot(string Name, int Bone, Sprite Sprite, Vector2 Place, string Skin = "", bool IsHidden = false);

/// <summary>
/// A figure made of parts: bones, the pictures on them from back to front, and the clips that it can play. In its clips
/// Move, Turn and Scale name bones, all else names slots.
/// </summary>
public sealed class Rig
{
    readonly Dictionary<string, Clip> clips = new(StringComparer.Ordinal);
    readonly Dictionary<Clip, int[]> targets = [];

    public Rig(IEnumerable<Bone> bones, IEnumerable<Slot> slots, IEnumerable<Clip> clips)
    {
        BoneArray = [.. bones];
        SlotArray = [.. slots];
        foreach (var clip in clips)
        {
            this.clips.Add(clip.Name, clip);
            targets.Add(clip, [.. clip.Tracks.Select(TargetOf)]);
        }
        foreach (var slot in Slots)
            Reach = Math.Max(Reach, (PlaceOf(slot.Bone) + slot.Place).Length() + slot.Sprite.Size.Length() / 2);
    }

    /// <summary>Where the content build puts a rig's texture in half size.</summary>
    public static string HalfPathOf(string texture) => $"{texture}.half";

    public IReadOnlyList<Clip> Clips => [.. clips.Values];

    /// <summary>How far from its origin the figure reaches at rest, in canvas units.</summary>
    public float Reach { get; }

    public IReadOnlyList<Bone> Bones => BoneArray;

    /// <summary>From back to front.</summary>
    public IReadOnlyList<Slot> Slots => SlotArray;

    internal Bone[] BoneArray { get; }
    internal Slot[] SlotArray { get; }

    /// <summary>The clip of exactly this name, or null.</summary>
    public Clip? Find(string name) => clips.GetValueOrDefault(name);

    public int SlotOf(string name) => Array.FindIndex(SlotArray, slot => slot.Name == name);

    /// <summary>For each track of a clip the index of its bone or slot; -1 where there is none.</summary>
    internal int[] TargetsOf(Clip clip) => targets[clip];

    int TargetOf(Track track) => track.Kind is TrackKind.Move or TrackKind.Turn or TrackKind.Scale
        ? Array.FindIndex(BoneArray, bone => bone.Name == track.Part)
        : SlotOf(track.Part);

    Vector2 PlaceOf(int bone) => bone < 0 ? default : Bones[bone].Place + PlaceOf(Bones[bone].Parent);
}
