/// <summary>Plays a round of tunes, with a pause after each.</summary>
public class AudioMusicLogic : Manager<AudioMusicLogic>
{
    const int delayTime = 4;

    readonly int[] musicIds = [22, 23, 24, 25, 26];
    int playIndex;

    /// <summary>Plays the tune whose turn it is and all after it, or starts the round anew.</summary>
    public void PlayMusic(bool isRest)
    {
        if (isRest)
        {
            playIndex = 0;
            StopAllRoutines();
        }
        StartRoutine(Play());
    }

    public void StopMusic()
    {
        StopAllRoutines();
        AudioManager.Instance.StopAllMusic();
    }

    IEnumerator Play()
    {
        while (true)
        {
            var length = AudioManager.Instance.PlayMusic(musicIds[playIndex], false);
            yield return Wait.Seconds((int)(length + 0.1f) + delayTime);
            playIndex = (playIndex + 1) % musicIds.Length;
        }
    }
}
