using System.Collections;
using Quelmar;

/// <summary>A few words that float up from a place on the board.</summary>
public class MergeBoardFullController : UIWindowController
{
    LocalizeText contentText = null!;

    /// <summary>Shows the text, and calls back once it is gone.</summary>
    public void PlayAnim(string text, Action? endCall)
    {
        contentText.SetTerm(text);
        StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return _animator?.Play(UIAnimationConst.Appear);
            endCall?.Invoke();
        }
    }

    protected override void PrivateAwake() => contentText = Object.FindBelow("Text")!.Get<LocalizeText>()!;
}
