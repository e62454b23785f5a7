/// <summary>What any feature may show or open.</summary>
public static partial class Global
{
    /// <summary>Keeps the player waiting until <see cref="HideUIWaiting"/>, or until the time is up.</summary>
    /// <param name="delay">Seconds before anything of it is seen.</param>
    public static void ShowUIWaiting(float timeout, Action? onTimeout = null, float delay = 0)
    {
        if (UIManager.Instance.OpenHomeWindow(UINameConst.UIWaiting, timeout, delay) is WaitingController waiting)
            waiting.FinishAction = onTimeout;
    }

    public static void HideUIWaiting() => UIManager.Instance.CloseWindow(UINameConst.UIWaiting, destroy: true);

    public static bool IsUIWaiting() => UIManager.Instance.GetOpenedWindowByPath(UINameConst.UIWaiting) != null;

    /// <summary>The page where the game can be had; empty until there is one.</summary>
    public static string StorePage => GlobalConfigManager.Instance.GetGlobal_Config_Number_Value(GlobalStringConfigKey.gpstore_url);

    public static void OpenAppStore() => Runtime.Current.Shell.OpenAddress(StorePage);
}
