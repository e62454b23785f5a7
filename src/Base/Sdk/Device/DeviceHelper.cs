using System.Text.RegularExpressions;

namespace ZorvanSDK;

/// <summary>What the game tells others about the device and the build.</summary>
public static partial class DeviceHelper
{
    static DeviceFacts Facts => Runtime.Current.Device;

    public static string GetOSName() => Facts.SystemName;
    public static string GetOSVersion() => Facts.SystemName;
    public static string GetResolution() => $"{Facts.ScreenWidth} x {Facts.ScreenHeight}";
    public static string GetLanguage() => Facts.Language;
    public static string GetRegion() => Facts.Language;
    public static string GetCountry() => Facts.Language;
    public static string GetAppVersion() => Facts.Version;
    public static long GetTotalMemory() => Facts.MemoryMegabytes;
    public static string GetDeviceModel() => Facts.Model;
    public static string GetCPU() => Facts.Processor;
    public static string GetDeviceType() => Facts.Model;

    /// <summary>The first number in the system's name, 0 when there is none.</summary>
    public static int s_mainOSVersion => VersionPart(0);
    public static int s_secondaryOSVersion => VersionPart(1);

    /// <summary>The platform's number in the server's protocol.</summary>
    public static int GetPlatform() => (int)Platform.Google;
    public static string GetPlatformString() => nameof(Platform.Google);
    public static string GetUserAgent() => $"{Facts.ProductName}/{GetPlatformString()}/{GetAppVersion()}";

    /// <summary>1 none, 2 mobile data, 3 local network.</summary>
    public static int GetNetworkStatus() => (int)Facts.Network + 1;

    /// <summary>The same as the server's records name it.</summary>
    public static string GetNetworkName() => Facts.Network switch { NetworkState.None => "NoNetwork", NetworkState.Mobile => "Cellular", _ => "Wifi" };

    /// <summary>The id by which the server knows this device. The first one stays for the life of the save.</summary>
    public static string GetDeviceId()
    {
        var common = Saved.Common;
        if (common.DeviceId == "")
            common.DeviceId = Facts.Id;
        return common.DeviceId;
    }

    public static string GetTimezone() => Runtime.Current.Clocks.Zone.StandardName;
    public static string GetLocalIp() => "0.0.0.0";
    public static string GetSchemeParams() => "";

    public static bool IsNative() => true;
    public static bool IsIOSOrAndroid() => true;
    public static bool IsFullScreenIOS() => false;
    public static bool IsFullScreenIOS_Portrait() => false;
    public static float GetScreenWHRate() => (float)Facts.ScreenWidth / Facts.ScreenHeight;
    public static bool IsWideScreenDevice() => GetScreenWHRate() <= 1.5f;

    static int VersionPart(int index)
    {
        var parts = VersionNumber().Match(Facts.SystemName).Value.Split('.', StringSplitOptions.RemoveEmptyEntries);
        return index < parts.Length && int.TryParse(parts[index], CultureInfo.InvariantCulture, out var part) ? part : 0;
    }

    [GeneratedRegex(@"\d[\d.]*")]
    private static partial Regex VersionNumber();
}
