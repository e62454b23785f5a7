/// <summary>A switch that a build is made with, and what testers do to a running game.</summary>
public static class DebugCmdExecute
{
    /// <summary>A build for people who know the game: every lesson counts as learned, and what it brings along is not downloaded anew.</summary>
    public static readonly bool isFBVersion;

    public static void QuitApp() => Runtime.Current.Quit();

    /// <summary>Makes the save that of somebody who has never played. What runs still knows the old one, so the program should end then.</summary>
    public static void ClearStorage()
    {
        StorageManager.Instance.Clear();
        Saved.TMatch.LevelChest.TotalLevel = 1;
    }

    /// <summary>Lets everything pop up again that has done so today or not long ago.</summary>
    public static void ClearPopupInterval() => Saved.Home.CoolTimeData.Clear();

    public static void TryShowInterstitial() => AdsManager.Instance.PlayInterstitial(static _ => Log.Info("PlayInterstitial is showing"), "");

    /// <summary>Gives nothing for it.</summary>
    public static void TryShowRewardedVideo() => AdsManager.Instance.PlayReward(static _ => Log.Info("PlayReward is showing"), "");

    /// <summary>The films that are ready.</summary>
    public static string GetAdBufferStatus() =>
        $"chaping:{AdsManager.Instance.InterstitialStatus()},video:{AdsManager.Instance.RewardVideoStatus()}_{AdsManager.Instance.RewardBufferCount}";

    /// <summary>Smooths the edges in the pictures that cameras draw, or with a level of 1 no more.</summary>
    public static void SetRenderTextureAntiAliasing(int level)
    {
        RenderTextureFactory.Instance.SetAntiAliasing(level);
        CameraManager.ReRenderAll();
    }
}
