/// <summary>Short pulses that a player feels, unless they are switched off in the settings.</summary>
public class ShakeManager : Manager<ShakeManager>
{
    public bool ShakeClose => SettingManager.Instance.ShakeClose;

    public void ShakeSelection() => Shake(HapticTypes.Selection);
    public void ShakeLight() => Shake(HapticTypes.Light);
    public void ShakeMedium() => Shake(HapticTypes.Medium);

    void Shake(HapticTypes type)
    {
        if (!ShakeClose)
            HapticsManager.Haptics(type);
    }
}
