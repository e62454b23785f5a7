using System.Numerics;

namespace Willowmend.Engine;

/// <summary>One object of a template, with all below it.</summary>
public sealed record TemplatePart(string Name)
{
    public bool IsHidden { get; init; }
    public byte Layer { get; init; }
    public Vector3 Position { get; init; }
    public Vector3 Angles { get; init; }
    public Vector3 Scale { get; init; } = Vector3.One;

    /// <summary>Null for an object of the world.</summary>
    public TemplateRect? Rect { get; init; }

    public IReadOnlyList<TemplateComponent> Components { get; init; } = [];
    public IReadOnlyList<TemplatePart> Children { get; init; } = [];

    /// <summary>The assets that fields name, here and in all parts below, as <see cref="FieldText"/> reads them.</summary>
    internal IEnumerable<(Type Type, string Text)> Assets =>
    [
        .. from component in Components
           from one in component.Fields
           let type = ComponentKind.Named(component.Class)?.Fields.Named(one.Field)?.Type
           where type != null && FieldText.IsAsset(type)
           select (type, one.Value),
        .. Children.SelectMany(child => child.Assets),
    ];
}

/// <summary>The rectangle of an interface object. Without a size it takes that of its sprite.</summary>
public sealed record TemplateRect(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 Position, Vector2? Size);

/// <summary>A component by the name of its class, with its fields as <see cref="FieldText"/> reads them.</summary>
public sealed record TemplateComponent(string Class, IReadOnlyList<(string Field, string Value)> Fields);
