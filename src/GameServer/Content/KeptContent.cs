using System.Text.Json.Nodes;
using Microsoft.Extensions.FileProviders;
using Willowmend.Engine;
using ZorvanSDK.Asset;

namespace Willowmend.GameServer;

/// <summary>Keeps the last content that each generation of programs was offered, for those that cannot read what is built later.</summary>
/// <param name="built">The content build.</param>
/// <param name="folder">Gets a list "android/Version.CODE.txt" for each generation, and a folder with its bundles.</param>
sealed class KeptContent(string built, string folder)
{
    /// <summary>Bytes of the disk that are left to the players' saves.</summary>
    const long LeftFree = 1 << 30;

    readonly PhysicalFileProvider files = new(Directory.CreateDirectory(folder).FullName);
    readonly Lock gate = new();
    Task keeping = Task.CompletedTask;
    byte[] kept = [];

    /// <summary>What was kept under the address of a client.</summary>
    public IFileInfo Find(string path) => files.GetFileInfo(path);

    /// <summary>Copies the build that a list names, beside the requests and once.</summary>
    public void Keep(string code, byte[] list)
    {
        lock (gate)
            if (keeping.IsCompleted && !list.AsSpan().SequenceEqual(kept))
                keeping = Task.Run(() => Copy(code, list));
    }

    void Copy(string code, byte[] list)
    {
        try
        {
            var version = JsonNode.Parse(list)!;
            // Its bundles are called like those of the next generation, and need an address of their own.
            var name = $"{version["Version"]}_{code}";
            version["Version"] = name;
            foreach (var bundle in version["ResGroups"]!.AsObject().SelectMany(static group => group.Value!["AssetBundles"]!.AsObject()))
            {
                var (copy, md5) = (Path.Combine(folder, FilePathTools.targetName, name, bundle.Key), (string?)bundle.Value!["Md5"]);
                if ((bool)bundle.Value["FromOutside"]! || AssetUtils.BuildFileMd5(copy) == md5)
                    continue;
                if (new Shell().FreeSpaceAt(folder) < LeftFree)
                    throw new IOException("The disk has little room left.");
                WholeFile.Copy(Path.Combine(built, "assetpack", bundle.Key), copy);
                // The next build is being written: its own list follows.
                if (AssetUtils.BuildFileMd5(copy) != md5)
                    return;
            }
            WholeFile.Write(Path.Combine(folder, FilePathTools.targetName, $"Version.{code}.txt"), version.ToJsonString());
            kept = list;
            // What the same programs were offered before is nobody's any more.
            foreach (var older in Directory.GetDirectories(Path.Combine(folder, FilePathTools.targetName), $"*_{code}"))
                if (Path.GetFileName(older) != name)
                    Directory.Delete(older, recursive: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The content for programs of today cannot be kept for later: {error.Message}");
            // The next build or the next start tries again.
            kept = list;
        }
    }
}
