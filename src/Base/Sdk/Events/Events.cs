using System.Collections.Specialized;

namespace ZorvanSDK;

public class ABTestRequestFinishEvent : Subject<ABTestRequestFinishEvent>
{
    public bool success;
    public ABTestRequestFinishEvent Data(bool success) { this.success = success; return this; }
}

/// <summary>The refresh token has expired: the account is in use elsewhere.</summary>
public class AccountLoginOtherDeviceEvent : Subject<AccountLoginOtherDeviceEvent>
{
    public AccountLoginOtherDeviceEvent Data() => this;
}

public class AdjustIdUpdatedEvent : Subject<AdjustIdUpdatedEvent>;

public class AdsCloseEvent : Subject<AdsCloseEvent>
{
    public AdsCloseEvent Data() => this;
}

public class AdsLoadFailEvent : Subject<AdsLoadFailEvent>
{
    public AdsLoadFailEvent Data() => this;
}

public class AdsOnCurrencySpend : Subject<AdsOnCurrencySpend>
{
    public string? name;
    public int cut;

    public AdsOnCurrencySpend Data(string _name, int _cut)
    {
        DebugUtil.Log("AdsOnCurrencySpend : {0} {1}", _name, _cut);
        (name, cut) = (_name, Math.Max(0, _cut));
        return this;
    }
}

public class AssetCheckClearEvent : Subject<AssetCheckClearEvent>;

public class CheckUpdateEvent : Subject<CheckUpdateEvent>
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
public class ConfigHubUpdatedEvent : Subject<ConfigHubUpdatedEvent>;

/// <summary>Asks the game for a window with a question or a notice.</summary>
public class ConfirmWindowEvent : Subject<ConfirmWindowEvent>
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

public class ConnectResServerFailEvent : Subject<ConnectResServerFailEvent>
{
    public string? Error;
    public ConnectResServerFailEvent Data(string error) { Error = error; return this; }
}

public class ConnectResServerSuccessEvent : Subject<ConnectResServerSuccessEvent>;

/// <summary>The game was called through a link; the known parts of its query and the whole.</summary>
public class DeepLinkEvent : Subject<DeepLinkEvent>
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

public class DiskFullEvent : Subject<DiskFullEvent>;

/// <summary>A file transfer ended: "finish", "DiskFullException" or "IOException".</summary>
public class DownloadFileEvent : Subject<DownloadFileEvent>
{
    public string? name;
    public string? stage;
    public int bytesDownloaded;
    public string? data;

    public DownloadFileEvent Data(string name, string stage, int bytesDownloaded, string data)
    {
        (this.name, this.stage, this.bytesDownloaded, this.data) = (name, stage, bytesDownloaded, data);
        return this;
    }
}

public class FirebaseInstanceIdReceived : Subject<FirebaseInstanceIdReceived>
{
    public string? FirebaseInstanceId;
    public FirebaseInstanceIdReceived Data(string firebaseInstanceId) { FirebaseInstanceId = firebaseInstanceId; return this; }
}

public class IAPInitialized : Subject<IAPInitialized>;

public class LoginEvent : Subject<LoginEvent>;

public class NativeVersionChanged : Subject<NativeVersionChanged>
{
    public string? OldVersion;
    public string? NewVersion;
    public NativeVersionChanged Data(string oldVersion, string newVersion) { (OldVersion, NewVersion) = (oldVersion, newVersion); return this; }
}

/// <summary>Device and server hold different saves; the player has to choose.</summary>
public class ProfileConflictEvent : Subject<ProfileConflictEvent>
{
    public Profile? ServerProfile;
    public ProfileConflictEvent Data(Profile profile) { ServerProfile = profile; return this; }
}

public class ProfileCreatedEvent : Subject<ProfileCreatedEvent>;

public class ProfileFetchedEvent : Subject<ProfileFetchedEvent>;

/// <summary>The server's save took the device's place; <see cref="clear"/> when it belongs to no player.</summary>
public class ProfileReplacedEvent : Subject<ProfileReplacedEvent>
{
    public bool clear;
    public ProfileReplacedEvent Data(bool clear) { this.clear = clear; return this; }
}

/// <summary>A conflict is settled; <see cref="server"/> when the server's save was taken.</summary>
public class ProfileResolvedEvent : Subject<ProfileResolvedEvent>
{
    public bool server;
    public ProfileResolvedEvent Data(bool server) { this.server = server; return this; }
}

public class ReauthFacebookAccessTokenComfirmEvent : Subject<ReauthFacebookAccessTokenComfirmEvent>;
public class ReauthFacebookAccessTokenFailureEvent : Subject<ReauthFacebookAccessTokenFailureEvent>;
public class ReauthFacebookAccessTokenPopEvent : Subject<ReauthFacebookAccessTokenPopEvent>;
public class ReauthFacebookAccessTokenSuccessEvent : Subject<ReauthFacebookAccessTokenSuccessEvent>;
public class ReauthFacebookDataAccessFailureEvent : Subject<ReauthFacebookDataAccessFailureEvent>;
public class ReauthFacebookDataAccessPopEvent : Subject<ReauthFacebookDataAccessPopEvent>;
public class ReauthFacebookDataAccessSuccessEvent : Subject<ReauthFacebookDataAccessSuccessEvent>;

public class SocketIOConnected : Subject<SocketIOConnected>;
public class SocketIODisconnected : Subject<SocketIODisconnected>;
public class SocketIOError : Subject<SocketIOError>;

/// <summary>A purchase was paid but not yet delivered.</summary>
public class UnfulfilledPaymentPending : Subject<UnfulfilledPaymentPending>
{
    public UnfulfilledPayment? data;
    public UnfulfilledPaymentPending Data(UnfulfilledPayment data) { this.data = data; return this; }
}
