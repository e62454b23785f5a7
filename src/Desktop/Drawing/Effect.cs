using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using Raylib_cs;
using Material = Willowmend.Engine.Material;

namespace Willowmend.Desktop.Drawing;

/// <summary>A shader program from the texts in <c>Shaders</c>, which are part of the program, with its parameters and what they are while no material sets them.</summary>
sealed unsafe partial class Effect
{
    const int VertexShader = 0x8B31;
    const int FragmentShader = 0x8B30;
    const int ShapeSlot = 1;
    const string FirstLine = "#version 330\n";
    const string CutLine = "#define CUT\n";
    const string Folder = "Effects/";

    readonly record struct Parameter(string Name, int Place, Vector4[] Usual);

    readonly uint program;
    readonly int view;
    readonly int shape;
    readonly Parameter[] parameters;

    Effect(uint program, string text)
    {
        this.program = program;
        view = PlaceOf("view");
        shape = PlaceOf("shape");
        parameters = [.. ParameterLine().Matches(text).Select(line => new Parameter(
            line.Groups["name"].Value, PlaceOf(line.Groups["name"].Value), Usual(line.Groups["count"].Value, line.Groups["value"].Value)))];
    }

    /// <summary>What materials may name.</summary>
    public static IReadOnlySet<string> Names { get; } = typeof(Effect).Assembly.GetManifestResourceNames()
        .Where(file => file.StartsWith(Folder, StringComparison.Ordinal)).Select(file => Path.ChangeExtension(file[Folder.Length..], null)).ToHashSet();

    /// <summary>
    /// Builds the effect of this name for one kind of quad; null, after a log line, when that cannot be done. What is cut to a
    /// shape has an effect of its own, for the cut costs time at every pixel.
    /// </summary>
    public static Effect? Load(string name, QuadKind kind, bool isCut = false)
    {
        if (!Names.Contains(name))
        {
            Log.Error($"There is no shader \"{name}\".");
            return null;
        }
        var text = Read("Quad.frag") + Read($"Kinds/{kind}.frag") + Read($"{Folder}{name}.frag");
        var vertex = Compile(FirstLine + Read(kind == QuadKind.Solid ? "Solid.vert" : "Quad.vert"), VertexShader);
        var fragment = Compile(FirstLine + (isCut ? CutLine : "") + text, FragmentShader);
        var program = vertex == 0 || fragment == 0 ? 0 : Rlgl.LoadShaderProgram(vertex, fragment);
        if (program != 0)
            return new(program, text);
        Log.Error($"The shader \"{name}\" cannot be used; the lines above say why.");
        return null;
    }

    public void Use(in Matrix4x4 seenFrom)
    {
        Rlgl.EnableShader(program);
        Rlgl.SetUniformMatrix(view, Matrix4x4.Transpose(seenFrom));
    }

    /// <summary>Cuts what is drawn next to a shape, if the effect was built for that.</summary>
    public void CutTo(in ClipShape cut)
    {
        var slot = ShapeSlot;
        Rlgl.SetUniform(shape, &slot, (int)ShaderUniformDataType.Int, 1);
        Set("shapePlace", cut.Place);
        var texture = CardTexture.Of(cut.Texture);
        Rlgl.ActiveTextureSlot(ShapeSlot);
        Rlgl.EnableTexture(texture);
        Rlgl.ActiveTextureSlot(0);
    }

    /// <summary>Sets all parameters, to their usual values where the material says nothing.</summary>
    public void Take(Material? material)
    {
        foreach (var (name, place, usual) in parameters)
            Set(place, Find(material, name) ?? usual);
    }

    /// <summary>Sets a parameter that comes from no material, if the shader has it.</summary>
    public void Set(string name, Vector4 value)
    {
        foreach (var parameter in parameters)
            if (parameter.Name == name)
                Set(parameter.Place, [value]);
    }

    static Vector4[]? Find(Material? material, string name)
    {
        if (material != null)
            foreach (ref readonly var value in material.Values)
                if (value.Name == name)
                    return value.Parts;
        return null;
    }

    static void Set(int place, ReadOnlySpan<Vector4> parts)
    {
        fixed (Vector4* start = parts)
            Rlgl.SetUniform(place, start, (int)ShaderUniformDataType.Vec4, parts.Length);
    }

    static string Read(string file)
    {
        using var text = new StreamReader(typeof(Effect).Assembly.GetManifestResourceStream(file)!);
        return text.ReadToEnd();
    }

    static uint Compile(string text, int kind)
    {
        var code = Marshal.StringToCoTaskMemUTF8(text);
        try { return Rlgl.CompileShader((sbyte*)code, kind); }
        finally { Marshal.FreeCoTaskMem(code); }
    }

    /// <summary>Reads "1.0" as four times the same and "1.0, 0.0, 0.0, 1.0" as it stands.</summary>
    static Vector4[] Usual(string count, string value)
    {
        var usual = new Vector4[count == "" ? 1 : int.Parse(count, CultureInfo.InvariantCulture)];
        if (value == "")
            return usual;
        var numbers = Array.ConvertAll(value.Split(','), number => float.Parse(number, CultureInfo.InvariantCulture));
        Array.Fill(usual, numbers.Length == 1 ? new(numbers[0]) : new(numbers));
        return usual;
    }

    int PlaceOf(string name)
    {
        var text = Marshal.StringToCoTaskMemUTF8(name);
        try { return Rlgl.GetLocationUniform(program, (sbyte*)text); }
        finally { Marshal.FreeCoTaskMem(text); }
    }

    [GeneratedRegex(@"^uniform vec4 (?<name>\w+)(\[(?<count>\d+)\])?( = vec4\((?<value>[^)]*)\))?;", RegexOptions.Multiline)]
    private static partial Regex ParameterLine();
}
