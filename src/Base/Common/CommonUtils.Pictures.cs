public static partial class CommonUtils
{
    /// <summary>Pictures that take longer come while they are seen.</summary>
    const double LongestWait = 0.3;

    /// <summary>Shows something as soon as the graphics card has the pictures that were asked for. Meanwhile nothing can be touched.</summary>
    public static void ShowWithPictures(Action show)
    {
        if (Runtime.Current.Assets.AreTexturesComing() && CoroutineManager.Instance.StartCoroutine(ShowSoon(show)) is { } way)
            Runtime.Current.Input.Switch.TurnOff(way, LongestWait);
        else
            show();
    }

    /// <summary>The picture of an area of the village; null for none.</summary>
    public static Sprite? LoadAreaIconSprite(string name) => LoadSprite("DecoAreaIconAtlas", name);

    /// <summary>The picture of a look, from the atlas of its area; null for none.</summary>
    public static Sprite? LoadDecoItemIconSprite(int areaId, string name) => LoadSprite($"Area{areaId}Atlas", name);

    static IEnumerator ShowSoon(Action show)
    {
        for (var latest = Time.RealSeconds + LongestWait; Time.RealSeconds < latest && Runtime.Current.Assets.AreTexturesComing();)
            yield return Wait.NextFrame;
        show();
    }

    static Sprite? LoadSprite(string atlas, string name) =>
        name == "" ? null : ResourcesManager.Instance.GetSpriteVariant(atlas, name);
}
