namespace Prexel;

/// <summary>
/// The services of other companies, as sockets: each is a small interface, and what stands in it here answers as the service
/// would, and sends nothing anywhere. A build that uses a real one puts it in its place before the game starts.
/// </summary>
public sealed class OutsideServices
{
    static readonly PerRuntime<OutsideServices> instance = new(() => new OutsideServices());

    public static OutsideServices Instance => instance.Value;

    /// <summary>Shows advertisements. Without one no place of the game offers any.</summary>
    public IAdClient? Ads { get; set; }
    public IAnalyticsClient Analytics { get; set; } = new LocalAnalytics();
    public IRemoteValues RemoteValues { get; set; } = new NoRemoteValues();
    public IAttributionClient Attribution { get; set; } = new LocalAttribution();
    public IFacebookClient Facebook { get; set; } = new TestFacebook();

    /// <summary>Lets players sign in with Apple, and reports to <see cref="SDK.AppleLoginDispatcher"/>. A computer has none.</summary>
    public IUserLogin? Apple { get; set; }
    public IReminders Reminders { get; set; } = new KeptReminders();
    public IReviews Reviews { get; set; } = new NoReviews();
    public HapticsBase Vibration { get; set; } = new();
}
