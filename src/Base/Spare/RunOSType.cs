/// <summary>Which system the build is made for, as tables and servers know it: see <see cref="DeviceHelper.GetPlatform"/>.</summary>
public static class RunOSType
{
    public static bool IsAndroid => true;
    public static bool IsEditor => false;
    public static bool IsIOS => false;
}
