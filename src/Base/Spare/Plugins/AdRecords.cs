using Prexel.PluginStructs;

namespace Prexel;

/// <summary>What ads must pay at least, by the place where they are shown.</summary>
public sealed class AdsPlacementEcpmMap : Singleton<AdsPlacementEcpmMap>
{
    public Dictionary<string, float> m_PlacementEcpmMap { get; } = [];
}

/// <summary>A place where an ad is shown, and that ad.</summary>
public sealed class AdPlacement
{
    public string m_PlacementId = "";
    public float m_EcpmFloor;
    public AdUnit? m_AdUnit;
}

/// <summary>An ad on its way from the network to the player.</summary>
public class AdUnit
{
    public enum AdUnitProgress { Inited, Loading, Loaded, Watching, Watched }

    public AdUnitProgress m_Progress;
    public AdsUnitDefine m_AdsUnitDefine = new();
}
