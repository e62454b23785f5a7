namespace ZorvanSDK.Network.BI;

/// <summary>Play sessions: one ends after half an hour without the game, or after six hours of it.</summary>
public partial class BIManager
{
    const string SESSION_STATE_KEY = "session_state";
    const float SESSION_CHECK_INTERVAL = 30;
    const ulong SESSION_INTERVAL = 1_800_000;
    const ulong MAX_SESSION_LENGTH = 21_600_000;

    SessionState sessionState = new();
    float sessionTimer;

    void InitSession()
    {
        if (Runtime.Current.Preferences.GetText(SESSION_STATE_KEY) is { Length: > 0 } text)
            try { sessionState = Json.Read<SessionState>(text); }
            catch (FormatException error) { Log.Error($"The last session is unknown: {error.Message}"); }
        TickSession();
    }

    void CountSession()
    {
        sessionTimer += Time.Delta;
        if (sessionTimer < SESSION_CHECK_INTERVAL)
            return;
        sessionTimer = 0;
        TickSession();
    }

    /// <summary>A clock that was set back ends the session, too: the difference then is huge.</summary>
    void TickSession()
    {
        var now = (ulong)Time.DeviceMilliseconds;
        if (now - sessionState.lastTickTime > SESSION_INTERVAL || sessionState.lastTickTime - sessionState.sessionStartTime > MAX_SESSION_LENGTH)
        {
            SendCommonEvent(new BiEventCommon.Types.SessionEvent { SessionStartTime = sessionState.sessionStartTime, SessionEndTime = sessionState.lastTickTime });
            sessionState.sessionStartTime = now;
        }
        sessionState.lastTickTime = now;
        Runtime.Current.Preferences.Set(SESSION_STATE_KEY, Json.Write(sessionState));
    }

    sealed class SessionState
    {
        public ulong sessionStartTime;
        public ulong lastTickTime;
    }
}
