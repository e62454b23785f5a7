namespace Quelmar.ConfigHub;

/// <summary>What the hub and its modules share.</summary>
public static class ConfigHubUtil
{
    const int LongestText = 200;

    public const int DefaultGroupId = 0;

    public static string GetCacheModuleKey(string guid) => "ConfigHub_" + guid;

    /// <summary>The version that counts here. The other platform's travels along and is never compared.</summary>
    public static int GetCurrentVersion(int versionIOS, int versionAndroid) => versionAndroid;

    public static void L(string text) => Log.Info("ConfigHub -> " + text);
    public static void E(string text) => Log.Error("ConfigHub -> " + text);

    /// <summary>The beginning of a text that may be long.</summary>
    public static string DebugString(string? text) => text is { Length: > LongestText } ? text[..LongestText] + "..." : text ?? "";
}
