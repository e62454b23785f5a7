/// <summary>The wallet, and what the player may do already.</summary>
public sealed class PlayerFeature : Feature
{
    public override void AddSystems(SubSystemManager host)
    {
        host.AddSubSystem<GameplayInfoManager>();
        host.AddSubSystem<UserData>();
    }
}
