/// <summary>Where in the game a scene may begin. The numbers are those of the table.</summary>
public enum StoryMovieTrigger { FirstEnterGame = 1, StoryEnd, CGEnd, FinishNode, StartNode }

/// <summary>Short scenes in the village. There are none yet.</summary>
public class StoryMovieSubSystem : Singleton<StoryMovieSubSystem>
{
    /// <summary>Begins a scene, and answers whether there was one.</summary>
    public bool Trigger(StoryMovieTrigger position, string param) => false;
}
