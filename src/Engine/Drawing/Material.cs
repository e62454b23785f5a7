using System.Numerics;
using System.Runtime.InteropServices;

namespace Willowmend.Engine;

/// <summary>A named parameter of a shader: one to four numbers, or a row of such groups.</summary>
public readonly record struct MaterialValue(string Name, Vector4[] Parts);

/// <summary>
/// A shader by name with values for its parameters. One that was never set has the value that the shader names itself.
/// Things whose materials look the same are drawn together.
/// </summary>
public sealed class Material(string shader)
{
    readonly List<MaterialValue> values = [];
    string shader = shader;

    /// <summary>Another shader takes over the values that it knows.</summary>
    public string Shader
    {
        get => shader;
        set
        {
            shader = value;
            Changed();
        }
    }

    /// <summary>Grows whenever the material looks different.</summary>
    public int Version { get; private set; }

    public ReadOnlySpan<MaterialValue> Values => CollectionsMarshal.AsSpan(values);

    public void Set(string name, params ReadOnlySpan<Vector4> parts)
    {
        var index = IndexOf(name);
        if (index >= 0 && parts.SequenceEqual(values[index].Parts))
            return;
        Changed();
        if (index < 0)
            values.Add(new(name, parts.ToArray()));
        else if (values[index].Parts.Length == parts.Length)
            parts.CopyTo(values[index].Parts);
        else
            values[index] = new(name, parts.ToArray());
    }

    public void Set(string name, float value) => Set(name, new Vector4(value, 0, 0, 0));
    public void Set(string name, Color value) => Set(name, value.Vector);

    /// <summary>The first group of numbers; zeros for a parameter that was never set.</summary>
    public Vector4 Get(string name) => IndexOf(name) is >= 0 and var index ? values[index].Parts[0] : default;

    /// <summary>A material of its own with the same shader and values.</summary>
    public Material Copy()
    {
        var copy = new Material(Shader);
        foreach (ref readonly var value in Values)
            copy.Set(value.Name, value.Parts);
        return copy;
    }

    void Changed()
    {
        Version++;
        Runtime.CurrentOrNull?.Stage.Changed();
    }

    int IndexOf(string name)
    {
        for (var i = 0; i < values.Count; i++)
            if (values[i].Name == name)
                return i;
        return -1;
    }

    /// <summary>True for two that look the same, so that what they cover can be drawn together.</summary>
    internal static bool AreAlike(Material? one, Material? other)
    {
        if (ReferenceEquals(one, other))
            return true;
        if (one == null
            || other == null
            || one.shader != other.shader
            || one.values.Count != other.values.Count)
            return false;
        for (var i = 0; i < one.values.Count; i++)
            if (one.values[i].Name != other.values[i].Name || !one.values[i].Parts.AsSpan().SequenceEqual(other.values[i].Parts))
                return false;
        return true;
    }
}
