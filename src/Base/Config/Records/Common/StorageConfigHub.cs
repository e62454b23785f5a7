namespace ZorvanSDK.Storage;

/// <summary>The level-2 cache record of one remote-configuration module.</summary>
public partial class StorageConfigHub : StorageBase
{
    string module = ""; // The module's guid.
    int versionIOS; // The module's iOS configuration version at caching time.
    int versionAndroid; // The module's Android configuration version at caching time.
    int userGroup; // The user group of the cached configuration.
    long createTime; // Device time at which the record was made.
    long duration; // Lifetime of the cache in milliseconds.
}
