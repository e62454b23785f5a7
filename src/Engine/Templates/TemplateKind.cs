/*
 * Stores a template as a binary asset and reads it back. A list of the assets that its fields name
 * comes first, then the tree of parts, where each part is followed by its components and then by
 * its children in the same form. Nothing in the stream names a value, so Write and ReadPart must
 * agree on order and types, and a change to one needs the same change to the other.
 */
using System.Numerics;

namespace Willowmend.Engine;

sealed class TemplateKind() : AssetKind<Template>("template")
{
    protected override void Write(AssetWriter to, Template asset)
    {
        // The assets that the fields name, so that their bundles are there before this one is used.
        var assets = asset.Root.Assets.Select(PathOf).Distinct().Order().ToList();
        to.Write(assets.Count);
        foreach (var path in assets)
            to.WriteReference(AssetPath.Parse(path));
        Write(to, asset.Root);
    }

    protected override Template ReadAsset(AssetReader from)
    {
        // Read only to move past the list: the fields hold the same assets in their own text.
        from.ReadMany(from.ReadString);
        return new(ReadPart(from)) { Path = from.Path.ToString() };
    }

    static void Write(AssetWriter to, TemplatePart part)
    {
        to.Write(part.Name);
        to.Write(part.IsHidden);
        to.Write(part.Layer);
        Write(to, part.Position);
        Write(to, part.Angles);
        Write(to, part.Scale);
        to.Write(part.Rect != null);
        if (part.Rect is { } rect)
        {
            to.Write(rect.AnchorMin);
            to.Write(rect.AnchorMax);
            to.Write(rect.Pivot);
            to.Write(rect.Position);
            to.Write(rect.Size != null);
            // Written as zeros when there is no size, because ReadSize takes the vector whatever
            // the flag says.
            to.Write(rect.Size ?? default);
        }
        to.Write(part.Components.Count);
        foreach (var component in part.Components)
        {
            to.Write(component.Class);
            to.Write(component.Fields.Count);
            foreach (var (field, value) in component.Fields)
            {
                to.Write(field);
                to.Write(value);
            }
        }
        to.Write(part.Children.Count);
        foreach (var child in part.Children)
            Write(to, child);
    }

    /// <summary>
    /// Initializers run in the order in which they stand here, so moving one changes what is read
    /// from where.
    /// </summary>
    static TemplatePart ReadPart(AssetReader from) => new(from.ReadString())
    {
        IsHidden = from.ReadBoolean(),
        Layer = from.ReadByte(),
        Position = ReadVector3(from),
        Angles = ReadVector3(from),
        Scale = ReadVector3(from),
        Rect = from.ReadBoolean()
            ? new(from.ReadVector2(), from.ReadVector2(), from.ReadVector2(), from.ReadVector2(), ReadSize(from))
            : null,
        Components = from.ReadMany(() => new TemplateComponent(from.ReadString(), from.ReadMany(() => (from.ReadString(), from.ReadString())))),
        Children = from.ReadMany(() => ReadPart(from)),
    };

    /// <summary>
    /// Both values are read before the pattern is tested, which keeps the stream in step when the
    /// flag is false.
    /// </summary>
    static Vector2? ReadSize(AssetReader from) => (from.ReadBoolean(), from.ReadVector2()) is (true, var size) ? size : null;

    static void Write(AssetWriter to, Vector3 value)
    {
        to.Write(value.X);
        to.Write(value.Y);
        to.Write(value.Z);
    }

    static Vector3 ReadVector3(AssetReader from) => new(from.ReadSingle(), from.ReadSingle(), from.ReadSingle());

    /// <summary>
    /// A sprite is stored within its atlas, so its text is cut at the last slash: "a/b/c" leads to
    /// the atlas "a/b". Without a slash the index is -1, which Max turns into an empty name.
    /// </summary>
    static string PathOf((Type Type, string Text) asset) =>
        asset.Type == typeof(Sprite) ? SpriteAtlas.PathOf(asset.Text[..Math.Max(0, asset.Text.LastIndexOf('/'))]) : asset.Text;
}
