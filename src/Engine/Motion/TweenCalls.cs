using System.Numerics;

namespace Willowmend.Engine;

/// <summary>Starts tweens on things: <c>item.MoveTo(cell, 0.3f).Ease(Ease.BackOut).WhenDone(Settle);</c></summary>
public static class TweenCalls
{
    static readonly Property<SceneObject, Vector3> place = new(static o => o.LocalPosition, static (o, v) => o.LocalPosition = v, Vector3.Lerp);
    static readonly Property<SceneObject, Vector3> worldPlace = new(static o => o.Position, static (o, v) => o.Position = v, Vector3.Lerp);
    static readonly Property<SceneObject, float> x = new(static o => o.LocalPosition.X, static (o, v) => o.LocalPosition = o.LocalPosition with { X = v }, float.Lerp);
    static readonly Property<SceneObject, float> y = new(static o => o.LocalPosition.Y, static (o, v) => o.LocalPosition = o.LocalPosition with { Y = v }, float.Lerp);
    static readonly Property<SceneObject, Vector3> scale = new(static o => o.LocalScale, static (o, v) => o.LocalScale = v, Vector3.Lerp);
    static readonly Property<SceneObject, Quaternion> rotation = new(static o => o.LocalRotation, static (o, v) => o.LocalRotation = v, Quaternion.Slerp);
    static readonly Property<SceneObject, Vector2> anchored = new(static o => o.MakeRect().AnchoredPosition, static (o, v) => o.MakeRect().AnchoredPosition = v, Vector2.Lerp);
    static readonly Property<ITinted, Color> color = new(static o => o.Color, static (o, v) => o.Color = v, Color.Mix);
    static readonly Property<ITinted, float> alpha = new(static o => o.Color.A, static (o, v) => o.Color = o.Color.WithAlpha(v), float.Lerp);
    static readonly Property<Group, float> groupAlpha = new(static o => o.Alpha, static (o, v) => o.Alpha = v, float.Lerp);
    static readonly Property<Slider, float> sliderValue = new(static o => o.Value, static (o, v) => o.Value = v, float.Lerp);
    static readonly Property<Image, float> fill = new(static o => o.FillAmount, static (o, v) => o.FillAmount = v, float.Lerp);

    /// <summary>Moves the local position.</summary>
    public static Tween<Vector3> MoveTo(this SceneObject thing, Vector3 to, float seconds) => Start(thing, place, to, seconds);
    public static Tween<float> MoveXTo(this SceneObject thing, float to, float seconds) => Start(thing, x, to, seconds);
    public static Tween<float> MoveYTo(this SceneObject thing, float to, float seconds) => Start(thing, y, to, seconds);

    /// <summary>Moves the position in the world, wherever the parents go meanwhile.</summary>
    public static Tween<Vector3> MoveToWorld(this SceneObject thing, Vector3 to, float seconds) => Start(thing, worldPlace, to, seconds);

    /// <summary>Moves the rectangle's position from its anchors.</summary>
    public static Tween<Vector2> MoveAnchoredTo(this SceneObject thing, Vector2 to, float seconds) => Start(thing, anchored, to, seconds);

    /// <summary>Moves along a curve in the parent's space, beginning where the thing is.</summary>
    public static Tween MoveAlong(this SceneObject thing, Curve curve, float seconds) => new CurveTween(thing, curve, inWorld: false, seconds);

    /// <summary>Moves along a curve in the world, beginning where the thing is.</summary>
    public static Tween MoveAlongWorld(this SceneObject thing, Curve curve, float seconds) => new CurveTween(thing, curve, inWorld: true, seconds);

    /// <summary>Flies in an arc, bent by a point in the world, to a thing that may move meanwhile.</summary>
    public static Tween FlyTo(this SceneObject thing, SceneObject goal, Vector3 control, float seconds) => new ChaseTween(thing, goal, thing.Position, control, seconds);

    /// <summary>The same to a place in the world.</summary>
    public static Tween FlyTo(this SceneObject thing, Vector3 goal, Vector3 control, float seconds) => new ChaseTween(thing, null, goal, control, seconds);

    public static Tween<Vector3> ScaleTo(this SceneObject thing, Vector3 to, float seconds) => Start(thing, scale, to, seconds);
    public static Tween<Vector3> ScaleTo(this SceneObject thing, float to, float seconds) => Start(thing, scale, new(to), seconds);

    /// <summary>Turns to these angles the short way.</summary>
    public static Tween<Quaternion> TurnTo(this SceneObject thing, Vector3 degrees, float seconds) =>
        Start(thing, rotation, Angles.ToRotation(degrees), seconds);

    /// <summary>Turns about z by an angle, which may be more than a full turn.</summary>
    public static Tween SpinBy(this SceneObject thing, float degrees, float seconds) => new SpinTween(thing, new(0, 0, degrees), seconds);

    public static Tween<Color> TintTo(this ITinted thing, Color to, float seconds) => Start(thing, color, to, seconds);
    public static Tween<float> FadeTo(this ITinted thing, float to, float seconds) => Start(thing, alpha, to, seconds);

    /// <summary>Fades all that lies in the group.</summary>
    public static Tween<float> FadeTo(this Group group, float to, float seconds) => Start(group, groupAlpha, to, seconds);

    public static Tween<float> SlideTo(this Slider slider, float to, float seconds) => Start(slider, sliderValue, to, seconds);
    public static Tween<float> FillTo(this Image image, float to, float seconds) => Start(image, fill, to, seconds);

    /// <summary>Stops all tweens that move this object or component where they are.</summary>
    public static void KillTweens(this SceneObject thing) => All.Each(thing, static tween => tween.Kill());
    /// <inheritdoc cref="KillTweens(SceneObject)"/>
    public static void KillTweens(this Component thing) => All.Each(thing, static tween => tween.Kill());

    /// <summary>Takes all tweens that move this object or component to their end at once.</summary>
    public static void CompleteTweens(this SceneObject thing) => All.Each(thing, static tween => tween.Complete());
    /// <inheritdoc cref="CompleteTweens(SceneObject)"/>
    public static void CompleteTweens(this Component thing) => All.Each(thing, static tween => tween.Complete());

    /// <summary>Lets all tweens that move this object stand still, or go on.</summary>
    public static void PauseTweens(this SceneObject thing, bool paused = true) =>
        All.Each(thing, paused ? static tween => tween.IsPaused = true : static tween => tween.IsPaused = false);

    public static bool HasTweens(this SceneObject thing) => All.Any(thing);

    static TweenList All => Runtime.Current.Tweens;

    static ValueTween<TThing, TValue> Start<TThing, TValue>(TThing thing, Property<TThing, TValue> property, TValue to, float seconds)
        where TThing : class => new(thing, thing, property, to, seconds);
}
