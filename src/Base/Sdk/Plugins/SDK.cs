namespace Prexel;

/// <summary>The layer over all outside services: owns what speaks to them.</summary>
public sealed class SDK
{
    static readonly PerRuntime<SDK> instance = new(() => new SDK());

    bool m_Initialized;

    SDK() { }

    /// <summary>Buys what costs money; null before the start.</summary>
    public IAPManager? iapManager { get; private set; }

    public static SDK GetInstance() => instance.Value;

    /// <summary>Starts the services, once.</summary>
    public void Initialize(bool isLowPowerDevice)
    {
        if (m_Initialized)
            return;
        m_Initialized = true;
        iapManager = new IAPManager();
    }
}
