/// <summary>Shows the chosen save once more, alone, and goes on with it.</summary>
public class UIPopupConfirmProgressController : SaveChoiceController, ISampled
{
    Profile profile = new();

    public override void AnimCloseWindow(Action? closeCall = null) => base.AnimCloseWindow(closeCall ?? AskAgain);

    protected override void OnOpenWindow(params object?[] objs)
    {
        (profile, var isServer) = ((Profile)objs[0]!, (bool)objs[1]!);
        GetItem(Device)!.ActiveSelf = !isServer;
        GetItem(Server)!.ActiveSelf = isServer;
        var (chosen, other) = isServer ? (profile.Json, StorageManager.Instance.ToJson()) : (StorageManager.Instance.ToJson(), profile.Json);
        ShowSave(isServer ? Server : Device, chosen, other, () => Take(isServer));
    }

    void Take(bool isServer)
    {
        CloseWindowWithinUIMgr(destroy: true);
        StorageManager.Instance.ResolveProfileConfict(profile, isServer);
        if (StorageManager.Instance.InConflict)
            AskAgain();
    }

    void AskAgain() => UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupChooseProgress, profile);

    public static void OpenSample() =>
        UIManager.Instance.OpenHomeWindow(UINameConst.UIPopupConfirmProgress, new Profile { Json = StorageManager.Instance.ToJson() }, true);
}
