namespace Framework;

/// <summary>Lets the player pass pictures on, with the game's name in their lower right corner.</summary>
public class ShareUtils : Singleton<ShareUtils>
{
    const string SHARE_PATH = "Share", SHARE_IMG_NAME = "shared_img{0}.jpg";
    const string deafaultWaterMarkImgPath = "UI/Basic/Login/logo";
    const int jpgQuality = 100;

    int index = 1;

    /// <summary>Writes the picture into a file, which stays there until the next but one, and hands it to the system.</summary>
    /// <param name="picture">Shows the name as well afterwards.</param>
    /// <param name="shareTitle">What the system calls it while the player chooses who gets it.</param>
    /// <param name="shareContent">What is written with it.</param>
    /// <param name="shareSubject">What an e-mail with it is about.</param>
    /// <param name="waterMarkPath">Another mark instead of the name.</param>
    public void ShareImg(Texture picture, string shareTitle, string shareContent, string shareSubject, string waterMarkPath = "")
    {
        if (GetWatermark(waterMarkPath) is { } watermark)
            AddWatermark(picture, watermark);
        var file = $"{FilePathTools.localRootPath_Platform}/{SHARE_PATH}/{string.Format(CultureInfo.InvariantCulture, SHARE_IMG_NAME, index)}";
        index = 1 - index;
        try
        {
            WholeFile.Write(file, PictureFile.Jpeg(picture.Width, picture.Height, picture.Read(), jpgQuality));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The picture cannot be shared: {error.Message}");
            return;
        }
        GamePauseManager.Instance.RegisterPauseReason(GamePauseManager.PauseReasonMask.Share);
        Runtime.Current.Shell.Share(file, shareTitle, shareSubject, shareContent);
    }

    public static Texture? GetWatermark(string path) => Runtime.Current.Assets.Load<Texture>(path == "" ? deafaultWaterMarkImgPath : path);

    /// <summary>Lays a picture over the lower right corner of another, so far from its edges. What would lie outside is left out.</summary>
    public static Texture AddWatermark(Texture background, Texture watermark, int offsetX = 0, int offsetY = 0)
    {
        var (below, above) = (background.Read(), watermark.Read());
        var (startX, startY) = (background.Width - watermark.Width - offsetX, background.Height - watermark.Height - offsetY);
        for (var y = Math.Max(0, -startY); y < watermark.Height && startY + y < background.Height; y++)
            for (var x = Math.Max(0, -startX); x < watermark.Width && startX + x < background.Width; x++)
                Blend(below.AsSpan(((startY + y) * background.Width + startX + x) * 4, 4), above.AsSpan((y * watermark.Width + x) * 4, 4));
        background.Replace(below);
        return background;
    }

    static void Blend(Span<byte> pixel, ReadOnlySpan<byte> with)
    {
        var part = with[3] / 255f;
        for (var i = 0; i < 4; i++)
            pixel[i] = (byte)MathF.Round(pixel[i] + (with[i] - pixel[i]) * part);
    }
}
