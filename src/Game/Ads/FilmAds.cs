/// <summary>Shows the game's own small films where an ad service would show advertisements, and reports what one would report.</summary>
public sealed class FilmAds : IAdClient
{
    readonly HashSet<string> loaded = [];

    public event Action<AdNotice>? Happened;

    public bool IsMuted { get; set; }

    public void Start(string key) => Report(AdNoticeKind.Started);
    public void SetUserId(string id) { }
    public void SetTestDevices(params string[] ids) { }
    public void LoadInterstitial(string unit) => Load(unit);
    public void LoadRewarded(string unit) => Load(unit);
    public bool IsReady(string unit) => loaded.Contains(unit);

    public void Show(string unit, string placement)
    {
        loaded.Remove(unit);
        Report(AdNoticeKind.Displayed, unit);
        RewardedVideoController.Show(isSeen =>
        {
            if (isSeen)
                Report(AdNoticeKind.RewardReceived, unit);
            Report(AdNoticeKind.Hidden, unit);
        });
    }

    /// <summary>There is nothing that lies over the game all the time.</summary>
    public void CreateView(string unit, bool isBanner) { }
    public void ShowView(string unit, bool isShown) { }
    public void MoveView(string unit, Vector2 place) { }
    public void SetViewWidth(string unit, float width) { }

    void Load(string unit)
    {
        var isThere = RewardedVideoController.HasFilms;
        if (isThere)
            loaded.Add(unit);
        Report(isThere ? AdNoticeKind.Loaded : AdNoticeKind.LoadFailed, unit);
    }

    void Report(AdNoticeKind kind, string unit = "") => Happened?.Invoke(new(kind, unit));
}
