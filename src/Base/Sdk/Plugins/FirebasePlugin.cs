/*
 * Passes events to the analytics client and keeps two sums of ad earnings in the preferences.
 * Initialize closes the gate and adds the CrashlyticsInit component, which opens it once the
 * client runs; until then events are dropped, not queued. TrackAdRevenue feeds both sums before it
 * logs the single impression. When a sum passes a mark, Report tells the analytics client and, if
 * there is one, the Adjust plug-in.
 */
namespace Prexel;

/// <summary>Tells the analytics service of events, and of what advertisements earned: each, and when the sum of a day passes a mark.</summary>
public sealed class FirebasePlugin : IDataStatProvider
{
    const string TAICHI_AC_25_AD_REVENUE_KEY = "taichi_ac_25_ad_revenue_per_day", TAICHI_AC_25_DATE_KEY = "taichi_ac_25_ad_revenue_date";
    const string TAICHI_AC_30_AD_REVENUE_KEY = "taichi_ac_30_ad_revenue", TAICHI_AC_30_AD_REVENUE_EVENT = "Total_Ads_Revenue_001";
    const float TAICHI_AC_30_AD_REVENUE_THRESHOLD = 0.01f;

    /// <summary>In the order of the marks, the highest first.</summary>
    static readonly string[] TAICHI_AC_25_AD_REVENUE_EVENTS =
        ["AdLTV_OneDay_Top10Percent", "AdLTV_OneDay_Top20Percent", "AdLTV_OneDay_Top30Percent", "AdLTV_OneDay_Top40Percent", "AdLTV_OneDay_Top50Percent"];

    static bool IsReady => FirebaseState.Instance.Initialized;
    static IAnalyticsClient Client => OutsideServices.Instance.Analytics;
    static Preferences Preferences => Runtime.Current.Preferences;

    public override void Initialize()
    {
        // Set before the component is added, since that one sets it to true when its start
        // succeeds.
        FirebaseState.Instance.Initialized = false;
        new SceneObject("CrashlyticsInitializer") { Survives = true }.Add<CrashlyticsInit>();
    }

    public override void TrackEvent(string eventId, long secondsInUTC, string info)
    {
        if (IsReady)
            Client.LogEvent(eventId, ("param", info));
    }

    /// <summary>Texts, whole numbers of 64 bits and fractions go along; nothing else does.</summary>
    public void TrackEvent(string eventName, IReadOnlyDictionary<string, object>? param)
    {
        // The type has to fit exactly: 3L is sent, while an int of 3 is left out. Null sends the
        // event without parameters.
        if (IsReady)
            Client.LogEvent(eventName, [.. (param ?? new Dictionary<string, object>()).Where(one => one.Value is string or long or double).Select(one => (one.Key, one.Value))]);
    }

    /// <summary>Counts what one advertisement earned, in US dollars.</summary>
    public void TrackAdRevenue(double revenue, string network, string adUnit, string placement, string adFormat)
    {
        // Negative earnings and NaN stay out of both sums, which are kept up even while the client
        // is not ready.
        if (revenue >= 0)
        {
            trackTaichiAC30AdRevenue(revenue);
            trackTaichiAC25AdRevenue(revenue);
        }
        if (IsReady)
            Client.LogEvent("ad_impression", ("ad_platform", "AppLovin"), ("ad_source", network), ("ad_unit_name", adUnit), ("ad_format", adFormat), ("value", revenue), ("currency", "USD"));
    }

    public override string GetTrackeeID() => "firebase";
    public override string GetTrackerUrl(string name) => "";

    /// <summary>Reports the sum of all whenever it has passed a cent.</summary>
    static void trackTaichiAC30AdRevenue(double revenue)
    {
        var sum = Preferences.GetFloat(TAICHI_AC_30_AD_REVENUE_KEY) + revenue;
        // Three ads of 0.004 give 0.004, 0.008 and 0.012: the third reports 0.012, and the sum
        // starts again at 0. While the client is not ready the sum keeps growing, and goes out
        // whole with the first ad after that.
        if (sum >= TAICHI_AC_30_AD_REVENUE_THRESHOLD && IsReady)
        {
            Report(TAICHI_AC_30_AD_REVENUE_EVENT, "taichi_3.0", sum);
            sum = 0;
        }
        Preferences.Set(TAICHI_AC_30_AD_REVENUE_KEY, (float)sum);
    }

    /// <summary>Reports the marks that the sum of the local day has just passed.</summary>
    static void trackTaichiAC25AdRevenue(double revenue)
    {
        var today = Time.DeviceNow.ToString("yyyyMMdd", CultureInfo.InvariantCulture);
        // A sum kept under another date belongs to a day that is over, and counting starts at 0.
        double daySum = Preferences.GetText(TAICHI_AC_25_DATE_KEY) == today ? Preferences.GetFloat(TAICHI_AC_25_AD_REVENUE_KEY) : 0;
        // A mark is reported when the sum steps from below it to it or above, so not again while
        // the day's sum grows. With marks of 0.5, 0.3 and 0.1, a step from 0.05 to 0.35 reports
        // the second and third names, each with its mark as the value. Names and marks are paired
        // by position, and the shorter list ends the pairing.
        if (IsReady)
            foreach (var (name, mark) in TAICHI_AC_25_AD_REVENUE_EVENTS.Zip(ChangeableConfig.Instance.GetTaichiAC25Config().thresholds))
                if (daySum < mark && daySum + revenue >= mark)
                    Report(name, "taichi_2.5", mark);
        // Date and sum belong together: the sum counts only under the date written with it.
        Preferences.Set(TAICHI_AC_25_DATE_KEY, today);
        Preferences.Set(TAICHI_AC_25_AD_REVENUE_KEY, (float)(daySum + revenue));
    }

    static void Report(string name, string content, double value)
    {
        // Both callers have checked IsReady before, so it is not tested here.
        Client.LogEvent(name, ("currency", "USD"), ("value", value));
        // The plug-in looks the name up among its tokens, and an event without one goes no
        // further.
        SDK.GetInstance().adjustPlugin?.TrackEvent(name, 0, Json.Write(new OrderedDictionary<string, object>
        {
            ["fb_content_type"] = "ad_revenue",
            ["fb_content_id"] = content,
            ["_valueToSum"] = value,
            ["fb_currency"] = "USD",
        }));
    }
}
