/// <summary>Nothing but a button that leaves a view.</summary>
public class CloseRoomViewController : UIWindowController
{
    public Button ButtonClose { get; private set; } = null!;

    /// <summary>Runs once the window has gone.</summary>
    public Action? onCloseAction { get; set; }

    protected override void PrivateAwake()
    {
        ButtonClose = GetItem<Button>("ButtonClose");
        ButtonClose.Clicked += OnButtonCloseClick;
        isPlayDefaultAudio = false;
    }

    void OnButtonCloseClick()
    {
        AudioManager.Instance.StopAllSound();
        AudioManager.Instance.PlaySound(UISoundConst.Click);
        CloseWindowWithinUIMgr(destroy: true);
        onCloseAction?.Invoke();
    }
}
