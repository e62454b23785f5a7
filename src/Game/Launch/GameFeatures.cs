/// <summary>The table of contents of the game itself. What stands in other projects follows it.</summary>
public static class GameFeatures
{
    /// <summary>Brings them into the game, as <see cref="Features.Join"/> says.</summary>
    public static void Join() => Features.Join(GameComponents.Register, static () =>
    [
        new LaunchFeature(),
        new AnalyticsFeature(),
        new AdsFeature(),
        new DecorationFeature(),
        new PlayerFeature(),
        new GuideFeature(),
        new MergeFeature(),
        new TasksFeature(),
        new RewardsFeature(),
        new StoreFeature(),
        new OffersFeature(),
        new HomeFeature(),
        new PostFeature(),
        new ActivitiesFeature(),
    ]);
}
