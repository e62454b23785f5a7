using System.Security.Cryptography;
using System.Text;

namespace ZorvanSDK.Asset;

/// <summary>Pictures from the web. Those that were fetched in this run come from a file the next time.</summary>
public class OnlineImgManager : Singleton<OnlineImgManager>
{
    readonly Dictionary<string, string> _onlineImgs = new(32);

    static string Folder => $"{FilePathTools.localRootPath_Platform}/room_img";

    /// <summary>Brings a picture. The callback comes once, with false if it cannot be had.</summary>
    /// <param name="url">Its address, http or https.</param>
    /// <param name="callback">Gets the picture.</param>
    /// <param name="forceUpdateCache">Asks the web, whatever is there.</param>
    public void LoadImage(string url, Action<bool, Texture?> callback, bool forceUpdateCache = false)
    {
        if (!forceUpdateCache && LocalLoad(url) is { } kept)
            callback(true, kept);
        else
            DownloadImage(url, isThere =>
            {
                var picture = isThere ? LocalLoad(url) : null;
                callback(picture != null, picture);
            });
    }

    /// <inheritdoc cref="LoadImage"/>
    public void LoadSprite(string url, Action<bool, Sprite?> callback, bool forceUpdateCache = false) =>
        LoadImage(url, (isThere, picture) => callback(isThere, picture == null ? null : CreateSprite(picture)), forceUpdateCache);

    /// <summary>A whole picture as a sprite that stands on its lower left corner.</summary>
    public static Sprite CreateSprite(Texture picture)
    {
        var size = new Vector2(picture.Width, picture.Height);
        return new() { Name = picture.Name, Texture = picture, Pixels = new(Vector2.Zero, size), Size = size, Pivot = Vector2.Zero };
    }

    public void DownloadImage(string url, Action<bool> callback)
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "http" or "https")
            CustomDownloadSubsystem.Instance.Download(url, (isThere, answer) => callback(isThere && Keep(url, answer!.Answer)));
        else
        {
            Log.Error($"\"{url}\" is no address of a picture.");
            callback(false);
        }
    }

    bool Keep(string url, byte[] picture)
    {
        // Addresses may end in anything, and two of them in the same name.
        var file = $"{Folder}/{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(url)))}";
        try
        {
            WholeFile.Write(file, picture);
            _onlineImgs[url] = file;
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The picture {url} cannot be kept: {error.Message}");
            return false;
        }
    }

    Texture? LocalLoad(string url)
    {
        if (!_onlineImgs.TryGetValue(url, out var file) || !File.Exists(file))
            return null;
        try
        {
            return PictureFile.Read(url, File.ReadAllBytes(file));
        }
        catch (Exception error) when (error is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Error(error.Message);
            _onlineImgs.Remove(url);
            File.Delete(file);
            return null;
        }
    }
}
