using Makeover;

/// <summary>The tidying game: quiet levels in which something dirty or broken becomes whole under the player's fingers.</summary>
public sealed class MakeoverFeature : Feature
{
    public override IEnumerable<IFsmState> Places => [new SceneFsmMakeover(), new SceneFsmExitMakeover()];

    public override IEnumerable<Action> Loads => [Makeover.Utils.InitServerConfig];

    public override IEnumerable<AssetGroup> NeededBundles => ASMR.Model.GetBaseDownloadAssetGroups();

    /// <summary>Brings it into the game, as <see cref="Features.Join"/> says.</summary>
    public static void Join() => Features.Join(MakeoverComponents.Register, static () => [new MakeoverFeature()]);

    public override void ReadTables() => MakeoverConfigManager.Instance.InitConfig();

    public override void Forget() => ASMR.Model.Instance.ExitGame();
}
