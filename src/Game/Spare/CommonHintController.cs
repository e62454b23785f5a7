/// <summary>A few words that show themselves and go by themselves.</summary>
public class CommonHintController : UIWindowController, ISampled
{
    /// <param name="objs">The text, or its key.</param>
    protected override void OnOpenWindow(params object?[] objs)
    {
        if (objs is [string text, ..])
            GetItem<LocalizeText>("Root/BgImage/Text").SetTerm(text);
        StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return _animator?.Play(UIAnimationConst.Appear);
            CloseWindowWithinUIMgr(destroy: true);
        }
    }

    public static void OpenSample() => UIManager.Instance.OpenHomeWindow(UINameConst.CommonHint, "UI_board_full");
}
