namespace ZorvanSDK.Account;

/// <summary>What Facebook users look like. A picture that was seen in an earlier run is shown at once, and then the new one.</summary>
public class FacebookPicMgr : Singleton<FacebookPicMgr>
{
    const string FolderName = "ImageCache";

    readonly Dictionary<string, Texture> mFacebookPicCacheDict = [];

    /// <summary>Where the pictures are kept from run to run; null in a game without a data folder.</summary>
    public static string? path => Runtime.Current.DataFolder is { } folder ? Path.Combine(folder, FolderName) : null;

    /// <summary>Brings a user's picture: the kept one, then the new one, or null if there is neither.</summary>
    public void GetFacebookPic(string id, Action<string, Texture?> callback)
    {
        if (id is "" or "0" || mFacebookPicCacheDict.ContainsKey(id))
        {
            callback(id, mFacebookPicCacheDict.GetValueOrDefault(id));
            return;
        }
        var kept = LoadLocalImage(id);
        if (kept != null)
            callback(id, kept);
        GetPicture(id, picture =>
        {
            if (picture != null || kept == null)
                callback(id, picture);
        });
    }

    void GetPicture(string id, Action<Texture?> callback)
    {
        var host = ConfigurationController.Instance.FacebookGraphURL;
        if (host == "")
        {
            callback(null);
            return;
        }
        OnlineImgManager.Instance.LoadImage($"{host}/{Uri.EscapeDataString(id)}/picture?width=84&height=84&type=normal", (isThere, picture) =>
        {
            if (isThere)
            {
                mFacebookPicCacheDict[id] = picture!;
                SaveLocalImage(picture!, id);
            }
            callback(picture);
        }, forceUpdateCache: true);
    }

    static Texture? LoadLocalImage(string id)
    {
        if (FileOf(id) is not { } file || !File.Exists(file))
            return null;
        try
        {
            return PictureFile.Read(id, File.ReadAllBytes(file));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            Log.Info($"downloading new image:{id}\t{error.Message}");
            return null;
        }
    }

    static void SaveLocalImage(Texture picture, string id)
    {
        if (FileOf(id) is not { } file)
            return;
        try
        {
            WholeFile.Write(file, PictureFile.Png(picture.Width, picture.Height, picture.Read()));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The picture of {id} cannot be kept: {error.Message}");
        }
    }

    static string? FileOf(string id) => path is { } folder ? Path.Combine(folder, Hash(id).ToString(CultureInfo.InvariantCulture)) : null;

    /// <summary>The same number in every run. The odd and the even signs are counted apart.</summary>
    public static int Hash(string id)
    {
        int[] halves = [5381, 5381];
        for (var i = 0; i < id.Length; i++)
            halves[i % 2] = halves[i % 2] * 33 ^ id[i];
        return halves[0] + halves[1] * 1566083941;
    }
}
