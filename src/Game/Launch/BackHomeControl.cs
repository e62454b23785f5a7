/// <summary>What the game itself brings up while the player is in the village.</summary>
public static class BackHomeControl
{
    /// <summary>Asks whether to leave the game, unless another question waits for its answer.</summary>
    public static void BackButtonQuickApp()
    {
        if (UIManager.Instance.GetOpenedWindowByPath(UINameConst.UINotice) != null)
            return;
        CommonUtils.OpenCommonConfirmWindow(new()
        {
            DescString = "UI_quit_game_tips_text",
            HasCancelButton = true,
            CancelButtonText = "UI_button_cancel",
            OKCallback = Runtime.Current.Quit,
        });
    }
}
