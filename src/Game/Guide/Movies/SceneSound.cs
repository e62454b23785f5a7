/// <summary>What a thing sounds like that a scene lets appear. It is silent when the thing is merely there again, as at the next start.</summary>
public sealed class SceneSound : Component
{
    /// <summary>The sound's path. It is loaded when the scene plays, for most players come home without one.</summary>
    [Field] public string Sound { get; set; } = "";

    /// <summary>Higher and faster, as for a smaller thing of the same kind.</summary>
    [Field] public float Pitch { get; set; } = 1;

    /// <summary>Is heard if a scene plays now and still does in the next frame: one that is skipped shows all at once.</summary>
    protected override void Activated()
    {
        if (StoryMovieSubSystem.Instance.IsShowing)
            After(0, Play);
    }

    void Play()
    {
        if (StoryMovieSubSystem.Instance.IsShowing && ResourcesManager.Instance.LoadResource<SoundClip>(Sound) is { } clip)
            ZorvanSDK.Audio.AudioManager.PlaySound(clip, pitch: Pitch);
    }
}
