namespace ZorvanSDK;

/// <summary>The back key as a chain of handlers, called in the order in which they were added.</summary>
public class Device : Singleton<Device>
{
    public void AddBackButtonCallback(Action action) => Runtime.Current.Input.BackPressed.Add(action);

    /// <summary>Removes the handler that was added last of its kind.</summary>
    public void RemoveBackButtonCallback(Action action) => Runtime.Current.Input.BackPressed.Remove(action);
}
