using System.Numerics;

namespace Willowmend.Engine;

/// <summary>
/// Shows a rig, in the interface or in the world, and plays its clips. Clips on higher tracks have the last word about
/// what they move.
/// </summary>
public sealed class Puppet : Renderer, IMover, IClipOwner, ITinted
{
    const float UsualBlend = 0.15f;

    sealed class Track
    {
        internal Playback? Now;
        internal int[] Targets = [];
        internal float Since;
        internal readonly Queue<(Playback Playback, float Delay)> Next = new();

        /// <summary>Lets go of whoever waits for what plays here or was to come.</summary>
        internal void Release()
        {
            Now?.End(complete: false);
            foreach (var (playback, _) in Next)
                playback.End(complete: false);
        }
    }

    readonly List<Track> tracks = [];
    readonly HashSet<string> skins = new(StringComparer.Ordinal);
    Rig? rig;
    PuppetPose? pose;
    Color color = Color.White;
    bool isShown = true;
    float blend = 1;
    float blendSeconds = UsualBlend;
    int lastPlayFrame = -1;

    [Field]
    public Rig? Rig
    {
        get => rig;
        set
        {
            if (rig == value)
                return;
            for (var i = 0; i < tracks.Count; i++)
                Clear(i);
            rig = value;
            pose = value == null ? null : new(value);
            Changed();
            if (IsActive)
                PlayFirst();
        }
    }

    /// <summary>The clip that plays, and loops, from the start; empty for none.</summary>
    [Field] public string FirstClip { get; set; } = "";

    [Field]
    public Color Color
    {
        get => color;
        set
        {
            color = value;
            Changed();
        }
    }

    /// <summary>1 plays clips as they are made, 2 twice as fast.</summary>
    [Field] public float Speed { get; set; } = 1;

    /// <summary>Off, it keeps its pose until it is advanced by hand.</summary>
    [Field] public bool MovesByItself { get; set; } = true;

    /// <summary>Off, it plays on unseen.</summary>
    [Field]
    public bool IsShown
    {
        get => isShown;
        set
        {
            isShown = value;
            Changed();
        }
    }

    /// <summary>The named moments that clips pass, while time advances.</summary>
    public Listeners<string> Events { get; } = new();

    /// <summary>Called at the end of every round of every clip.</summary>
    public Listeners<Playback> RoundEnded { get; } = new();

    /// <summary>What plays on the first track, or null.</summary>
    public Playback? Current => PlayingOn(0);

    public Playback? PlayingOn(int track) => track < tracks.Count ? tracks[track].Now : null;

    /// <summary>Plays a clip in place of whatever the track plays or has in its queue. An unknown or empty name does nothing and gives null.</summary>
    public Playback? Play(string clip, bool loops = false, int track = 0, float blendOver = UsualBlend)
    {
        if (Make(clip, loops) is not { } playback)
            return null;
        var on = TrackAt(track);
        on.Release();
        on.Next.Clear();
        Begin(on, playback, blendOver);
        return playback;
    }

    /// <summary>Plays a clip after what the track plays now: these seconds after that began, or at its end if there are none.</summary>
    public Playback? Queue(string clip, bool loops = false, float delay = 0, int track = 0)
    {
        if (Make(clip, loops) is not { } playback)
            return null;
        var on = TrackAt(track);
        if (on.Now == null)
            Begin(on, playback, UsualBlend);
        else
            on.Next.Enqueue((playback, delay));
        return playback;
    }

    /// <summary>Stops a track. What it moved returns to rest.</summary>
    public void Clear(int track)
    {
        if (track >= tracks.Count || tracks[track].Now == null)
            return;
        tracks[track].Release();
        tracks[track].Now = null;
        tracks[track].Next.Clear();
        BeginBlend(UsualBlend);
    }

    /// <summary>Wears exactly these skins; parts of all others are not there.</summary>
    public void Wear(params IEnumerable<string> names)
    {
        skins.Clear();
        skins.UnionWith(names);
        Changed();
    }

    /// <summary>Tints one part on top of what clips do to it. A name that is no slot does nothing.</summary>
    public void Tint(string slot, Color tint)
    {
        if (rig == null || rig.SlotOf(slot) is not (>= 0 and var index))
            return;
        pose!.Tints[index] = tint;
        Changed();
    }

    /// <summary>Where the middle of a part is in the world now; null for a name that is no slot.</summary>
    public Vector3? PlaceOf(string slot) => rig?.SlotOf(slot) is >= 0 and var index ? Place.At(pose!.PlaceOf(index)) : null;

    /// <summary>Takes all tracks further by hand. 0 shows the present pose at once.</summary>
    public void Advance(float seconds)
    {
        if (rig == null)
            return;
        for (var i = 0; i < tracks.Count; i++)
            Advance(tracks[i], seconds);
        blend = seconds > 0 ? Math.Min(1, blend + seconds / blendSeconds) : blend;
        Pose();
    }

    void IMover.Move(Clocks clocks)
    {
        // The frame in which a clip was asked for is its moment 0.
        if (MovesByItself && clocks.Frame != lastPlayFrame && IsMoving)
            Advance(clocks.Delta * Speed);
    }

    /// <summary>False once all clips stand at their ends and nothing follows.</summary>
    bool IsMoving
    {
        get
        {
            foreach (var track in tracks)
                if (track.Now is { IsMoving: true } || track.Next.Count > 0)
                    return true;
            return blend < 1;
        }
    }

    bool IClipOwner.Plays(Playback playback)
    {
        foreach (var track in tracks)
            if (track.Now == playback)
                return true;
        return false;
    }

    void IClipOwner.Called(Playback playback, string function) => Events.Call(function);
    void IClipOwner.CameToEnd(Playback playback) => RoundEnded.Call(playback);

    protected override void Activated()
    {
        base.Activated();
        Runtime.Current.Puppets.Add(this);
        if (Current == null)
            PlayFirst();
    }

    protected override void Deactivated()
    {
        base.Deactivated();
        Runtime.Current.Puppets.Remove(this);
        foreach (var track in tracks)
            track.Release();
    }

    /// <summary>The box around all that it can reach at rest.</summary>
    public override Bounds Bounds => Bounds.Around(Object.Position, Place.Right * (rig?.Reach ?? 0), Place.Up * (rig?.Reach ?? 0));

    protected internal override bool IsStill => true;

    Place Place => new(Object.ToWorld, UnitSize);

    protected internal override void Draw(DrawList list)
    {
        if (!isShown || pose == null)
            return;
        var bounds = Bounds;
        if (list.Shows(bounds.Min, bounds.Max))
            pose.Draw(list, Place, color.Vector with { W = color.A * list.Alpha }, skins);
    }

    void PlayFirst()
    {
        if (FirstClip != "" && Play(FirstClip, loops: true, blendOver: 0) == null && rig != null)
            Log.Warning($"{this} should begin with \"{FirstClip}\", which its rig does not have.");
    }

    Playback? Make(string clip, bool loops) => rig?.Find(clip) is { } found ? new(found) { Loops = loops } : null;

    Track TrackAt(int index)
    {
        while (tracks.Count <= index)
            tracks.Add(new());
        return tracks[index];
    }

    void Begin(Track track, Playback playback, float blendOver)
    {
        var before = track.Now;
        BeginBlend(blendOver);
        playback.Time = playback.From;
        (track.Now, track.Targets, track.Since) = (playback, rig!.TargetsOf(playback.Clip!), 0);
        lastPlayFrame = Time.Frame;
        Pose();
        before?.End(complete: false);
        if (!IsActive)
            playback.End(complete: false);
    }

    void Advance(Track track, float seconds)
    {
        if (track.Now is not { } playback)
            return;
        var round = playback.Time;
        track.Since += seconds;
        playback.Advance(seconds, this);
        if (track.Now != playback || !track.Next.TryPeek(out var next))
            return;
        if (next.Delay > 0 ? track.Since < next.Delay : playback.IsMoving && playback.Time >= round)
            return;
        track.Next.Dequeue();
        Begin(track, next.Playback, UsualBlend);
    }

    void BeginBlend(float seconds)
    {
        (blend, blendSeconds) = (seconds > 0 ? 0 : 1, Math.Max(seconds, 1e-3f));
        pose?.BeginBlend();
    }

    /// <summary>Brings all bones and slots to where the clips want them now.</summary>
    void Pose()
    {
        pose!.Clear();
        foreach (var track in tracks)
            if (track.Now is { Clip: { } clip } playback)
                for (var i = 0; i < clip.Tracks.Count; i++)
                    pose.Set(clip.Tracks[i].Kind, track.Targets[i], clip.Tracks[i].At(playback.Time));
        pose.Settle(blend);
        Changed();
    }
}
