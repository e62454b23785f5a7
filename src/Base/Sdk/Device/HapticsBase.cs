public enum HapticTypes { Selection, Success, Warning, Failure, Light, Medium, Heavy, None }

/// <summary>How a device vibrates. This one does not; a build for one that does derives from it.</summary>
public class HapticsBase
{
    bool init;

    /// <summary>Whether it can vibrate now.</summary>
    public bool Avaiable { get; protected set; }
    public bool IsHapticsSupported { get; protected set; }

    /// <summary>Gets ready; false if that was done before.</summary>
    public virtual bool Init() => !init && (init = true);

    /// <summary>Lets go of the device; false if it was not held.</summary>
    public virtual bool Release() => init && !(init = false);

    public virtual void Vibrate(long milliseconds) { }
    public virtual void Haptics(HapticTypes type) { }
}
