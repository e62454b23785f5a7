using System.Globalization;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using Raylib_cs;
using Material = Willowmend.Engine.Material;
using Texture = Willowmend.Engine.Texture;

namespace Willowmend.Desktop.Drawing;

/// <summary>A shader program from the texts in <c>Shaders</c>, which are part of the program, with its parameters and what they are while no material sets them.</summary>
sealed unsafe partial class Effect
{
    const int VertexShader = 0x8B31;
    const int FragmentShader = 0x8B30;
    const int ShapeSlot = 1, ShadowSlot = 2;
    const string FirstLine = "#version 330\n";
    const string CutLine = "#define CUT\n";
    const string Folder = "Effects/";

    readonly record struct Parameter(string Name, int Place, Vector4[] Usual);

    readonly uint program;
    readonly int view;
    readonly int shape, shadows, toShadows;
    readonly Parameter[] parameters;

    Effect(uint program, string text)
    {
        this.program = program;
        view = PlaceOf("view");
        shape = PlaceOf("shape");
        shadows = PlaceOf("shadows");
        toShadows = PlaceOf("toShadows");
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
        var isShaded = kind is QuadKind.Solid or QuadKind.Floor;
        var text = Read("Quad.frag") + (isShaded ? Read("Shaded.frag") : "") + Read($"Kinds/{kind}.frag") + Read($"{Folder}{name}.frag");
        var vertex = Compile(FirstLine + Read(isShaded ? "Solid.vert" : kind == QuadKind.Shadow ? "Shadow.vert" : "Quad.vert"), VertexShader);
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
        Set("shapePlace", cut.Place);
        Take(cut.Texture, shape, ShapeSlot);
    }

    /// <summary>Lets what is drawn next find out what lies in the shadow.</summary>
    /// <param name="fromWorld">Leads to a place on the map and a height.</param>
    /// <param name="map">Tells how high the shadow is there.</param>
    public void Ask(in Matrix4x4 fromWorld, Texture map)
    {
        Rlgl.SetUniformMatrix(toShadows, Matrix4x4.Transpose(fromWorld));
        Take(map, shadows, ShadowSlot);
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

    /// <summary>Gives the shader one more texture.</summary>
    static void Take(Texture texture, int place, int slot)
    {
        Rlgl.SetUniform(place, &slot, (int)ShaderUniformDataType.Int, 1);
        var card = CardTexture.Of(texture);
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(card);
        Rlgl.ActiveTextureSlot(0);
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
