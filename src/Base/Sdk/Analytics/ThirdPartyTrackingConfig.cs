namespace ZorvanSDK.Network.BI;

/// <summary>Which outside trackers hear of an event.</summary>
public sealed class ThirdPartyTrackingConfig
{
    public string eventName = "";
    public bool enableAdjust;
    public bool enableFirebase;
    public bool enableFacebook;

    /// <summary>By this the attribution service knows the event.</summary>
    public string adjustEventToken = "";
}
