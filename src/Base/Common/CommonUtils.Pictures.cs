public static partial class CommonUtils
{
    /// <summary>The picture of an area of the village; null for none.</summary>
    public static Sprite? LoadAreaIconSprite(string name) => LoadSprite("DecoAreaIconAtlas", name);

    /// <summary>The picture of a look, from the atlas of its area; null for none.</summary>
    public static Sprite? LoadDecoItemIconSprite(int areaId, string name) => LoadSprite($"Area{areaId}Atlas", name);

    static Sprite? LoadSprite(string atlas, string name) =>
        name == "" ? null : ResourcesManager.Instance.GetSpriteVariant(atlas, name);
}
