namespace TMatch;

/// <summary>Opens, finds and closes views by their class.</summary>
public sealed class UIViewSystem : Singleton<UIViewSystem>
{
    public void Open<T>(UIViewParam? param = null) where T : UIView, new() => UIManager.Instance.OpenWindow<T>(AddressOf(typeof(T)), param);

    public void Close<T>() where T : UIView => Close(typeof(T));

    public void Close(Type view) => UIManager.Instance.CloseWindow(view, destroy: true);

    public T? Get<T>() where T : UIView => UIManager.Instance.GetOpenedWindow<T>();

    public void CloseAll() => UIManager.Instance.ClearAllWindows();

    /// <summary>Whether a pop-up lies over the game.</summary>
    public bool HasPopup() => UIManager.Instance.HasPopup();

    static string AddressOf(Type view) =>
        Attribute.GetCustomAttribute(view, typeof(AssetAddressAttribute), inherit: false) is AssetAddressAttribute known ? known.assetAddress : "";
}
