namespace ZorvanSDK.Asset;

/// <summary>
/// Sprites and their atlases, each of which exists in full and in half size. The usual atlases are known by their names;
/// folders before a name do not count. Those of a game mode lie in a folder of its own, which the mode adds.
/// </summary>
public partial class ResourcesManager
{
    const string HalfSizeEnding = ".SD";

    readonly List<string> atlasPrefixList = ["SpriteAtlas/"];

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
            Log.Error($"sprite load error, atlas : {atlasName}, sprite name : {spriteName}");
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

    /// <summary>Adds a folder whose atlases <see cref="LoadSpriteAtlas"/> finds, unless an earlier folder has one of that name.</summary>
    public void AddAtlasPrefix(string prefix) => atlasPrefixList.Add(prefix);

    /// <summary>An atlas from the first folder that has it, or null with a line in the log.</summary>
    public SpriteAtlas? LoadSpriteAtlas(string name)
    {
        if (FindInFolders(name) is { } path)
            return LoadResource<SpriteAtlas>(path);
        Log.Error($"There is no atlas \"{name}\" in {string.Join(", ", atlasPrefixList)}");
        return null;
    }

    /// <summary>A sprite of an atlas that <see cref="LoadSpriteAtlas"/> finds, or null.</summary>
    public Sprite? GetSprite(string atlasPath, string spriteName) => LoadSpriteAtlas(atlasPath)?.Find(spriteName);

    /// <summary>Lets go of an atlas that <see cref="LoadSpriteAtlas"/> found.</summary>
    public void UnloadSpriteAtlasImmediate(string name)
    {
        if (FindInFolders(name) is { } path)
            ReleaseRes(path);
    }

    string? FindInFolders(string name) =>
        atlasPrefixList.Select(prefix => Path.Join(prefix, name)).Select(path => Assets.ChooseAtlas(path, path + HalfSizeEnding)).FirstOrDefault(Assets.Has<SpriteAtlas>);

    static string? GetExistingSpriteAtlasPath(string atlasName)
    {
        if (AtlasConfigController.Instance.GetAtlasPath(atlasName) is { } atlas)
            return Assets.ChooseAtlas(atlas.HdPath, atlas.SdPath);
        Log.Error("SpriteAtlas Path Error:" + atlasName);
        return null;
    }
}
