namespace Willowmend.Engine;

/// <summary>
/// Plays a film with its sound into a texture. Every run that was asked for ends with <see cref="EndReached"/>, also one whose
/// film is missing or damaged; hiding the object or <see cref="Stop"/> ends it silently.
/// </summary>
public sealed class VideoPlayer : Component
{
    readonly Listeners prepared = new(), playStarted = new(), endReached = new();
    readonly Listeners<string> failed = new();
    Texture? target;
    SoundSource? sound;
    VideoClip? film;
    Task<Texture?>? next;
    double startedAt;
    bool isPrepared, wasPaused;

    /// <summary>What is played; a change counts from the next <see cref="Prepare"/> or <see cref="Play"/> on.</summary>
    [Field] public VideoClip? Clip { get; set; }

    [Field] public float Volume { get; set; } = 1;

    /// <summary>Where the film is seen. It has the film's size and is black before the first frame.</summary>
    public Texture Target => target is { IsDisposed: false } && HasSizeOf(film ?? Clip) ? target : target = MakeTarget(film ?? Clip);

    /// <summary>True from the call of <see cref="Play"/> until the handlers of <see cref="EndReached"/> have run, or until a stop.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Number of the frame that is shown, from 0; -1 before the first.</summary>
    public int Frame { get; private set; } = -1;

    /// <summary>The first frame is there.</summary>
    public event Action Prepared { add => prepared.Add(value); remove => prepared.Remove(value); }
    public event Action PlayStarted { add => playStarted.Add(value); remove => playStarted.Remove(value); }
    public event Action EndReached { add => endReached.Add(value); remove => endReached.Remove(value); }

    /// <summary>Receives what is wrong with the film.</summary>
    public event Action<string> Failed { add => failed.Add(value); remove => failed.Remove(value); }

    /// <summary>Unpacks the first frame, so that playing can begin at once. Never calls a handler before it returns.</summary>
    public void Prepare()
    {
        Rewind();
        film = Clip;
        next = Unpack(0);
    }

    /// <summary>Plays from the beginning, as soon as the film is prepared. While it plays, nothing happens.</summary>
    public void Play()
    {
        if (IsPlaying)
            return;
        if (next == null || Frame > 0 || film != Clip)
            Prepare();
        IsPlaying = true;
        if (isPrepared)
            Begin();
    }

    public void Stop()
    {
        IsPlaying = false;
        Rewind();
    }

    protected override void Updated()
    {
        if (next == null)
            return;
        try
        {
            if (!isPrepared)
                FinishPreparing();
            else if (IsPlaying)
                ShowDueFrames();
        }
        catch (Exception error) when (error is InvalidDataException or IndexOutOfRangeException or ArgumentException)
        {
            Fail(error.Message);
        }
    }

    protected override void Paused(bool paused) => wasPaused = true;

    protected override void Deactivated() => Stop();

    void FinishPreparing()
    {
        ShowNext();
        isPrepared = true;
        prepared.Call();
        if (IsPlaying && isPrepared)
            Begin();
    }

    void Begin()
    {
        startedAt = Runtime.Current.Clocks.RealSeconds;
        if (film!.Sound != "" && Runtime.Current.Assets.Load<SoundClip>(film.Sound) is { } clip)
        {
            sound ??= Object.Add<SoundSource>();
            (sound.Clip, sound.Volume) = (clip, Volume);
            sound.Play();
        }
        playStarted.Call();
    }

    void ShowDueFrames()
    {
        // The first frame after a pause covers all of it; the film goes on from the picture that is seen.
        if (wasPaused)
            startedAt = Runtime.Current.Clocks.RealSeconds - (double)Frame / film!.Rate;
        wasPaused = false;
        var due = (int)((Runtime.Current.Clocks.RealSeconds - startedAt) * film!.Rate);
        while (Frame < due && Frame < film.Frames.Length - 1)
            ShowNext();
        if (due < film.Frames.Length)
            return;
        endReached.Call();
        // A handler may have begun another run.
        if (Frame == film?.Frames.Length - 1)
            Stop();
    }

    /// <summary>Lays the next frame over the last and has the one after it unpacked meanwhile.</summary>
    void ShowNext()
    {
        var squares = next!.GetAwaiter().GetResult();
        Frame++;
        if (squares != null)
        {
            VideoFrame.Lay(film!, Frame, squares, Target.Pixels!);
            Target.Changed();
        }
        next = Unpack(Frame + 1);
    }

    Task<Texture?> Unpack(int index)
    {
        var clip = film;
        if (clip == null)
            return Task.FromException<Texture?>(new InvalidDataException("There is no film to play."));
        return index < clip.Frames.Length ? Task.Run(() => VideoFrame.Unpack(clip, index)) : Task.FromResult<Texture?>(null);
    }

    void Fail(string message)
    {
        Log.Error($"{this}: {message}");
        var wasPlaying = IsPlaying;
        next = null;
        failed.Call(message);
        if (wasPlaying && IsPlaying)
            endReached.Call();
        if (next == null)
            Stop();
    }

    void Rewind()
    {
        film = null;
        next = null;
        isPrepared = false;
        Frame = -1;
        sound?.Stop();
    }

    bool HasSizeOf(VideoClip? clip) => clip == null || (target!.Width, target.Height) == (clip.Width, clip.Height);

    Texture MakeTarget(VideoClip? clip)
    {
        var (width, height) = clip == null ? (16, 9) : (clip.Width, clip.Height);
        var pixels = new byte[width * height * 4];
        for (var alpha = 3; alpha < pixels.Length; alpha += 4)
            pixels[alpha] = byte.MaxValue;
        return new($"film of {Object.Name}", width, height, pixels);
    }
}
