namespace Framework.Wrapper;

/// <summary>Shows, hides and paints all that a thing is drawn with as one.</summary>
public class RendererWrapper
{
    readonly Renderer[] _renderers;
    readonly Material?[] _originalMaterials;

    public RendererWrapper(IEnumerable<Renderer>? renderers)
    {
        if (renderers == null)
            Log.Error("RendererWrapper: renderer is null");
        _renderers = [.. renderers ?? []];
        _originalMaterials = Array.ConvertAll(_renderers, MaterialOf);
    }

    public void SetVisible(bool visible)
    {
        foreach (var renderer in Present)
            renderer.Enabled = visible;
    }

    /// <summary>Gives every part a material of its own in which this colour is another one.</summary>
    public void SetMaterialProperty(string name, Color value)
    {
        foreach (var renderer in Present)
        {
            if (MaterialOf(renderer)?.Copy() is not { } own)
                continue;
            own.Set(name, value);
            Paint(renderer, own);
        }
    }

    public void SetMaterial(Material material)
    {
        foreach (var renderer in Present)
            Paint(renderer, material);
    }

    /// <summary>Brings back the materials that the parts had in the beginning.</summary>
    public void ResetMaterial()
    {
        for (var i = 0; i < _renderers.Length; i++)
            if (_renderers[i].Exists())
                Paint(_renderers[i], _originalMaterials[i]);
    }

    IEnumerable<Renderer> Present => _renderers.Where(static renderer => renderer.Exists());

    static Material? MaterialOf(Renderer renderer) => renderer switch
    {
        MeshRenderer body => body.Material,
        SpriteRenderer sprite => sprite.Material,
        _ => null,
    };

    static void Paint(Renderer renderer, Material? material)
    {
        if (renderer is MeshRenderer body)
            body.Material = material;
        else if (renderer is SpriteRenderer sprite)
            sprite.Material = material;
    }
}
