namespace ZorvanSDK.Asset;

/// <summary>Turns an asset path into a loaded asset.</summary>
public class ResourcesManager : Manager<ResourcesManager>
{
    /// <summary>The asset at a path, or null with a line in the log.</summary>
    public T? LoadResource<T>(string path) where T : class => Runtime.Current.Assets.Load<T>(path);
}
