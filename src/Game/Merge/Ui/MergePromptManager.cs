/// <summary>Short words over the board that say why something does not work, and the pointer to where a thing comes from.</summary>
public class MergePromptManager : Manager<MergePromptManager>
{
    static UIManager Windows => UIManager.Instance;

    /// <summary>Says that the board is full.</summary>
    public void ShowTextPrompt(Vector3 position, float scale) => ShowTextPrompt("UI_board_full", position, scale);
    public void ShowRecharging(Vector3 position, float scale) => ShowTextPrompt("ui_recharging", position, scale);
    public void ShowBagTextPrompt(Vector3 position, float scale) => ShowTextPrompt("UI_inventory_full", position, scale);

    /// <summary>Says that a thing has to be opened before it fits into the bag.</summary>
    public void ShowBagFullTextPrompt(Vector3 position, float scale) => ShowTextPrompt("ui_tips_chest_drop_package", position, scale);
    public void ShowBoxOpenNow(Vector3 position, float scale) => ShowTextPrompt("ui_opening", position, scale);

    /// <summary>Shows a text, or the text of a key, at a place in the world. One that still shows moves there.</summary>
    public void ShowTextPrompt(string text, Vector3 position, float scale)
    {
        if (Open<MergeBoardFullController>(UINameConst.MergeBoardFull, position, scale) is { } prompt)
            prompt.PlayAnim(text, () => Windows.CloseWindow(UINameConst.MergeBoardFull));
    }

    /// <summary>Points to a place in the world until it is hidden.</summary>
    public MergeResourceController? ShowPrompt(Vector3 position, float scale) => Open<MergeResourceController>(UINameConst.MergeResource, position, scale);

    /// <summary>Takes the pointer away, also from a part of a window that it was hung on.</summary>
    public void HidePrompt()
    {
        if (Windows.GetOpenedWindowByPath(UINameConst.MergeResource) is { } pointer)
            pointer.Object.Parent = UIRoot.Instance.mUIRoot;
        Windows.CloseWindow(UINameConst.MergeResource);
    }

    static T? Open<T>(string path, Vector3 position, float scale) where T : UIWindow
    {
        ShakeManager.Instance.ShakeLight();
        if (Windows.OpenHomeWindow<T>(path) is not { } window)
            return null;
        // Hiding it ends what it still shows.
        window.Object.ActiveSelf = false;
        window.Object.Parent = UIRoot.Instance.mUIRoot;
        (window.Object.Position, window.Object.LocalScale) = (position, new(scale));
        UIRoot.Instance.FitUIPos(window.Object);
        window.Object.ActiveSelf = true;
        return window;
    }
}
