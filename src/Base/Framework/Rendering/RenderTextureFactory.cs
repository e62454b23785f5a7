namespace Framework;

/// <summary>Hands out render textures and keeps up to two of each size for the next who asks.</summary>
public class RenderTextureFactory : GlobalSystem<RenderTextureFactory>, IInitable
{
    const int MaxCountAKey = 2;

    readonly Dictionary<(int, int), Stack<RenderTexture>> _unusedRenderTexture = [];
    readonly HashSet<RenderTexture> _usingRenderTexture = [];

    /// <summary>How many samples a pixel has in all its textures.</summary>
    public int AntiAliasing { get; private set; } = 2;

    public void Init() { }

    /// <summary>Frees all textures, those in use too.</summary>
    public void Release()
    {
        foreach (var texture in _usingRenderTexture)
            texture.Release();
        _usingRenderTexture.Clear();
        ClearUnUsed();
    }

    public RenderTexture Create(string name, int width, int height)
    {
        var texture = _unusedRenderTexture.TryGetValue((width, height), out var unused) && unused.TryPop(out var kept)
            ? kept
            : new RenderTexture(name, width, height) { AntiAliasing = AntiAliasing };
        _usingRenderTexture.Add(texture);
        return texture;
    }

    /// <summary>Takes a texture back; one that was not handed out here is left alone.</summary>
    public void Destroy(RenderTexture? rt)
    {
        if (rt == null || !_usingRenderTexture.Remove(rt))
            return;
        if (!_unusedRenderTexture.TryGetValue((rt.Width, rt.Height), out var unused))
            _unusedRenderTexture[(rt.Width, rt.Height)] = unused = new(MaxCountAKey);
        if (unused.Count < MaxCountAKey)
            unused.Push(rt);
        else
            rt.Release();
    }

    /// <summary>Changes it for all textures, which are clear then.</summary>
    public void SetAntiAliasing(int level)
    {
        AntiAliasing = level;
        foreach (var texture in _usingRenderTexture.Concat(_unusedRenderTexture.Values.SelectMany(static unused => unused)))
            texture.AntiAliasing = level;
    }

    public void ClearUnUsed()
    {
        foreach (var texture in _unusedRenderTexture.Values.SelectMany(unused => unused))
            texture.Release();
        _unusedRenderTexture.Clear();
    }
}
