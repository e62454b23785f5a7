/*
 * Wraps typed events in a BiEventCommon, one kind to a message, and hands them to Queue, which
 * turns them into bytes at once, so later changes to a message are not sent. Errors take a
 * narrower way: SendException logs, then walks down the inner exceptions, and each goes through
 * SendErrorEvent, which holds them to a limit. That limit is shared by all errors, not kept for
 * each kind.
 */
using static ZorvanSDK.Network.API.Protocol.BiEventCommon.Types;

namespace ZorvanSDK.Network.BI;

/// <summary>The events that are the same in every game of the server.</summary>
public partial class BIManager
{
    const long ErrorWindow = 10_000;
    const int MostErrorsInWindow = 10;
    const int MostInnerExceptions = 4;

    long errorEventSlidingWindow;
    int errorEventCountInWindow;

    public void SendCommonEvent(SessionEvent happened) => Queue(new BiEventCommon { SessionEvent = happened });
    public void SendCommonEvent(IapDetail happened) => Queue(new BiEventCommon { IapDetail = happened });
    public void SendCommonEvent(CommonGameEvent happened) => Queue(new BiEventCommon { CommonGameEvent = happened });

    public void SendCommonGameEvent(CommonGameEventType commonGameEventType, params string[] args) =>
        SendCommonEvent(new CommonGameEvent { CommonGameEventType = commonGameEventType, Params = { args } });

    public void SendCommonOpsEvent(string eventType, string eventId, CommonOpsEventAction eventAction, params string[] args) => Queue(new BiEventCommon
    {
        CommonOpsEvent = new() { EventType = eventType, EventId = eventId, EventAction = eventAction, Params = { args } },
    });

    /// <summary>Tells what became of an advertisement at a place of the game.</summary>
    public void SendCommonMonetizationAdEvent(CommonMonetizationAdEventType eventType, string placement, CommonMonetizationAdEventFailedReason reason, params string[] args) =>
        Queue(new BiEventCommon { CommonMonetizationAdEvent = new() { MonetizationEventType = eventType, Placement = placement, Reason = reason, Params = { args } } });

    /// <summary>Tells what became of a purchase.</summary>
    public void SendCommonMonetizationIAPEvent(CommonMonetizationIAPEventType eventType, string placement, CommonMonetizationIAPEventFailedReason reason,
        string? productId, string? transactionId, params string[] args) => Queue(new BiEventCommon
        {
            CommonMonetizationIAPEvent = new()
            {
                MonetizationEventType = eventType,
                Placement = placement,
                Reason = reason,
                ProductId = productId ?? "",
                TransctionId = transactionId ?? "",
                Params = { args },
            },
        });

    /// <summary>
    /// The entries are copied into a protobuf map, which takes no null values.
    /// </summary>
    public void SendDebugEvent(IDictionary<string, string> infos) => Queue(new BiEventCommon { DebugEvent = new() { Infos = { infos } } });

    /// <summary>Reports an error, unless ten were reported in the same ten seconds.</summary>
    public void SendErrorEvent(ErrorEvent errorEvent)
    {
        // Whole division cuts the clock into fixed slices: 19,999 ms is in window 1 and 20,000 ms
        // in window 2, so ten errors just before that edge and ten just after it all pass.
        var window = Time.DeviceMilliseconds / ErrorWindow;
        // Unequal rather than greater, so a clock that was set back starts a new count as well.
        if (window != errorEventSlidingWindow)
            (errorEventSlidingWindow, errorEventCountInWindow) = (window, 0);
        if (errorEventCountInWindow >= MostErrorsInWindow)
            return;
        errorEventCountInWindow++;
        Queue(new BiEventCommon { ErrorEvent = errorEvent });
    }

    /// <summary>Reports a failure that was caught, and what caused it. Failures of the reports themselves stay here.</summary>
    public void SendException(Exception exception, int depth = 0, string protocol = "")
    {
        // Reporting a failed upload of events would queue one more event for the same upload,
        // which could fail in turn.
        if (protocol == nameof(CSendEvents))
            return;
        Log.Error($"Error Type: {exception.GetType().Name} , Msg : {exception.Message}\n Stack : {exception.StackTrace}");
        SendErrorEvent(new()
        {
            Errno = exception.GetType().FullName,
            LogType = "Exception",
            Errmsg = exception.Message,
            Stack = exception.StackTrace ?? "",
            Protocol = protocol,
        });
        // The limit on error events does not reach this far: the exception is passed on here even
        // when SendErrorEvent dropped it.
        if (FirebaseState.Instance.Initialized)
            OutsideServices.Instance.Analytics.LogException(exception);
        // Depth runs from 0 to 4, so a chain of seven exceptions gives at most five reports, the
        // outermost first.
        if (depth < MostInnerExceptions && exception.InnerException is { } inner)
            SendException(inner, depth + 1, protocol);
    }
}
