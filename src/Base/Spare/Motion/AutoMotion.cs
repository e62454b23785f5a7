/*
 * Builds routines that change a value a little with each step, and computes some values straight
 * from the clock. The motions, apart from Shake, end up in Run, which gets a reader, a goal, a
 * blend and a writer and does the timing and the last write. Calling such a method moves nothing
 * until the routine is stepped, but MoveFrom, ScaleFrom, RotateFrom and CurveFrom put the object
 * at its beginning during the call itself. Shake and the waits count down their own time. Loop and
 * Wave keep no state, so a caller asks again whenever it needs the present value.
 */
using Engine = Willowmend.Engine;

namespace Framework.Motion;

/// <summary>
/// Motions as routines: each begins from what it finds in its first step and ends exactly at its goal. Where no curve is named it is
/// even.
/// </summary>
public static class AutoMotion
{
    public static IEnumerator VelocityTo(Body rigidbody, Vector3 target, float duration, Easer? ease = null) =>
        Run(() => rigidbody.Velocity, () => target, Vector3.Lerp, now => rigidbody.Velocity = now, duration, ease, isCut: true);

    /// <summary>
    /// Begins at startSpeed, not at the spin the body has. X and Y are read anew at each write and
    /// kept, so other code may change them meanwhile.
    /// </summary>
    public static IEnumerator SpinTo(Body rigidbody, float startSpeed, float endSpeed, float duration, Easer? ease = null) =>
        Run(() => startSpeed, () => endSpeed, float.Lerp, now => rigidbody.Spin = rigidbody.Spin with { Z = now }, duration, ease);

    /// <summary>Follows another object, which may move.</summary>
    public static IEnumerator MoveToTransform(SceneObject transform, SceneObject target, float duration, Easer? ease = null) =>
        Run(() => transform.Position, () => target.Position, Vector3.Lerp, now => transform.Position = now, duration, ease, isCut: true);

    public static IEnumerator MoveToRect(UiRect rt, Vector2 target, float duration, Easer? ease = null, bool unscaled = false) =>
        Run(() => rt.AnchoredPosition, () => target, Vector2.Lerp, now => rt.AnchoredPosition = now, duration, ease, unscaled);

    /// <summary>
    /// The direction is chosen once, during the call; the other one is left alone.
    /// </summary>
    public static IEnumerator MoveTo(ScrollArea position, float target, float duration, Easer? ease = null, bool unscaled = false, bool horizontal = true) =>
        horizontal
            ? Run(() => position.HorizontalPosition, () => target, float.Lerp, now => position.HorizontalPosition = now, duration, ease, unscaled)
            : Run(() => position.VerticalPosition, () => target, float.Lerp, now => position.VerticalPosition = now, duration, ease, unscaled);

    public static IEnumerator MoveTo(SceneObject transform, Vector3 target, float duration, Easer? ease = null, bool unscaled = false) =>
        Run(() => transform.LocalPosition, () => target, Vector3.Lerp, now => transform.LocalPosition = now, duration, ease, unscaled);

    /// <summary>Puts the object elsewhere at once, and lets it come back.</summary>
    public static IEnumerator MoveFrom(SceneObject transform, Vector3 target, float duration, Easer? ease = null)
    {
        // No iterator itself, so these lines run during the call: the object jumps even if the
        // routine is never stepped. Its home must be read before the jump overwrites it. MoveTo
        // reads the start only in its first step, so a move in between becomes the new start.
        var home = transform.LocalPosition;
        transform.LocalPosition = target;
        return MoveTo(transform, home, duration, ease);
    }

    public static IEnumerator ScaleTo(SceneObject transform, Vector3 target, float duration, Easer? ease = null) =>
        Run(() => transform.LocalScale, () => target, Vector3.Lerp, now => transform.LocalScale = now, duration, ease);

    public static IEnumerator ScaleFrom(SceneObject transform, Vector3 target, float duration, Easer? ease = null)
    {
        var home = transform.LocalScale;
        transform.LocalScale = target;
        return ScaleTo(transform, home, duration, ease);
    }

    public static IEnumerator RotateTo(SceneObject transform, Quaternion target, float duration, Easer? ease = null) =>
        Run(() => transform.LocalRotation, () => target, Quaternion.Lerp, now => transform.LocalRotation = now, duration, ease, isCut: true);

    public static IEnumerator RotateFrom(SceneObject transform, Quaternion target, float duration, Easer? ease = null)
    {
        var home = transform.LocalRotation;
        transform.LocalRotation = target;
        return RotateTo(transform, home, duration, ease);
    }

    /// <summary>Moves on a curve that a point bends.</summary>
    public static IEnumerator CurveTo(SceneObject transform, Vector3 control, Vector3 target, float duration, Easer? ease = null) =>
        Run(() => transform.LocalPosition, () => target, (from, to, part) => Curve.Bend(from, control, to, part), now => transform.LocalPosition = now, duration, ease);

    public static IEnumerator CurveFrom(SceneObject transform, Vector3 control, Vector3 start, float duration, Easer? ease = null)
    {
        var home = transform.LocalPosition;
        transform.LocalPosition = start;
        return CurveTo(transform, control, home, duration, ease);
    }

    /// <summary>Moves a number, whatever speed the game has.</summary>
    public static IEnumerator ShiftTo(float f, float target, float duration, Action<float> write, Easer? ease = null) =>
        Run(() => f, () => target, float.Lerp, write, duration, ease, unscaled: true);

    public static IEnumerator ColorTo(ITinted thing, Color target, float duration, Easer? ease = null, bool unscaled = false) =>
        Run(() => thing.Color, () => target, Color.Mix, now => thing.Color = now, duration, ease, unscaled, isCut: true);

    /// <summary>Goes from another colour to the one that the thing has in the first step.</summary>
    public static IEnumerator ColorFrom(ITinted thing, Color target, float duration, Easer? ease = null, bool unscaled = false)
    {
        // Shared by both functions below. Run calls the first before it asks for the goal, so by
        // then this holds the thing's own colour. Until the first step the thing keeps that
        // colour, unlike an object in MoveFrom.
        var home = target;
        return Run(() =>
        {
            home = thing.Color;
            return target;
        }, () => home, Color.Mix, now => thing.Color = now, duration, ease, unscaled, isCut: true);
    }

    public static IEnumerator Shake(SceneObject transform, float amount, float duration) => Shake(transform, new Vector3(amount), duration);

    /// <summary>Trembles around its place and comes to rest there.</summary>
    public static IEnumerator Shake(SceneObject transform, Vector3 amount, float duration)
    {
        // Read in the first step, as this is an iterator. A routine dropped before its end leaves
        // the object off this place.
        var home = transform.LocalPosition;
        for (; duration > 0; duration -= Time.UnscaledDelta)
        {
            // Each axis gets its own offset between minus and plus its amount. It is added to
            // home, not to the last position, so the offsets don't pile up.
            transform.LocalPosition = home + amount * new Vector3(Either(), Either(), Either());
            yield return null;
        }
        transform.LocalPosition = home;

        static float Either() => Engine.Chance.Range(-1f, 1f);
    }

    /// <summary>
    /// The condition is never true, so only the time ends it. It counts scaled time and stands
    /// still while Time.Delta is zero.
    /// </summary>
    public static IEnumerator Wait(float duration) => WaitTimeUntil(static () => false, duration);

    public static IEnumerator WaitUnscaledTime(float duration)
    {
        // The time is taken off after each pause, so a duration of zero or less ends in the first
        // step, without a pause.
        for (; duration > 0; duration -= Time.UnscaledDelta)
            yield return null;
    }

    public static IEnumerator WaitUntil(Func<bool> predicate)
    {
        // Asked before the first pause: what is true already costs no frame.
        while (!predicate())
            yield return null;
    }

    /// <summary>Waits until something is so, but not longer.</summary>
    public static IEnumerator WaitTimeUntil(Func<bool> predicate, float duration)
    {
        // The time is tested first, so the condition is not asked once the time is up. The caller
        // can't tell from the routine which of the two ended it.
        for (; duration > 0 && !predicate(); duration -= Time.Delta)
            yield return null;
    }

    /// <summary>Runs evenly from one value to the other, and begins anew.</summary>
    public static float Loop(float duration, float from, float to, float offsetPercent = 0)
    {
        // With a duration of 2, 5 seconds and an offset of 0.25 this is 2.75 rounds; without the
        // whole ones 0.75 remains, three quarters of the way. Rounding down, not towards zero,
        // keeps that part from going negative with a negative offset.
        var rounds = Time.Seconds / duration + offsetPercent;
        return float.Lerp(from, to, (float)(rounds - Math.Floor(rounds)));
    }

    /// <summary>
    /// The number loop from 0 to 1 gives the part, so one blend moves all components together.
    /// </summary>
    public static Vector3 Loop(float duration, Vector3 from, Vector3 to, float offsetPercent = 0) => Vector3.Lerp(from, to, Loop(duration, 0, 1, offsetPercent));
    public static Quaternion Loop(float duration, Quaternion from, Quaternion to, float offsetPercent = 0) => Quaternion.Lerp(from, to, Loop(duration, 0, 1, offsetPercent));

    /// <summary>Swings between two values, from their middle upwards.</summary>
    public static float Wave(float duration, float from, float to, float offsetPercent = 0) =>
        float.Lerp(from, to, 0.5f + 0.5f * (float)Math.Sin((Time.Seconds / duration + offsetPercent) * Math.Tau));

    public static Vector3 Wave(float duration, Vector3 from, Vector3 to, float offsetPercent = 0) => Vector3.Lerp(from, to, Wave(duration, 0, 1, offsetPercent));
    public static Quaternion Wave(float duration, Quaternion from, Quaternion to, float offsetPercent = 0) => Quaternion.Lerp(from, to, Wave(duration, 0, 1, offsetPercent));

    /// <summary>True so often, from 0 for never to 1 for always.</summary>
    public static bool Chance(float chance) => Engine.Chance.Range(0f, 1f) < chance;

    /// <summary>Any one of them; the default without any.</summary>
    public static T? PickOne<T>(IReadOnlyList<T>? list) => list is { Count: > 0 } ? list[Engine.Chance.Range(0, list.Count)] : default;

    public static T? Choose<T>(params T[] array) => PickOne(array);

    /// <param name="isCut">Never goes beyond the goal, whatever the curve does.</param>
    static IEnumerator Run<T>(Func<T> from, Func<T> to, Func<T, T, float, T> blend, Action<T> write, float duration, Easer? ease, bool unscaled = false, bool isCut = false)
    {
        // Read once, in the first step; the goal is asked for in each step instead, which lets
        // MoveToTransform follow a moving target.
        var start = from();
        for (var elapsed = 0f; elapsed < duration;)
        {
            // Time is added before the write, so the first step moves already. The cut makes the
            // last part exactly 1: a duration of 0.25 with frames of 0.1 gives 0.4, 0.8 and 1.
            elapsed = MathF.Min(duration, elapsed + (unscaled ? Time.UnscaledDelta : Time.Delta));
            var part = (ease ?? Ease.Linear).At(elapsed / duration);
            // Back and elastic curves leave the range from 0 to 1. Uncut, that part reaches the
            // blend as it is.
            write(blend(start, to(), isCut ? Math.Clamp(part, 0, 1) : part));
            yield return null;
        }
        // Needed although the loop reached part 1: the target may have moved during the last
        // pause, and a curve such as ExpoOut ends slightly short of 1. With a duration of zero or
        // less this is the only write, done in the first step.
        write(to());
    }
}
