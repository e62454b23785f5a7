namespace TMatch;

/// <summary>Knows where in the bar over the windows things arrive, and flies them there.</summary>
public sealed partial class ItemFlyModel : Manager<ItemFlyModel>
{
    /// <summary>How icons fly.</summary>
    public enum ItemFlyType
    {
        Default,
        /// <summary>They hop first.</summary>
        PiggyBank,
        /// <summary>They look like what they leave from.</summary>
        PlayOrginImage,
    }

    sealed record ItemFlyData(SceneObject Transform, Action<int, ulong> Callback, Action? OnArrive);

    readonly Dictionary<int, List<ItemFlyData>> flyTo = [];

    /// <summary>The bar, while it is open.</summary>
    public UIItemTop? UIItemTop { get; set; }

    /// <summary>Says where a thing arrives. The place named last counts.</summary>
    /// <param name="callback">Hears how many came, and which layout of the bar they left for.</param>
    /// <param name="onArrive">Runs for each icon.</param>
    public void RegisterFlyTo(int id, SceneObject transform, Action<int, ulong> callback, Action? onArrive = null) => Register(flyTo, "to", id, new(transform, callback, onArrive));

    public void UnregisterFlyTo(int id, SceneObject transform, Action<int, ulong> callback) => Unregister(flyTo, "to", id, transform, callback);

    /// <summary>Flies some of a thing into the bar. The last call back comes at once when it cannot.</summary>
    public void PlayItemAdd(int id, int count, SceneObject? from, Action? onComplete = null, ItemFlyType flyType = ItemFlyType.Default, bool useEffect = true, bool useAudio = true)
    {
        var version = TMatch.UIItemTop.Version;
        var problem = !UIItemTop.Exists() ? "UIItemTop not prepare" : !from.Exists() ? "from is null" : PlaceOf(flyTo, id) == null ? "no transform registered" : null;
        if (problem != null)
        {
            Log.Warning($"Play item add fly animation failed! Cause {problem}!");
            onComplete?.Invoke();
            return;
        }
        var place = PlaceOf(flyTo, id)!;
        UIItemTop!.PlayItemFlyAnimation(id, count, from!, place.Transform, place.OnArrive, () =>
        {
            PlaceOf(flyTo, id)?.Callback(count, version);
            onComplete?.Invoke();
        }, flyType, useEffect, useAudio);
    }

    /// <summary>Flies several things, and calls back after the last one.</summary>
    public void PlayItemAdd(IReadOnlyList<int> ids, IReadOnlyList<int> nums, SceneObject? from, Action? onComplete = null, ItemFlyType flyType = ItemFlyType.Default, bool useEffect = true, bool useAudio = true)
    {
        var left = ids.Count;
        if (left == 0)
            onComplete?.Invoke();
        for (var i = 0; i < ids.Count; i++)
            PlayItemAdd(ids[i], nums[i], from, () =>
            {
                if (--left == 0)
                    onComplete?.Invoke();
            }, flyType, useEffect, useAudio);
    }

    static void Register(Dictionary<int, List<ItemFlyData>> places, string way, int id, ItemFlyData place)
    {
        if (Find(places, id, place.Transform, place.Callback) == null)
            places.Group(id, place);
        else
            Log.Warning($"Register item fly {way} failed! Cause transform already registered!");
    }

    static void Unregister(Dictionary<int, List<ItemFlyData>> places, string way, int id, SceneObject transform, Action<int, ulong> callback)
    {
        if (Find(places, id, transform, callback) is { } place)
            places[id].Remove(place);
        else
            Log.Warning($"Unregister item fly {way} failed! Cause transform not registered!");
    }

    static ItemFlyData? PlaceOf(Dictionary<int, List<ItemFlyData>> places, int id) => places.GetValueOrDefault(id)?.LastOrDefault(static place => place.Transform.Exists());

    static ItemFlyData? Find(Dictionary<int, List<ItemFlyData>> places, int id, SceneObject transform, Action<int, ulong> callback) =>
        places.GetValueOrDefault(id)?.Find(place => place.Transform == transform && place.Callback == callback);
}
