using System.Diagnostics;

/// <summary>The stages that read texts and tables and build the village behind the screen.</summary>
public partial class LoadingController
{
    /// <summary>So long a frame may work before the rest waits for the next one: the bar moves on without a hitch.</summary>
    const double MostMilliseconds = 6;

    long frameStart;

    IEnumerator AppVersionCheck()
    {
        yield return InParts([() => LocaleConfigManager.Instance.InitConfigs(isClear: false), () => GlobalConfigManager.Instance.InitTableConfigs()]);
        yield return CheckProgram();
    }

    /// <summary>The order counts: the settings of offers register before the hub fills them, and tables come before what reads them.</summary>
    IEnumerator LoadConfig() => SceneFsm.mInstance.ClientInited ? InParts([]) : InParts(
    [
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
        Features.ReadTables,
        .. Features.All.Select(feature => (Action)feature.Load),
    ]);

    IEnumerator PreloadResources()
    {
        yield return InParts(Features.All.Select(feature => (Action)feature.Preload));
        yield return Wait.FrameEnd;
    }

    IEnumerator InParts(IEnumerable<Action> parts)
    {
        foreach (var part in parts)
        {
            if (Stopwatch.GetElapsedTime(frameStart).TotalMilliseconds > MostMilliseconds)
                yield return Wait.NextFrame;
            part();
        }
    }
}
