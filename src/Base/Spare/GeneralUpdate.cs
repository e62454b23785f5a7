/*
 * Hands callbacks to the shared TimerManager, dropping the argument it passes.
 */
namespace ZorvanSDK;

/// <summary>Calls back every frame.</summary>
public class GeneralUpdate : Manager<GeneralUpdate>
{
    public void Register(Action? callback)
    {
        // A null would otherwise throw only later, when called.
        if (callback != null)
            TimerManager.Instance.AddDelegate(_ => callback());
    }
}
