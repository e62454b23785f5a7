/// <summary>Asks on one kind of device whether the player may be tracked. This one has no such question, so that nobody is ever asked.</summary>
public class iOSATTManager : Manager<iOSATTManager>
{
    public enum NeedTrackingType { NULL, NEED, ALREADY }

    const string KEY_ATT_REQUEST_ALREADY = "ATTREQUESTALREADY", KEY_ATT_FORBID = "ATTFORBIDKeyVersion2";

    public NeedTrackingType GetNeedTrackingAuthorizationType() => NeedTrackingType.NULL;

    public void SetForbidAutoModeState(int state) => Runtime.Current.Preferences.Set(KEY_ATT_FORBID, state);

    /// <summary>Both answers count as an answer.</summary>
    public void OnATTAccepted(string message) => Runtime.Current.Preferences.Set(KEY_ATT_REQUEST_ALREADY, "1");
    public void OnATTRefused(string message) => OnATTAccepted(message);
}
