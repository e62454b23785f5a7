namespace Framework;

/// <summary>Makes textures out of downloaded and cached pictures.</summary>
public static class Texture2DFactory
{
    /// <summary>The picture as a texture of its own size; throws for a file that is none.</summary>
    public static Texture CreateTexture(string name, byte[] file) => PictureFile.Read(name, file);
}
