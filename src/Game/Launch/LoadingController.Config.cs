/// <summary>The stages that read texts and tables and build the village behind the screen.</summary>
public partial class LoadingController
{
    IEnumerator AppVersionCheck()
    {
        yield return Pieces.Run([() => LocaleConfigManager.Instance.InitConfigs(isClear: false), () => GlobalConfigManager.Instance.InitTableConfigs()]);
        yield return CheckProgram();
    }

    /// <summary>The order counts: the settings of offers register before the hub fills them, and tables come before what reads them.</summary>
    IEnumerator LoadConfig() => SceneFsm.mInstance.ClientInited ? Pieces.Run([]) : Pieces.Run(ReadConfig.Concat(Features.Loads));

    IEnumerable<Action> ReadConfig =>
    [
        static () =>
        {
            if (!Versions.IsWhole("configs/"))
                throw new InvalidDataException("Tables are missing or damaged.");
        },
        () =>
        {
            if (!ConfigHubManager.Instance.IsRegistered(AdConfigManager.Instance))
                AdConfigManager.Instance.Init();
            AdConfigManager.Instance.IsRemote = false;
        },
        () => ConfigHubManager.Instance.Init(),
        () => FunctionsSwitchManager.Instance.Init(),
        HotPatchManager.Init,
        () =>
        {
            ResourcesManager.Instance.Clear();
            toProgress++;
        },
        () =>
        {
            LocaleConfigManager.Instance.InitConfigs(isClear: true);
            toProgress++;
        },
        .. Features.Tables,
        Features.ReadTemplates,
    ];

    IEnumerator PreloadResources()
    {
        // The bar goes on with each piece, so that it has little to catch up at the end.
        var pieces = Features.Preloads.ToList();
        yield return Pieces.Run(pieces.Select((piece, index) => (Action)(() =>
        {
            piece();
            toProgress = float.Lerp(share.Begin, share.End, (index + 1f) / pieces.Count);
        })));
        yield return Wait.FrameEnd;
    }
}
