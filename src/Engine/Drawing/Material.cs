using System.Numerics;

namespace Willowmend.Engine;

/// <summary>A shader by name with values for its parameters. Things that share a material are drawn together.</summary>
public sealed class Material(string shader)
{
    readonly Dictionary<string, Vector4> values = [];

    public string Shader { get; set; } = shader;

    /// <summary>Grows whenever a value changes.</summary>
    public int Version { get; private set; }

    public IReadOnlyDictionary<string, Vector4> Values => values;

    public void Set(string name, Vector4 value)
    {
        if (values.TryGetValue(name, out var old) && old == value)
            return;
        values[name] = value;
        Version++;
    }

    public void Set(string name, float value) => Set(name, new Vector4(value, 0, 0, 0));
    public void Set(string name, Color value) => Set(name, value.Vector);
    public Vector4 Get(string name) => values.GetValueOrDefault(name);

    /// <summary>A material of its own with the same shader and values.</summary>
    public Material Copy()
    {
        var copy = new Material(Shader);
        foreach (var (name, value) in values)
            copy.values[name] = value;
        return copy;
    }
}
