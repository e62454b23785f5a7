/// <summary>The village as the player has restored it.</summary>
public sealed class DecorationFeature : Feature
{
    public override void AddSystems(SubSystemManager host)
    {
        host.AddSubSystem<DecoManager>();
        host.AddSubSystem<AssetCheckManager>();
    }

    public override void ReadTables() => DecorationConfigManager.Instance.InitConfigs(checkInit: false);

    public override void Load()
    {
        DecoManager.Instance.LoadWorlds();
        DecoManager.Instance.EnterWolrd(1, enterCall: _ => DecoManager.Instance.ShowWorld(1, fromLogin: true, focusToSuggestNode: true));
    }

    public override void Forget() => DecoManager.Instance.CleanAll();
}
