namespace Willowmend.Engine;

/// <summary>
/// Plays the clips of a controller on its object and the parts below it. Whenever the object appears, the first clip
/// plays. Switched off, the animator keeps its pose, and code owns all that the clips would move.
/// </summary>
public sealed class Animator : Component, IMover, IClipOwner
{
    /// <summary>What plays on the first layer. It leads to what plays on the others.</summary>
    Playback? playing;
    Controller? controller;
    AnimatedPart?[] parts = [];
    int lastPlayFrame;
    float blend = 1;
    float blendSeconds;
    Renderer? look;
    float unseen;

    /// <summary>May be null: then there is nothing to play, and nobody waits.</summary>
    [Field]
    public Controller? Controller
    {
        get => controller;
        set
        {
            if (controller == value)
                return;
            StopAll();
            Rest();
            controller = value;
            parts = [];
            if (IsActive)
                PlayFirst();
        }
    }

    /// <summary>1 plays clips as they are made, 2 twice as fast.</summary>
    [Field] public float Speed { get; set; } = 1;

    /// <summary>Follows the unscaled time, whatever the game's time does.</summary>
    [Field] public bool IsUnscaled { get; set; }

    /// <summary>
    /// Moves nothing while it is out of sight, and is where it would be as soon as a camera comes near. For what stays in its
    /// place, such as a flag in the wind.
    /// </summary>
    [Field] public bool RestsUnseen { get; set; }

    /// <summary>A paused animator stands still and goes on from there.</summary>
    public bool IsPaused { get; set; }

    /// <summary>What plays on the first layer, or null.</summary>
    public Clip? Current => playing?.Clip;

    public bool Has(string clip) => controller?.Find(clip) != null;

    /// <summary>Seconds that a clip takes, or null if there is none of this name.</summary>
    public float? LengthOf(string clip) => controller?.Find(clip)?.Length;

    /// <summary>
    /// Plays a clip, whatever its name's letter case, and shows its pose at once. Without such a clip, or while the object
    /// is hidden, nothing happens, and what it answers has ended already. Switched off, the animator moves nothing until it
    /// is switched on or taken further by hand.
    /// </summary>
    /// <param name="from">The part of the clip to begin at, 0 to 1.</param>
    /// <param name="blendOver">Seconds in which the pose before gives way to the clip.</param>
    public Playback Play(string clip, float from = 0, float blendOver = 0)
    {
        var found = controller?.Find(clip);
        var playback = new Playback(found);
        if (found == null || !Object.IsActive)
        {
            playback.End(complete: true);
            return playback;
        }
        BeginBlend(blendOver);
        (lastPlayFrame, unseen) = (Time.Frame, 0);
        playback.Time = from * found.Length;
        playback.PartOfTrack = controller!.PartsOf(found);
        var before = Put(playback, found.Layer);
        if (IsActive)
            Pose();
        else
            playback.End(complete: true);
        before?.End(complete: false);
        return playback;
    }

    /// <summary>Takes all playing clips further by hand, also while the animator is switched off or paused.</summary>
    public void Advance(float seconds)
    {
        var moves = blend < 1;
        for (var playback = playing; playback != null; playback = playback.Above)
            if (playback.IsMoving)
            {
                playback.Advance(seconds, this);
                moves = true;
            }
        if (!moves)
            return;
        blend = blendSeconds > 0 ? Math.Min(1, blend + seconds / blendSeconds) : 1;
        Pose();
    }

    void IMover.Move(Clocks clocks)
    {
        if (IsPaused)
            return;
        // The frame in which a clip was asked for is its moment 0.
        var seconds = clocks.Frame == lastPlayFrame ? 0 : IsUnscaled ? clocks.UnscaledDelta : clocks.Delta;
        unseen += seconds * Speed;
        if (RestsUnseen && !IsNearSight)
            return;
        seconds = unseen;
        unseen = 0;
        Advance(seconds);
    }

    bool IsNearSight
    {
        get
        {
            if (!look.Exists())
                look = Object.GetBelow<Renderer>(hidden: true);
            return look == null || Runtime.Current.Stage.IsNearSight(look);
        }
    }

    bool IClipOwner.Plays(Playback playback)
    {
        for (var one = playing; one != null; one = one.Above)
            if (one == playback)
                return true;
        return false;
    }

    void IClipOwner.Called(Playback playback, string function)
    {
        try
        {
            if (!NamedCalls.Call(Object, function))
                Log.Warning($"The clip \"{playback.Clip}\" calls {function}, but no component of \"{Object.Path}\" has it.");
        }
        catch (Exception error) { Log.Error($"{function}, called by the clip \"{playback.Clip}\" on \"{Object.Path}\", failed", error); }
    }

    void IClipOwner.CameToEnd(Playback playback)
    {
        if (!playback.IsMoving && playback.Clip?.Next is { } next && ((IClipOwner)this).Plays(playback))
            Play(next);
    }

    protected override void Activated()
    {
        Runtime.Current.Animators.Add(this);
        if (Current == null)
            PlayFirst();
    }

    protected override void Deactivated()
    {
        Runtime.Current.Animators.Remove(this);
        if (!Object.IsActive)
            StopAll();
        for (var playback = playing; playback != null; playback = playback.Above)
            playback.End(complete: false);
    }

    void PlayFirst()
    {
        if (controller is { Clips: [var first, ..] })
            Play(first.Name);
    }

    void StopAll()
    {
        while (playing is { } first)
        {
            (playing, first.Above) = (first.Above, null);
            first.End(complete: false);
        }
    }

    void BeginBlend(float seconds)
    {
        (blend, blendSeconds) = (seconds > 0 ? 0 : 1, seconds);
        if (blend < 1)
            foreach (var part in parts)
                part?.BeginBlend();
    }

    /// <summary>Lets a clip play on its layer, and answers what played there.</summary>
    Playback? Put(Playback playback, int layer)
    {
        ref var place = ref playing;
        while (place?.Clip!.Layer < layer)
            place = ref place.Above;
        var before = place?.Clip!.Layer == layer ? place : null;
        playback.Above = before == null ? place : before.Above;
        place = playback;
        return before;
    }

    /// <summary>Puts all parts back to how they rest; <see cref="Pose"/> shows the clips again.</summary>
    internal void Rest()
    {
        if (!Enabled)
            return;
        foreach (var part in parts)
        {
            part?.Clear();
            part?.Show(blend: 1);
        }
    }

    /// <summary>Brings all parts to where the clips want them now.</summary>
    internal void Pose()
    {
        if (controller == null)
            return;
        if (parts.Length == 0)
            parts = [.. controller.Parts.Select(path => (path == "" ? Object : Object.Find(path)) is { } found ? new AnimatedPart(found) : null)];
        foreach (var part in parts)
            part?.Clear();
        for (var playback = playing; playback != null; playback = playback.Above)
            for (var i = 0; i < playback.PartOfTrack.Length; i++)
                parts[playback.PartOfTrack[i]]?.Set(playback.Clip!.Tracks[i], playback);
        foreach (var part in parts)
            part?.Show(blend);
    }
}
