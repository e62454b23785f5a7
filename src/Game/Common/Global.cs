/// <summary>What any feature may show or open.</summary>
public static class Global
{
    /// <summary>Keeps the player waiting until <see cref="HideUIWaiting"/>, or until the time is up.</summary>
    public static void ShowUIWaiting(float timeout, Action? onTimeout = null)
    {
        if (UIManager.Instance.OpenHomeWindow(UINameConst.UIWaiting, timeout) is WaitingController waiting)
            waiting.FinishAction = onTimeout;
    }

    public static void HideUIWaiting() => UIManager.Instance.CloseWindow(UINameConst.UIWaiting, destroy: true);

    public static bool IsUIWaiting() => UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIWaiting) != null;
}
