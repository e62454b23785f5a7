using System.Reflection;

namespace DataInspector;

/// <summary>Questions about types that the inspector asks.</summary>
public static class TypeTools
{
    /// <summary>The type or the nearest one above it that is made from a generic one.</summary>
    public static Type? FindGenerticAncestor(Type type, Type wantedType) =>
        Ancestors(type).FirstOrDefault(above => above.IsConstructedGenericType && above.GetGenericTypeDefinition() == wantedType);

    public static Type? FindGenericParamType(Type type, Type generic, int paramIndex) => FindGenerticAncestor(type, generic)?.GetGenericArguments().ElementAtOrDefault(paramIndex);

    /// <summary>The type itself first, the root of all last.</summary>
    public static IEnumerable<Type> Ancestors(Type type)
    {
        for (var above = type; above != null; above = above.BaseType)
            yield return above;
    }

    /// <summary>An array of another length. What is new holds new things.</summary>
    public static Array ResizeArray(Array array, int newCount)
    {
        ArgumentNullException.ThrowIfNull(array);
        ArgumentOutOfRangeException.ThrowIfNegative(newCount);
        var element = array.GetType().GetElementType()!;
        var resized = Array.CreateInstance(element, newCount);
        Array.Copy(array, resized, Math.Min(array.Length, newCount));
        for (var i = array.Length; i < newCount; i++)
            resized.SetValue(CreateInstance(element), i);
        return resized;
    }

    public static object? CreateInstance(Type type) => type == typeof(string) ? "" : Activator.CreateInstance(type);

    /// <summary>Sorts what can be compared, and leaves the rest as it is.</summary>
    public static void TrySort(object[] keys)
    {
        var sorted = keys.ToArray();
        try { Array.Sort(sorted); }
        catch (InvalidOperationException) { return; }
        sorted.CopyTo(keys, 0);
    }

    public static T? GetAttribute<T>(MemberInfo member) => member.GetCustomAttributes(inherit: false).OfType<T>().FirstOrDefault();
}
