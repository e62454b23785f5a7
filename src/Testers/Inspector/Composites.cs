using System.Reflection;

namespace DataInspector;

/// <summary>Draws the fields and properties of an object.</summary>
static class Members
{
    const BindingFlags Declared = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>What the classes above declare comes first.</summary>
    internal static List<FieldInfo> Fields(Type type, bool withStatic, bool withHidden)
    {
        var all = TypeTools.Ancestors(type).Where(static above => above != typeof(object)).Reverse()
            .SelectMany(static above => above.GetFields(Declared | BindingFlags.Instance | BindingFlags.Static))
            .Where(field => (withStatic || !field.IsStatic) && (withHidden || field.IsPublic) && !field.Name.StartsWith('<'));
        return [.. all.OrderBy(static field => (!field.IsStatic, !field.IsPublic))];
    }

    internal static bool Inspect(Inspector inspector, string path, object data, IEnumerable<FieldInfo> fields, bool withProperties)
    {
        var isChanged = false;
        foreach (var field in fields)
        {
            Action<object?>? write = field.IsInitOnly || field.IsLiteral ? null : now =>
            {
                field.SetValue(field.IsStatic ? null : data, now);
                isChanged = true;
            };
            inspector.Inspect(field.Name, $"{path}.{field.Name}", field.GetValue(field.IsStatic ? null : data), field.FieldType, TypeTools.GetAttribute<IMark>(field), write);
        }
        if (!withProperties)
            return isChanged;
        foreach (var property in data.GetType().GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Where(static property => property.GetIndexParameters().Length == 0))
            if (!property.CanRead || TypeTools.GetAttribute<ObsoleteAttribute>(property) != null)
                GUITools.LabelField(property.Name, "unreadable");
            else if (Read(property, data, out var value))
                isChanged |= inspector.Inspect(property.Name, $"{path}.{property.Name}", value, property.PropertyType, changed: property is { CanWrite: true, DeclaringType.IsValueType: false } ? now => Write(property, data, now) : null);
        return isChanged;
    }

    /// <summary>False for a property that raises an error, or whose value cannot be kept.</summary>
    internal static bool Read(PropertyInfo property, object? data, out object? value)
    {
        value = null;
        if (property.PropertyType.IsByRefLike || property.PropertyType.IsByRef || property.PropertyType.IsPointer)
            return false;
        try { value = property.GetValue(data); }
        catch (TargetInvocationException) { return false; }
        return true;
    }

    static void Write(PropertyInfo property, object data, object? value)
    {
        try { property.SetValue(data, value); }
        catch (TargetInvocationException error) { Log.Info($"{property.Name} does not take that: {error.InnerException?.Message}"); }
    }
}

/// <summary>Whatever has no visualizer of its own.</summary>
public sealed class CompositeVisualizer : VisualizerBase
{
    public override bool HasChildren() => true;

    public override bool InspectSelf(string name, ref object? data, Type? type)
    {
        Say(data == null ? $"null [{type?.Name}]" : type!.Name);
        return false;
    }

    public override bool InspectChildren(Inspector inspector, string path, ref object? data, Type? type)
    {
        var fields = Members.Fields(data!.GetType(), inspector.options.showStaticFields, inspector.options.showNonPublicFields);
        if (inspector.options.sortFields)
            fields.Sort(static (one, other) => string.CompareOrdinal(one.Name, other.Name));
        return Members.Inspect(inspector, path, data, fields, inspector.options.showProperties);
    }
}

/// <summary>Objects of the scene and their components.</summary>
public sealed class EngineObjectVisualizer : VisualizerBase
{
    public override bool HasChildren() => true;

    public override bool InspectSelf(string name, ref object? data, Type? type)
    {
        Say(Find(data)?.Name ?? "-");
        return false;
    }

    public override bool InspectChildren(Inspector inspector, string path, ref object? data, Type? type)
    {
        if (Find(data) == null)
            return false;
        if (data is SceneObject thing)
        {
            foreach (var component in thing.Components.ToList())
                inspector.Inspect(component.GetType().Name, $"{path}.{component.GetType().Name}", component);
            foreach (var (place, child) in thing.Children.ToList().Index())
                inspector.Inspect(child.Name, $"{path}/{place}", child);
        }
        return Members.Inspect(inspector, path, data!, Members.Fields(data!.GetType(), withStatic: true, withHidden: true), withProperties: true);
    }

    /// <summary>The object that a value is or belongs to; null for one that was destroyed.</summary>
    static SceneObject? Find(object? data) => data switch
    {
        SceneObject thing when thing.Exists() => thing,
        Component component when component.Exists() => component.Object,
        _ => null,
    };
}

/// <summary>Colours, points and boxes, whose parts are shown at once.</summary>
public sealed class EngineTypeVisualizer : VisualizerBase
{
    public override bool HasChildren() => true;
    public override bool AlwaysShowChildren() => true;

    public override bool InspectSelf(string name, ref object? data, Type? type)
    {
        Say($"{data}");
        return false;
    }

    /// <summary>What they derive from their parts says nothing new, and would go on for ever.</summary>
    public override bool InspectChildren(Inspector inspector, string path, ref object? data, Type? type)
    {
        var (whole, isChanged) = (data!, false);
        foreach (var part in whole.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            // Records keep a part in a field such as "<R>k__BackingField".
            var name = part.Name is ['<', .. var own] ? own[..own.IndexOf('>')] : part.Name;
            isChanged |= inspector.Inspect(name, $"{path}.{name}", part.GetValue(whole), part.FieldType, changed: now => part.SetValue(whole, now));
        }
        return isChanged;
    }
}

public sealed class MulticastDelegateVisualizer : VisualizerBase
{
    public override bool HasChildren() => true;

    public override bool InspectSelf(string name, ref object? data, Type? type)
    {
        Say(data == null ? "null" : "");
        return false;
    }

    public override bool InspectChildren(Inspector inspector, string path, ref object? data, Type? type)
    {
        var call = (Delegate)data!;
        GUITools.LabelField("Method", $"{call.Method}");
        inspector.Inspect(call.Target == null ? "Target" : $"Target[{call.Target.GetType().Name}]", $"{path}.Target", call.Target);
        foreach (var (place, one) in call.GetInvocationList().Index())
            if (!one.Equals(call))
                inspector.Inspect($"{place}", $"{path}.{place}", one);
        return false;
    }
}
