/// <summary>An older curtain, which also tells how much of the next scene is there.</summary>
public class LoadingTransitionController : UILoadingTransitionController, ISampled
{
    public enum LoadingType { Decoration, Rizezuz, Dress }

    LocalizeText text = null!;
    Func<float>? progress;

    /// <param name="progressGetter">Answers from 0 to 1; without one the curtain shows no number.</param>
    public static void Show(LoadingType type, Func<float>? progressGetter, Action? onShowAnimationFinished = null)
    {
        if (Open(UINameConst.LoadingTransition, onShowAnimationFinished) is not LoadingTransitionController window)
            return;
        window.progress = progressGetter;
        if (type == LoadingType.Rizezuz)
            window.text.SetTerm("&key.UI_loading_desc");
    }

    public static new void Hide(Action? onAnimationFinished = null) => Leave(UINameConst.LoadingTransition, onAnimationFinished);

    public static void OpenSample() => Show(LoadingType.Rizezuz, null);

    protected override void PrivateAwake()
    {
        base.PrivateAwake();
        text = GetItem<LocalizeText>("Text")!;
    }

    protected override void Updated()
    {
        if (progress != null)
            text.SetText(LocalizationManager.FormatCSharp("{0:0.0}", progress() * 100));
        base.Updated();
    }
}
