/// <summary>The device's vibration. Nothing is felt before the game has started it.</summary>
public static class HapticsManager
{
    static readonly PerRuntime<HapticsBase> started = new();

    /// <summary>Whether the game has started it.</summary>
    public static bool Active => started.Existing != null;
    public static bool Avaiable => started.Existing?.Avaiable == true;

    public static void Init()
    {
        var handler = OutsideServices.Instance.Vibration;
        handler.Init();
        started.Existing = handler;
    }

    public static void Release() => started.Existing?.Release();

    public static bool IsHapticsSupported() => started.Existing?.IsHapticsSupported == true;
    public static void Vibrate(long milliseconds) => started.Existing?.Vibrate(milliseconds);
    public static void Haptics(HapticTypes type) => started.Existing?.Haptics(type);
}
