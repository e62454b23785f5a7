/*
 * Stores a rig as bones, one texture path, slots and clips, in that order. Values are told apart
 * by their place alone, so ReadAsset and ReadSlot must take them in exactly the order and types in
 * which Write puts them. ControllerKind handles the clips at the end.
 */
namespace Willowmend.Engine;

/// <summary>Keeps a rig beside its one texture, which is an asset of its own called like its name.</summary>
sealed class RigKind() : AssetKind<Rig>("rig")
{
    protected override void Write(AssetWriter to, Rig asset)
    {
        to.Write(asset.Bones.Count);
        foreach (var bone in asset.Bones)
        {
            to.Write(bone.Name);
            to.Write(bone.Parent);
            to.Write(bone.Place);
            to.Write(bone.Angle);
        }
        // Only the first slot's texture is stored, and ReadSlot gives it to every slot, so a rig
        // needs at least one slot and all its pictures must share that texture.
        to.WriteReference(AssetPath.Parse(asset.Slots[0].Sprite.Texture.Name));
        to.Write(asset.Slots.Count);
        foreach (var slot in asset.Slots)
        {
            to.Write(slot.Name);
            to.Write(slot.Bone);
            to.Write(slot.Place);
            to.Write(slot.Skin);
            to.Write(slot.IsHidden);
            to.Write(slot.Sprite.Pixels.Min);
            to.Write(slot.Sprite.Pixels.Size);
            to.Write(slot.Sprite.Size);
        }
        ControllerKind.WriteClips(to, asset.Clips);
    }

    protected override Rig ReadAsset(AssetReader from)
    {
        var bones = from.ReadMany(() => new Bone(from.ReadString(), from.ReadInt32(), from.ReadVector2(), from.ReadSingle()));
        var (path, library) = (from.ReadString(), from.Library);
        var isHalf = library.TakesHalfSize && library.Has<Texture>(Rig.HalfPathOf(path));
        // Quietly: most figures are read long before anybody sees them.
        var texture = (Texture?)library.Load(typeof(Texture), AssetPath.Parse(isHalf ? Rig.HalfPathOf(path) : path)) ?? StandIn.Texture;
        return new(bones, from.ReadMany(() => ReadSlot(from, texture, isHalf ? 0.5f : 1)), ControllerKind.ReadClips(from));
    }

    static Slot ReadSlot(AssetReader from, Texture texture, float scale)
    {
        var (name, bone, place, skin, isHidden) = (from.ReadString(), from.ReadInt32(), from.ReadVector2(), from.ReadString(), from.ReadBoolean());
        // Only the pixel area shrinks with a half-size texture: a corner at 200, 80 becomes 100,
        // 40, while Size stays as written, so the figure keeps its size.
        var sprite = new Sprite { Name = name, Texture = texture, Pixels = new(from.ReadVector2() * scale, from.ReadVector2() * scale), Size = from.ReadVector2() };
        return new(name, bone, sprite, place, skin, isHidden);
    }
}
