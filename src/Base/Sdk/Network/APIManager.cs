using System.Text;
using Google.Protobuf;

namespace ZorvanSDK.Network.API;

/// <summary>
/// Sends requests to the game server and brings each answer, or one error, back on the main loop: at most one answer,
/// one error and one push a frame.
/// </summary>
public partial class APIManager : Manager<APIManager>
{
    const string SomebodyElse = "another player has logged in";

    readonly Queue<(Action Deliver, string Name)> respCallbakQueue = new();
    readonly Queue<(Action Deliver, string Name)> errorCallbackQueue = new();
    readonly Queue<(Action Deliver, string Name)> pushCallbackQueue = new();
    byte[] secret = [];

    /// <summary>The server's address, without a slash at its end.</summary>
    public string host { get; private set; } = "";

    public bool Inited { get; set; }
    public bool HasNetwork => GetNetworkStatus != NetworkState.None;
    public NetworkState GetNetworkStatus => Runtime.Current.Device.Network;
    public bool HasLogin => AccountManager.Instance.HasLogin;

    /// <summary>Forgets the login.</summary>
    public void Clear() => AccountManager.Instance.Clear();

    public void init()
    {
        secret = Encoding.UTF8.GetBytes(ConfigurationController.Instance.APIServerSecret);
        host = ConfigurationController.Instance.APIServerURL;
        Log.Info($"api server host = {host}");
        Inited = true;
        InitWebsocket();
    }

    /// <summary>
    /// Sends a request. One of the two callbacks is called, once and in a later frame; only a mistake in the call itself is
    /// answered at once. An error may bring a response too.
    /// </summary>
    public void Send<T1, T2>(T1 request, Action<T2>? onResponse = null, Action<ErrorCode, string, T2?>? onError = null)
        where T1 : IMessage where T2 : class, IMessage, new()
    {
        if (!Inited)
            init();
        var (requestName, responseName) = (typeof(T1).Name, typeof(T2).Name);
        if (requestName[0] != 'C' || responseName[0] != 'S' || requestName[1..] != responseName[1..])
        {
            Log.Error($"request type {requestName} response type {responseName} not match");
            onError?.Invoke(ErrorCode.ParameterError, "request and response type not match", null);
            return;
        }
        if (!APIConfig.APIEntries.TryGetValue(requestName, out var route))
        {
            onError?.Invoke(ErrorCode.ApiNotExistsError, "api mapping dosen't contain the " + requestName, null);
            return;
        }
        var call = new PendingCall<T2>(this, requestName, isForPlayer: !route.ignoreAuth, onResponse, onError);
        if (WebsocketConnted && route.scheme is "ws" or "wss")
            SendBySocket(request, route, call);
        else
            _ = SendByHttp(request, route, call);
    }

    protected override void InitImmediately()
    {
        if (!Inited)
            init();
    }

    protected override void Updated()
    {
        CountHeartBeat();
        KeepSocketOpen();
        Deliver(pushCallbackQueue);
        Deliver(respCallbakQueue);
        Deliver(errorCallbackQueue);
    }

    static void Deliver(Queue<(Action Deliver, string Name)> queue)
    {
        if (!queue.TryDequeue(out var next))
            return;
        try
        {
            next.Deliver();
        }
        catch (Exception error)
        {
            BIManager.Instance.SendException(error, 0, next.Name);
        }
    }

    /// <summary>Lets one request have one outcome, whatever happens later. What the server says to one player never reaches the next: for who asked it is lost.</summary>
    sealed class PendingCall<T>(APIManager manager, string name, bool isForPlayer, Action<T>? onResponse, Action<ErrorCode, string, T?>? onError) where T : class, IMessage, new()
    {
        readonly ulong asker = PlayerId;
        bool isAnswered;

        public string Name => name;

        /// <summary>Whether somebody else plays by now than when the request was made.</summary>
        public bool IsForAnother => isForPlayer && asker != 0 && asker != PlayerId;

        /// <summary>The token that the request was sent with.</summary>
        public string? Token { get; set; }

        /// <summary>Sends the request with the next token. Null where that was done before, or would not help.</summary>
        public Action? Again { get; set; }

        public void Succeed(T response) => End(manager.respCallbakQueue, () => onResponse?.Invoke(response));

        public void Fail(ErrorCode code, string text, T? response = null) => End(manager.errorCallbackQueue, () => onError?.Invoke(code, text, response));

        /// <summary>Takes the server's answer: its status and the bytes of its body, decrypted and unpacked.</summary>
        public void Take(int status, string text, byte[] body)
        {
            var response = new T();
            response.MergeFrom(body);
            if (status <= 0)
            {
                Succeed(response);
                return;
            }
            if (status == (int)ErrorCode.RefreshTokenExpireError)
                AccountManager.Instance.OnRefreshTokenExpire();
            if (status == (int)ErrorCode.TokenExpireError)
            {
                // Requests that were sent together are refused together, and the next token may be there by then.
                if (Token == AccountManager.Instance.Token)
                    AccountManager.Instance.OnTokenExpire();
                if (Again != null)
                {
                    Again();
                    return;
                }
            }
            Fail((ErrorCode)status, text, response);
        }

        /// <summary>Takes an answer that could not be read. Trouble with the reports themselves is not reported.</summary>
        public void Break(Exception error)
        {
            Fail(ErrorCode.UnknownError, error.GetBaseException().ToString());
            if (name != nameof(CSendEvents))
                BIManager.Instance.SendException(error.GetBaseException(), 0, name);
        }

        void End(Queue<(Action Deliver, string Name)> queue, Action tell)
        {
            if (!isAnswered)
                queue.Enqueue((() =>
                {
                    if (IsForAnother)
                        onError?.Invoke(ErrorCode.TokenExpireError, SomebodyElse, null);
                    else
                        tell();
                }, name));
            isAnswered = true;
        }
    }
}
