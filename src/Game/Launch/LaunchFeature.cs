/// <summary>The way from the icon to the village, from there to the board, and back to the door.</summary>
public sealed class LaunchFeature : Feature
{
    public override IEnumerable<IFsmState> Places => [new SceneFsmLoading(), new SceneFsmLogin(), new SceneFsmLoadRoom(), new SceneFsmBackLogin(), new SceneFsmTransition(), new SceneFsmGame()];

    public override IEnumerable<(string Template, int Count)> Pools =>
    [
        (ObjectPoolName.CommonTrail, 10),
        (ObjectPoolName.CommonHintStars, 10),
        (ObjectPoolName.CommonNum, 1),
        (ObjectPoolName.CommonBgEffect, 3),
        (ObjectPoolName.CommonOpen, 3),
    ];

    public override void Listen(EventDispatcher events) => events.AddEventListener<WindowOpened>(static opened => PlayerVisit.NoteSeen(opened.Window));
}
