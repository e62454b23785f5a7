namespace ZorvanSDK;

/// <summary>
/// What the game asks of the system it runs on, beyond the engine. A computer has no social application to share with, no
/// advertisements of its own and no permission for notices to ask for.
/// </summary>
public static class ZorvanNativeBridge
{
    public static string GetVersionName() => Runtime.Current.Device.Version;
    public static int GetVersionCode() => Runtime.Current.Device.VersionCode;
    public static string getDeviceType() => Runtime.Current.Device.Model;
    public static string getDeivceId() => Runtime.Current.Device.Id;

    public static string getAndroidID() => Runtime.Current.Device.Id;

    public static bool IsUserNotificationEnabled() => true;
    public static void OpenNotifycationSetting() { }
    public static void RequestTrackingAuthorization(string gameObjectName) { }

    public static void PauseAllSound() => Audio.AudioManager.PauseAllSounds();
    public static void ResumeAllSound() => Audio.AudioManager.ResumeAllSounds();

    public static void RequestAndLoadInterstitialAd() { }
    public static bool IsInterstitialAdReady() => false;
    public static void TryShowInterstitialAd() { }

    public static bool isFaceBookAccessTokenActive() => OutsideServices.Instance.Facebook.IsTokenActive;
    public static bool isFacebookDataAccessExpired() => OutsideServices.Instance.Facebook.IsDataAccessExpired;
    public static bool FBMessagerShare(string url, string image, string page, string title, string subtitle, string button) => false;

    /// <summary>The callback gets 1 if data may be read afterwards, else 0.</summary>
    public static void ReauthorizeFacebookDataAccess(Action<int> callback) =>
        OutsideServices.Instance.Facebook.ReauthorizeDataAccess(() => callback(isFacebookDataAccessExpired() ? 0 : 1));

    public static void Copy(string text) => Runtime.Current.Shell.Clipboard = text;
    public static string Paste() => Runtime.Current.Shell.Clipboard;
}
