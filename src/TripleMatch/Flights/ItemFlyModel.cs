namespace TMatch;

/// <summary>Knows where in the bar over the windows things arrive, and flies them there.</summary>
public sealed class ItemFlyModel : Manager<ItemFlyModel>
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
    public void RegisterFlyTo(int id, SceneObject transform, Action<int, ulong> callback, Action? onArrive = null)
    {
        if (Find(id, transform, callback) == null)
            flyTo.Group(id, new(transform, callback, onArrive));
        else
            Log.Warning("Register item fly to failed! Cause transform already registered!");
    }

    public void UnregisterFlyTo(int id, SceneObject transform, Action<int, ulong> callback)
    {
        if (Find(id, transform, callback) is { } place)
            flyTo[id].Remove(place);
        else
            Log.Warning("Unregister item fly to failed! Cause transform not registered!");
    }

    /// <summary>Flies some of a thing into the bar. The last call back comes at once when it cannot.</summary>
    public void PlayItemAdd(int id, int count, SceneObject? from, Action? onComplete = null, ItemFlyType flyType = ItemFlyType.Default, bool useEffect = true, bool useAudio = true)
    {
        var version = TMatch.UIItemTop.Version;
        var problem = !UIItemTop.Exists() ? "UIItemTop not prepare" : !from.Exists() ? "from is null" : PlaceOf(id) == null ? "no transform registered" : null;
        if (problem != null)
        {
            Log.Warning($"Play item add fly animation failed! Cause {problem}!");
            onComplete?.Invoke();
            return;
        }
        var place = PlaceOf(id)!;
        UIItemTop!.PlayItemFlyAnimation(id, count, from!, place.Transform, place.OnArrive, () =>
        {
            PlaceOf(id)?.Callback(count, version);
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

    ItemFlyData? PlaceOf(int id) => flyTo.GetValueOrDefault(id)?.LastOrDefault(place => place.Transform.Exists());

    ItemFlyData? Find(int id, SceneObject transform, Action<int, ulong> callback) =>
        flyTo.GetValueOrDefault(id)?.Find(place => place.Transform == transform && place.Callback == callback);
}
