using Willowmend.Testers;

/// <summary>Lessons, talks and films.</summary>
public sealed partial class DebugOptions
{
    [Option(Story, "Debug Story Id")]
    public int DebugStoryId { get; set; } = -1;

    [Option(Story, "重置Story", Saves = true)]
    public void ResetStory() => Saved.Home.DialogData.Clear();

    [Option(Story, "Start Story")]
    public void StartStory() => StorySubSystem.Instance.DEBUG_StartStory(DebugStoryId);

    [Option(Story, "Start StoryMovie")]
    public void StartStoryMovie() => StoryMovieSubSystem.Instance.DEBUG_StartStory(DebugStoryId);

    [Option(Story, "Clean StoryMovie", Saves = true)]
    public void CleanMovieStory() => Saved.Home.StoryMovieData.FinishedId.Clear();

    [Option(categoryUI, "完成所有教程", Saves = true)]
    public void CompleteGuide()
    {
        Saved.Home.IsCompleteAllGuide = true;
        SampleGame.KnowTheWay();
        GuideSubSystem.Instance.CloseCurrent();
        OutsideGuide.DecoGuideManager.Instance.Reset();
    }

    [Option(categoryUI, "Cg")]
    public void ShowCg()
    {
        HideDebugPanel();
        CGVideoManager.Instance.DebugPlayCG();
    }
}
