/// <summary>Where in the game a scene may begin. The numbers are those of the table; what happened is told as a parameter.</summary>
public enum StoryMovieTrigger
{
    FirstEnterGame = 1,

    /// <summary>A talk is over.</summary>
    StoryEnd = 2,
    CGEnd = 3,

    /// <summary>The look of a place was chosen.</summary>
    FinishNode = 4,

    /// <summary>A place has just been built.</summary>
    StartNode = 5,
}
