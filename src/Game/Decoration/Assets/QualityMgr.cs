namespace Decoration;

/// <summary>Judges once, when the game starts, what the device can do. Phones are judged by their memory; anything else counts as strong.</summary>
public class QualityMgr : Component
{
    public enum QualityLevel { VeryLow, Low, Medium, High, VeryHigh }

    static readonly PerRuntime<QualityMgr> instance = new();

    QualityLevel level = QualityLevel.Medium;

    /// <summary>Medium until the game has started.</summary>
    public static QualityLevel Level => instance.Existing?.level ?? QualityLevel.Medium;

    /// <summary>What a device of so much memory can do; 0 is one that does not tell.</summary>
    public static QualityLevel LevelOf(bool isPhone, int megabytes) => !isPhone ? QualityLevel.High : megabytes switch
    {
        0 => QualityLevel.High,
        < 2000 => QualityLevel.VeryLow,
        < 2100 => QualityLevel.Low,
        < 3000 => QualityLevel.Medium,
        _ => QualityLevel.High,
    };

    protected override void Created()
    {
        instance.Existing = this;
        level = LevelOf(OperatingSystem.IsAndroid(), Runtime.Current.Device.MemoryMegabytes);
        // A strong machine takes them too where its screen shows no more.
        if (level < QualityLevel.Medium)
            ResourcesManager.Instance.useSdAtlas = true;
    }
}
