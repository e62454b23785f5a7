/// <summary>Find three alike: the game on the old ferry.</summary>
public sealed class TripleMatchFeature : Feature
{
    public override IEnumerable<IFsmState> Places => [new TMatch.StateTMatch(), new TMatch.StateTMatchEntry()];

    /// <summary>Brings it into the game, as <see cref="Features.Join"/> says.</summary>
    public static void Join() => Features.Join(TripleMatchComponents.Register, static () => [new TripleMatchFeature()]);

    public override void AddSystems(SubSystemManager host)
    {
        host.AddSubSystem<TMatch.LobbyTaskSystem>();
        host.AddSubSystem<TMatch.EnergyModel>();
        host.AddSubSystem<TMatch.UnlimitItemModel>();
        host.AddSubSystem<TMatch.WeeklyChallengeController>();
        host.AddSubSystem<TMatch.StarCurrencyModel>();
    }

    public override void ReadTables()
    {
        TMatchConfigManager.Instance.InitConfig();
        TMatchShopConfigManager.Instance.InitConfig();
        TMatchShopConfigManager.Instance.InitBoost();
        OutsideGuideConfigManager.Instance.InitConfig();
        TMatch.ItemModel.Instance.InitCfg();
        TMatch.ItemAutoClaimModel.Instance.InitCfg();
    }

    public override IEnumerable<Action> Loads =>
    [
        TMatch.ItemAutoClaimModel.Instance.Init,
        static () => ActivityManager.Instance.Register(WeeklyChallengeModel.Instance),
        () => StoreModel.Instance.AddDelivery(StoreModel.eProductType.TMatchBundle, TMatch.TMatchModel.Instance.OnPurchase, "ferry"),
    ];

    public override void Forget()
    {
        TMatch.FlySystem.Instance.CompleteAll();
        DecoGuideManager.Instance.Reset();
        TMatch.UIManager.Instance.ClearAllWindows();
        UIManager.Instance.extraSiblingIndex = 0;
        TMatch.ItemAutoClaimModel.Instance.Release();
    }
}
