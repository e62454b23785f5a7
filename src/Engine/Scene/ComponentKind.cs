using System.Collections.Concurrent;
using System.Reflection;

namespace Willowmend.Engine;

[Flags]
enum ComponentHooks { None, Updated = 1, LateUpdated = 2, FixedUpdated = 4 }

/// <summary>What the engine knows about one class of components: its name in templates, its fields and the updates it wants.</summary>
public sealed class ComponentKind
{
    static readonly ConcurrentDictionary<Type, ComponentKind> kinds = new();
    static readonly ConcurrentDictionary<string, ComponentKind> byName = new(StringComparer.OrdinalIgnoreCase);

    readonly Lazy<FieldSet> fields;

    static ComponentKind() => EngineComponents.Register();

    ComponentKind(Type type)
    {
        Type = type;
        fields = new(() => FieldSet.Of(type));
        Hooks = (Overrides(type, "Updated") ? ComponentHooks.Updated : 0)
            | (Overrides(type, "LateUpdated") ? ComponentHooks.LateUpdated : 0)
            | (Overrides(type, "FixedUpdated") ? ComponentHooks.FixedUpdated : 0);
        IsLook = type.GetCustomAttribute<LookAttribute>(inherit: true) != null;
    }

    public Type Type { get; }
    public string Name => Type.Name;

    /// <summary>What templates set and copies take over.</summary>
    public FieldSet Fields => fields.Value;

    internal ComponentHooks Hooks { get; }
    internal bool IsLook { get; }

    public static ComponentKind Of(Type type) => kinds.GetOrAdd(type, static type => new(type));

    /// <summary>Lets templates and <see cref="SceneObject.Add(string)"/> name this class.</summary>
    public static void Register<T>() where T : Component, new() => byName[typeof(T).Name] = Of(typeof(T));

    /// <summary>Gets to know the fields of all registered classes, which otherwise takes its time whenever one is first used. Any thread may do so.</summary>
    public static void PrepareFields()
    {
        foreach (var kind in byName.Values)
            _ = kind.Fields;
    }

    /// <summary>The registered class of this name, or null.</summary>
    public static ComponentKind? Named(string name) => byName.GetValueOrDefault(name);

    /// <summary>All registered names, for error messages and checks.</summary>
    public static IEnumerable<string> Names => byName.Values.Select(kind => kind.Name);

    internal Component Make() => (Component)Activator.CreateInstance(Type)!;

    static bool Overrides(Type type, string hook) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic)?.DeclaringType != typeof(Component);
}

/// <summary>Marks a component that only shows something, so that copies made for their looks keep it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class LookAttribute : Attribute;
