namespace TMatch;

public static partial class CommonUtils
{
    const float Overshoot = 1.1f, PopSeconds = 0.16f, SettleSeconds = 0.08f;

    /// <summary>Lets a thing pop up to the size that it has.</summary>
    /// <param name="callback">Called when it is largest, before it settles.</param>
    public static void TweenOpen(SceneObject t, Action? callback = null)
    {
        var size = SizeOf(t);
        t.LocalScale = Vector3.Zero;
        new Sequence().Then(t.ScaleTo(Overshoot * size, PopSeconds)).Then(() => callback?.Invoke()).Then(t.ScaleTo(size, SettleSeconds));
    }

    /// <summary>Lets a thing swell once before it goes. Whoever called hides it.</summary>
    public static void TweenClose(SceneObject t, Action? callback = null)
    {
        var size = SizeOf(t);
        new Sequence().Then(t.ScaleTo(Overshoot * size, SettleSeconds)).Then(t.ScaleTo(size, SettleSeconds)).Then(() => callback?.Invoke());
    }

    public static Tween ScoreTo(float from, float to, float duration, Action<float>? onUpdate = null, Action? onFinish = null) =>
        Tweens.Run(from, to, duration, value => onUpdate?.Invoke(value)).Ease(Ease.Linear).WhenDone(() => onFinish?.Invoke());

    /// <summary>Counts in whole numbers, rounded down on the way.</summary>
    public static Tween ScoreTo(int from, int to, float duration, Action<int>? onUpdate = null, Action? onFinish = null) =>
        Tweens.Count(from, to, duration, value => onUpdate?.Invoke((int)value)).Ease(Ease.Linear).WhenDone(() => onFinish?.Invoke());

    /// <summary>Waits, then acts. A routine for whoever shall end it with himself; at the earliest it acts in the next frame.</summary>
    public static IEnumerator DelayWork(float delayTime, Action? action)
    {
        if (action == null)
            yield break;
        yield return Wait.Seconds(delayTime);
        action();
    }

    /// <summary>The same, but without a delay it acts at once.</summary>
    public static IEnumerator DelayCall(float delay, Action? callback)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        callback?.Invoke();
    }

    /// <summary>Plays a clip and, after it, another one. Without an animator the action follows at once.</summary>
    public static IEnumerator PlayAnimation(Animator? animator, string playAnimName, string? endAnimName = null, Action? action = null)
    {
        if (animator != null)
        {
            animator.Play(playAnimName);
            if (string.IsNullOrEmpty(endAnimName) && action == null)
                yield break;
            yield return Wait.Seconds(GetAnimTime(animator, playAnimName));
            if (!string.IsNullOrEmpty(endAnimName) && animator.Exists())
                animator.Play(endAnimName);
        }
        action?.Invoke();
    }

    /// <summary>Seconds that a clip takes; 0 if there is none of this name.</summary>
    public static float GetAnimTime(Animator? animator, string name) => animator?.LengthOf(name) ?? 0;

    /// <summary>The second at which a clip first calls something, if that is this function; else 0.</summary>
    public static float GetAnimEventTime(Animator? animator, string clipName, string eventName) =>
        animator?.Controller?.Clips.Where(clip => clip.Name == clipName && clip.Calls is [var first, ..] && first.Function == eventName).Select(clip => clip.Calls[0].Time).FirstOrDefault() ?? 0;

    /// <summary>Points on the way to a goal, which is the last of them. The start is none.</summary>
    public static Vector3[] Bezier2Path(Vector3 start, Vector3 control, Vector3 end, int count) =>
        [.. Enumerable.Range(1, Math.Max(0, count)).Select(i => Curve.Bend(start, control, end, (float)i / count))];

    /// <summary>Flies a thing to a place in the world, in a slight bend that is different each time.</summary>
    /// <param name="controlPos">What bends the way, if it matters.</param>
    public static Tween FlyObj(SceneObject flyObj, Vector3 destPos, float timer, Vector2? controlPos = null, bool isBezier = true, Action? onFinish = null)
    {
        var from = flyObj.Position;
        var bend = controlPos ?? new(from.X + (destPos.X - from.X) * Chance.Range(-0.1f, 0.1f), from.Y + (destPos.Y - from.Y) * 0.1f);
        var points = Bezier2Path(from, new(bend, 0), destPos, 10);
        return flyObj.MoveAlongWorld(isBezier ? Curve.Smooth(points) : Curve.Straight(points), timer).Ease(Ease.Linear).WhenDone(() => onFinish?.Invoke());
    }

    /// <summary>What has no size yet grows to the usual one.</summary>
    static Vector3 SizeOf(SceneObject t) => t.LocalScale == Vector3.Zero ? Vector3.One : t.LocalScale;
}
