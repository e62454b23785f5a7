/// <summary>Runs what waits for the player's return. All sound rests meanwhile by itself.</summary>
public class GamePauseManager : GlobalSystem<GamePauseManager>, IOnApplicationPause
{
    /// <summary>Why the game itself sent the player away.</summary>
    [Flags]
    public enum PauseReasonMask : byte { BindFacebook = 1, LikeUs = 2, RateUs = 4, Pay = 8, Share = 16, ShowOfferWall = 32 }

    PauseReasonMask _pauseReason;
    Action? _pauseCallback;
    double m_PauseTime;

    /// <summary>Adds a call for the next return only.</summary>
    public void AddCallback(Action callback) => _pauseCallback += callback;

    public void RegisterPauseReason(PauseReasonMask mask) => _pauseReason |= mask;

    public void OnApplicationPause(bool pause)
    {
        Log.Info($"OnApplicationPause, pause = {pause}");
        if (pause)
        {
            m_PauseTime = Time.RealSeconds;
            return;
        }
        Log.Info($"pause time : {Time.RealSeconds - m_PauseTime},  pause reason = {(byte)_pauseReason}");
        var callback = _pauseCallback;
        _pauseCallback = null;
        callback?.Invoke();
        _pauseReason = 0;
    }
}
