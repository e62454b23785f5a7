using System.Reflection;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Willowmend.Engine;

/// <summary>How <see cref="Json"/> treats a text or an object.</summary>
[Flags]
public enum JsonStyle
{
    /// <summary>Names match letter by letter, null members are written.</summary>
    Exact = 0,
    /// <summary>Names match whatever their letter case.</summary>
    AnyCase = 1,
    /// <summary>Members that are null are left out; null elements of lists and maps never are.</summary>
    SkipNull = 2,
    /// <summary>Numbers may stand as texts.</summary>
    NumbersAsText = 4,
    /// <summary>Lines and blanks for people.</summary>
    Indented = 8,
}

/// <summary>Makes <see cref="Json"/> read and write every field of a class, private ones too, and no property.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class JsonFieldsAttribute : Attribute;

/// <summary>
/// Turns objects into JSON and back by the names of their public fields and properties. Members without a place are passed
/// over and missing ones keep their value. Maps keep their order if they are of an ordered kind.
/// </summary>
public static class Json
{
    static readonly JsonSerializerOptions?[] options = new JsonSerializerOptions?[16];

    public static string Write<T>(T value, JsonStyle style = JsonStyle.Exact) => JsonSerializer.Serialize(value, For(style));

    /// <summary>Reads a new object; a damaged text raises a <see cref="FormatException"/> that says where.</summary>
    public static T Read<T>(string text, JsonStyle style = JsonStyle.Exact)
    {
        try
        {
            // For a text itself the serializer borrows three times as many bytes, which then stay in memory for the next one.
            return JsonSerializer.Deserialize<T>(Encoding.UTF8.GetBytes(text), For(style)) ?? throw new FormatException($"The text holds no {typeof(T).Name}.");
        }
        catch (JsonException error)
        {
            throw Damaged(typeof(T).Name, error);
        }
    }

    /// <summary>
    /// Reads into an object that exists: objects inside it are kept and filled, lists are added to, maps are set by key,
    /// null members change nothing.
    /// </summary>
    public static void ReadInto<T>(string text, T target, JsonStyle style = JsonStyle.Exact) where T : class
    {
        if (text.AsSpan().Trim() is "null")
            throw new FormatException($"The text holds no {typeof(T).Name}.");
        try
        {
            JsonSerializer.Deserialize<Holder<T>>($"{{\"{nameof(Holder<T>.Value)}\":{text}}}", WithHeld(target, style));
        }
        catch (JsonException error)
        {
            throw Damaged(typeof(T).Name, error);
        }
    }

    /// <summary>Reads a tree whose members can be looked at one by one, in the order of the text.</summary>
    public static JsonNode? ReadTree(string text)
    {
        try
        {
            return JsonNode.Parse(text);
        }
        catch (JsonException error)
        {
            throw Damaged("tree", error);
        }
    }

    static FormatException Damaged(string what, JsonException error) =>
        new($"The JSON text is damaged in line {error.LineNumber + 1} at \"{error.Path}\" ({what}): {error.Message}", error);

    static JsonSerializerOptions For(JsonStyle style) => options[(int)style] ??= Make(style);

    static JsonSerializerOptions Make(JsonStyle style)
    {
        var made = new JsonSerializerOptions
        {
            IncludeFields = true,
            Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
            PropertyNameCaseInsensitive = style.HasFlag(JsonStyle.AnyCase),
            DefaultIgnoreCondition = style.HasFlag(JsonStyle.SkipNull) ? JsonIgnoreCondition.WhenWritingNull : JsonIgnoreCondition.Never,
            NumberHandling = style.HasFlag(JsonStyle.NumbersAsText) ? JsonNumberHandling.AllowReadingFromString : JsonNumberHandling.Strict,
            WriteIndented = style.HasFlag(JsonStyle.Indented),
            TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { TakeAllFields, PassOverNull } },
        };
        made.MakeReadOnly();
        return made;
    }

    /// <summary>Options whose holder gives out the target, so that it is filled instead of replaced.</summary>
    static JsonSerializerOptions WithHeld<T>(T target, JsonStyle style) where T : class
    {
        var filling = new JsonSerializerOptions(For(style)) { PreferredObjectCreationHandling = JsonObjectCreationHandling.Populate };
        filling.TypeInfoResolver = ((DefaultJsonTypeInfoResolver)filling.TypeInfoResolver!).WithAddedModifier(info =>
        {
            if (info.Type == typeof(Holder<T>))
                info.CreateObject = () => new Holder<T>(target);
        });
        return filling;
    }

    static void TakeAllFields(JsonTypeInfo info)
    {
        if (info.Kind != JsonTypeInfoKind.Object || info.Type.GetCustomAttribute<JsonFieldsAttribute>(inherit: true) == null)
            return;
        info.Properties.Clear();
        var levels = new Stack<Type>();
        for (var level = info.Type; level != null && level != typeof(object); level = level.BaseType)
            levels.Push(level);
        foreach (var level in levels)
            foreach (var field in level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (!field.Name.StartsWith('<') && field.GetCustomAttribute<JsonIgnoreAttribute>() == null)
                    info.Properties.Add(Member(info, field));
    }

    static JsonPropertyInfo Member(JsonTypeInfo info, FieldInfo field)
    {
        var member = info.CreateJsonPropertyInfo(field.FieldType, field.Name);
        member.Get = field.GetValue;
        member.Set = field.SetValue;
        return member;
    }

    static void PassOverNull(JsonTypeInfo info)
    {
        foreach (var member in info.Properties)
            if (member.Set is { } set)
                member.Set = (owner, value) => { if (value != null) set(owner, value); };
    }

    sealed class Holder<T>(T value)
    {
        public T Value { get; } = value;
    }
}
