namespace TMatch;

/// <summary>This part knows where things leave from.</summary>
public sealed partial class ItemFlyModel
{
    readonly Dictionary<int, List<ItemFlyData>> flyOut = [];

    /// <summary>Says where a thing leaves from. The place named last counts.</summary>
    public void RegisterFlyOut(int id, SceneObject transform, Action<int, ulong> callback) => Register(flyOut, "out", id, new(transform, callback, null));

    public void UnregisterFlyOut(int id, SceneObject transform, Action<int, ulong> callback) => Unregister(flyOut, "out", id, transform, callback);

    /// <summary>Where a thing leaves from, if somebody said so who is still there.</summary>
    public SceneObject? FindFlyOut(int id) => PlaceOf(flyOut, id)?.Transform;
}
