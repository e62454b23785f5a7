/// <summary>Shows the subtitles of the player's language. Two labels take turns, so that one text goes while the next one comes.</summary>
public class CGSubtitleDisplayer
{
    const string Folder = "CG/CGSubtitle_";

    Component m_CGManager = null!;

    public TextFile? Subtitle { get; private set; }
    public LocalizeText Text { get; private set; } = null!;
    public LocalizeText Text2 { get; private set; } = null!;
    public float FadeTime { get; set; } = 0.3f;

    /// <param name="host">Runs what happens beside the main routine.</param>
    public void Init(Component host, LocalizeText text1, LocalizeText text2)
    {
        (m_CGManager, Text, Text2) = (host, text1, text2);
        var path = Folder + LocalizationManager.Instance.GetCurrentLocale();
        Subtitle = Runtime.Current.Assets.Has<TextFile>(path) ? Runtime.Current.Assets.Load<TextFile>(path) : null;
    }

    /// <summary>Runs from the film's beginning to the last text. A language without subtitles shows none.</summary>
    public IEnumerator Begin()
    {
        var (now, other) = (Text, Text2);
        foreach (var label in (ReadOnlySpan<LocalizeText>)[now, other])
            Clear(label);
        var parser = new CGSubtitleParser(Subtitle);
        var start = Time.Seconds;
        SubtitleBlock? shown = null;
        while (parser.GetForTime((float)(Time.Seconds - start)) is { } block)
        {
            if (block != shown)
            {
                shown = block;
                (now, other) = (other, now);
                now.SetText(block.Text.TrimEnd());
                m_CGManager.StartRoutine(FadeTextOut(other));
                yield return Wait.Seconds(FadeTime / 3);
                yield return FadeTextIn(now);
            }
            yield return Wait.NextFrame;
        }
        m_CGManager.StartRoutine(FadeTextOut(now));
        yield return FadeTextOut(other);
        (now.Object.ActiveSelf, other.Object.ActiveSelf) = (false, false);
    }

    IEnumerator FadeTextIn(LocalizeText label) => Fade(label, label.color with { A = 1 }, Ease.SineIn);
    IEnumerator FadeTextOut(LocalizeText label) => Fade(label, label.color with { A = 0 }, Ease.SineOut);

    IEnumerator Fade(LocalizeText label, Color toColor, Ease ease)
    {
        yield return label.Object.Get<Label>()!.TintTo(toColor, FadeTime).Ease(ease);
    }

    static void Clear(LocalizeText label)
    {
        label.SetText("");
        label.color = label.color with { A = 0 };
        label.Object.ActiveSelf = true;
    }
}
