using System.Numerics;

namespace Willowmend.Engine;

/// <summary>What the groups and clip areas around a part of the interface make of it.</summary>
readonly record struct Scope(float Alpha, Vector4? Clip, bool IsInteractable, bool BlocksTouches, ClipShape? Shape = null)
{
    internal static readonly Scope Open = new(1, null, true, true);

    internal bool IsHidden => Alpha <= 0
        || Clip is { } clip && (clip.X >= clip.Z || clip.Y >= clip.W);

    internal bool Catches(Vector3 point) =>
        BlocksTouches
            && (Clip is not { } clip || point.X >= clip.X && point.Y >= clip.Y && point.X < clip.Z && point.Y < clip.W);

    /// <summary>The scope that the objects above this one make for it.</summary>
    internal static Scope Around(SceneObject thing) => thing.Parent == null ? Open : Around(thing.Parent).Inside(thing.Parent);

    /// <summary>The scope of what stands on this object itself.</summary>
    internal static Scope Of(SceneObject thing) => Around(thing).Inside(thing);

    /// <summary>The scope below an object that stands in this one.</summary>
    internal Scope Inside(SceneObject thing)
    {
        var scope = this;
        foreach (var component in thing.ComponentArray)
            if (component is ScopeMaker maker)
                scope = maker.Narrow(scope);
        return scope;
    }

    internal Scope WithClip(Vector4 box) => this with
    {
        Clip = Clip is { } old
            ? new(MathF.Max(old.X, box.X), MathF.Max(old.Y, box.Y), MathF.Min(old.Z, box.Z), MathF.Min(old.W, box.W))
            : box,
    };

    internal void Draw(DrawList list, Renderer renderer)
    {
        if (IsHidden)
            return;
        list.Enter(this);
        list.Alpha = Alpha;
        try { renderer.Draw(list); }
        catch (Exception error)
        {
            list.Reach = DrawList.Everywhere;
            Log.Error($"{renderer} could not be drawn", error);
        }
    }
}

/// <summary>A component that changes how its object and all below it are drawn and touched.</summary>
[Look]
public abstract class ScopeMaker : Component
{
    internal abstract Scope Narrow(Scope around);

    protected override void Activated() => Runtime.Current.Stage.PartsChanged();
    protected override void Deactivated() => Runtime.Current.Stage.PartsChanged();
}
