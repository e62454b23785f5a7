using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Willowmend.Engine;

/// <summary>
/// Marks a field or property that templates may set and that copies take over. References to scene objects and
/// components inside the copied tree point into the copy.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class FieldAttribute : Attribute;

/// <summary>The marked members of a class, its base classes' first.</summary>
public sealed class FieldSet
{
    static readonly ConcurrentDictionary<Type, FieldSet> sets = new();

    readonly Field[] fields;

    FieldSet(Type type)
    {
        var chain = new Stack<Type>();
        for (var level = type; level != null && level != typeof(object); level = level.BaseType)
            chain.Push(level);
        fields = [.. chain.SelectMany(FieldsOf)];
        IsRecord = type.GetCustomAttribute<RecordAttribute>() != null;
    }

    public IReadOnlyList<Field> All => fields;

    internal bool IsRecord { get; }

    public static FieldSet Of(Type type) => sets.GetOrAdd(type, static type => new(type));

    /// <summary>The member of this name, whatever its letter case, or null.</summary>
    public Field? Named(string name) => PlaceOf(name) is >= 0 and var place ? fields[place] : null;

    /// <summary>Where in <see cref="All"/> the member of this name stands, or -1.</summary>
    internal int PlaceOf(string name) => Array.FindIndex(fields, field => field.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    internal void Copy(object from, object to, CopyMap map)
    {
        foreach (var field in fields)
            field.Copy(from, to, map);
    }

    static IEnumerable<Field> FieldsOf(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var member in type.GetMembers(own))
        {
            if (member.GetCustomAttribute<FieldAttribute>() == null)
                continue;
            var valueType = member is PropertyInfo property ? property.PropertyType : ((FieldInfo)member).FieldType;
            yield return (Field)Activator.CreateInstance(typeof(Field<,>).MakeGenericType(type, valueType), member)!;
        }
    }
}

/// <summary>One marked member of a class.</summary>
public abstract class Field(string name, Type type)
{
    public string Name { get; } = name;
    public Type Type { get; } = type;

    public abstract object? Get(object owner);
    public abstract void Set(object owner, object? value);

    internal abstract void Copy(object from, object to, CopyMap map);
}

sealed class Field<TOwner, TValue> : Field where TOwner : class
{
    static readonly bool mayPointInside = CopyMap.MayChange(typeof(TValue));

    readonly Func<TOwner, TValue> get;
    readonly Action<TOwner, TValue> set;

    public Field(MemberInfo member) : base(member.Name, typeof(TValue))
    {
        if (member is PropertyInfo property)
        {
            get = property.GetMethod!.CreateDelegate<Func<TOwner, TValue>>();
            set = (property.SetMethod ?? throw new InvalidOperationException($"{typeof(TOwner).Name}.{Name} has no setter."))
                .CreateDelegate<Action<TOwner, TValue>>();
            return;
        }
        var field = (FieldInfo)member;
        get = owner => (TValue)field.GetValue(owner)!;
        set = (owner, value) => field.SetValue(owner, value);
    }

    public override object? Get(object owner) => get((TOwner)owner);
    public override void Set(object owner, object? value) => set((TOwner)owner, (TValue)value!);

    internal override void Copy(object from, object to, CopyMap map)
    {
        var value = get((TOwner)from);
        set((TOwner)to, mayPointInside ? (TValue)map.Translate(value)! : value);
    }
}

/// <summary>Marks a plain class whose marked members are copied with the component that holds it, not shared.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class RecordAttribute : Attribute;

/// <summary>Leads from the originals of a copied tree to their copies.</summary>
/// <param name="count">How many there will be, if that is known.</param>
sealed class CopyMap(int count = 0)
{
    readonly Dictionary<object, object> copies = new(count, ReferenceEqualityComparer.Instance);

    /// <summary>False where every value of a class stays as it is in copies: numbers, texts, assets.</summary>
    internal static bool MayChange(Type type) =>
        !type.IsValueType
            && (!type.IsSealed || type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component)) || type.IsAssignableTo(typeof(IList)) || FieldSet.Of(type).IsRecord);

    internal void Add(object original, object copy) => copies[original] = copy;

    /// <summary>The copy where there is one; lists, arrays and records anew; anything else as it is.</summary>
    internal object? Translate(object? value)
    {
        switch (value)
        {
            case null or string:
                return value;
            case SceneObject or Component:
                return copies.GetValueOrDefault(value, value);
            case Array array:
                var newArray = (Array)array.Clone();
                for (var i = 0; i < newArray.Length; i++)
                    newArray.SetValue(Translate(array.GetValue(i)), i);
                return newArray;
            case IList list:
                var newList = (IList)Activator.CreateInstance(value.GetType())!;
                foreach (var item in list)
                    newList.Add(Translate(item));
                return newList;
        }
        var fields = FieldSet.Of(value.GetType());
        if (!fields.IsRecord)
            return value;
        var record = Activator.CreateInstance(value.GetType())!;
        fields.Copy(value, record, this);
        return record;
    }
}
