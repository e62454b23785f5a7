/*
 * Works out where a puppet's bones and slots are and draws the slots. For each pose, Puppet calls
 * Clear, then Set for each clip track from the lowest puppet track up, so that later values
 * replace earlier ones, then Settle, which turns the wanted joints into matrices. Draw and PlaceOf
 * read those matrices, so they show the last settled pose. Only bones blend; colours and
 * visibility change at once.
 */
using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Where the bones and slots of one puppet are.</summary>
sealed class PuppetPose
{
    /// <summary>How far a bone is moved, turned and stretched from its rest.</summary>
    record struct Joint(Vector2 Move, float Turn, Vector2 Scale)
    {
        internal static readonly Joint Rest = new(default, 0, Vector2.One);

        /// <summary>
        /// Turns mix as plain numbers, not by the shorter way round: halfway from 350 to 10 is 180.
        /// </summary>
        internal static Joint Mix(in Joint a, in Joint b, float part) =>
            new(Vector2.Lerp(a.Move, b.Move, part), float.Lerp(a.Turn, b.Turn, part), Vector2.Lerp(a.Scale, b.Scale, part));
    }

    struct Look
    {
        internal Vector4 Color;
        internal bool IsThere;
    }

    readonly Rig rig;
    readonly Joint[] wanted, shown, before;
    readonly Look[] looks;
    readonly Matrix3x2[] places;

    internal PuppetPose(Rig rig)
    {
        this.rig = rig;
        wanted = new Joint[rig.BoneArray.Length];
        (shown, before) = (new Joint[wanted.Length], new Joint[wanted.Length]);
        places = new Matrix3x2[wanted.Length];
        looks = new Look[rig.SlotArray.Length];
        Tints = new Color[looks.Length];
        Array.Fill(Tints, Color.White);
        // Settling the rest pose here gives the first blend a real start; otherwise shown would
        // hold zero scales and the puppet would grow from nothing.
        Clear();
        Settle(1);
    }

    /// <summary>What code tints the slots with.</summary>
    internal Color[] Tints { get; }

    internal void Clear()
    {
        Array.Fill(wanted, Joint.Rest);
        for (var i = 0; i < looks.Length; i++)
            looks[i] = new() { Color = Vector4.One, IsThere = !rig.SlotArray[i].IsHidden };
    }

    internal void Set(TrackKind kind, int target, Vector4 value)
    {
        // The target is a bone for the first three kinds and a slot for the others; a negative one
        // has nothing to change.
        if (target < 0)
            return;
        switch (kind)
        {
            case TrackKind.Move: wanted[target].Move = new(value.X, value.Y); break;
            case TrackKind.Turn: wanted[target].Turn = value.Z; break;
            case TrackKind.Scale: wanted[target].Scale = new(value.X, value.Y); break;
            // Tint leaves W alone and Fade sets only W, so both can work on one slot in either
            // order.
            case TrackKind.Tint: looks[target].Color = value with { W = looks[target].Color.W }; break;
            case TrackKind.Fade: looks[target].Color.W = value.X; break;
            case TrackKind.Show: looks[target].IsThere = value.X > 0; break;
        }
    }

    /// <summary>Takes what is shown now as the start of a blend.</summary>
    internal void BeginBlend() => shown.CopyTo(before, 0);

    /// <summary>Places all bones as wanted, mixed with the blend's start (0) up to what is wanted alone (1).</summary>
    internal void Settle(float blend)
    {
        for (var i = 0; i < shown.Length; i++)
        {
            ref readonly var bone = ref rig.BoneArray[i];
            shown[i] = blend < 1 ? Joint.Mix(before[i], wanted[i], blend) : wanted[i];
            var (move, turn, scale) = shown[i];
            places[i] = Matrix3x2.CreateScale(scale)
                * Matrix3x2.CreateRotation((bone.Angle + turn) * (MathF.PI / 180))
                * Matrix3x2.CreateTranslation(bone.Place + move);
            // A parent must stand before its children in the array, or they would follow its place
            // from the last settling.
            if (bone.Parent >= 0)
                places[i] *= places[bone.Parent];
        }
    }

    internal Vector2 PlaceOf(int slot) => Vector2.Transform(rig.SlotArray[slot].Place, places[rig.SlotArray[slot].Bone]);

    internal void Draw(DrawList list, in Place place, Vector4 tint, HashSet<string> skins)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        for (var i = 0; i < looks.Length; i++)
        {
            var slot = rig.SlotArray[i];
            // A slot that names a skin needs it worn; one that names none does not.
            if (!looks[i].IsThere || slot.Skin != "" && !skins.Contains(slot.Skin))
                continue;
            var color = looks[i].Color * Tints[i].Vector * tint;
            if (color.W <= 0)
                continue;
            var (min, max) = (slot.Place - slot.Sprite.Size / 2, slot.Place + slot.Sprite.Size / 2);
            corners[0] = min;
            corners[1] = new(min.X, max.Y);
            corners[2] = max;
            corners[3] = new(max.X, min.Y);
            foreach (ref var corner in corners)
                corner = Vector2.Transform(corner, places[slot.Bone]);
            place.Draw(list, slot.Sprite, corners, color);
        }
    }
}
