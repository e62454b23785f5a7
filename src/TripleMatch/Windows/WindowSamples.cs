using System.Reflection;

namespace TMatch;

/// <summary>Finds all windows of this game and opens each with something in it, for pictures and for tests. Most lie over a level.</summary>
public static class WindowSamples
{
    /// <summary>The paths of the templates of all pop-ups, and of other windows that know a sample.</summary>
    public static IEnumerable<string> Paths => All.Select(static window => UIViewSystem.AddressOf(window)!).Distinct();

    static IEnumerable<Type> All => ComponentKind.Names.Select(static name => ComponentKind.Named(name)!.Type)
        .Where(static type => (type.IsSubclassOf(typeof(UIPopup)) || type.IsAssignableTo(typeof(ISampled))) && UIViewSystem.AddressOf(type) != null);

    public static void Open(string path)
    {
        var window = TypeOf(path);
        if (window.IsAssignableTo(typeof(ISampled)))
            window.GetMethod(nameof(ISampled.OpenSample), BindingFlags.Public | BindingFlags.Static)!.CreateDelegate<Action>()();
        else
            UIViewSystem.Instance.Open(window);
    }

    public static UIWindow? Find(string path) => UIManager.Instance.GetOpenedWindow(TypeOf(path));

    public static void Close(string path) => UIViewSystem.Instance.Close(TypeOf(path));

    static Type TypeOf(string path) => All.First(window => UIViewSystem.AddressOf(window) == path);
}
