/// <summary>Asks whether the player may be followed by advertisements, where the system has such a question. Computers have none.</summary>
public class IDFAManager : Manager<IDFAManager>
{
    public bool isVersionSucc() => false;

    public void RequestIDFA()
    {
        if (isVersionSucc())
            ZorvanNativeBridge.RequestTrackingAuthorization(nameof(IDFAManager));
    }
}
