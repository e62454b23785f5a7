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
        var (profile, here) = ((Profile)objs[0]!, StorageManager.Instance.ToJson());
        ShowSave(Device, here, profile.Json, () => Choose(false));
        ShowSave(Server, profile.Json, here, () => Choose(true));

        // The closing window takes the second half of a double click, which would confirm the choice unread.
        void Choose(bool isServer) => AnimCloseWindow(() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupConfirmProgress, profile, isServer));
    }

    public static void OpenSample()
    {
        var elsewhere = new Profile { Json = StorageManager.Instance.ToJson() };
        SampleGame.FillOrders(31);
        foreach (var (id, count) in (ReadOnlySpan<(UserData.ResourceId, int)>)[(UserData.ResourceId.Coin, 4150), (UserData.ResourceId.Diamond, -80), (UserData.ResourceId.RareDecoCoin, 2)])
            UserData.Instance.AddRes((int)id, count, default);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupChooseProgress, elsewhere);
    }
}
