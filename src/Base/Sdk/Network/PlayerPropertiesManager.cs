/*
 * Keeps a local copy of the server's record of the player, sends device and account facts back,
 * and settles which kind of buyer the player is. Init loads the stored copy, starts a fetch and an
 * upload, and works out the kind afresh; Updated then repeats the fetch every 120 seconds and the
 * upload every 300. The kind comes from revenue first, then a saved campaign result, then remote
 * flags. Campaign results arrive later through FetchMarketingOverrides and Override, which saves
 * them so that the next FetchPlayerPurchaseType finds them.
 */
using System.Text.Json.Nodes;
using Google.Protobuf;

namespace ZorvanSDK.Network.PlayerProperties;

/// <summary>How likely the player is to buy something.</summary>
public enum PlayerPurchaseType { UNKNOWN, PAID, HIGH_POSSIBILITY_TO_PAY, LOW_POSSIBILITY_TO_PAY, NO_POSSIBILITY_TO_PAY }

/// <summary>
/// Keeps what the server knows of the player in step with the device, and works out the kind of player from payments, from the
/// campaign that brought the player, and from remote values.
/// </summary>
public class PlayerPropertiesManager : Manager<PlayerPropertiesManager>
{
    const float SYNC_INTERVAL = 120, UPLOAD_INTERVAL = 300;
    const string PLAYER_PROPERTIES_KEY = "PlayerPropertiesPb", CampaignRoute = "campaigns_group";

    float syncTimer, uploadTimer;
    /// <summary>
    /// True from the start of a fetch until its answer or error, so two fetches never overlap.
    /// </summary>
    bool syncLock;

    /// <summary>
    /// Turns true with the first successful answer, even one without a record; loading the stored
    /// copy does not set it.
    /// </summary>
    public bool IsInitialized { get; private set; }
    public Personas PlayerProperties { get; private set; } = new();
    public PlayerPurchaseType PlayerPurchaseType { get; private set; }
    public bool PlayerPurchaseTypeMarketingOverride => Saved.Common.AdsUserGroupMarketingOverride;

    public void Init(Action<bool>? cb = null)
    {
        // Loaded before the fetch, so the stored record is there until the server answers, and
        // remains if it does not.
        Load();
        Sync(cb);
        Upload();
        // Somebody else may play than before.
        PlayerPurchaseType = PlayerPurchaseType.UNKNOWN;
        // The reset to UNKNOWN just before makes this start from the saved group instead of the
        // kind held for an earlier player.
        FetchPlayerPurchaseType();
    }

    /// <summary>Fetches the server's record. The callback hears false at once while a fetch is under way.</summary>
    public void Sync(Action<bool>? cb = null)
    {
        if (syncLock)
        {
            cb?.Invoke(false);
            return;
        }
        syncLock = true;
        ChangeableConfig.Instance.FetchDataAsync(false).WrapErrors();
        APIManager.Instance.Send<CGetPersonas, SGetPersonas>(new CGetPersonas(), response =>
        {
            // Released before the callback runs, so the callback may start another Sync. The error
            // path does the same; without it one failure would block later fetches.
            syncLock = false;
            if (response.Personas != null)
            {
                PlayerProperties = response.Personas.Clone();
                Runtime.Current.Preferences.Set(PLAYER_PROPERTIES_KEY, PlayerProperties.ToByteString().ToBase64());
            }
            IsInitialized = true;
            cb?.Invoke(true);
        }, (_, text, _) =>
        {
            syncLock = false;
            Log.Info($"The player's record was not fetched: {text}");
            cb?.Invoke(false);
        });
    }

    public void ManualUpload()
    {
        // Starting the count again puts the next timed upload a full 300 seconds after this one.
        uploadTimer = 0;
        Upload();
    }

    /// <summary>Tells the server what it keeps about the player and the device.</summary>
    public void Upload() => APIManager.Instance.Send<CUpdatePersonas, SUpdatePersonas>(new CUpdatePersonas
    {
        Personas = new()
        {
            PlayerId = Saved.Common.PlayerId,
            PlayerType = AccountManager.Instance.HasBindFacebook() ? 1u : 0,
            Platform = "android",
            InstalledAt = Saved.Common.InstalledAt,
            DeviceMemory = DeviceHelper.GetTotalMemory().ToString(CultureInfo.InvariantCulture),
            DeviceModel = DeviceHelper.GetDeviceModel(),
            DeviceType = DeviceHelper.GetDeviceType(),
            DeviceOsVersion = DeviceHelper.GetOSVersion(),
            DeviceLanguage = DeviceHelper.GetLanguage(),
            NetworkType = DeviceHelper.GetNetworkName(),
            ClientVersion = Saved.Common.NaviveVersion,
            Country = Saved.Common.Country,
            ResVersion = Saved.Common.ResVersion,
            DeviceId = Saved.Common.DeviceId,
            Email = Saved.Common.Email,
            FacebookEmail = Saved.Common.FacebookEmail,
            FacebookName = Saved.Common.FacebookName,
            FacebookId = Saved.Common.FacebookId,
        },
    }, _ => { }, (_, text, _) => Log.Info($"The player's record was not sent: {text}"));

    /// <summary>Who has paid is sure; a campaign counts more than what remote values guess.</summary>
    public void FetchPlayerPurchaseType()
    {
        // The saved number is the enum's position: 0 is UNKNOWN, 1 PAID, 2 HIGH, 3 LOW and 4 NO
        // possibility.
        if (PlayerPurchaseType == PlayerPurchaseType.UNKNOWN)
            PlayerPurchaseType = (PlayerPurchaseType)Saved.Common.AdsPredictUserGroup;
        // The first case that holds wins. With no revenue, the override set and a saved group of
        // 3, the result is LOW_POSSIBILITY_TO_PAY even if a remote flag says most likely. When no
        // flag is set, Guess gives null and the present kind stays.
        if (Saved.Common.RevenueUSDCents != 0)
            PlayerPurchaseType = PlayerPurchaseType.PAID;
        else if (Saved.Common.AdsUserGroupMarketingOverride && Saved.Common.AdsPredictUserGroup >= 1)
            PlayerPurchaseType = (PlayerPurchaseType)Saved.Common.AdsPredictUserGroup;
        else if (FirebaseState.Instance.Initialized)
            PlayerPurchaseType = Guess(OutsideServices.Instance.RemoteValues) ?? PlayerPurchaseType;
    }

    /// <summary>Asks the server what kind of players the saved campaign brings.</summary>
    public void FetchMarketingOverrides(Action<PlayerPurchaseType> cb)
    {
        // No campaign, a failed request and no match all give UNKNOWN, which Override ignores, so
        // an earlier result is kept.
        if (Saved.Common.Marketing.Campaign == "")
        {
            cb(PlayerPurchaseType.UNKNOWN);
            return;
        }
        APIManager.Instance.Send<CGetConfig, SGetConfig>(new CGetConfig { Route = CampaignRoute },
            response => cb(KindOf(Saved.Common.Marketing.Campaign, response.Config?.Json ?? "")), (_, _, _) => cb(PlayerPurchaseType.UNKNOWN));
    }

    /// <summary>Whether a text contains another, whatever their letter case and blanks.</summary>
    public static bool fuzzyContains(string a, string b)
    {
        // "Summer Sale_US" becomes "summersale_us" and so contains "SummerSale". An empty b is
        // contained in any a.
        return Clean(a).Contains(Clean(b));

        static string Clean(string text) => string.Concat(text.Where(letter => !char.IsWhiteSpace(letter))).ToLowerInvariant();
    }

    protected override void Updated()
    {
        syncTimer += Time.Delta;
        uploadTimer += Time.Delta;
        if (syncTimer >= SYNC_INTERVAL)
        {
            syncTimer = 0;
            Sync();
            FetchPlayerPurchaseType();
            // Payment outranks a campaign, so nobody known to have paid is asked about.
            if (PlayerPurchaseType != PlayerPurchaseType.PAID)
                FetchMarketingOverrides(Override);
        }
        if (uploadTimer >= UPLOAD_INTERVAL)
            ManualUpload();
    }

    /// <summary>
    /// Flags are tried from most to least likely, so the likeliest one wins if several are set.
    /// </summary>
    static PlayerPurchaseType? Guess(IRemoteValues values) =>
        values.GetFlag("purchase_probability_most_likely") ? PlayerPurchaseType.HIGH_POSSIBILITY_TO_PAY
        : values.GetFlag("purchase_probability_middle") ? PlayerPurchaseType.LOW_POSSIBILITY_TO_PAY
        : values.GetFlag("purchase_probability_least_likely") ? PlayerPurchaseType.NO_POSSIBILITY_TO_PAY
        : null;

    /// <summary>
    /// Goes through the object's pairs of campaign part and number, and returns the first match
    /// whose number is at least 1. For campaign "Summer Sale_US", {"winter":"2","summersale":"3"}
    /// gives 3, LOW_POSSIBILITY_TO_PAY. A match with 0 is passed over and the search goes on.
    /// </summary>
    static PlayerPurchaseType KindOf(string campaign, string json)
    {
        if (json != "")
            foreach (var (part, kind) in (JsonObject)Json.ReadTree(json)!)
                if (fuzzyContains(campaign, part) && int.Parse(kind!.ToString(), CultureInfo.InvariantCulture) is >= 1 and var number)
                    return (PlayerPurchaseType)number;
        return PlayerPurchaseType.UNKNOWN;
    }

    void Override(PlayerPurchaseType kind)
    {
        // PAID is checked again because the answer comes later than the check in Updated, and the
        // player may have paid meanwhile.
        if (kind < PlayerPurchaseType.PAID || PlayerPurchaseType == PlayerPurchaseType.PAID)
            return;
        PlayerPurchaseType = kind;
        (Saved.Common.AdsPredictUserGroup, Saved.Common.AdsUserGroupMarketingOverride) = ((int)kind, true);
    }

    void Load()
    {
        // Text that is not Base64 or not a readable record is logged and leaves PlayerProperties
        // as it was.
        if (Runtime.Current.Preferences.GetText(PLAYER_PROPERTIES_KEY) is { Length: > 0 } text)
            try { PlayerProperties = Personas.Parser.ParseFrom(ByteString.FromBase64(text)); }
            catch (Exception error) when (error is FormatException or InvalidProtocolBufferException) { Log.Info($"The kept record of the player is damaged: {error.Message}"); }
    }
}
