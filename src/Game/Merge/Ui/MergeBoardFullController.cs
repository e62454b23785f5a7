/// <summary>A few words that float up from a place on the board.</summary>
public class MergeBoardFullController : UIWindowController, ISampled
{
    /// <summary>Room around the words.</summary>
    const float Around = 56, Above = 36;

    LocalizeText contentText = null!;

    /// <summary>Shows the text, and calls back once it is gone.</summary>
    public void PlayAnim(string text, Action? endCall)
    {
        contentText.SetTerm(text);
        FitWords();
        StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return _animator?.Play(UIAnimationConst.Appear);
            endCall?.Invoke();
        }
    }

    /// <summary>A few words need no large sign.</summary>
    void FitWords()
    {
        if (Object.Find("Root")?.Get<Image>() is not { } sign)
            return;
        var words = contentText.Object.Get<Label>()!;
        var width = Math.Min(Object.Rect!.Width, words.WantedWidth + Around);
        sign.Object.Rect!.Size = new(width, Math.Min(Object.Rect.Height, words.WantedHeight(width - Around) + Above));
    }

    protected override void PrivateAwake() => contentText = Object.FindBelow("Text")!.Get<LocalizeText>()!;

    public static void OpenSample() => MergePromptManager.Instance.ShowTextPrompt(default, 1);
}
