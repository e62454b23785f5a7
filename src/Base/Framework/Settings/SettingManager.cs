/// <summary>The player's three switches, kept in the preferences: 1 on, 0 off.</summary>
public class SettingManager : Manager<SettingManager>
{
    const string kMusicClose = "SettingManager_kMusicClose";
    const string kSoundClose = "SettingManager_kSoundClose";
    const string kShakeClose = "SettingManager_kShakeClose";

    public bool MusicClose
    {
        get => GetFunctionEnable(kMusicClose, false);
        set
        {
            SetFunctionEnable(kMusicClose, value);
            Quelmar.AudioManager.Instance.MusicClose = value;
        }
    }

    public bool SoundClose
    {
        get => GetFunctionEnable(kSoundClose, false);
        set
        {
            SetFunctionEnable(kSoundClose, value);
            Quelmar.AudioManager.Instance.SoundClose = value;
        }
    }

    /// <summary>No pulses; so from the start where the device knows none.</summary>
    public bool ShakeClose
    {
        get => GetFunctionEnable(kShakeClose, !HapticsManager.IsHapticsSupported());
        set => SetFunctionEnable(kShakeClose, value);
    }

    /// <summary>Applies the stored switches.</summary>
    public void Init()
    {
        Quelmar.AudioManager.Instance.MusicClose = MusicClose;
        Quelmar.AudioManager.Instance.SoundClose = SoundClose;
    }

    public bool GetFunctionEnable(string key, bool defaultValue) => Runtime.Current.Preferences.GetInt(key, defaultValue ? 1 : 0) > 0;

    public void SetFunctionEnable(string key, bool isEnable)
    {
        Runtime.Current.Preferences.Set(key, isEnable ? 1 : 0);
        Runtime.Current.Preferences.Save();
    }
}
