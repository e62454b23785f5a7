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
        UserGroupManager.Instance.Init();
        AdRemoteConfigLogic.Instance.Init();
        FunctionsSwitchManager.Instance.Init();
        UpdateRewardManager.Instance.Init();
        HotPatchManager.Init();
        ResourcesManager.Instance.Clear();
        toProgress++;
        LocaleConfigManager.Instance.InitConfigs(isClear: true);
        toProgress++;
        AllTables.Read();
        yield return Wait.NextFrame;
        MergeManager.Instance.Refresh((int)MergeBoardEnum.Main);
        TaskModuleManager.Instance.Init();
        CustomTaskModel.Instance.RegisterEvent();
    }

    /// <summary>Builds the board's window ahead and keeps it hidden, so that the first way there is as quick as any later one.</summary>
    IEnumerator PreloadResources()
    {
        UIManager.Instance.CloseWindow(UINameConst.MergeMain, destroy: true);
        UIManager.Instance.OpenHomeWindow(UINameConst.MergeMain);
        UIManager.Instance.CloseWindow(UINameConst.MergeMain);
        yield return Wait.FrameEnd;
    }
}
