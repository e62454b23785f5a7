namespace ZorvanSDK;

/// <summary>What the game asks of the system it runs on, beyond the engine.</summary>
public static class ZorvanNativeBridge
{
    public static string GetVersionName() => Runtime.Current.Device.Version;
    public static int GetVersionCode() => Runtime.Current.Device.VersionCode;
    public static string getDeviceType() => Runtime.Current.Device.Model;
    public static string getDeivceId() => Runtime.Current.Device.Id;

    public static void Copy(string text) => Runtime.Current.Shell.Clipboard = text;
    public static string Paste() => Runtime.Current.Shell.Clipboard;
}
