/// <summary>A short film of the village in place of an advertisement. The player may leave it, but is then not rewarded.</summary>
public class RewardedVideoController : UIWindowController, ISampled
{
    const string Path = "Ads/RewardedVideo";

    /// <summary>One after the other, so that none comes back before all others were there.</summary>
    static readonly string[] films = ["Video/Ferry", "Video/Kite", "Video/Loaf", "Video/Bees", "Video/Lanterns"];

    static readonly PerRuntime<Programme> programme = new(static () => new());

    VideoPlayer film = null!;
    Label time = null!;
    Action<bool>? answer;
    int shownSeconds = -1;

    /// <summary>Whether there is anything to play.</summary>
    public static bool HasFilms => films.All(Runtime.Current.Assets.Has<VideoClip>);

    /// <summary>Plays a film; the callback hears once whether the player saw it to the end.</summary>
    public static void Show(Action<bool> answer) => UIManager.Instance.OpenRizezuzWindow(Path, UIWindowLayer.Notice, UIWindowType.Normal, answer);

    public override bool OnBack()
    {
        Finish(isSeen: false);
        return true;
    }

    protected override void PrivateAwake()
    {
        isPlayDefaultAudio = false;
        time = GetItem<Label>("Time/Text");
        BindEvent("CloseButton", action: _ => Finish(isSeen: false));
        var screen = GetItem<TextureImage>("Film");
        film = screen.Object.Add<VideoPlayer>();
        film.Clip = Runtime.Current.Assets.Load<VideoClip>(films[(int)(programme.Value.Next++ % films.Length)]);
        film.Volume = AudioManager.Instance.SoundClose ? 0 : 1;
        film.EndReached += () => Finish(isSeen: true);
        film.Failed += _ => SayThatThereIsNone();
        screen.Texture = film.Target;
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        answer = (Action<bool>)objs[0]!;
        if (film.Clip == null)
            SayThatThereIsNone();
        else
            film.Play();
    }

    protected override void Updated()
    {
        var left = film.Clip == null ? 0 : (film.Clip.Frames.Length - Math.Max(0, film.Frame) + film.Clip.Rate - 1) / film.Clip.Rate;
        if (left == shownSeconds)
            return;
        shownSeconds = left;
        time.Text = left.ToString(CultureInfo.InvariantCulture);
    }

    protected override void Destroyed() => Answer(isSeen: false);

    void SayThatThereIsNone()
    {
        Finish(isSeen: false);
        CommonUtils.OpenCommonConfirmWindow(new()
        {
            TitleString = "UI_POPUP_NOADS_Title",
            DescString = "UI_POPUP_NOADS_Content",
        });
    }

    void Finish(bool isSeen)
    {
        film.Stop();
        CloseWindowWithinUIMgr(destroy: true);
        Answer(isSeen);
    }

    void Answer(bool isSeen)
    {
        var waiting = answer;
        answer = null;
        waiting?.Invoke(isSeen);
    }

    public static void OpenSample() => Show(_ => { });

    /// <summary>Which film comes next. Each start begins with another one.</summary>
    sealed class Programme
    {
        public long Next = Saved.Home.SendBiIndex;
    }
}
