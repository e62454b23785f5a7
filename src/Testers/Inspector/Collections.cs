using System.Reflection;

namespace DataInspector;

public sealed class ArrayVisualizer : CollectionVisualizerBase
{
    public override bool HasCustomCreator(Type type, IMark? mark) => true;
    public override object CustomCreateInstance(Type type, IMark? mark) => Array.CreateInstance(type.GetElementType()!, new int[type.GetArrayRank()]);
    public override object[] Keys(Inspector.Options options, object collection) => [.. Enumerable.Range(0, Size(collection)).Cast<object>()];
    public override object? Get(object collection, object key) => ((Array)collection).GetValue((int)key);
    public override void Set(object collection, object key, object? value) => ((Array)collection).SetValue(value, (int)key);
    public override Type? ValueType(object collection) => collection.GetType().GetElementType();
    public override int Size(object collection) => collection is Array { Rank: 1 } array ? array.Length : 0;
    public override bool Resizable(object collection) => collection is Array { Rank: 1 };
    public override object Resize(object collection, int size) => TypeTools.ResizeArray((Array)collection, size);
}

public sealed class ListVisualizer : CollectionVisualizerBase
{
    public override object[] Keys(Inspector.Options options, object collection) => [.. Enumerable.Range(0, Size(collection)).Cast<object>()];
    public override object? Get(object collection, object key) => ((IList)collection)[(int)key];
    public override void Set(object collection, object key, object? value) => ((IList)collection)[(int)key] = value;
    public override Type? ValueType(object collection) => TypeTools.FindGenericParamType(collection.GetType(), typeof(List<>), 0);
    public override int Size(object collection) => ((IList)collection).Count;
    public override bool Resizable(object collection) => true;

    public override object Resize(object collection, int size)
    {
        var (list, element) = ((IList)collection, ValueType(collection)!);
        while (list.Count > size)
            list.RemoveAt(list.Count - 1);
        while (list.Count < size)
            list.Add(element.IsClass ? null : TypeTools.CreateInstance(element));
        return list;
    }
}

public sealed class DictionaryVisualizer : CollectionVisualizerBase
{
    public override object[] Keys(Inspector.Options options, object collection)
    {
        object[] keys = [.. ((IDictionary)collection).Keys.Cast<object>()];
        TypeTools.TrySort(keys);
        return keys;
    }

    public override object? Get(object collection, object key) => ((IDictionary)collection)[key];
    public override void Set(object collection, object key, object? value) => ((IDictionary)collection)[key] = value;
    public override Type? ValueType(object collection) => TypeTools.FindGenericParamType(collection.GetType(), typeof(Dictionary<,>), 1);
    public override int Size(object collection) => ((IDictionary)collection).Count;
}

/// <summary>The static members of a type.</summary>
public sealed class StaticVisualizer : CollectionVisualizerBase
{
    public override bool ShowSize() => false;

    public override object[] Keys(Inspector.Options options, object collection)
    {
        var flags = BindingFlags.Static | BindingFlags.Public | (options.showNonPublicFields ? BindingFlags.NonPublic : 0);
        var type = (Type)collection;
        return [.. type.GetFields(flags).Select(static field => field.Name).Concat(options.showProperties ? type.GetProperties(flags).Select(static property => property.Name) : [])];
    }

    public override object? Get(object collection, object key) => Find(collection, key) switch
    {
        FieldInfo field => field.GetValue(null),
        PropertyInfo { CanRead: false } => "not readable",
        PropertyInfo property => Members.Read(property, null, out var value) ? value : "read failed",
        _ => null,
    };

    public override void Set(object collection, object key, object? value)
    {
        var member = Find(collection, key);
        if (member is FieldInfo { IsInitOnly: false, IsLiteral: false } field)
            field.SetValue(null, value);
        else if (member is PropertyInfo { CanWrite: true } property)
            try { property.SetValue(null, value); }
            catch (TargetInvocationException error) { Log.Info($"{property.Name} does not take that: {error.InnerException?.Message}"); }
    }

    static MemberInfo? Find(object type, object name) =>
        ((Type)type).GetMember((string)name, MemberTypes.Field | MemberTypes.Property, BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic).LastOrDefault();
}

public sealed class HashSetVisualizer : VisualizerBase
{
    public override bool HasChildren() => true;

    public override bool InspectSelf(string name, ref object? data, Type? type)
    {
        Say(data is IEnumerable set ? $"Count: {set.Cast<object?>().Count()}" : "null");
        return false;
    }

    public override bool InspectChildren(Inspector inspector, string path, ref object? data, Type? type)
    {
        var place = 0;
        foreach (var thing in ((IEnumerable)data!).Cast<object?>().ToList())
            inspector.Inspect($"{place}", $"{path}.{place++}", thing, TypeTools.FindGenericParamType(type!, typeof(HashSet<>), 0));
        return false;
    }
}
