/// <summary>Lets the player write a number, so that nobody leaves by mistake, and deletes him.</summary>
public class UIPopupDeleteArchive2Controller : UIWindowController
{
    const float LongestWait = 15;

    protected override void PrivateAwake()
    {
        var number = Chance.Range(1000, 9999).ToString(CultureInfo.InvariantCulture);
        GetItem<LocalizeText>("Root/Text").SetTerm("ui_delete_account_desc2", number);
        var confirm = GetItem<Button>("Root/ConfirmButton");
        confirm.Interactable = false;
        GetItem<TextField>("Root/InputField").Changed += text => confirm.Interactable = text == number;
        BindEvent("Root/CancellationButton", action: _ => AnimCloseWindow());
        BindEvent("Root/ConfirmButton", action: _ => Delete());
    }

    static void Delete()
    {
        Global.ShowUIWaiting(LongestWait);
        AccountManager.Instance.DeleteAccount(failed: () =>
        {
            Global.HideUIWaiting();
            CommonUtils.OpenCommonConfirmWindow(new() { DescString = "UI_NTWORKXNET_Content" });
        });
    }
}
