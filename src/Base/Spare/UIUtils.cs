namespace Gameplay.UI;

/// <summary>Gives images a sprite by its path or its atlas. One that cannot be found leaves the image as it was; no name clears it.</summary>
public static class UIUtils
{
    public static void SetImage(SceneObject? thing, string path) => SetImage(thing?.Get<Image>(), path);
    public static void SetImage(SceneObject thing, Sprite? sprite) => SetImage(thing.Get<Image>(), sprite);
    public static void SetImage(Image? image, Sprite? sprite) => image?.Sprite = sprite;

    public static void SetImage(Image? image, string path)
    {
        if (image != null)
            image.Sprite = path == "" ? null : Runtime.Current.Assets.Sprite(path) ?? image.Sprite;
    }

    public static void SetAtlasImage(Image? image, string atlas, string sprite)
    {
        if (image != null)
            image.Sprite = atlas == "" || sprite == "" ? null : ResourcesManager.Instance.GetSpriteVariant(atlas, sprite) ?? image.Sprite;
    }
}
