using System.Numerics;
using System.Runtime.InteropServices;

namespace Willowmend.Engine;

/// <summary>
/// Draws all graphics and effects below it in the order of the tree. Those inside a canvas with an order of its own are
/// drawn there; a canvas without one only groups. Switched off, it hides all below it.
/// </summary>
public sealed class Canvas : Drawable
{
    struct Item(Component thing, int scope)
    {
        internal readonly Component Thing = thing;
        internal readonly int Scope = scope;

        /// <summary>What it wrote last.</summary>
        internal Piece Written;
    }

    readonly record struct Narrowing(ScopeMaker Maker, int Around);

    readonly List<Item> items = [];
    readonly List<Narrowing> narrowings = [];

    /// <summary>The open one, and behind it what each narrowing makes; and the same as it was before.</summary>
    List<Scope> scopes = [], scopesBefore = [];
    int arrangement = -1;

    /// <summary>True unless this canvas or one around it is switched off.</summary>
    internal bool IsShown => IsActive && CanvasAbove is not { IsShown: false };

    internal void Draw(DrawList list, DrawList before)
    {
        Arrange();
        var isSameView = list.View == before.View;
        foreach (ref var item in CollectionsMarshal.AsSpan(items))
        {
            ref readonly var scope = ref CollectionsMarshal.AsSpan(scopes)[item.Scope];
            if (scope.IsHidden)
                continue;
            list.Enter(scope);
            // Where nothing changed, the graphic itself need not be looked at.
            if (isSameView && list.Repeat(ref item.Written, before))
                continue;
            if (item.Thing is not Graphic graphic)
            {
                scope.Draw(list, (Renderer)item.Thing);
                continue;
            }
            list.BeginPiece();
            graphic.Draw(list, scope.Alpha);
            item.Written = list.EndPiece();
        }
    }

    /// <summary>Goes through the parts from the top down and collects those that catch a touch.</summary>
    internal void Hit(Vector2 screen, List<SceneObject> into, bool onlyTop)
    {
        Arrange();
        var world = Interface.ToWorld(screen);
        for (var i = items.Count - 1; i >= 0; i--)
        {
            if (items[i].Thing is not Graphic { CatchesTouches: true } graphic || !scopes[items[i].Scope].Catches(world)
                || !graphic.IsAt(world) || !PassesFilters(graphic.Object, screen))
                continue;
            if (into.Count == 0 || into[^1] != graphic.Object)
                into.Add(graphic.Object);
            if (onlyTop)
                return;
        }
    }

    bool PassesFilters(SceneObject thing, Vector2 screen)
    {
        for (var at = thing; at != null; at = at.Parent)
        {
            foreach (var component in at.ComponentArray)
                if (component is ITouchFilter filter && !Catches(filter, screen))
                    return false;
            if (at == Object)
                break;
        }
        return true;
    }

    /// <summary>A filter that fails lets nothing through.</summary>
    static bool Catches(ITouchFilter filter, Vector2 screen)
    {
        try
        {
            return filter.Catches(screen);
        }
        catch (Exception error)
        {
            Log.Error($"The touch filter {filter} failed", error);
            return true;
        }
    }

    /// <summary>Says that the graphic at this place moved or looks different now. If it has left, another one is written anew, which does no harm.</summary>
    internal void Changed(int place)
    {
        if (place < items.Count)
            CollectionsMarshal.AsSpan(items)[place].Written = default;
    }

    /// <summary>Brings the list of parts and their scopes up to date.</summary>
    void Arrange()
    {
        if (arrangement != Stage.Arrangement)
        {
            arrangement = Stage.Arrangement;
            items.Clear();
            narrowings.Clear();
            Collect(Object, FindScope(Object));
        }
        (scopes, scopesBefore) = (scopesBefore, scopes);
        scopes.Clear();
        scopes.Add(Scope.Open);
        foreach (var (maker, around) in narrowings)
            scopes.Add(maker.Narrow(scopes[around]));
        if (!scopes.SequenceEqual(scopesBefore))
            foreach (ref var item in CollectionsMarshal.AsSpan(items))
                item.Written = default;
    }

    void Collect(SceneObject thing, int scope)
    {
        foreach (var component in thing.ComponentArray)
            if (component.IsActive && component is Graphic or Renderer { StandsAlone: false })
            {
                (component as Graphic)?.PutInto(this, items.Count);
                items.Add(new(component, scope));
            }
        foreach (var child in thing.ChildList)
        {
            if (!child.IsActive || child.IsResting
                || child.Get<Canvas>() is { } canvas && (canvas.StandsAlone || !canvas.IsActive))
                continue;
            Collect(child, Narrow(child, scope));
        }
    }

    /// <summary>The scope of what stands on an object, wherever that is.</summary>
    int FindScope(SceneObject thing) => Narrow(thing, thing.Parent == null ? 0 : FindScope(thing.Parent));

    int Narrow(SceneObject thing, int scope)
    {
        foreach (var component in thing.ComponentArray)
            if (component is ScopeMaker maker)
            {
                narrowings.Add(new(maker, scope));
                scope = narrowings.Count;
            }
        return scope;
    }
}
