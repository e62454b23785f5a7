/// <summary>When somebody may have something to say. The numbers are those of the table; what happened is told as a parameter.</summary>
public enum StoryTrigger
{
    /// <summary>A place was paid for.</summary>
    BuyNodeSuccess = 1,

    /// <summary>It stands.</summary>
    BuyNodeShowSuccess = 2,
    UnLockNewArea = 3,
    OpenActivity = 4,
    FirstEnterMerge = 5,
    FirstGetNetMergeItem = 6,
    FirstMergeItem = 7,

    /// <summary>A scene in the village is over; its first row's number tells which.</summary>
    StoryMovieEnd = 8,
    LevelUp = 9,

    /// <summary>A room of the tidying game is done.</summary>
    Asmr = 10,

    /// <summary>A window was closed; its name tells which.</summary>
    CloseUI = 11,
    GetDecoItem = 20,
    DecoItemSuccess = 21,
}
