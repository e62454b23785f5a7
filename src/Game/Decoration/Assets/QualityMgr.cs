namespace Decoration;

/// <summary>Judges once, when the game starts, what the device can do. Phones are judged by their memory; anything else counts as strong.</summary>
public class QualityMgr : Component
{
    public enum QualityLevel { VeryLow, Low, Medium, High, VeryHigh }

    static readonly PerRuntime<QualityMgr> instance = new();

    /// <summary>What the two lowest levels draw, wider or higher as the screen is.</summary>
    const int LowWidth = 956, LowHeight = 538;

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

    /// <summary>The size in which a weak device draws a screen; null for a screen that is no larger.</summary>
    public static (int Width, int Height)? ReducedSize(int screenWidth, int screenHeight)
    {
        var shape = (double)screenWidth / screenHeight;
        var isWide = (double)LowWidth / LowHeight < shape;
        var (width, height) = isWide ? ((int)(shape * LowHeight), LowHeight) : (LowWidth, (int)(LowWidth / shape));
        // Some devices ignore a size that they had before.
        return width < screenWidth ? (width ^ 1, height) : null;
    }

    protected override void Created()
    {
        instance.Existing = this;
        level = LevelOf(OperatingSystem.IsAndroid(), Runtime.Current.Device.MemoryMegabytes);
        // A strong machine takes them too where its screen shows no more.
        if (level < QualityLevel.Medium)
            ResourcesManager.Instance.useSdAtlas = true;
        if (level <= QualityLevel.Low && ReducedSize(Runtime.Current.Device.ScreenWidth, Runtime.Current.Device.ScreenHeight) is { } size)
            Runtime.Current.Shell.SetResolution(size.Width, size.Height);
    }
}
