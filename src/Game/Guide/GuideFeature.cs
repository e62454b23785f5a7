/// <summary>The lessons for new players.</summary>
public sealed class GuideFeature : Feature
{
    public override void AddSystems(SubSystemManager host) => host.AddSubSystem<GuideSubSystem>();

    public override void Forget() => GuideSubSystem.Instance.CloseCurrent();
}
