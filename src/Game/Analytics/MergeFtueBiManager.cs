/// <summary>Turns the first time that something is made, merged or asked for on the board into an event of its own.</summary>
public class MergeFtueBiManager : Singleton<MergeFtueBiManager>
{
    public enum SendType { Product, Merge, FinishTask, TouchProduct }

    /// <summary>The things and orders whose first time is of interest.</summary>
    static readonly Dictionary<(SendType, int), GameEventType> firsts = [];

    public void SendFtueBi(SendType type, int param)
    {
        if (firsts.TryGetValue((type, param), out var first))
            GameBIManager.Instance.SendGameEvent(first);
    }
}
