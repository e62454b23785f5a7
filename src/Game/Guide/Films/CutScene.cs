/// <summary>A film with its sound and subtitles, on a dark screen. It goes when it is over, when it is skipped, and when there is nothing to see.</summary>
public sealed class CutScene : Component
{
    const float FadeInSeconds = 0.03f, PictureSeconds = 25, FadeOutSeconds = 2;

    /// <summary>A film that shows nothing for so long never will.</summary>
    const float Patience = 5;

    VideoPlayer film = null!;
    TextureImage picture = null!;
    SceneObject skipButton = null!;
    Action? onStart, onEnd;
    bool canSkip, isSeen;

    public void Begin(Action? onStart, Action? onEnd, bool canSkip)
    {
        (this.onStart, this.onEnd, this.canSkip) = (onStart, onEnd, canSkip);
        LocalizeText.AddBelow(Object);
        (film, skipButton, picture) = (Object.Get<VideoPlayer>()!, Part("SkipButton"), Part("RawImage_Video").Get<TextureImage>()!);
        skipButton.Get<Button>()!.Clicked += () => Skip();
        skipButton.ActiveSelf = Part("Sfx").ActiveSelf = picture.Object.ActiveSelf = false;
        film.PlayStarted += () => Call(ref this.onStart);
        film.EndReached += End;
        film.Failed += _ => End();
        film.Volume = AudioManager.Instance.SoundClose ? 0 : 1;
        film.Play();
    }

    /// <summary>False for a film that wants to be seen.</summary>
    public bool Skip()
    {
        if (!canSkip)
            return false;
        GameBIManager.Instance.SendGameEvent(GameEventType.GameEventFtue2);
        End();
        return true;
    }

    public void End()
    {
        film.Stop();
        Object.Destroy();
        Object.ActiveSelf = false;
        Call(ref onEnd);
    }

    protected override void Started() => After(Patience, () =>
    {
        if (!isSeen)
            End();
    });

    protected override void Updated()
    {
        if (!isSeen && film.Frame > 0)
            Show();
    }

    /// <summary>Whatever takes the screen away, whoever waits for the end hears of it.</summary>
    protected override void Destroyed() => Call(ref onEnd);

    void Show()
    {
        isSeen = true;
        picture.Texture = film.Target;
        SetVideoAspect();
        picture.Object.ActiveSelf = Part("Sfx").ActiveSelf = true;
        picture.Color = picture.Color with { A = 0 };
        picture.FadeTo(1, FadeInSeconds);
        After(PictureSeconds, () => picture.FadeTo(0, FadeOutSeconds));
        skipButton.ActiveSelf = canSkip;
        var subtitles = new CGSubtitleDisplayer();
        subtitles.Init(this, Part("Text1").Get<LocalizeText>()!, Part("Text2").Get<LocalizeText>()!);
        StartRoutine(subtitles.Begin());
    }

    /// <summary>Covers the screen with the film, whatever its shape.</summary>
    void SetVideoAspect()
    {
        var (room, shape) = (Object.Rect!.Size, new Vector2(film.Target.Width, film.Target.Height));
        picture.Rect.Size = shape * Math.Max(room.X / shape.X, room.Y / shape.Y);
    }

    SceneObject Part(string path) => Object.NeededPart(path, nameof(CutScene))!;

    static void Call(ref Action? callback)
    {
        var waiting = callback;
        callback = null;
        waiting?.Invoke();
    }
}
