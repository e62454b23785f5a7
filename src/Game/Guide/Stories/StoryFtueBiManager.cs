/// <summary>Reports how talks are received. The first three have events of their own.</summary>
public class StoryFtueBiManager : Singleton<StoryFtueBiManager>
{
    public enum SendType { Start, TipContinue, Skip }

    /// <summary>The first talk of each of the first three areas, with the event for its start; one for its end and one for a skip follow it.</summary>
    static readonly Dictionary<int, GameEventType> firstEvents = new()
    {
        [101001] = GameEventType.GameEventFtue4,
        [102001] = GameEventType.GameEventFtue39,
        [103001] = GameEventType.GameEventFtue44,
    };

    public void SendFtueBi(SendType type, int storyId)
    {
        GameBIManager.Instance.SendGameEvent(type switch
        {
            SendType.Start => GameEventType.GameEventStoryShow,
            SendType.TipContinue => GameEventType.GameEventStoryContinue,
            _ => GameEventType.GameEventStorySkip,
        }, $"{storyId}");
        if (firstEvents.TryGetValue(storyId, out var first))
            GameBIManager.Instance.SendGameEvent(first + (int)type);
    }
}
