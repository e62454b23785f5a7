/// <summary>The village's screen.</summary>
public sealed class HomeFeature : Feature
{
    public override IEnumerable<IFsmState> Places => [new SceneFsmHome(), new SceneFsmBackHome()];

    public override void Forget() => AnimControlManager.Instance.Destory();
}
