namespace TMatch;

/// <summary>Counts what is collected on the side, such as the bottles of the week. Each flies from the bench to its counter.</summary>
public sealed class UITMatchMainCollectItemView : UIView
{
    const float FlightSeconds = 0.2f;

    static readonly PerRuntime<OrderedDictionary<int, int>> collected = new(static () => []);

    readonly EventListeners events = new(EventDispatcher.Instance);
    readonly Dictionary<int, SceneObject> collectObjs = [];

    [ComponentBinder("PropItem")] SceneObject propItem = null!;

    /// <summary>How many of each kind the running or last level has given so far.</summary>
    public static OrderedDictionary<int, int> collectItems => collected.Value;

    protected override bool IsChildView => true;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        collectItems.Clear();
        events.Add<TMatchNeedCollectItemEvent>(wanted => collectItems.TryAdd(wanted.itemId, 0));
        events.Add<TMatchTripleBoostEvent>(taken => Collect(taken.id, 1, taken.collectorPosIndex));
        events.Add<TMatchTripleBoostHandleEvent>(counted => Collect(counted.id, counted.cnt, place: null));
    }

    protected override Task OnViewClose()
    {
        events.Clear();
        return base.OnViewClose();
    }

    /// <param name="place">Where on the bench it comes from; null for what never was there.</param>
    void Collect(int id, int count, int? place)
    {
        if (!collectItems.TryGetValue(id, out var before))
            return;
        collectItems[id] = before + count;
        if (!collectObjs.TryGetValue(id, out var counter))
            collectObjs[id] = counter = MakeCounter(id);
        if (place is { } from)
            Fly(from, counter, () => Show(counter, id, "add"));
        else
            Show(counter, id, "guildcollect");
    }

    /// <summary>It keeps its place unseen until the first one has arrived.</summary>
    SceneObject MakeCounter(int id)
    {
        var counter = propItem.Copy(Object);
        GetItem<Image>("Icon", counter).Sprite = ItemModel.Instance.GetItemSprite(TMatchConfigManager.Instance.GetItem(id)!.boosterId, isSmall: true);
        counter.GetOrAdd<Group>().Alpha = 0;
        counter.PutFirst();
        counter.ActiveSelf = true;
        return counter;
    }

    void Fly(int place, SceneObject counter, Action arrive)
    {
        if (ResourcesManager.Instance.LoadResource<Template>("TMatch/Particle/Prefabs/vfx_Trail_CollectSpecial")?.Make(parentView!.Object) is not { } trail)
            return;
        trail.Position = TMatchEnvSystem.Instance.ToInterface(TMatchEnvSystem.Instance.CollectorPos[place]);
        Runtime.Current.Interface.LayOut();
        trail.MoveToWorld(GetItem("Icon", counter)!.Position, FlightSeconds).WhenDone(arrive).WhenDone(() => trail.DestroyAfter(1));
    }

    void Show(SceneObject counter, int id, string clip)
    {
        if (!counter.Exists())
            return;
        var group = counter.Get<Group>()!;
        counter.Get<Animator>()?.Play(group.Alpha == 0 ? "appear" : clip);
        group.Alpha = 1;
        GetItem<Label>("NumberText", counter).Text = $"{collectItems[id]}";
    }
}
