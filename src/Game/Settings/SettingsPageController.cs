/// <summary>A window that the settings lead to. However the player leaves it, he comes back to them.</summary>
public abstract class SettingsPageController : UIWindowController
{
    /// <summary>Off when something else than the settings led here.</summary>
    protected bool LeadsBack { get; set; } = true;

    public override void AnimCloseWindow(Action? closeCall = null) => base.AnimCloseWindow(closeCall ?? GoBack);

    void GoBack()
    {
        if (LeadsBack)
            UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupSet, false);
    }
}
