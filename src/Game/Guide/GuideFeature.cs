/// <summary>The lessons for new players, and the stories of the village.</summary>
public sealed class GuideFeature : Feature
{
    public override IEnumerable<string> Templates => [StoryMovieSubSystem.ThingsPath];

    /// <summary>Most of it waits for scenes that are played once.</summary>
    public override bool IsSeenSoon => false;

    public override void AddSystems(SubSystemManager host)
    {
        host.AddSubSystem<GuideSubSystem>();
        host.AddSubSystem<StorySubSystem>();
        host.AddSubSystem<CGVideoManager>();
    }

    public override bool HasAttention => GuideSubSystem.Instance.IsShowingGuide() || StoryMovieSubSystem.Instance.IsShowing;

    public override void ComeHome(bool isFirst)
    {
        if (isFirst)
            StoryMovieSubSystem.Instance.ShowTraces();
    }

    public override void Forget()
    {
        GuideSubSystem.Instance.Forget();
        StorySubSystem.Instance.Forget();
        StoryMovieSubSystem.Instance.Forget();
        CGVideoManager.Instance.StopVideo();
        // Whatever was faded for a talk or a scene is there for the next player.
        UIManager.Instance.SetCanvasGroupAlpha(isShow: true, anim: false);
    }
}
