using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using Material = Willowmend.Engine.Material;

namespace Willowmend.Desktop.Drawing;

/// <summary>A shader program from the files beside the game, with the places of its parameters.</summary>
sealed unsafe class Effect
{
    const int VertexShader = 0x8B31;
    const int FragmentShader = 0x8B30;
    const string FirstLine = "#version 330\n";

    static readonly string folder = Path.Combine(AppContext.BaseDirectory, "Shaders");

    readonly uint program;
    readonly int view;
    readonly List<(string Name, int Place)> places = [];

    Effect(uint program)
    {
        this.program = program;
        view = PlaceOf("view");
    }

    /// <summary>Builds the effect of this name, for pictures or for letters; null, after a log line, when that cannot be done.</summary>
    public static Effect? Load(string name, bool forLetters)
    {
        var path = Path.Combine(folder, $"{name}.frag");
        if (!File.Exists(path))
        {
            Log.Error($"The shader {path} is missing.");
            return null;
        }
        var start = FirstLine + (forLetters ? "#define LETTERS\n" : "");
        var vertex = Compile(start + Read("Quad.vert"), VertexShader);
        var fragment = Compile(start + Read("Quad.frag") + Read($"{name}.frag"), FragmentShader);
        var program = vertex == 0 || fragment == 0 ? 0 : Rlgl.LoadShaderProgram(vertex, fragment);
        if (program != 0)
            return new(program);
        Log.Error($"The shader {path} cannot be used; the lines above say why.");
        return null;
    }

    public void Use(in Matrix4x4 seenFrom)
    {
        Rlgl.EnableShader(program);
        Rlgl.SetUniformMatrix(view, Matrix4x4.Transpose(seenFrom));
    }

    /// <summary>Sets the material's parameters, and to 0 those that another material set and this one does not know.</summary>
    public void Take(Material material)
    {
        foreach (var (name, place) in places)
            if (material.Get(name) == default)
                Set(place, [default]);
        foreach (ref readonly var value in material.Values)
            Set(Place(value.Name), value.Parts);
    }

    static void Set(int place, ReadOnlySpan<Vector4> parts)
    {
        fixed (Vector4* start = parts)
            Rlgl.SetUniform(place, start, (int)ShaderUniformDataType.Vec4, parts.Length);
    }

    static string Read(string file) => File.ReadAllText(Path.Combine(folder, file));

    static uint Compile(string text, int kind)
    {
        var code = Marshal.StringToCoTaskMemUTF8(text);
        try { return Rlgl.CompileShader((sbyte*)code, kind); }
        finally { Marshal.FreeCoTaskMem(code); }
    }

    int Place(string name)
    {
        foreach (var known in places)
            if (known.Name == name)
                return known.Place;
        var place = PlaceOf(name);
        places.Add((name, place));
        return place;
    }

    int PlaceOf(string name)
    {
        var text = Marshal.StringToCoTaskMemUTF8(name);
        try { return Rlgl.GetLocationUniform(program, (sbyte*)text); }
        finally { Marshal.FreeCoTaskMem(text); }
    }
}
