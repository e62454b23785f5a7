/// <summary>The village as the player has restored it.</summary>
public sealed class DecorationFeature : Feature
{
    public override void AddSystems(SubSystemManager host) => host.AddSubSystem<DecoManager>();
}
