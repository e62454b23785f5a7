/// <summary>The village as the player has restored it.</summary>
public sealed class DecorationFeature : Feature
{
    const int Village = 1;

    public override void AddSystems(SubSystemManager host)
    {
        host.AddSubSystem<DecoManager>();
        host.AddSubSystem<AssetCheckManager>();
    }

    public override void Listen(EventDispatcher events)
    {
        events.AddEventListener<PlaceRestored>(static bought =>
            GameBIManager.Instance.SendDecoEvent_purchase_style(bought.Place.Area.Id, bought.Place.Id, bought.Place.Config.price));
        events.AddEventListener<AreaRestored>(static done =>
        {
            GameBIManager.Instance.SendDecoEvent_complete_room(done.Area.Id);
            GameBIManager.Instance.SendAreaCompleteThirdBI(done.Area.Id);
        });
    }

    public override IEnumerable<string> Templates => [$"{Decoration.Utils.PathPrefabMap(Village)}/{DecoWorldGraphic.Map}", $"{Decoration.Utils.PathPrefabMap(Village)}/{WorldFogManager.Map}"];

    public override void ReadTables()
    {
        DecorationConfigManager.Instance.InitConfigs(checkInit: false);
        DynamicMapConfigManager.Instance.InitConfig();
        PathMapConfigManager.Instance.InitConfig();
    }

    public override IEnumerable<Action> Loads =>
    [
        RuntimeAnimatorManager.Instance.InitRuntimeAnimators,
        RuntimeEffectManager.InitEffect,
        () =>
        {
            if (!ResourcesManager.Instance.useSdAtlas)
                return;
            // A small machine keeps less in memory.
            DynamicMapManager.Instance.SetUnLoadTime(1.5f);
            DynamicMapManager.Instance.SetAtlasConfig(4, 1);
        },
        DecoManager.Instance.LoadWorlds,
        () => PathMapConfigManager.Instance.Wait(),
    ];

    public override IEnumerable<Action> Preloads => [EnterVillage];

    /// <summary>Puts the village up behind the loading screen. Nobody looks at it yet.</summary>
    static void EnterVillage()
    {
        DecoSceneRoot.Instance.mSceneCamera.Object.ActiveSelf = false;
        DecoManager.Instance.EnterWolrd(Village, enterCall: _ => CoroutineManager.Instance.StartCoroutine(Pieces.Run(
        [
            () => DecoManager.Instance.ShowWorld(Village, fromLogin: true, focusToSuggestNode: true),
            PlayerManager.Instance.InitPlayers,
            InteractLogicManager.Instance.LoadElement,
            () => DynamicMapManager.Instance.InitDynamicObject(DecoSceneRoot.Instance.mSceneCamera.Object),
        ])));
    }

    public override void ComeHome(bool isFirst)
    {
        if (isFirst)
            PlayerManager.Instance.UpdatePlayersState(isAnim: false);
    }

    public override void Forget()
    {
        PlayerManager.Instance.OnLoad();
        DecoManager.Instance.CleanAll();
    }
}
