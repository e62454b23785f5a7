using System.Security.Cryptography;
using System.Text;
using CommonGameEventType = ZorvanSDK.Network.API.Protocol.BiEventCommon.Types.CommonGameEventType;

namespace ZorvanSDK.Account;

public enum LoginStatus
{
    LOGOUT,
    /// <summary>A login is on its way.</summary>
    LOGIN_LOCKING,
    LOGIN,
    /// <summary>The token has run out; the refresh token brings a new one.</summary>
    TOKEN_EXPIRED,
}

/// <summary>The player's session with the game server: logs in, keeps the tokens, and logs in again when they run out.</summary>
public partial class AccountManager : Manager<AccountManager>
{
    const string tokenKey = "token";
    const string refreshTokenKey = "refreshToken";
    const string tokenExpireKey = "tokenExpire";
    const string facebookIsOldKey = "FBAccessTokenReauth";
    const float AUTO_LOGIN_INTERVAL = 30;
    const float ACTIVE_INTERVAL = 20;

    /// <summary>Seconds for which a token has to last for the next one to be fetched at once.</summary>
    const double LeastTokenLife = 10;
    const double LongestPause = 300;

    ulong tokenExpire = ulong.MaxValue;

    /// <summary>Counts the logins and those that were called off. Only the answer to the last one says who plays.</summary>
    int attempts;

    /// <summary>Somebody has come in, or asked to. From then on he is logged in again by himself.</summary>
    bool loginCalled;

    /// <summary>The player wanted to be deleted, and nobody heard what the server said to that.</summary>
    bool mayBeDeleted;

    /// <summary>The player was deleted, for the server no longer knows his session. A login would only make a new player of him.</summary>
    bool isDeleted;

    /// <summary>Logins that wait until the session is renewed; null while none is.</summary>
    List<Action>? afterRenewal;
    float autoLoginTimer;
    float refreshActiveTimer;
    double lastRelogin = double.NegativeInfinity, reloginPause;

    public LoginStatus loginStatus { get; private set; }
    public bool HasLogin => loginStatus == LoginStatus.LOGIN;
    public string? Token { get; private set; }
    public string? RefreshToken { get; private set; }
    public SLogin? LoginResult { get; private set; }
    public bool Inited { get; private set; }

    /// <summary>The last sign-in was refused. If one fails and this is off, no answer came at all.</summary>
    public bool WasRefused { get; private set; }

    /// <summary>Reads the session of the last run.</summary>
    public void Init()
    {
        if (Inited)
            return;
        Inited = true;
        Token = ReadToken(tokenKey);
        RefreshToken = ReadToken(refreshTokenKey);
        if (!ulong.TryParse(Runtime.Current.Preferences.GetText(tokenExpireKey), CultureInfo.InvariantCulture, out tokenExpire))
            tokenExpire = 0;
        loginStatus = !string.IsNullOrEmpty(Token) && (ulong)Time.DeviceMilliseconds < tokenExpire ? LoginStatus.LOGIN
            : string.IsNullOrEmpty(RefreshToken) ? LoginStatus.LOGOUT : LoginStatus.TOKEN_EXPIRED;
    }

    /// <summary>
    /// Logs the player in. The callback hears once whether that worked and the server's save was compared. Who is logged in
    /// still, with a save that was compared since the start, needs neither.
    /// </summary>
    /// <param name="callback">Hears how it went.</param>
    /// <param name="cancelled">Runs instead when the player does not want to sign in with the account that his village is tied to.</param>
    public void Login(Action<bool>? callback = null, Action? cancelled = null)
    {
        if (afterRenewal != null)
        {
            afterRenewal.Add(() => Login(callback, cancelled));
            return;
        }
        loginCalled = true;
        if (HasLogin)
        {
            if (Runtime.Current.Preferences.GetInt(facebookIsOldKey) == 1)
                RenewFacebook(callback);
            else if (!StorageManager.Instance.IsCompared || StorageManager.Instance.InConflict)
                StorageManager.Instance.GetOrCreateProfile(success =>
                {
                    // The session may be from the last run, and the player may have been elsewhere since.
                    if (success || HasLogin)
                        callback?.Invoke(success);
                    else
                        Login(callback, cancelled);
                });
            else
                callback?.Invoke(true);
            ConfigHubManager.Instance.OnLoginSuccess();
        }
        else if (HasBindFacebook())
            LoginAsBoundToFacebook(callback, cancelled);
        else if (HasBindApple())
            LoginAsBoundToApple(callback, cancelled);
        else
            LoginWithDeviceId(DeviceHelper.GetDeviceId(), callback);
    }

    public void LoginWithDeviceId(string deviceId, Action<bool>? callback) => Login(new CLogin
    {
        DeviceId = deviceId,
        Checksum = ChecksumOf(deviceId),
        OldDeviceId = Runtime.Current.Device.Id,
    }, callback);

    public void Relogin(string refreshToken, Action<bool>? callback) => Login(new CLogin { RefreshToken = refreshToken }, callback);

    public void LoginWithFacebook(string token, Action<bool>? callback) => Login(new CLogin { FacebookToken = token }, callback);

    public void LoginWithApple(string identityToken, string authorizationCode, Action<bool>? callback) =>
        Login(new CLogin { AppleIdentityToken = identityToken, AppleAuthorizationCode = authorizationCode }, callback);

    public void LoginWithEmailAndPassword(string email, string password, Action<bool>? callback) =>
        Login(new CLogin { Email = email, Password = password }, callback);

    /// <summary>Sends a login. While another is on its way the new one fails at once.</summary>
    public void Login(CLogin request, Action<bool>? callback)
    {
        if (loginStatus == LoginStatus.LOGIN_LOCKING)
        {
            callback?.Invoke(false);
            return;
        }
        loginStatus = LoginStatus.LOGIN_LOCKING;
        var attempt = ++attempts;
        AddClientFacts(request);
        Report(CommonGameEventType.LoginStart);
        APIManager.Instance.Send<CLogin, SLogin>(request, response =>
        {
            if (attempt != attempts)
            {
                Fail(ErrorCode.UnknownError, "the player has logged out meanwhile");
                return;
            }
            if (response.PlayerId == 0 || response.Token == "")
            {
                Fail(ErrorCode.UnknownError, "the answer names no player or brings no token");
                return;
            }
            Report(CommonGameEventType.LoginSuccess);
            loginCalled |= request.RefreshToken == "";
            OnLoginSuccess(response);
            StorageManager.Instance.GetOrCreateProfile(success =>
            {
                // Another save may have been chosen, from before the player was tied to his accounts.
                if (LoginResult == response)
                    KeepAccounts(response);
                callback?.Invoke(success);
            });
        }, (code, text, _) => Fail(code, text));

        void Fail(ErrorCode code, string text)
        {
            Report(CommonGameEventType.LoginFailure, code.ToString(), text);
            Log.Info($"login failed errno = {code} errmsg = {text}");
            WasRefused = IsRefusal(code);
            if (attempt == attempts)
            {
                loginStatus = LoginStatus.LOGOUT;
                // The server does not know the session: from here on only the device itself can tell who plays.
                if (code == ErrorCode.TokenExpireError)
                {
                    ForgetRefreshToken();
                    isDeleted = mayBeDeleted;
                }
            }
            callback?.Invoke(false);
        }
    }

    /// <summary>The server no longer takes the token. Without a refresh token only a new login helps.</summary>
    public void OnTokenExpire()
    {
        Token = null;
        tokenExpire = ulong.MaxValue;
        Forget(tokenKey, tokenExpireKey);
        if (loginStatus == LoginStatus.LOGIN)
            loginStatus = string.IsNullOrEmpty(RefreshToken) ? LoginStatus.LOGOUT : LoginStatus.TOKEN_EXPIRED;
    }

    /// <summary>
    /// The server no longer takes the refresh token: the account is in use elsewhere. A login would put the other device out, so
    /// the player has to ask for it. Who is only just asking to come in, or has not yet, need not hear of it.
    /// </summary>
    public void OnRefreshTokenExpire()
    {
        ForgetRefreshToken();
        loginStatus = LoginStatus.LOGOUT;
        if (!loginCalled || afterRenewal is { Count: > 0 })
            return;
        loginCalled = false;
        EventManager.Instance.Trigger<AccountLoginOtherDeviceEvent>().Data().Trigger();
        Report(CommonGameEventType.AccountLoginOtherDevice);
    }

    /// <summary>
    /// Lets somebody else come in on this device: forgets the session, and logs nobody in before he asks for it. The village waits
    /// for its player, and its word opens it here and elsewhere. False if the disk refuses.
    /// </summary>
    public bool Leave()
    {
        if (!StorageManager.Instance.Leave())
            return false;
        FacebookManager.Instance.LogOut();
        Clear();
        loginCalled = false;
        return true;
    }

    /// <summary>Logs out and forgets the session.</summary>
    public void Clear()
    {
        (Token, RefreshToken, LoginResult) = (null, null, null);
        attempts++;
        loginStatus = LoginStatus.LOGOUT;
        Forget(tokenKey, tokenExpireKey, refreshTokenKey);
    }

    /// <summary>Counts the days on which the player was here.</summary>
    public void RefreshActiveDays()
    {
        var active = Saved.Common.ActiveData;
        var now = Utils.GetTimeStampSeconds();
        var (today, lastDay) = (Utils.GetDayBySeconds(now), Utils.GetDayBySeconds((long)active.LastActiveTime));
        if (lastDay >= today)
            return;
        active.TotalActiveDays++;
        active.ContinuousActiveDays = Utils.AreDaysInARow((long)active.LastActiveTime, now) ? active.ContinuousActiveDays + 1 : 1;
        active.LastActiveTime = (ulong)now;
    }

    protected override void InitImmediately() => Init();

    protected override void Updated()
    {
        StayLoggedIn();
        refreshActiveTimer += Time.Delta;
        if (refreshActiveTimer <= ACTIVE_INTERVAL)
            return;
        refreshActiveTimer = 0;
        RefreshActiveDays();
    }

    void StayLoggedIn()
    {
        var isOut = loginCalled && !isDeleted && loginStatus == LoginStatus.LOGOUT;
        if (isOut)
            autoLoginTimer += Time.Delta;
        if (isOut && autoLoginTimer > AUTO_LOGIN_INTERVAL && APIManager.Instance.HasNetwork)
        {
            autoLoginTimer = 0;
            Login(result => Log.Info($"automatic login: {result}"));
        }
        if (loginStatus == LoginStatus.TOKEN_EXPIRED && !string.IsNullOrEmpty(RefreshToken) && Time.RealSeconds >= lastRelogin + reloginPause)
            RenewToken(RefreshToken);
    }

    /// <summary>Tokens that are refused as soon as they have come are fetched ever more slowly.</summary>
    void RenewToken(string refreshToken)
    {
        var lasted = Time.RealSeconds - lastRelogin - reloginPause;
        reloginPause = lasted > LeastTokenLife ? 0 : Math.Clamp(reloginPause * 2, 1, LongestPause);
        lastRelogin = Time.RealSeconds;
        afterRenewal = [];
        Relogin(refreshToken, result =>
        {
            Log.Info($"login with the refresh token: {result}");
            var waiting = afterRenewal;
            afterRenewal = null;
            waiting?.ForEach(static login => login());
        });
    }

    void ForgetRefreshToken()
    {
        RefreshToken = null;
        Forget(refreshTokenKey);
    }

    static string ChecksumOf(string deviceId) => Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(deviceId + ConfigurationController.Instance.APIServerSecret)));

    static void AddClientFacts(CLogin request)
    {
        var common = Saved.Common;
        request.AdjustId = common.AdjustId;
        request.InviteCode = common.InviteCode;
        request.Idfa = common.Idfa;
        request.Idfv = common.Idfv;
        request.GpsAdid = common.Gaid;
        request.FirebaseInstanceId = common.FirebaseInstanceId;
        request.GroupId = ChangeableConfig.Instance.GetGroups();
        request.DeviceId = DeviceHelper.GetDeviceId();
        request.Platform = (Platform)DeviceHelper.GetPlatform();
    }

    void OnLoginSuccess(SLogin response)
    {
        (Token, RefreshToken) = (response.Token, response.RefreshToken);
        tokenExpire = (ulong)Time.DeviceMilliseconds + response.Expire;
        Runtime.Current.Preferences.Set(tokenExpireKey, tokenExpire.ToString(CultureInfo.InvariantCulture));
        KeepToken(tokenKey, Token);
        KeepToken(refreshTokenKey, RefreshToken);
        loginStatus = LoginStatus.LOGIN;
        mayBeDeleted = isDeleted = false;
        LoginResult = response;
        ChangeableConfig.Instance.SetGroupId(response.GroupId);
        UpdateStorageAfterLogin(response);
        EventManager.Instance.Trigger<LoginEvent>().Trigger();
        APIManager.Instance.HeartBeat();
        APIManager.Instance.CloseWebsocket();
        ConfigHubManager.Instance.OnLoginSuccess();
    }

    static void UpdateStorageAfterLogin(SLogin response)
    {
        var common = Saved.Common;
        if (common.PlayerId != response.PlayerId)
        {
            StorageManager.Instance.ChangePlayer(response.PlayerId);
            common.FacebookId = "";
            common.FacebookName = "";
            common.FacebookEmail = "";
            common.AppleAccountId = "";
        }
        common.PlayerId = response.PlayerId;
        KeepAccounts(response);
        if (common.InstalledAt == 0)
            common.InstalledAt = response.Timestamp;
        common.Country = Or(common.Country, response.Region?.CountryCode);
        common.Region = Or(common.Region, response.Region?.RegionCode);
        common.TimeZone = Or(common.TimeZone, response.Region?.TimeZone);
    }

    /// <summary>Notes the accounts by which the server lets the player in. If the save names one that the server does not, it is forgotten, and the player is told.</summary>
    static void KeepAccounts(SLogin response)
    {
        if (response.FacebookId == "" && Saved.Common is { FacebookId: not "", FacebookName: var name })
        {
            ForgetFacebook();
            EventManager.Instance.Trigger<ConfirmWindowEvent>().Data(new() { DescString = LocalizationManager.Instance.GetLocalizedStringWithFormats("UI_bind_lost", name) }).Trigger();
        }
        KeepFacebook(response.FacebookId, response.FacebookName, response.FacebookEmail);
        KeepApple(response.AppleAccountId);
    }

    static void KeepToken(string key, string token)
    {
        if (token == "")
            Forget(key);
        else
            Utils.SaveToLocal(key, token);
    }

    /// <summary>Accepts a token that stands there in plain form, and protects it.</summary>
    static string? ReadToken(string key)
    {
        try
        {
            return Utils.ReadFromLocal(key, "");
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            var plain = Runtime.Current.Preferences.GetText(key);
            KeepToken(key, plain);
            return plain;
        }
    }

    static void Forget(params ReadOnlySpan<string> keys)
    {
        foreach (var key in keys)
            Runtime.Current.Preferences.Delete(key);
    }

    static void Report(CommonGameEventType type, params string[] args) => BIManager.Instance.SendCommonGameEvent(type, args);
}
