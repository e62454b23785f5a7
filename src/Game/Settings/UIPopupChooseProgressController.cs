/// <summary>Lays the device's save beside the server's. Only a choice leads on.</summary>
public class UIPopupChooseProgressController : SaveChoiceController, ISampled
{
    protected override void PrivateAwake()
    {
        isPlayDefaultAudio = false;
        IsLockSystemBack = true;
    }

    protected override void OnOpenWindow(params object?[] objs)
    {
        var profile = (Profile)objs[0]!;
        ShowSave(Device, StorageManager.Instance.ToJson(), () => Choose(false));
        ShowSave(Server, profile.Json, () => Choose(true));

        // The closing window takes the second half of a double click, which would confirm the choice unread.
        void Choose(bool isServer) => AnimCloseWindow(() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupConfirmProgress, profile, isServer));
    }

    public static void OpenSample() =>
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupChooseProgress, new Profile { Json = StorageManager.Instance.ToJson() });
}
