/*
 * Keeps one Socket.IO connection to the game server, over which pushes arrive and requests can
 * travel. InitWebsocket builds a socket and posts its events to the main loop, where the opened,
 * closed and push handlers ignore a socket that has been replaced. KeepSocketOpen counts time
 * while the channel is down and then calls InitWebsocket again. A push is decrypted, parsed by the
 * callback stored under its message name, and queued for a later turn. SendBySocket and TakeAnswer
 * carry a request and its answer, and both end it through the same PendingCall.
 */
using System.Collections.Specialized;
using Google.Protobuf;
using SocketIOClient;
using SocketIOClient.Common;
using CommonGameEventType = ZorvanSDK.Network.API.Protocol.BiEventCommon.Types.CommonGameEventType;
using IDataMessage = SocketIOClient.Common.Messages.IDataMessage;

namespace ZorvanSDK.Network.API;

/// <summary>The channel over which the server sends messages of its own accord. Open only while the settings allow it and the player is logged in.</summary>
public partial class APIManager
{
    /// <summary>
    /// Seconds, used twice: the wait between attempts in KeepSocketOpen, and the lifetime a
    /// connection must exceed before OnSocketClosed reopens it at once.
    /// </summary>
    const float ReconnectInterval = 10;

    readonly Dictionary<string, Action<byte[]>> pushCallbacks = [];
    SocketIO? socketManager;
    double openedAt;
    /// <summary>
    /// Set by CloseWebsocket and cleared by OnSocketClosed, so that a deliberate close skips the
    /// lifetime check there.
    /// </summary>
    bool isClosedOnPurpose;
    float websocketAutoReconnectTimer;

    public bool WebsocketConnted => socketManager is { Connected: true };

    /// <summary>Handles pushes of one class of messages; a new handler takes the old one's place.</summary>
    public void OnPush<T>(Action<T> callback) where T : IMessage, new()
    {
        var name = typeof(T).Name;
        if (pushCallbacks.ContainsKey(name))
            Log.Info("push callback duplicated, replacing...");
        // Parsing happens at once, inside TakePush and its catch; the handler itself runs when
        // Updated takes it from pushCallbackQueue, one push a frame.
        pushCallbacks[name] = body =>
        {
            var message = new T();
            message.MergeFrom(body);
            pushCallbackQueue.Enqueue((() => callback(message), name));
        };
    }

    /// <summary>Opens the channel if everything it needs is there.</summary>
    public void InitWebsocket()
    {
        if (!Inited
            || !ConfigurationController.Instance.SocketIOEnabled
            || !HasLogin
            || WebsocketConnted)
            return;
        socketManager?.Dispose();
        // The library's own reconnection is off because this class retries by building a new
        // socket, whose query then carries the token of that moment.
        var socket = new SocketIO(new Uri(host), new SocketIOOptions
        {
            Reconnection = false,
            Transport = TransportProtocol.WebSocket,
            AutoUpgrade = false,
            Query = SocketQuery(),
        });
        socketManager = socket;
        var loop = Runtime.Current.MainLoop;
        // The lambdas capture this socket rather than read the field, so a late event can be told
        // from one of its successor.
        socket.OnConnected += (_, _) => loop.Post(() => OnSocketOpened(socket));
        socket.OnDisconnected += (_, _) => loop.Post(() => OnSocketClosed(socket));
        socket.OnError += (_, text) => loop.Post(() => OnSocketError(text));
        socket.On("/debug", note => Post(() => Log.Info($"websocket debug: {note.RawText}")));
        socket.On("/error", note => Post(() => Log.Error($"websocket error: {note.RawText}")));
        socket.On("/push", push =>
        {
            var (name, body) = (push.GetValue<string>(0) ?? "", push.GetValue<byte[]>(1) ?? []);
            return Post(() => TakePush(socket, name, body));
        });
        // Not awaited: Connect catches its own failure and reports it on the main loop.
        _ = Connect(socket, loop);

        Task Post(Action action)
        {
            loop.Post(action);
            return Task.CompletedTask;
        }
    }

    /// <summary>Closes the channel; it opens again by itself, with the login of that moment.</summary>
    public void CloseWebsocket()
    {
        if (!WebsocketConnted)
            return;
        isClosedOnPurpose = true;
        _ = socketManager!.DisconnectAsync();
    }

    protected override void Destroyed() => socketManager?.Dispose();

    async Task Connect(SocketIO socket, MainLoop loop)
    {
        try
        {
            await socket.ConnectAsync();
        }
        catch (Exception error)
        {
            loop.Post(() => OnSocketError(error.Message));
        }
    }

    /// <summary>
    /// Called every frame by Updated. The timer grows only while the channel is down, and
    /// InitWebsocket itself checks for initialisation and login, so an attempt without a login does
    /// nothing and the wait starts over.
    /// </summary>
    void KeepSocketOpen()
    {
        if (!ConfigurationController.Instance.SocketIOEnabled || WebsocketConnted)
            return;
        websocketAutoReconnectTimer += Time.Delta;
        if (websocketAutoReconnectTimer <= ReconnectInterval)
            return;
        websocketAutoReconnectTimer = 0;
        InitWebsocket();
    }

    NameValueCollection SocketQuery()
    {
        var query = new NameValueCollection
        {
            ["x-token"] = AccountManager.Instance.Token,
            ["x-type"] = "protobuf",
            ["x-encrypted"] = "true",
            ["x-accept-gzip"] = "1",
        };
        foreach (var (name, value) in ClientFacts())
            query[name] = value;
        return query;
    }

    void OnSocketOpened(SocketIO socket)
    {
        if (socket != socketManager)
            return;
        openedAt = Time.RealSeconds;
        Log.Info("SocketIO Connect");
        EventManager.Instance.Trigger<SocketIOConnected>().Trigger();
        BIManager.Instance.SendCommonGameEvent(CommonGameEventType.SocketIoConnected);
    }

    void OnSocketClosed(SocketIO socket)
    {
        if (socket != socketManager)
            return;
        Log.Info("SocketIO Disconnect");
        EventManager.Instance.Trigger<SocketIODisconnected>().Trigger();
        BIManager.Instance.SendCommonGameEvent(CommonGameEventType.SocketIoDisconnected);
        // A server that accepts and closes at once is left alone for a while.
        if (isClosedOnPurpose || Time.RealSeconds - openedAt > ReconnectInterval)
            InitWebsocket();
        isClosedOnPurpose = false;
    }

    void OnSocketError(string text)
    {
        Log.Warning($"SocketIO Error {text}");
        EventManager.Instance.Trigger<SocketIOError>().Trigger();
        BIManager.Instance.SendCommonGameEvent(CommonGameEventType.SocketIoError);
    }

    void TakePush(SocketIO socket, string name, byte[] body)
    {
        if (socket != socketManager)
            return;
        if (!pushCallbacks.TryGetValue(name, out var callback))
        {
            Log.Error($"websocket push {name} no callbacks");
            return;
        }
        try
        {
            // An empty body is passed on undecrypted and gives a message with default values.
            callback(body.Length == 0 ? body : Rc4.Apply(secret, body));
        }
        catch (InvalidProtocolBufferException error)
        {
            Log.Error($"websocket push {name} cannot be read: {error.Message}");
        }
    }

    void SendBySocket<T>(IMessage request, APIEntry route, PendingCall<T> call) where T : class, IMessage, new()
    {
        var body = request.ToByteArray();
        // Packed before encryption, because encrypted bytes hardly compress; TakeAnswer undoes the
        // steps in the reverse order. The flag sent beside the body tells the server whether to
        // unpack.
        var isPacked = route.gzip && body.Length > PackAbove;
        if (isPacked)
            body = gzip(body);
        // PendingCall.Take compares this with the current token, so that a refusal of an older
        // token does not expire the newer one.
        call.Token = AccountManager.Instance.Token;
        var loop = Runtime.Current.MainLoop;
        _ = socketManager!.EmitAsync(call.Name, [Rc4.Apply(secret, body), isPacked], answer =>
        {
            loop.Post(() => TakeAnswer(answer, call));
            return Task.CompletedTask;
        });
        // The longer of the general and the route's own timeout counts. The timer is not cancelled
        // by an answer: PendingCall keeps the first outcome and ignores a later Fail.
        Runtime.Current.Timers.AfterReal(Math.Max(ConfigurationController.Instance.APIServerTimeout, route.timeout),
            () => call.Fail(ErrorCode.HttpTimeoutError, "websocket timeout"));
    }

    void TakeAnswer<T>(IDataMessage answer, PendingCall<T> call) where T : class, IMessage, new()
    {
        try
        {
            // The answer holds status, text, body and packed flag at positions 0 to 3. Anything
            // that throws while they are read, such as a missing status, ends the call through
            // Break.
            var body = answer.GetValue<byte[]>(2) ?? [];
            if (body.Length > 0)
                body = Rc4.Apply(secret, body);
            if (body.Length > 0 && answer.GetValue<bool>(3))
                body = gunzip(body);
            call.Take(int.Parse(answer.GetValue<string>(0)!), answer.GetValue<string>(1) ?? "", body);
        }
        catch (Exception error)
        {
            call.Break(error);
        }
    }
}
