namespace Framework;

/// <summary>Takes pictures with a camera that draws to a texture.</summary>
public class PhotoGrapher(Camera camera)
{
    const int Quality = 75;

    /// <summary>One picture as a JPEG file, or null when it could not be taken.</summary>
    public byte[]? CamCapture()
    {
        if (camera.Target is not { } texture)
        {
            Log.Error($"The camera {camera.Object.Name} draws to no texture, so it cannot take a picture.");
            return null;
        }
        camera.DrawNow();
        return PictureFile.Jpeg(texture.Width, texture.Height, texture.Read(), Quality);
    }
}
