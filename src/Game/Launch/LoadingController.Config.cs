/// <summary>The stages that read texts and tables and build the village behind the screen.</summary>
public partial class LoadingController
{
    IEnumerator AppVersionCheck()
    {
        LocaleConfigManager.Instance.InitConfigs(isClear: false);
        GlobalConfigManager.Instance.InitTableConfigs();
        yield return CheckProgram();
    }

    /// <summary>The order counts: the settings of offers register before the hub fills them, and tables come before what reads them.</summary>
    IEnumerator LoadConfig()
    {
        if (SceneFsm.mInstance.ClientInited)
            yield break;
        if (!ConfigHubManager.Instance.IsRegistered(AdConfigManager.Instance))
            AdConfigManager.Instance.Init();
        AdConfigManager.Instance.IsRemote = false;
        ConfigHubManager.Instance.Init();
        FunctionsSwitchManager.Instance.Init();
        HotPatchManager.Init();
        ResourcesManager.Instance.Clear();
        toProgress++;
        LocaleConfigManager.Instance.InitConfigs(isClear: true);
        toProgress++;
        Features.ReadTables();
        yield return Wait.NextFrame;
        foreach (var feature in Features.All)
            feature.Load();
    }

    IEnumerator PreloadResources()
    {
        foreach (var feature in Features.All)
            feature.Preload();
        yield return Wait.FrameEnd;
    }
}
