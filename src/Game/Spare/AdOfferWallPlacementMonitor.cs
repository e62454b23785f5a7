using static ZorvanSDK.Network.API.Protocol.BiEventCommon.Types;

/// <summary>Watches a button that leads to an offer wall.</summary>
public class AdOfferWallPlacementMonitor : AdPlacementMonitor
{
    protected override CommonMonetizationAdEventType Offered => CommonMonetizationAdEventType.CommonMonetizationEventOfferwallAdShouldDisplay;

    /// <inheritdoc cref="AdPlacementMonitor.Bind(SceneObject, string, Func{bool}?)"/>
    public static new void Bind(SceneObject obj, string placementId, Func<bool>? customCheck = null) => Bind<AdOfferWallPlacementMonitor>(obj, placementId, customCheck);

    protected override bool CanShow(string placement) => true;
}
