/// <summary>Buttons of the home screen that lead to windows. Those whose window does not exist stay hidden.</summary>
public abstract class MainAuxController : SuperMainController
{
    const string Group = "Root/Views/MainGroup/";

    /// <summary>Each button by its path in the main group, with the window that it opens.</summary>
    protected abstract IEnumerable<(string Path, string Window)> Buttons { get; }

    protected override void Created()
    {
        foreach (var (path, window) in Buttons)
            if (GetItem(Group + path) is { } button)
            {
                button.ActiveSelf = UIManager.HasWindow(window);
                button.Get<Button>()!.Clicked += () => Open(window);
            }
    }

    static void Open(string window)
    {
        Quelmar.AudioManager.Instance.PlaySound(UISoundConst.Click);
        UIManager.Instance.OpenHomeWindow(window, false);
    }
}
