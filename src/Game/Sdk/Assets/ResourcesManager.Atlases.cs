namespace ZorvanSDK.Asset;

/// <summary>
/// Sprites and their atlases, each of which exists in full and in half size. Atlases are known by their names; folders before
/// a name do not count.
/// </summary>
public partial class ResourcesManager
{
    /// <summary>Takes atlases in half size. Otherwise that happens only until the full one was downloaded.</summary>
    public bool useSdAtlas
    {
        get => Assets.TakesHalfSize;
        set => Assets.TakesHalfSize = value;
    }

    /// <summary>A sprite, or null with a line in the log.</summary>
    public Sprite? GetSpriteVariant(string atlasName, string spriteName, bool ignoreErrorLog = false)
    {
        var sprite = LoadSpriteAtlasVariant(atlasName)?.Find(spriteName);
        if (sprite == null && !ignoreErrorLog)
            DebugUtil.LogError("sprite load error, atlas : {0}, sprite name : {1}", atlasName, spriteName);
        return sprite;
    }

    /// <summary>An atlas in the size that suits, or null with a line in the log.</summary>
    public SpriteAtlas? LoadSpriteAtlasVariant(string atlasName) =>
        GetExistingSpriteAtlasPath(atlasName) is { } path ? LoadResource<SpriteAtlas>(path) : null;

    /// <summary>Lets go of an atlas: it leaves memory when none of its sprites is shown any more.</summary>
    public void UnloadSpriteAtlasImmediateVariant(string atlasName)
    {
        if (GetExistingSpriteAtlasPath(atlasName) is { } path)
            ReleaseRes(path);
    }

    static string? GetExistingSpriteAtlasPath(string atlasName)
    {
        if (AtlasConfigController.Instance.GetAtlasPath(atlasName) is { } atlas)
            return Assets.ChooseAtlas(atlas.HdPath, atlas.SdPath);
        DebugUtil.LogError("SpriteAtlas Path Error:" + atlasName);
        return null;
    }
}
