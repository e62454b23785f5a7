using Audio = ZorvanSDK.Audio.Audio;
using Player = ZorvanSDK.Audio.AudioManager;

/// <summary>
/// Plays what belongs to the place and the hour, as the music table says. Who only passes through a place keeps what he hears,
/// and of several tunes each gets its turn.
/// </summary>
public class AudioMusicLogic : Manager<AudioMusicLogic>
{
    const float SecondsBetweenLooks = 0.5f;

    /// <summary>So long somebody stays before the music changes.</summary>
    const float StaySeconds = 20;
    const float ChangeSeconds = 3;

    /// <summary>A tune that does not begin anew fades out, and after a pause comes the next.</summary>
    const float EndSeconds = 2;
    const float PauseSeconds = 4;

    readonly Dictionary<TableMusic, int> turns = [];
    TableMusic? place, heard;
    Audio? tune;
    bool isLoading;
    double arrival, lastHeard;

    static double Now => Time.RealSeconds;

    /// <summary>Plays from now on what belongs to where the player is, the first of its tunes or the one whose turn it is.</summary>
    public void PlayMusic(bool isRest)
    {
        if (isRest)
            turns.Clear();
        (place, heard) = (null, null);
        Repeat(nameof(Look), 0, SecondsBetweenLooks, Look);
    }

    public void StopMusic()
    {
        CancelRepeat(nameof(Look));
        (place, heard, tune) = (null, null, null);
        AudioManager.Instance.StopAllMusic();
    }

    void Look()
    {
        var now = FindPlace();
        if (now != place)
            (place, arrival) = (now, Now);
        if (place == null)
            heard = null;
        // Somebody has silenced the music, and lets it go on later.
        if (place == null || isLoading || tune is { paused: true })
            return;
        if (tune is { playing: true })
            lastHeard = Now;
        if (heard == null || heard != place && Now - arrival >= StaySeconds)
            Begin(place);
        else if (Now - lastHeard >= PauseSeconds)
            Begin(heard);
        else if (heard.inTurn && tune?.secondsLeft <= EndSeconds)
            tune.Stop();
    }

    /// <summary>Other games make their own music, and on the way between two places it goes on.</summary>
    TableMusic? FindPlace()
    {
        var scene = SceneFsm.mInstance;
        if (scene.HasSetOut || scene.GetCurrSceneType() == StatusType.Transition)
            return place;
        var name = scene.IsHome ? nameof(StatusType.Home) : scene.GetCurrSceneType().ToString();
        var hour = Time.DeviceNow.Hour;
        foreach (var row in GlobalConfigManager.Instance.Music)
            if (IsHeardAt(row, hour) && (row.place == name || UIManager.Instance.GetOpenedWindowByPath(row.place) != null))
                return row;
        return null;
    }

    static bool IsHeardAt(TableMusic row, int hour) =>
        row.fromHour <= row.toHour ? row.fromHour == row.toHour || hour >= row.fromHour && hour < row.toHour : hour >= row.fromHour || hour < row.toHour;

    /// <summary>Loads the next tune of a place beside the frame, so that nothing stops when it begins.</summary>
    void Begin(TableMusic row)
    {
        var turn = turns.GetValueOrDefault(row);
        turns[row] = turn + 1;
        (heard, isLoading) = (row, true);
        AudioManager.Instance.LoadMusicLater(row.tunes[turn % row.tunes.Length], clip =>
        {
            (isLoading, lastHeard) = (false, Now);
            if (clip != null && heard == row)
                tune = Player.GetMusicAudio(Player.PlayMusic(clip, loop: !row.inTurn, persist: true,
                    fadeInSeconds: ChangeSeconds, fadeOutSeconds: EndSeconds, currentMusicfadeOutSeconds: ChangeSeconds));
        });
    }
}
