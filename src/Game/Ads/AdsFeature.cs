/// <summary>What each kind of player is offered, and the films that earn something.</summary>
public sealed class AdsFeature : Feature
{
    public override void AddSystems(SubSystemManager host) => host.AddSubSystem<AdSubSystem>();

    public override IEnumerable<Action> Loads => [UserGroupManager.Instance.Init, AdRemoteConfigLogic.Instance.Init];

    public override void ComeHome(bool isFirst)
    {
        if (isFirst)
            UserGroupManager.Instance.UpdateSubUserGroup();
    }

    public override void Welcome()
    {
        UserGroupManager.Instance.Init();
        AdSubSystem.Instance.Init();
    }
}
