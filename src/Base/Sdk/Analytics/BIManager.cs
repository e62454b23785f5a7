using Google.Protobuf;

namespace ZorvanSDK.Network.BI;

/// <summary>Takes the game's analytics events. Nothing leaves the device yet: they are only logged.</summary>
public class BIManager : Singleton<BIManager>
{
    public void SendCommonGameEvent(BiEventCommon.Types.CommonGameEventType commonGameEventType, params string[] args) =>
        Log.Debug($"Event {commonGameEventType} {string.Join(", ", args)}");

    /// <summary>Takes an event of the game itself.</summary>
    public void SendEvent(IMessage message)
    {
        if (Log.Least == LogLevel.Debug)
            Log.Debug($"Event {message}");
    }

    /// <summary>Reports a failure that was caught. Depth and request are for reports that leave the device.</summary>
    public void SendException(Exception exception, int depth = 0, string protocol = "") =>
        DebugUtil.LogError("Error Type: {0} , Msg : {1}\n Stack : {2}", exception.GetType().Name, exception.Message, exception.StackTrace);
}
