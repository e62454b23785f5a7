/*
 * Walks three trees side by side: the living object, the earlier state of its template and the new
 * one. Match goes down from the root, places each object, adds and removes components and
 * children, and notes in two maps which living object stands for which one of either state. Fields
 * are set only after the whole walk, since a value may point to a part that is matched later. The
 * active switches come last, when the fields are in place.
 */
using System.Collections;

namespace Willowmend.Engine;

/// <summary>
/// Brings an object up to date that was made from an earlier state of its template. Only what differs between the two
/// states is changed, so that the object keeps what the game has done to it since.
/// </summary>
sealed class TemplateUpdate
{
    readonly CopyMap before = new(), now = new();
    /// <summary>
    /// Old is null where the earlier state had no such component, and then all fields are set.
    /// </summary>
    readonly List<(Component Own, Component? Old, Component New)> components = [];
    readonly List<(SceneObject Own, bool IsActive)> switches = [];

    internal static void Run(SceneObject made, SceneObject before, SceneObject now)
    {
        var update = new TemplateUpdate();
        update.Match(made, before, now);
        update.SetFields();
        foreach (var (own, isActive) in update.switches)
            own.ActiveSelf = isActive;
    }

    /// <summary>
    /// Without an old state every comparison here and in Place fails, so that a new object takes
    /// all values of the wanted one.
    /// </summary>
    void Match(SceneObject own, SceneObject? old, SceneObject wanted)
    {
        now.Add(wanted, own);
        if (old != null)
            before.Add(old, own);
        // A part made by MatchChildren starts inactive and has no old state, so it is always noted
        // here and gets its real state at the end.
        if (old?.ActiveSelf != wanted.ActiveSelf)
            switches.Add((own, wanted.ActiveSelf));
        Place(own, old, wanted);
        MatchComponents(own, old, wanted);
        MatchChildren(own, old, wanted);
    }

    static void Place(SceneObject own, SceneObject? old, SceneObject wanted)
    {
        // With layer 3 in both states an object that the game moved to layer 5 keeps 5; if the new
        // state says 4, it gets 4.
        own.Layer = old?.Layer == wanted.Layer ? own.Layer : wanted.Layer;
        own.LocalScale = old?.LocalScale == wanted.LocalScale ? own.LocalScale : wanted.LocalScale;
        own.LocalAngles = old?.LocalAngles == wanted.LocalAngles ? own.LocalAngles : wanted.LocalAngles;
        if (wanted.Rect is not { } rect)
            own.LocalPosition = old?.LocalPosition == wanted.LocalPosition ? own.LocalPosition : wanted.LocalPosition;
        else if (old?.Rect is not { } was
            || (was.AnchorMin, was.AnchorMax, was.Pivot, was.SizeDelta, was.AnchoredPosition) != (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.SizeDelta, rect.AnchoredPosition))
        {
            // The five values count as one: if a single one differs between the states, all are
            // written.
            var place = own.MakeRect();
            (place.AnchorMin, place.AnchorMax, place.Pivot) = (rect.AnchorMin, rect.AnchorMax, rect.Pivot);
            (place.SizeDelta, place.AnchoredPosition) = (rect.SizeDelta, rect.AnchoredPosition);
        }
    }

    void MatchComponents(SceneObject own, SceneObject? old, SceneObject wanted)
    {
        foreach (var component in wanted.ComponentArray)
        {
            var (mine, was) = (Find(own, component.Kind), Find(old, component.Kind));
            // What the game has removed stays away.
            if (mine == null && was != null)
                continue;
            // A component of this kind that the game added itself is taken over instead of
            // doubled.
            mine ??= own.Add(component.Kind);
            now.Add(component, mine);
            if (was != null)
                before.Add(was, mine);
            components.Add((mine, was, component));
        }
        // Goes through the old state, not through the object, so that kinds which only the game
        // added stay.
        foreach (var gone in old?.ComponentArray ?? [])
            if (Find(wanted, gone.Kind) == null)
                Find(own, gone.Kind)?.Remove();
    }

    void MatchChildren(SceneObject own, SceneObject? old, SceneObject wanted)
    {
        var isSorted = old != null && old.Children.Select(child => child.Name).SequenceEqual(wanted.Children.Select(child => child.Name));
        // All twins are found before anything is destroyed or made, since Twin counts places among
        // children of the same name and a change in between could shift them.
        var twins = wanted.Children.Select(child => (Own: Twin(own, child), Old: Twin(old, child), New: child)).ToList();
        foreach (var gone in old?.Children.Where(child => Twin(wanted, child) == null).Select(child => Twin(own, child)).ToList() ?? [])
            gone?.Destroy();
        for (var i = 0; i < twins.Count; i++)
        {
            var (mine, was, child) = twins[i];
            // The game has removed this child, so it stays away with all below it.
            if (mine == null && was != null)
                continue;
            // A new part comes to life when it is whole.
            mine ??= new SceneObject(child.Name, own) { ActiveSelf = false };
            // While names and order are the same in both states, the order that the game gave the
            // children is kept.
            if (!isSorted)
                mine.SiblingIndex = i;
            Match(mine, was, child);
        }
    }

    void SetFields()
    {
        foreach (var (own, old, wanted) in components)
            foreach (var field in wanted.Kind.Fields.All)
            {
                // The same part is a different object in each state. Translated through its own
                // map, each leads to the same living object, so an unchanged link compares as
                // equal.
                var value = now.Translate(field.Get(wanted));
                if (old == null || !IsSame(before.Translate(field.Get(old)), value))
                    field.Set(own, value);
            }
    }

    static Component? Find(SceneObject? thing, ComponentKind kind) => Array.Find(thing?.ComponentArray ?? [], component => component.Kind == kind);

    /// <summary>The child of the same name; where several are called so, the one at the same place among them.</summary>
    static SceneObject? Twin(SceneObject? parent, SceneObject child)
    {
        // With children Leaf, Stem, Leaf the last one has place 1, so its twin is the second Leaf
        // of the other parent, or null if that has only one.
        var place = child.Parent!.Children.TakeWhile(other => other != child).Count(other => other.Name == child.Name);
        return parent?.Children.Where(other => other.Name == child.Name).ElementAtOrDefault(place);
    }

    /// <summary>A sprite that was drawn anew is still the same one.</summary>
    static bool IsSame(object? a, object? b) => (a, b) switch
    {
        (Sprite one, Sprite other) => (one.Atlas, one.Name) == (other.Atlas, other.Name),
        (Material one, Material other) => Material.AreAlike(one, other),
        (IList one, IList other) => one.Count == other.Count && one.Cast<object?>().Zip(other.Cast<object?>()).All(pair => IsSame(pair.First, pair.Second)),
        _ => Equals(a, b),
    };
}
