/// <summary>All events of the village, in the order of their buttons. Each is a folder beside this file, and nothing outside names it.</summary>
public static class EventFeatures
{
    /// <summary>Brings them into the game, as <see cref="Features.Join"/> says.</summary>
    public static void Join() => Features.Join(EventsComponents.Register, static () =>
    [
        new ClimbTreeFeature(),
        new DogFeature(),
        new CoinRushFeature(),
        new FairFeature(),
        new EasterFeature(),
        new MermaidFeature(),
        new GarageFeature(),
        new RankingFeature(),
    ]);
}
