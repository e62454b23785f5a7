namespace TMatch;

/// <summary>Opens, finds and closes views by their class.</summary>
public sealed class UIViewSystem : Singleton<UIViewSystem>
{
    public void Open<T>(UIViewParam? param = null) where T : UIView => Open(typeof(T), param);

    public void Open(Type view, UIViewParam? param = null) => UIManager.Instance.OpenWindow(view, AddressOf(view) ?? "", param);

    public void Close<T>() where T : UIView => Close(typeof(T));

    public void Close(Type view) => UIManager.Instance.CloseWindow(view, destroy: true);

    public T? Get<T>() where T : UIView => UIManager.Instance.GetOpenedWindow<T>();

    /// <summary>Closes all but notices and curtains.</summary>
    public void CloseAll() => UIManager.Instance.ClearAllWindows();

    /// <summary>Whether a pop-up lies over the game.</summary>
    public bool HasPopup() => UIManager.Instance.HasPopup();

    internal static string? AddressOf(Type view) =>
        (Attribute.GetCustomAttribute(view, typeof(AssetAddressAttribute), inherit: false) as AssetAddressAttribute)?.assetAddress;
}
