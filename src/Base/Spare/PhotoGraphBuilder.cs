namespace Framework;

/// <summary>Takes pictures of what a camera sees, also of one that draws to the screen.</summary>
public class PhotoGraphBuilder(Camera camera, PhotoGraphBuilder.ImageFormat format)
{
    public enum ImageFormat { JPG, TGA, PNG }

    const int Quality = 75;

    public void SetImageFormat(ImageFormat next) => format = next;
    public void SetCamera(Camera next) => camera = next;

    /// <summary>The size of the picture: that of the camera's texture, or the screen's.</summary>
    public void GetTextureSize(out int width, out int height) =>
        (width, height) = camera.Target is { } target ? (target.Width, target.Height) : ((int)Layout.Size.X, (int)Layout.Size.Y);

    public Texture CamCapture2Texture()
    {
        GetTextureSize(out var width, out var height);
        return new(nameof(PhotoGraphBuilder), width, height, Take(width, height));
    }

    /// <summary>The picture as a file, or null when it could not be taken.</summary>
    public byte[]? CamCapture()
    {
        GetTextureSize(out var width, out var height);
        try
        {
            var pixels = Take(width, height);
            return format switch
            {
                ImageFormat.JPG => PictureFile.Jpeg(width, height, pixels, Quality),
                ImageFormat.TGA => PictureFile.Tga(width, height, pixels),
                ImageFormat.PNG => PictureFile.Png(width, height, pixels),
                _ => null,
            };
        }
        catch (Exception error) when (error is InvalidOperationException or ArgumentException)
        {
            Log.Error(error.ToString());
            return null;
        }
    }

    byte[] Take(int width, int height)
    {
        var (own, wasActive) = (camera.Target, camera.Object.ActiveSelf);
        var texture = own ?? RenderTextureFactory.Instance.Create(nameof(PhotoGraphBuilder), width, height);
        (camera.Target, camera.Object.ActiveSelf) = (texture, true);
        try
        {
            camera.DrawNow();
            return texture.Read();
        }
        finally
        {
            (camera.Target, camera.Object.ActiveSelf) = (own, wasActive);
            if (own == null)
                RenderTextureFactory.Instance.Destroy(texture);
        }
    }
}
