/// <summary>Stands over an area that has to be downloaded, and fetches it when the player asks for it.</summary>
public class UIAreaLoadingComponent : FollowTargetBase
{
    const double SecondsBetweenLooks = 0.1;

    Button download = null!;
    Slider progress = null!;
    Label progressText = null!;

    public int AreaId { get; private set; }

    public void SetData(int areaId) => AreaId = areaId;

    protected override void Created()
    {
        LocalizeText.AddBelow(Object);
        download = Object.Find("DownloadButton")!.Get<Button>()!;
        progress = Object.Find("ProgressSlider")!.Get<Slider>()!;
        progressText = Object.Find("ProgressSlider/ProgressText")!.Get<Label>()!;
        download.Clicked += OnDownloadClicked;
        UpdateProgress(0, "");
        ShowProgress(false);
    }

    void OnDownloadClicked()
    {
        if (APIManager.Instance.HasNetwork)
            StartRoutine(Download());
        else if (!TryOpen())
            TellOffline();
    }

    protected virtual void TellOffline() => CommonUtils.OpenCommonConfirmWindow(new() { DescString = "UI_DownloadFailed_text", HasCloseButton = false });

    /// <summary>Shows the area with all that has come.</summary>
    protected virtual void RefreshAreaMask()
    {
        DecoManager.Instance.FindArea(AreaId)?.SetResReady();
        DynamicMapManager.Instance.ForceLoadCurrentChunk();
        EventDispatcher.Instance.DispatchEventImmediately(new BuildBubblesShown(true, IsRefresh: true));
    }

    IEnumerator Download()
    {
        ShowProgress(true);
        var isOver = false;
        var files = AssetCheckManager.Instance.DownloadAreaFiles(AreaId, _ => isOver = true);
        while (!isOver)
        {
            AssetCheckManager.UpdateProgressFromDownloadInfoList(files, UpdateProgress);
            yield return Wait.RealSeconds(SecondsBetweenLooks);
        }
        ShowProgress(false);
        if (files.Exists(static file => file.result != DownloadResult.Success))
            VersionManager.Instance.GoWithoutServer();
        if (!TryOpen())
            CommonUtils.OpenCommonConfirmWindow(new() { DescString = "UI_explain_fail", HasCloseButton = false });
    }

    /// <summary>False if something is still missing that neither the server nor the program has brought.</summary>
    bool TryOpen()
    {
        if (AssetCheckManager.Instance.GetAreaResNeedToDownload(AreaId).Count > 0)
            return false;
        Object.ActiveSelf = false;
        RefreshAreaMask();
        return true;
    }

    void ShowProgress(bool isRunning) => (progress.Object.ActiveSelf, download.Object.ActiveSelf) = (isRunning, !isRunning);

    /// <param name="size">How many megabytes have come; the part says enough.</param>
    void UpdateProgress(float part, string size)
    {
        progress.Value = part;
        progressText.Text = $"<mspace=32>{Utils.FormatPercent(part)}</mspace>";
    }
}
