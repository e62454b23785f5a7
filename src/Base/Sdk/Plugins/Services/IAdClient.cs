namespace Prexel;

public enum AdNoticeKind { Started, Loaded, LoadFailed, Displayed, DisplayFailed, Clicked, RewardReceived, Hidden, RevenuePaid }

/// <summary>What the ad service reports, about which of its units.</summary>
public sealed record AdNotice(AdNoticeKind Kind, string Unit = "")
{
    /// <summary>US dollars, with <see cref="AdNoticeKind.RevenuePaid"/>, as what follows.</summary>
    public double Revenue { get; init; }
    public string Network { get; init; } = "";
    public string Placement { get; init; } = "";
    public string Format { get; init; } = "";
}

/// <summary>A service that shows advertisements. It reports on any thread; a reward always before the ad is hidden.</summary>
public interface IAdClient
{
    event Action<AdNotice> Happened;

    bool IsMuted { get; set; }

    void Start(string key);
    void SetUserId(string id);
    void SetTestDevices(params string[] ids);
    void LoadInterstitial(string unit);
    void LoadRewarded(string unit);
    bool IsReady(string unit);
    void Show(string unit, string placement);

    /// <summary>Makes a banner or a rectangle that lies over the game.</summary>
    void CreateView(string unit, bool isBanner);
    void ShowView(string unit, bool isShown);
    void MoveView(string unit, Vector2 place);
    void SetViewWidth(string unit, float width);
}
