using System.Collections.Concurrent;
using System.Reflection;

namespace Willowmend.Engine;

/// <summary>Calls functions without parameters that content names in a text. They are internal, or the build would take them for unused.</summary>
static class NamedCalls
{
    static readonly ConcurrentDictionary<(Type, string), Action<object>?> known = new();

    /// <summary>Calls the function on every component of the object that has it; false if none has.</summary>
    internal static bool Call(SceneObject thing, string function)
    {
        var isHeard = false;
        foreach (var component in thing.ComponentArray)
            if (known.GetOrAdd((component.GetType(), function), static key => Find(key.Item1, key.Item2)) is { } call)
            {
                call(component);
                isHeard = true;
            }
        return isHeard;
    }

    static Action<object>? Find(Type type, string function)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var level = type; level != null && level != typeof(Component); level = level.BaseType)
            if (level.GetMethod(function, own, []) is { } method)
                return thing => method.Invoke(thing, BindingFlags.DoNotWrapExceptions, null, null, null);
        return null;
    }
}
