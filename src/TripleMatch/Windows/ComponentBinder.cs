using System.Reflection;

namespace TMatch;

/// <summary>Puts the parts of a template into the fields that ask for them, and lets its buttons call the methods that do.</summary>
public static class ComponentBinder
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    public static void BindingComponent(Component binder, SceneObject root)
    {
        for (var type = binder.GetType(); type != null && type != typeof(UIView); type = type.BaseType)
        {
            foreach (var field in type.GetFields(Own))
                if (field.GetCustomAttribute<ComponentBinderAttribute>() is { } wanted)
                    field.SetValue(binder, Find(root, wanted, field.FieldType));
            foreach (var method in type.GetMethods(Own))
                if (method.GetCustomAttribute<ComponentBinderAttribute>() is { } wanted && method.GetParameters().Length == 0 && Find(root, wanted, typeof(Button)) is Button button)
                    button.Clicked += method.CreateDelegate<Action>(binder);
        }
    }

    /// <summary>What lies at the path or, for a bare name, the first part of that name anywhere below.</summary>
    static object? Find(SceneObject root, ComponentBinderAttribute wanted, Type type)
    {
        if (wanted.mParent == "" && root.Find(wanted.mPath) is { } direct)
            return On(direct, type);
        if (wanted.mPath.Contains('/'))
            return null;
        var named = Family(root).Where(part => part.Name == wanted.mPath);
        var found = wanted.mParent == "" ? named.FirstOrDefault() : named.FirstOrDefault(part => part.Parent?.Name == wanted.mParent);
        return found == null ? null : On(found, type);
    }

    static object? On(SceneObject part, Type type) => type == typeof(SceneObject) ? part : part.Components.FirstOrDefault(type.IsInstanceOfType);

    static IEnumerable<SceneObject> Family(SceneObject top) => top.Children.SelectMany(Family).Prepend(top);
}
