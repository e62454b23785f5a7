/// <summary>Where in the game somebody may begin to talk. The numbers are those of the table.</summary>
public enum StoryTrigger { UnLockNewArea = 3, GetDecoItem = 20, DecoItemSuccess = 21 }

/// <summary>What people say when something happens. Nobody has anything to say yet.</summary>
public class StorySubSystem : Singleton<StorySubSystem>
{
    /// <summary>Begins a talk, and answers whether there was one. Calls back when it is over, at once without one.</summary>
    public bool Trigger(StoryTrigger position, string param, Action<bool>? onStoryFinish = null)
    {
        onStoryFinish?.Invoke(false);
        return false;
    }
}
