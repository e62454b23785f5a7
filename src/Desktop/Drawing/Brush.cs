using System.Numerics;
using Raylib_cs;
using Material = Willowmend.Engine.Material;

namespace Willowmend.Desktop.Drawing;

/// <summary>What things are drawn with: the effects, of which one is in use, and what it was told.</summary>
sealed class Brush
{
    const string Plain = "Plain";
    const int Everything = 15;

    readonly Dictionary<(string, QuadKind, bool), Effect?> effects = [];
    Effect? used;
    Material? usedMaterial;
    ClipShape? usedShape;
    Matrix4x4 view;

    /// <summary>Begins to draw what is seen from somewhere.</summary>
    public void Begin(in Matrix4x4 seenFrom)
    {
        view = seenFrom;
        used = null;
    }

    /// <summary>
    /// Makes ready to draw with a material, which costs nothing while the next run has the same. Answers the effect if it was
    /// made ready now, to be told what no material says.
    /// </summary>
    public Effect? Use(Material? material, QuadKind kind, ClipShape? shape = null)
    {
        var effect = (material == null ? null : Find(material.Shader, kind, shape != null)) ?? Find(Plain, kind, shape != null);
        if (effect == null || effect == used && material == usedMaterial && shape == usedShape)
            return null;
        if (effect != used)
            effect.Use(view);
        (used, usedMaterial, usedShape) = (effect, material, shape);
        effect.Take(material);
        if (shape != null)
            effect.CutTo(shape.Value);
        Mask(material);
        return effect;
    }

    /// <summary>A material may leave some of red, green, blue and alpha as they are: 8, 4, 2 and 1 name those that it writes.</summary>
    public static void Mask(Material? material)
    {
        var mask = Everything;
        if (material != null)
            foreach (ref readonly var value in material.Values)
                if (value.Name == "_ColorMask")
                    mask = (int)value.Parts[0].X;
        Rlgl.ColorMask((mask & 8) != 0, (mask & 4) != 0, (mask & 2) != 0, (mask & 1) != 0);
    }

    Effect? Find(string name, QuadKind kind, bool isCut)
    {
        if (!effects.TryGetValue((name, kind, isCut), out var effect))
            effects[(name, kind, isCut)] = effect = Effect.Load(name, kind, isCut);
        return effect;
    }
}
