/// <summary>Greets the player and leads into the village.</summary>
public class UIPopupWelcomeController : UIWindowController
{
    /// <summary>A touch beside the window is as good as the button.</summary>
    public override void ClickUIMask()
    {
        if (!canClickMask)
            return;
        canClickMask = false;
        AnimCloseWindow(() => CoroutineManager.Instance.StartCoroutine(BackHomeControl.GuideLogic(isEnterHome: false)));
    }

    protected override void PrivateAwake()
    {
        isPlayDefaultAudio = false;
        BindEvent("Root/PlayButton", action: _ =>
        {
            canClickMask = true;
            ClickUIMask();
        });
        AudioManager.Instance.PlaySound(SoundId.Welcome);
    }
}
