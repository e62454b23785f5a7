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

    static readonly string folder = Path.Combine(AppContext.BaseDirectory, "Shaders");

    readonly uint program;
    readonly Dictionary<string, int> places = [];
    readonly List<string> taken = [];

    Effect(uint program) => this.program = program;

    /// <summary>Builds the effect of this name; null, after a log line, when that cannot be done.</summary>
    public static Effect? Load(string name)
    {
        var path = Path.Combine(folder, $"{name}.frag");
        if (!File.Exists(path))
        {
            Log.Error($"The shader {path} is missing.");
            return null;
        }
        var vertex = Compile(File.ReadAllText(Path.Combine(folder, "Quad.vert")), VertexShader);
        var fragment = Compile(File.ReadAllText(Path.Combine(folder, "Quad.frag")) + File.ReadAllText(path), FragmentShader);
        var program = vertex == 0 || fragment == 0 ? 0 : Rlgl.LoadShaderProgram(vertex, fragment);
        if (program != 0)
            return new(program);
        Log.Error($"The shader {path} cannot be used; the lines above say why.");
        return null;
    }

    public void Use(in Matrix4x4 view)
    {
        Rlgl.EnableShader(program);
        Rlgl.SetUniformMatrix(Place("view"), Matrix4x4.Transpose(view));
    }

    /// <summary>Sets the material's parameters, and to 0 those that another material set and this one does not know.</summary>
    public void Take(Material material)
    {
        foreach (var (name, _) in material.Values)
            if (!taken.Contains(name))
                taken.Add(name);
        foreach (var name in taken)
        {
            var value = material.Get(name);
            Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec4, 1);
        }
    }

    static uint Compile(string text, int kind)
    {
        var code = Marshal.StringToCoTaskMemUTF8(text);
        try { return Rlgl.CompileShader((sbyte*)code, kind); }
        finally { Marshal.FreeCoTaskMem(code); }
    }

    int Place(string name)
    {
        if (places.TryGetValue(name, out var place))
            return place;
        var text = Marshal.StringToCoTaskMemUTF8(name);
        place = Rlgl.GetLocationUniform(program, (sbyte*)text);
        Marshal.FreeCoTaskMem(text);
        return places[name] = place;
    }
}
