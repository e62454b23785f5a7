using System.Numerics;

namespace Willowmend.Engine;

/// <summary>An object with all below it, as the content build wrote it down. Any number of copies can be made.</summary>
public sealed class Template(TemplatePart root)
{
    SceneObject? prototype;
    object?[]? ready;

    public TemplatePart Root { get; } = root;

    /// <summary>Where the template was loaded from.</summary>
    public string Path { get; init; } = "";

    SceneObject Prototype => prototype ??= BuildRoot();

    /// <summary>Builds what copies are made of, unless that is done, so that the first one takes no longer than others.</summary>
    /// <param name="isSeenSoon">Off, the textures stay off the graphics card until somebody sees them.</param>
    public void Build(bool isSeenSoon = true)
    {
        Prepare(Runtime.Current.Assets, isSeenSoon);
        _ = Prototype;
    }

    /// <summary>Makes a copy as the last child of a parent, or in the scene's top.</summary>
    public SceneObject Make(SceneObject? parent = null, Placing placing = Placing.KeepLocal) => Prototype.Copy(parent, placing);

    /// <summary>Brings an object up to date that was made from this template before it changed. What the game did to it stays.</summary>
    public void Update(SceneObject made)
    {
        if (made.Template is { } before && before != this)
            TemplateUpdate.Run(made, before.Prototype, Prototype);
        made.Template = this;
    }

    /// <summary>Has the textures made ready of all that the template shows, for it is seen soon.</summary>
    public void Want(AssetLibrary library) => Prepare(library, isSeenSoon: true);

    /// <summary>Loads what the template shows, so that its first copy is made without a wait. Any thread may do that.</summary>
    /// <param name="library">Where it is loaded from.</param>
    /// <param name="isSeenSoon">Has the textures made ready, too.</param>
    internal void Prepare(AssetLibrary library, bool isSeenSoon)
    {
        ready ??= [.. Root.Assets.Distinct().Select(asset => asset.Type == typeof(Sprite) ? library.Sprite(asset.Text, isSeenSoon: false) : FieldText.Read(asset.Type, asset.Text, library))];
        if (isSeenSoon)
            foreach (var sprite in ready.OfType<Sprite>())
                sprite.Texture.Want();
    }

    SceneObject BuildRoot()
    {
        var built = SceneObject.Offstage(Root.Name);
        built.Template = this;
        var open = new List<(Component Owner, Field Field, string Path)>();
        Fill(built, Root, open);
        foreach (var (owner, field, path) in open)
            Connect(built, owner, field, path);
        return built;
    }

    static void Build(SceneObject parent, TemplatePart part, List<(Component, Field, string)> open) =>
        Fill(new SceneObject(part.Name, parent), part, open);

    static void Fill(SceneObject thing, TemplatePart part, List<(Component, Field, string)> open)
    {
        thing.Layer = part.Layer;
        thing.LocalPosition = part.Position;
        thing.LocalAngles = part.Angles;
        thing.LocalScale = part.Scale;
        if (part.Rect is { } rect)
            Place(thing.MakeRect(), rect);
        foreach (var component in part.Components)
            Add(thing, component, open);
        if (part.Rect is { Size: null } && thing.Get<Image>() is { Sprite: { } sprite })
            thing.Rect!.Size = sprite.Size;
        foreach (var child in part.Children)
            Build(thing, child, open);
        thing.ActiveSelf = !part.IsHidden;
    }

    static void Place(UiRect rect, TemplateRect like)
    {
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (like.AnchorMin, like.AnchorMax, like.Pivot);
        rect.SizeDelta = like.Size ?? Vector2.Zero;
        rect.AnchoredPosition = like.Position;
    }

    static void Add(SceneObject thing, TemplateComponent like, List<(Component, Field, string)> open)
    {
        if (thing.Add(like.Class) is not { } component)
            return;
        var fields = component.Kind.Fields;
        // In the order of their class, as in copies: a bar knows its ends before its value.
        foreach (var (place, name, value) in like.Fields.Select(one => (fields.PlaceOf(one.Field), one.Field, one.Value)).Order())
            if (place < 0)
                Log.Error($"{component} has no field \"{name}\".");
            else if (fields.All[place] is var field && FieldText.IsPart(field.Type))
                open.Add((component, field, value));
            else
                field.Set(component, FieldText.Read(field.Type, value, Runtime.Current.Assets));
    }

    /// <summary>Finds the parts that a field names: below its own object, or below the template's root when the path begins with "/".</summary>
    static void Connect(SceneObject root, Component owner, Field field, string path)
    {
        var value = FieldText.ItemOf(field.Type) is { } item ? FieldText.ReadList(field.Type, path, one => Find(item, one)) : Find(field.Type, path);
        if (value != null)
            field.Set(owner, value);

        object? Find(Type type, string path)
        {
            var target = path == "." ? owner.Object : path.StartsWith('/') ? root.Find(path[1..]) : owner.Object.Find(path);
            var found = type == typeof(SceneObject) ? target : (object?)target?.Components.FirstOrDefault(type.IsInstanceOfType);
            if (found == null)
                Log.Error($"{owner} names \"{path}\" as its {field.Name}, which is not there.");
            return found;
        }
    }
}
