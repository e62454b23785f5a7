/// <summary>Says what leaving for good means, and gives the player time to read it.</summary>
public class UIPopupDeleteArchive1Controller : UIWindowController
{
    int CanClickTime = 10;

    protected override void PrivateAwake()
    {
        BindEvent("Root/CancellationButton", action: _ => AnimCloseWindow());
        BindEvent("Root/ConfirmButton", action: _ => AnimCloseWindow(() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupDeleteArchive2)));
        Repeat(nameof(CountDown), 1, 1, CountDown);
        CountDown();
    }

    void CountDown()
    {
        CanClickTime--;
        var (left, label) = (CanClickTime, GetItem<LocalizeText>("Root/ConfirmButton/Text"));
        GetItem<Button>("Root/ConfirmButton").Interactable = left < 1;
        if (left < 1)
        {
            label.SetTerm("UI_button_yes");
            CancelRepeat(nameof(CountDown));
        }
        else
            label.SetText(() => $"{LocalizationManager.Instance.GetLocalizedString("UI_button_yes")} ({left})");
    }
}
