namespace Willowmend.Engine;

/// <summary>
/// Whether the player may touch the interface and the world. The last writer wins. Each "off" names who asked for it, and
/// counts only as long as that one lives, so that nothing cut short leaves the game deaf.
/// </summary>
public sealed class InputSwitch
{
    Func<bool>? isWanted;

    /// <summary>Whether something waits for what the player does, such as a window. The game says so here.</summary>
    public Func<bool> IsAsked { private get; set; } = static () => false;

    public bool IsOn => isWanted == null || !isWanted();

    public void TurnOn() => isWanted = null;

    /// <summary>Off until turned on, or until the routine ends, but not while the player is asked something: the routine may wait for his answer.</summary>
    public void TurnOff(Routine owner) => isWanted = () => owner.IsRunning && !IsAsked();

    /// <summary>Off until turned on, or until the routine ends, even while the player is asked something, but for no longer than so many seconds.</summary>
    public void TurnOff(Routine owner, double most)
    {
        var latest = Time.RealSeconds + most;
        isWanted = () => owner.IsRunning && (Time.RealSeconds < latest || !IsAsked());
    }

    /// <summary>Off until turned on, or until the tween or animation ends.</summary>
    public void TurnOff(Motion owner) => isWanted = () => owner.IsRunning;

    /// <summary>Off until turned on, or until the task is over, however it ends.</summary>
    public void TurnOff(Task owner) => isWanted = () => !owner.IsCompleted;

    /// <summary>Off until turned on, or until the component is hidden or destroyed.</summary>
    public void TurnOff(Component owner) => isWanted = () => owner.Exists() && owner.Object.IsActive;
}
