namespace Willowmend.Engine;

/// <summary>The active components that want one kind of update, in order of their creation. May change while it is walked.</summary>
sealed class UpdateList(ComponentHooks hook)
{
    readonly List<Component?> entries = [];
    readonly List<Component> added = [];
    bool walking;
    bool hasGaps;

    internal void Add(Component component, ComponentHooks hooks)
    {
        if ((hooks & hook) == 0)
            return;
        if (walking)
            added.Add(component);
        else
            Insert(component);
    }

    internal void Remove(Component component, ComponentHooks hooks)
    {
        if ((hooks & hook) == 0 || added.Remove(component))
            return;
        var index = IndexOf(component.Serial);
        if (index < 0)
            return;
        if (!walking)
        {
            entries.RemoveAt(index);
            return;
        }
        entries[index] = null;
        hasGaps = true;
    }

    /// <summary>Goes through the components that are there now and still are when their turn comes.</summary>
    internal Walker Walk()
    {
        walking = true;
        return new Walker(entries);
    }

    /// <summary>Ends a walk and lets in whoever came during it.</summary>
    internal void Settle()
    {
        walking = false;
        if (hasGaps)
            entries.RemoveAll(entry => entry == null);
        hasGaps = false;
        foreach (var component in added)
            Insert(component);
        added.Clear();
    }

    void Insert(Component component)
    {
        if (entries.Count == 0 || entries[^1]!.Serial < component.Serial)
        {
            entries.Add(component);
            return;
        }
        var index = IndexOf(component.Serial);
        if (index < 0)
            entries.Insert(~index, component);
    }

    int IndexOf(long serial)
    {
        var (low, high) = (0, entries.Count - 1);
        while (low <= high)
        {
            var middle = (low + high) / 2;
            // A gap has no serial: step to the next entry that has one.
            var probe = middle;
            while (probe <= high && entries[probe] == null)
                probe++;
            if (probe > high)
            {
                high = middle - 1;
                continue;
            }
            var found = entries[probe]!.Serial;
            if (found == serial)
                return probe;
            if (found < serial)
                low = probe + 1;
            else
                high = middle - 1;
        }
        return ~low;
    }

    internal struct Walker(List<Component?> entries)
    {
        int index = -1;

        public readonly Component Current => entries[index]!;
        public readonly Walker GetEnumerator() => this;

        public bool MoveNext()
        {
            while (++index < entries.Count)
                if (entries[index] != null)
                    return true;
            return false;
        }
    }
}
