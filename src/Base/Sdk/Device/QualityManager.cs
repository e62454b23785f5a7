namespace ZorvanSDK;

/// <summary>Judges once, at start, whether the device is a weak one. Desktops never are: they get 60 frames and the fine pictures.</summary>
public class QualityManager : Component
{
    const int FrameRate = 60;

    public static bool IsLowPowerDevice() => false;

    public void MatchQuality() => Runtime.Current.Clocks.TargetFrameRate = FrameRate;

    protected override void Created() => MatchQuality();
}
