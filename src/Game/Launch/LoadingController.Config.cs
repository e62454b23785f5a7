using System.Collections;
using Quelmar.Config;

/// <summary>The stages that read texts and tables and build the village behind the screen.</summary>
public partial class LoadingController
{
    IEnumerator AppVersionCheck(int begin, int end)
    {
        LocaleConfigManager.Instance.InitConfigs(isClear: false);
        GlobalConfigManager.Instance.InitTableConfigs();
        loadResEnd = true;
        yield break;
    }

    IEnumerator LoadConfig(int begin, int end)
    {
        if (SceneFsm.mInstance.ClientInited)
            yield break;
        LocaleConfigManager.Instance.InitConfigs(isClear: true);
        toProgress++;
        GlobalConfigManager.Instance.InitTableConfigs();
        GameConfigManager.Instance.InitConfigs();
        TaskConfigManager.Instance.InitConfig();
        toProgress++;
        yield return Wait.NextFrame;
    }

    IEnumerator PreloadResources(int begin, int end)
    {
        yield break;
    }
}
