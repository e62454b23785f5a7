/// <summary>Base of the windows that explain a thing: whoever opened one may want to go on when the player closes it.</summary>
public abstract class MergeInfoWindow : UIWindowController
{
    /// <summary>Runs once the player has closed the window.</summary>
    protected Action? CloseEvent { get; set; }

    public override void AnimCloseWindow(Action? closeCall = null) => base.AnimCloseWindow(closeCall ?? CloseEvent);

    protected override void OnOpenWindow(params object?[] objs) => EventDispatcher.Instance.DispatchEvent(EventEnum.REWARD_POPUP);
}
