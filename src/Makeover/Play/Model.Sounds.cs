using Player = ZorvanSDK.Audio.AudioManager;

namespace ASMR;

/// <summary>The sounds of a level, which end with it.</summary>
public partial class Model
{
    readonly List<(string Name, int Id)> sounds = [];

    /// <summary>Plays a sound of the level. A missing one is not heard.</summary>
    public void PlaySound(string soundName, bool loop = false)
    {
        if (ResourcesManager.Instance.LoadResource<SoundClip>($"Makeover/Levels/Level{_currentLevelConfig?.levelId}/Audio/{soundName}") is { } clip)
            sounds.Add((soundName, Player.PlaySound(clip, loop: loop)));
    }

    /// <summary>Stops the sound of this name that began last.</summary>
    public void StopPlaySound(string soundName)
    {
        if (sounds.FindLastIndex(sound => sound.Name == soundName) is not (>= 0 and var index))
            return;
        Player.StopSoundById(sounds[index].Id);
        sounds.RemoveAt(index);
    }

    public void StopSounds()
    {
        sounds.ForEach(static sound => Player.StopSoundById(sound.Id));
        sounds.Clear();
    }

    /// <summary>Holds all sounds of the level, or lets them go on. What the windows play is not its business.</summary>
    public void PauseSounds(bool paused)
    {
        foreach (var (_, id) in sounds)
            if (paused)
                Player.GetSoundAudio(id)?.Pause();
            else
                Player.GetSoundAudio(id)?.Resume();
    }
}
