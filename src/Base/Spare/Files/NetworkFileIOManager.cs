using System.Security.Cryptography;
using System.Text;

namespace ZorvanSDK;

/// <summary>Fetches files by their address, each once for all who ask at the same time, and keeps them in memory.</summary>
public class NetworkFileIOManager : Manager<NetworkFileIOManager>
{
    const int timeout = 60;

    readonly Dictionary<string, Action<bool, byte[], int>?> downloadingActions = [];

    static FileMemoryCacheManager Cache => FileMemoryCacheManager.Instance;

    /// <summary>The file if it is there, else null; the callback then gets it later.</summary>
    /// <param name="onResponse">Gets whether it worked, the file, and the server's status; 0 for one that was there already.</param>
    public byte[]? GetFileBytesWithUrl(string? url, Action<bool, byte[], int>? onResponse)
    {
        if (string.IsNullOrEmpty(url))
        {
            Log.Warning("GetFileBytesWithUrl url is null or empty");
            return null;
        }
        var key = Url2Key(url);
        if (Cache.GetDataFromMemoryCache(key) is { } kept)
        {
            onResponse?.Invoke(true, kept, 0);
            return kept;
        }
        if (!downloadingActions.TryAdd(key, onResponse))
            downloadingActions[key] += onResponse;
        else
            new WebCall(HttpMethod.Get, url) { Seconds = timeout }.Send(call => Finish(key, call));
        return null;
    }

    public bool IsImageDownloaded(string? url) => Cache.GetDataFromMemoryCache(Url2Key(url)) != null;

    /// <summary>Nobody waits for this file any more. It comes all the same, for who asks later.</summary>
    public void RemoveGetFileBytesResponse(string? url)
    {
        if (downloadingActions.ContainsKey(Url2Key(url)))
            downloadingActions[Url2Key(url)] = null;
    }

    public static string Url2Key(string? url) => string.IsNullOrEmpty(url) ? "" : Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(url)));

    void Finish(string key, WebCall call)
    {
        if (call.IsSuccess)
            Cache.AddDataToMemoryCache(key, call.Answer);
        else
            Log.Warning($"download unfinished : {call.Address}: {call.State} {(int)call.Status}");
        downloadingActions.Remove(key, out var waiting);
        waiting?.Invoke(call.IsSuccess, call.Answer, (int)call.Status);
    }
}
