namespace TMatch;

/// <summary>A view over others. The level stands still while one is open.</summary>
public abstract class UIPopup : UIView
{
    protected virtual string OpenAnimStateName => "PopupAppear";
    protected virtual string CloseAnimStateName => "UIDisappear";
    protected virtual string OpenAudio => "sxf_ui_common_open";
    protected virtual string CloseAudio => "sxf_ui_common_close";

    /// <summary>Until it hangs still. Who clicks twice opens it, and neither closes it again nor answers it unread.</summary>
    protected override float RestSeconds => 0.4f;

    /// <summary>What a touch beside the pop-up does; nothing without it.</summary>
    protected virtual Action? EmptyCloseAction => null;

    protected override void OnViewOpen(UIViewParam? param)
    {
        base.OnViewOpen(param);
        if (EmptyCloseAction is { } close)
            Object.Add<UIPopupBGClickHandler>().handle = close;
        AudioSysManager.Instance.PlaySound(OpenAudio);
        _animator?.Play(OpenAnimStateName);
        EventDispatcher.Instance.DispatchEvent(EventEnum.POPUP_OPEN);
    }

    protected override async Task OnViewClose()
    {
        if (Object.Get<Image>() is { } dark)
            dark.CatchesTouches = false;
        EventDispatcher.Instance.DispatchEvent(EventEnum.POPUP_CLOSE);
        AudioSysManager.Instance.PlaySound(CloseAudio);
        if (_animator != null)
            await _animator.Play(CloseAnimStateName);
        await base.OnViewClose();
    }
}
