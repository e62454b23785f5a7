public enum HapticTypes { Selection, Success, Warning, Failure, Light, Medium, Heavy, None }

/// <summary>The device's vibration. A desktop has none, so that every pulse goes unfelt.</summary>
public static class HapticsManager
{
    /// <summary>The last pulse that was asked for.</summary>
    public static HapticTypes Last { get; private set; } = HapticTypes.None;

    public static bool IsHapticsSupported() => false;
    public static void Haptics(HapticTypes type) => Last = type;
}
