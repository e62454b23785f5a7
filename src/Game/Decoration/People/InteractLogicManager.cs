namespace Decoration;

/// <summary>Things of the village that change when a place is restored, and stay so.</summary>
public class InteractLogicManager : Manager<InteractLogicManager>
{
    readonly Dictionary<int, Animator?> elements = [];

    static StorageDictionary<int, string> States => AssetCheckManager.GetStorage().InteractElements;

    /// <summary>Finds them in the shown world, and has each do what it did last.</summary>
    public void LoadElement()
    {
        elements.Clear();
        foreach (var row in DecorationConfigManager.Instance.InteractElementList)
        {
            if (DecoManager.Instance.CurrentWorld?.PinchMap?.Object.Find(row.path) is not { } thing || !elements.TryAdd(row.id, thing.Get<Animator>()))
                continue;
            if (!States.ContainsKey(row.id))
                States.Add(row.id, row.defaultAnim);
            elements[row.id]?.Play(States[row.id]);
        }
    }

    /// <summary>Lets one of them change.</summary>
    public void Interact(int id)
    {
        foreach (var row in DecorationConfigManager.Instance.InteractLogicList)
            if (row.id == id)
            {
                ChangeElementAnim(row.elementId, row.startAnim, row.endAnim);
                return;
            }
    }

    void ChangeElementAnim(int elementId, string start, string end)
    {
        if (!elements.TryGetValue(elementId, out var animator))
            return;
        if (!end.IsEmptyString())
            States[elementId] = end;
        if (animator.Exists())
            StartRoutine(Change(animator, start, end));
    }

    static IEnumerator Change(Animator animator, string start, string end)
    {
        yield return animator.Play(start);
        if (animator.Exists() && !end.IsEmptyString())
            animator.Play(end);
    }
}
