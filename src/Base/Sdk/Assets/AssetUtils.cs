using System.Security.Cryptography;

namespace ZorvanSDK.Asset;

/// <summary>Digests of files, and emptying of folders.</summary>
public static class AssetUtils
{
    /// <summary>The MD5 of a file as 32 small hexadecimal digits; null when it is missing or cannot be read.</summary>
    public static string? BuildFileMd5(string filename)
    {
        if (!File.Exists(filename))
            return null;
        try
        {
            using var file = File.OpenRead(filename);
            return Convert.ToHexStringLower(MD5.HashData(file));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{filename} cannot be read: {error.Message}");
            return null;
        }
    }

    /// <summary>Deletes all that a folder holds, and keeps the folder.</summary>
    public static void Empty(string directory)
    {
        foreach (var file in Directory.EnumerateFiles(directory))
            File.Delete(file);
        foreach (var folder in Directory.EnumerateDirectories(directory))
            Directory.Delete(folder, recursive: true);
    }
}
