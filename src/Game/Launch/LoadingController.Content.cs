/// <summary>The stages that bring the content up to date and ask whether the program is.</summary>
public partial class LoadingController
{
    const int CHECK_VERSION_FILE_TRY_TIME = 3;
    const float SecondsForVersionCheck = 3;

    /// <summary>
    /// Seconds for which nothing at all may arrive. A try that stalls ends after 20, and the next may fare better. But each bundle has
    /// four, one after the other, and the bar would stand still for minutes.
    /// </summary>
    const double LongestStandstill = 30;

    /// <summary>What the game needs before it can begin. The open parts of the village come after it, all else when the player gets there.</summary>
    static readonly GroupEnum[] neededGroups = [GroupEnum.UI, GroupEnum.Data, GroupEnum.LocalSpriteAtlas, GroupEnum.TMatch];

    double silentUntil;

    /// <summary>Real seconds for which the server may say nothing before the player is asked how to go on. The one inside the program needs no connection: if it takes long, the machine is busy.</summary>
    static double MostSilence => ConfigurationController.Instance.IsServerOwn ? 10 : 2.5;

    static VersionManager Versions => VersionManager.Instance;

    /// <summary>Puts the bundles that ship with the program in place.</summary>
    IEnumerator FirstRunAppCheck()
    {
        if (Runtime.Current.Device.Network == NetworkState.None && !Versions.OfflineMode)
            Versions.StartOfflineMode();
        if (!Versions.IsNeedPatchVersionAfterOverLayInstall())
        {
            yield return Versions.CheckInInitialPacketExport(false);
            yield break;
        }
        // Whoever has a village may have things that came with newer content than the program's own.
        if (Versions.IsFirstInstall() && !StorageManager.Instance.HasBegun)
            Versions.StartProtect();
        yield return Versions.PatchVersionAfterOverLayInstall();
    }

    /// <summary>Asks the player to get a newer program where the server wants one. Without it there may be no way on.</summary>
    IEnumerator CheckProgram()
    {
        silentUntil = Time.RealSeconds + MostSilence;
        // A new player is let in at once; later the server gets some time to say no.
        var home = Saved.Home;
        if (home.IsFirstLoading)
            Runtime.Current.Preferences.Set(VersionManager.WaitTimeKey, SecondsForVersionCheck);
        home.IsFirstLoading = true;

        AppUpdateResult? result = null;
        Versions.CheckAppVersion(answer => result = answer, SecondsForVersionCheck);
        while (result == null && Time.RealSeconds < silentUntil)
            yield return Wait.NextFrame;
        var hasPage = Global.StorePage != "";
        for (var mayGoOn = result is null or AppUpdateResult.Newest || result == AppUpdateResult.Suggested && !hasPage; !mayGoOn;)
        {
            var isAnswered = false;
            Ask(new()
            {
                DescString = hasPage ? "UI_update_app_desc_text" : "UI_update_app_no_page",
                OKButtonText = hasPage ? null : "UI_leave_button",
                HasCloseButton = result == AppUpdateResult.Suggested,
                IsLockSystemBack = result == AppUpdateResult.Force,
                OKCallback = () =>
                {
                    if (hasPage)
                        Global.OpenAppStore();
                    else
                        Runtime.Current.Quit();
                    isAnswered = true;
                },
                CancelCallback = () => isAnswered = mayGoOn = true,
            });
            while (!isAnswered)
                yield return Wait.NextFrame;
        }
        // A server that answered is given its time for the version file, however long the player read.
        if (result != null)
            silentUntil = Time.RealSeconds + MostSilence;
    }

    /// <summary>Fetches what is newer on the server. If that fails, the player tries again or goes on with what is there.</summary>
    IEnumerator CheckNextSceneResourceVersion()
    {
        var isCurrent = false;
        while (!isCurrent && !Versions.OfflineMode)
        {
            var isDiskFull = false;
            yield return FetchContent(downloads =>
            {
                isCurrent = downloads.TrueForAll(download => download.result == DownloadResult.Success);
                isDiskFull = downloads.Exists(download => download.isDiskFull);
            });
            if (isCurrent)
                break;
            // All of the program's files are looked at, which takes longer than a frame.
            var reason = Task.Run(() => isDiskFull ? "UI_storagefull_notice_text" : ReasonOr("UI_download_resources_error"));
            while (!reason.IsCompleted)
                yield return Wait.NextFrame;
            var isAnswered = false;
            Ask(new()
            {
                DescString = reason.Result,
                OKButtonText = "UI_button_retry_text",
                HasCancelButton = true,
                CancelButtonText = "UI_button_offline",
                HasCloseButton = false,
                NoTweenClose = true,
                OKCallback = () =>
                {
                    silentUntil = Time.RealSeconds + MostSilence;
                    isAnswered = true;
                },
                CancelCallback = () =>
                {
                    Versions.StartOfflineMode();
                    isAnswered = true;
                },
            });
            while (!isAnswered)
                yield return Wait.NextFrame;
        }
        loadResEnd = true;
    }

    /// <summary>Downloads what has changed. Without an answer from the server it ends without calling back.</summary>
    IEnumerator FetchContent(Action<List<DownloadInfo>> done)
    {
        bool? isLoaded = false;
        for (var attempt = 0; attempt < CHECK_VERSION_FILE_TRY_TIME && isLoaded == false; attempt++)
        {
            isLoaded = null;
            Versions.LoadVersionFile(success => isLoaded = success);
            while (isLoaded == null && Time.RealSeconds < silentUntil)
                yield return Wait.NextFrame;
        }
        if (isLoaded != true)
            yield break;
        if (DebugCmdExecute.isFBVersion)
        {
            done([]);
            yield break;
        }

        var downloads = new List<DownloadInfo>();
        yield return Fetch(neededGroups.SelectMany(group => Versions.GetUpdateFilesDict(AssetBundleEnum.GroupNames[group]))
            .Where(file => !Versions.IsAtHand(file.Key) || needsServer && !Versions.IsWhole(file.Key))
            .Concat(AssetCheckManager.Instance.ResDownloadFitter(Features.All.SelectMany(feature => feature.NeededBundles)))
            .DistinctBy(static file => file.Key).ToDictionary(), downloads);
        if (downloads.TrueForAll(static download => download.result == DownloadResult.Success))
            yield return Fetch(ChangesOfVillage(isReadAnew: downloads.Count > 0), downloads);
        done(downloads);
    }

    /// <summary>What is missing of the areas that the player has opened, as the newest tables have them.</summary>
    static Dictionary<string, string> ChangesOfVillage(bool isReadAnew)
    {
        if (isReadAnew)
            ResourcesManager.Instance.Clear();
        DecorationConfigManager.Instance.InitConfigs(checkInit: !isReadAnew);
        return AssetCheckManager.Instance.GetNeedDownloadFiles();
    }

    /// <summary>
    /// Downloads what is not there yet of some bundles, and adds it to the list. They belong together: until the last one has
    /// arrived, the game has all of the old ones.
    /// </summary>
    IEnumerator Fetch(Dictionary<string, string> changed, List<DownloadInfo> downloads)
    {
        var missing = DownloadManager.Instance.FiterUpdateFiles(changed);
        Versions.RefreshRemoteToLocal([.. changed.Keys.Except(missing.Keys)]);
        var isOver = false;
        var files = AssetCheckManager.Instance.DownloadFiles(missing, _ => isOver = true);
        downloads.AddRange(files);
        // While the window rests or the machine sleeps this clock does, too.
        var (arrived, since) = (0L, Time.Seconds);
        while (!isOver)
        {
            var here = files.Sum(static file => (long)file.downloadedSize);
            if (here != arrived)
                (arrived, since) = (here, Time.Seconds);
            // Without one of them nobody needs the others.
            if (Time.Seconds - since > LongestStandstill || files.Exists(static file => file.isFinished && file.result != DownloadResult.Success))
                DownloadManager.Instance.AbortAllDownloadTask();
            toProgress = float.Lerp(share.Begin, share.End, downloads.Average(download => download.currProgress));
            yield return Wait.NextFrame;
        }
    }
}
