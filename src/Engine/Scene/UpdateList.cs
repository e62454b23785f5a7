namespace Willowmend.Engine;

/// <summary>The active components that want one kind of update, in order of their creation. May change while it is walked.</summary>
sealed class UpdateList(ComponentHooks hook)
{
    /// <summary>Whoever has left keeps an empty place until the next walk.</summary>
    internal record struct Entry(long Serial, Component? Component);

    readonly List<Entry> entries = [];
    readonly List<Component> added = [];
    bool hasGaps;

    /// <summary>Lets a component take part from the next walk on.</summary>
    internal void Add(Component component, ComponentHooks hooks)
    {
        if ((hooks & hook) != 0)
            added.Add(component);
    }

    internal void Remove(Component component, ComponentHooks hooks)
    {
        if ((hooks & hook) == 0)
            return;
        var index = IndexOf(component.Serial);
        if (index < 0 || entries[index].Component == null)
        {
            added.Drop(component);
            return;
        }
        entries[index] = new(component.Serial, null);
        hasGaps = true;
    }

    /// <summary>Goes through the components that are there now and still are when their turn comes, but for those that rest.</summary>
    internal Walker Walk()
    {
        if (hasGaps)
            entries.RemoveAll(static entry => entry.Component == null);
        hasGaps = false;
        var isSorted = true;
        foreach (var component in added)
        {
            isSorted &= entries.Count == 0 || entries[^1].Serial < component.Serial;
            entries.Add(new(component.Serial, component));
        }
        added.Clear();
        if (!isSorted)
            entries.Sort(static (a, b) => a.Serial.CompareTo(b.Serial));
        return new Walker(entries);
    }

    int IndexOf(long serial)
    {
        var (low, high) = (0, entries.Count - 1);
        while (low <= high)
        {
            var middle = (low + high) / 2;
            if (entries[middle].Serial == serial)
                return middle;
            if (entries[middle].Serial < serial)
                low = middle + 1;
            else
                high = middle - 1;
        }
        return -1;
    }

    internal struct Walker(List<Entry> entries)
    {
        int index = -1;

        public readonly Component Current => entries[index].Component!;
        public readonly Walker GetEnumerator() => this;

        public bool MoveNext()
        {
            while (++index < entries.Count)
                if (entries[index].Component is { Object.IsResting: false })
                    return true;
            return false;
        }
    }
}
