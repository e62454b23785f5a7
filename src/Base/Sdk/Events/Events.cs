using System.Collections.Specialized;

namespace ZorvanSDK;

public record ABTestRequestFinishEvent : Subject<ABTestRequestFinishEvent>
{
    public bool success;
    public ABTestRequestFinishEvent Data(bool success) { this.success = success; return this; }
}

/// <summary>The refresh token has expired: the account is in use elsewhere.</summary>
public record AccountLoginOtherDeviceEvent : Subject<AccountLoginOtherDeviceEvent>
{
    public AccountLoginOtherDeviceEvent Data() => this;
}

public record AdjustIdUpdatedEvent : Subject<AdjustIdUpdatedEvent>;

public record AdsCloseEvent : Subject<AdsCloseEvent>
{
    public AdsCloseEvent Data() => this;
}

public record AdsLoadFailEvent : Subject<AdsLoadFailEvent>
{
    public AdsLoadFailEvent Data() => this;
}

public record AdsOnCurrencySpend : Subject<AdsOnCurrencySpend>
{
    public string? name;
    public int cut;

    public AdsOnCurrencySpend Data(string _name, int _cut)
    {
        Log.Info($"AdsOnCurrencySpend : {_name} {_cut}");
        (name, cut) = (_name, Math.Max(0, _cut));
        return this;
    }
}

public record AssetCheckClearEvent : Subject<AssetCheckClearEvent>;

public record CheckUpdateEvent : Subject<CheckUpdateEvent>
{
    public enum CheckUpdateEventType { CHECK_UPDATE_EVENT_TYPE_START, CHECK_UPDATE_EVENT_TYPE_FINISH, CHECK_UPDATE_EVENT_TYPE_FAILURE }

    public CheckUpdateEventType checkUpdateEventType;
    public AppUpdateResult updateResult;
    public string? errno;

    public CheckUpdateEvent Data(CheckUpdateEventType checkUpdateEventType, AppUpdateResult result, string? errno)
    {
        (this.checkUpdateEventType, updateResult, this.errno) = (checkUpdateEventType, result, errno);
        return this;
    }
}

/// <summary>Remote configuration has been applied.</summary>
public record ConfigHubUpdatedEvent : Subject<ConfigHubUpdatedEvent>;

/// <summary>Asks the game for a window with a question or a notice.</summary>
public record ConfirmWindowEvent : Subject<ConfirmWindowEvent>
{
    public class UIData
    {
        public string DescString = "";
        public Action? OKCallback;
        public string? OKButtonText;
        public bool HasCancelButton;
        public Action? CancelCallback;
        public string? CancelButtonText;
        public bool HasCloseButton = true;
        public bool HasOkButton = true;
    }

    public UIData? UiData;
    public ConfirmWindowEvent Data(UIData _data) { UiData = _data; return this; }
}

public record ConnectResServerFailEvent : Subject<ConnectResServerFailEvent>
{
    public string? Error;
    public ConnectResServerFailEvent Data(string error) { Error = error; return this; }
}

public record ConnectResServerSuccessEvent : Subject<ConnectResServerSuccessEvent>;

/// <summary>The game was called through a link; the known parts of its query and the whole.</summary>
public record DeepLinkEvent : Subject<DeepLinkEvent>
{
    public string? route;
    public string? title;
    public string? content;
    public NameValueCollection? rawData;

    public DeepLinkEvent Data(NameValueCollection? nvc)
    {
        if (nvc == null)
            return this;
        foreach (var key in nvc.AllKeys)
            switch (key)
            {
                case "route": route = nvc[key]; break;
                case "title": title = nvc[key]; break;
                case "content": content = nvc[key]; break;
            }
        rawData = nvc;
        return this;
    }
}

public record DiskFullEvent : Subject<DiskFullEvent>;

/// <summary>A file transfer ended: "finish", "DiskFullException" or "IOException".</summary>
public record DownloadFileEvent : Subject<DownloadFileEvent>
{
    public string? name;
    public string? stage;
    public int bytesDownloaded;
    public string? data;

    public DownloadFileEvent Data(string name, string stage, int bytesDownloaded, string data)
    {
        this.name = name;
        this.stage = stage;
        this.bytesDownloaded = bytesDownloaded;
        this.data = data;
        return this;
    }
}

public record FirebaseInstanceIdReceived : Subject<FirebaseInstanceIdReceived>
{
    public string? FirebaseInstanceId;
    public FirebaseInstanceIdReceived Data(string firebaseInstanceId) { FirebaseInstanceId = firebaseInstanceId; return this; }
}

public record IAPInitialized : Subject<IAPInitialized>;

public record LoginEvent : Subject<LoginEvent>;

public record NativeVersionChanged : Subject<NativeVersionChanged>
{
    public string? OldVersion;
    public string? NewVersion;
    public NativeVersionChanged Data(string oldVersion, string newVersion) { (OldVersion, NewVersion) = (oldVersion, newVersion); return this; }
}

/// <summary>Device and server hold different saves; the player has to choose.</summary>
public record ProfileConflictEvent : Subject<ProfileConflictEvent>
{
    public Profile? ServerProfile;
    public ProfileConflictEvent Data(Profile profile) { ServerProfile = profile; return this; }
}

public record ProfileCreatedEvent : Subject<ProfileCreatedEvent>;

public record ProfileFetchedEvent : Subject<ProfileFetchedEvent>;

/// <summary>The server's save took the device's place; <see cref="clear"/> when it belongs to no player.</summary>
public record ProfileReplacedEvent : Subject<ProfileReplacedEvent>
{
    public bool clear;
    public ProfileReplacedEvent Data(bool clear) { this.clear = clear; return this; }
}

/// <summary>A conflict is settled; <see cref="server"/> when the server's save was taken.</summary>
public record ProfileResolvedEvent : Subject<ProfileResolvedEvent>
{
    public bool server;
    public ProfileResolvedEvent Data(bool server) { this.server = server; return this; }
}

public record ReauthFacebookAccessTokenComfirmEvent : Subject<ReauthFacebookAccessTokenComfirmEvent>;
public record ReauthFacebookAccessTokenFailureEvent : Subject<ReauthFacebookAccessTokenFailureEvent>;
public record ReauthFacebookAccessTokenPopEvent : Subject<ReauthFacebookAccessTokenPopEvent>;
public record ReauthFacebookAccessTokenSuccessEvent : Subject<ReauthFacebookAccessTokenSuccessEvent>;
public record ReauthFacebookDataAccessFailureEvent : Subject<ReauthFacebookDataAccessFailureEvent>;
public record ReauthFacebookDataAccessPopEvent : Subject<ReauthFacebookDataAccessPopEvent>;
public record ReauthFacebookDataAccessSuccessEvent : Subject<ReauthFacebookDataAccessSuccessEvent>;

public record SocketIOConnected : Subject<SocketIOConnected>;
public record SocketIODisconnected : Subject<SocketIODisconnected>;
public record SocketIOError : Subject<SocketIOError>;

/// <summary>A purchase was paid but not yet delivered.</summary>
public record UnfulfilledPaymentPending : Subject<UnfulfilledPaymentPending>
{
    public UnfulfilledPayment? data;
    public UnfulfilledPaymentPending Data(UnfulfilledPayment data) { this.data = data; return this; }
}
