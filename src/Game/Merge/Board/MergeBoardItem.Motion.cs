/// <summary>How a thing moves: hops, flights, nudges, and the effects around them.</summary>
public partial class MergeBoardItem
{
    const float PowerSize = 120;
    const float NudgeDistance = 15;
    const float LeaveSeconds = 0.5f;

    /// <summary>A box that opens holds so long; then what was inside pops out.</summary>
    const float BoxHoldsSeconds = 0.2f;
    const float speedTweenTime = 0.12f;

    static readonly string[] _mergeEffectName =
        [ObjectPoolName.vfx_ComboMerge_01, ObjectPoolName.vfx_ComboMerge_02, ObjectPoolName.vfx_ComboMerge_03, ObjectPoolName.vfx_ComboMerge_04];

    Animator animator = null!;
    float itemSize;
    Vector3 _orgLocalPosition;
    Tween? nudge;

    /// <summary>Until this second an animation runs that the lights must not cut short.</summary>
    double busyUntil;

    /// <summary>Plays a state of the thing.</summary>
    /// <param name="isRefreshStatus">Brings the lights up to date after it.</param>
    public void PlayAnimator(string name, bool isRefreshStatus = false)
    {
        obj_shadow.ActiveSelf = false;
        // An animator that stands still costs nothing when it is off.
        animator.Enabled = true;
        var playback = animator.Play(name);
        playback.WhenDone(() => animator.Enabled &= playback.Loops);
        busyUntil = isRefreshStatus ? Time.Seconds + playback.Length ?? 0 : 0;
        if (isRefreshStatus)
            After(playback.Length, RefreshOutPutStatus);
    }

    /// <summary>Holds it up until another state plays.</summary>
    public void Lift()
    {
        PlayAnimator("lift");
        busyUntil = double.PositiveInfinity;
        obj_shadow.ActiveSelf = true;
    }

    /// <summary>Opens the bubble that it has just lost.</summary>
    public void PlayBubbleOpen() => SendOff(obj_bubble);

    /// <summary>Tears the web from which it was just freed.</summary>
    public void PlayWebOpen()
    {
        SendOff(obj_lock);
        PlayAnimator("Lock_Open", isRefreshStatus: true);
    }

    public void PlayBubbleAnimation(string aniName) => obj_bubble.Get<Animator>()!.Play(aniName);
    public void PlayHintEffect() => Restart(obj_hint);
    public void PlaySmoke() => Restart(obj_smoke);
    public void PlayRemoveEffect() => Restart(vfx_transition_01);
    public void ShowTrail() => vfx_trail.ActiveSelf = true;

    /// <summary>Shrinks away in a puff.</summary>
    public async Task Leave()
    {
        PlayAnimator("small");
        await Wait.RealSeconds(animator.LengthOf("small") ?? 0);
        if (!IsActive)
            return;
        PlayRemoveEffect();
        await Wait.RealSeconds(LeaveSeconds);
    }

    /// <summary>Sparkles where something was merged, the more the higher its level.</summary>
    public void PlayMergeEffect()
    {
        if (tableMergeItem?.merge_effect_index is > 0 and var number && number <= _mergeEffectName.Length)
            FlyGameObjectManager.Instance.PlayEffect(_mergeEffectName[number - 1], Object.Position, 1);
    }

    /// <summary>Two pictures become one: the old one shrinks, the new one pops out of it.</summary>
    internal void PlayMerge(float swapSeconds, Action end)
    {
        After(swapSeconds, () =>
        {
            UpdateIconImage(-1);
            PlayMergeEffect();
        });
        PlayAnimator("hideAnim", isRefreshStatus: true);
        After(animator.LengthOf("hideAnim"), end);
    }

    /// <summary>Shakes the closed box around the thing.</summary>
    public void PlayBoxShake()
    {
        var box = obj_box.Get<Animator>()!;
        box.Enabled = true;
        box.Play("shake").WhenDone(() => box.Enabled &= state != MergeItemStatus.box);
    }

    /// <summary>Bursts the box around the thing; then it lies under its web.</summary>
    public void PlayBoxBreakAnimtor()
    {
        InitStatus();
        (obj_box.ActiveSelf, obj_icon.ActiveSelf, obj_lock.ActiveSelf) = (true, false, false);
        After(BoxHoldsSeconds, () =>
        {
            (obj_icon.ActiveSelf, obj_lock.ActiveSelf) = (true, state == MergeItemStatus.locked);
            PlayAnimator("object_appear", isRefreshStatus: true);
        });
        var box = obj_box.Get<Animator>()!;
        box.Enabled = true;
        After(box.Play("appear").Length, () =>
        {
            box.Play("normal");
            box.Enabled = false;
            UpdateData(isInitImages: false);
        });
    }

    /// <summary>Sends the clock away after a wait was skipped.</summary>
    public void PlaySpeedUpAnimator()
    {
        SetCdStatus(true);
        obj_timeMask.ActiveSelf = false;
        PlayHintEffect();
        var clock = (MasterCardModel.Instance.IsBuyMasterCard ? obj_mc_time : obj_time).Get<Animator>()!;
        After(clock.Play("appear").Length, () =>
        {
            clock.Play("normal");
            RefreshAllStatus();
        });
    }

    /// <summary>Leans the thing to one side again and again, until it is stopped.</summary>
    public void PlayTweenAnim(Vector3 dir)
    {
        if (nudge is { IsRunning: true })
            return;
        PlayAnimator("Normal");
        Object.LocalPosition = _orgLocalPosition;
        nudge = new Sequence()
            .At(0, Object.MoveTo(_orgLocalPosition + NudgeDistance * UnitOf(dir), 0.3f).Ease(Ease.CubicOut))
            .With(Object.ScaleTo(new Vector3(1.3f, 1.3f, 1), 0.3f).Ease(Ease.CubicOut))
            .At(0.3f, Object.MoveTo(_orgLocalPosition, 0.6f).Ease(Ease.Linear))
            .With(Object.ScaleTo(Vector3.One, 0.6f).Ease(Ease.Linear))
            .Loop().EachStep(KeepWebInPlace);
    }

    public void StopTweenAnim()
    {
        if (nudge is not { IsRunning: true })
            return;
        nudge.Kill();
        (Object.LocalScale, Object.LocalPosition) = (Vector3.One, _orgLocalPosition);
        KeepWebInPlace();
        RefreshOutPutStatus();
    }

    /// <summary>Flies out of another cell in an arc and lands in its own.</summary>
    public void DoProductTween(Vector3 oldPos, Vector3 newPos, Action? tweenEndCall)
    {
        var distance = Math.Clamp(Vector3.Distance(oldPos, newPos) / itemSize + 3, 5, 10);
        var nearby = newPos - 60 / (11 - distance) * UnitOf(newPos - oldPos);
        var landing = 0.03f * distance;
        (animator.IsPaused, Object.LocalPosition, Object.LocalScale) = (true, oldPos, Vector3.Zero);
        Object.PutLast();
        new Sequence()
            .At(0, Object.MoveAlong(Curve.Smooth(oldPos, (oldPos + nearby) / 2 + new Vector3(0, 80, 0), nearby), 0.5f).Ease(Ease.Linear))
            .At(0, Object.ScaleTo(1.6f, 0.25f).Ease(Ease.Linear))
            .At(0.25f, Object.ScaleTo(1, 0.25f).Ease(Ease.Linear))
            .At(0.5f, () =>
            {
                animator.IsPaused = false;
                PlaySmoke();
            })
            .At(0.5f, Object.MoveTo(newPos, landing).Ease(Ease.QuadOut))
            .Ease(Ease.QuadIn)
            .WhenDone(() =>
            {
                RefreshAllStatus();
                vfx_trail.ActiveSelf = false;
                tweenEndCall?.Invoke();
            });
    }

    /// <summary>Ducks as the wave of a time booster passes: outwards, as seen from the middle of the board.</summary>
    public void DoTimeSpeedUpTween(Vector3 pos)
    {
        if (state == MergeItemStatus.box)
            return;
        var home = _orgLocalPosition;
        var ring = obj_ring.Get<Image>()!;
        obj_ring.ActiveSelf = true;
        obj_ring.LocalScale = new(0.5f);
        new Sequence()
            .At(0, obj_ring.ScaleTo(1.3f, speedTweenTime)).With(Object.MoveTo(home + NudgeDistance * UnitOf(pos + home), speedTweenTime))
            .At(speedTweenTime, obj_ring.ScaleTo(1, speedTweenTime)).With(Object.MoveTo(home, speedTweenTime)).With(ring.FadeTo(0, speedTweenTime))
            .WhenDone(() =>
            {
                obj_ring.ActiveSelf = false;
                ring.Color = ring.Color.WithAlpha(1);
            });
    }

    /// <summary>Makes a place the thing's home and puts it there.</summary>
    internal void PlaceAt(Vector3 place) => Object.LocalPosition = _orgLocalPosition = place;

    /// <summary>Makes a place the thing's home and lets it slide there.</summary>
    internal void SlideTo(Vector3 place, float seconds)
    {
        _orgLocalPosition = place;
        Object.MoveTo(place, seconds);
    }

    /// <summary>Shows a mark once more while it goes.</summary>
    void SendOff(SceneObject mark)
    {
        mark.ActiveSelf = true;
        After(mark.Get<Animator>()!.Play("disappear").Length, InitStatus);
    }

    static Vector3 UnitOf(Vector3 way) => way == Vector3.Zero ? way : Vector3.Normalize(way);

    static void Restart(SceneObject effect)
    {
        effect.ActiveSelf = false;
        effect.ActiveSelf = true;
    }

    void KeepWebInPlace() => obj_lock.Position = Object.Parent!.PointToWorld(_orgLocalPosition);

    /// <summary>Ends all that moves the view and puts its parts back, as the next thing that it shows expects them.</summary>
    void StopMoving()
    {
        Object.KillTweens();
        nudge?.Kill();
        (animator.IsPaused, Object.LocalScale, obj_lock.LocalPosition) = (false, Vector3.One, Vector3.Zero);
        busyUntil = 0;
        obj_shadow.ActiveSelf = false;
        obj_hint.ActiveSelf = false;
        obj_ring.ActiveSelf = false;
        vfx_trail.ActiveSelf = false;
        obj_ring.Get<Image>()!.Color = obj_ring.Get<Image>()!.Color.WithAlpha(1);
    }

    /// <summary>Calls the action when an animation of this length is over, unless the view is hidden before.</summary>
    Routine After(float? seconds, Action action)
    {
        return Object.IsActive ? StartRoutine(Steps()) : Routine.Ended;

        IEnumerator Steps()
        {
            yield return Wait.Seconds(seconds ?? 0);
            action();
        }
    }
}
