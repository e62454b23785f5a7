using Google.Protobuf;

namespace ZorvanSDK.Network.BI;

/// <summary>
/// The one road by which analytics events reach the game's server: queued from any thread, kept on the disk, sent in order and
/// one batch at a time. An event leaves the queue when the server has answered, so that neither a cut line nor an ended
/// program loses one.
/// </summary>
public partial class BIManager : Manager<BIManager>
{
    const int BATCH_SIZE = 128;
    const int MAX_QUEUE_SIZE = 4096;
    const string LOCAL_BI_LOG_KEY = "local_bi";
    const float LOCAL_BACKUP_INTERVAL = 2;
    const float EVENT_SENT_INTERVAL = 16;

    /// <summary>A failed batch waits 2, 4, 8, 16 and then always 32 seconds.</summary>
    const int SEND_MAX_RETRY = 5;

    readonly Queue<BiEvent> eventQueue = new();
    readonly Lock queueLock = new();
    volatile bool eventQueueDirty;
    float localBackupTimer;
    float eventSendTimer;
    ulong sequence;
    bool isSending;

    /// <summary>Adds to what every event says of the player and the device.</summary>
    public Action<IDictionary<string, string>>? ExtraCommonFiller { get; set; }

    /// <summary>Takes the place of the groups that the configuration hub knows; null for those.</summary>
    public IReadOnlyDictionary<string, string>? UserGroupDic { get; set; }

    /// <summary>Hears each event of this game at once.</summary>
    public Action<BiEventTamberlin>? Heard { get; set; }

    /// <summary>Queues an event of this game. Outside trackers that want it are told as well.</summary>
    public void SendEvent(BiEventTamberlin happened)
    {
        Heard?.Invoke(happened);
        Queue(happened);
        if (happened.GameEvent is { } game)
            onThirdPartyTracking(game.GameEventType.ToString());
    }

    public void SendEvent(string payloadType, ByteString payload)
    {
        lock (queueLock)
        {
            if (eventQueue.Count >= MAX_QUEUE_SIZE)
            {
                Log.Debug("local bi queue full, removing old events");
                eventQueue.Dequeue();
            }
            eventQueue.Enqueue(new BiEvent { PayloadType = payloadType, Payload = payload });
        }
        eventQueueDirty = true;
    }

    /// <summary>Writes down now what waits, before something may end the program.</summary>
    public void LocalBackupImmediately()
    {
        eventQueueDirty = false;
        localBackupTimer = 0;
        SaveToLocal();
    }

    protected override void InitImmediately()
    {
        LoadFromLocal();
        InitSession();
    }

    protected override void Updated()
    {
        CountSession();
        localBackupTimer += Time.Delta;
        if (localBackupTimer > LOCAL_BACKUP_INTERVAL && eventQueueDirty)
            LocalBackupImmediately();
        eventSendTimer += Time.Delta;
        if (eventSendTimer <= EVENT_SENT_INTERVAL
            || isSending
            || eventQueue.Count == 0
            || !APIManager.Instance.Inited
            || !StorageManager.Instance.Inited)
            return;
        eventSendTimer = 0;
        SendBatch().WrapErrors();
    }

    protected override void Focused(bool focused) => SendState(BiEventCommon.Types.CommonGameEventType.ApplicationFocus, "focus", focused);
    protected override void Paused(bool paused) => SendState(BiEventCommon.Types.CommonGameEventType.ApplicationPause, "pause", paused);

    protected override void Quitting() => LocalBackupImmediately();

    void SendState(BiEventCommon.Types.CommonGameEventType type, string key, bool value) =>
        SendCommonEvent(new BiEventCommon.Types.CommonGameEvent { CommonGameEventType = type, Extras = { [key] = value ? "True" : "False" } });

    /// <summary>
    /// Sends the oldest events until the server has them. They keep their stamps through every try, by which the server knows one that
    /// it has already. Of those that it will not have, it gets ever fewer, until the one is alone that is to blame; that one goes.
    /// </summary>
    async Task SendBatch()
    {
        isSending = true;
        var batch = Stamp();
        LocalBackupImmediately();
        for (var tries = 0; await Send(batch) is { } error;)
            if (error != ErrorCode.ParameterError)
            {
                await Wait.Seconds(2 << tries);
                tries = Math.Min(tries + 1, SEND_MAX_RETRY - 1);
            }
            else if (batch.BiEvents.Count > 1)
                for (var rest = batch.BiEvents.Count / 2; rest > 0; rest--)
                    batch.BiEvents.RemoveAt(batch.BiEvents.Count - 1);
            else
            {
                Log.Warning($"The server does not take an event of {batch.BiEvents[0].CalculateSize()} bytes, so it is left out.");
                break;
            }
        lock (queueLock)
            foreach (var sent in batch.BiEvents)
                // A full queue may have dropped it meanwhile.
                if (eventQueue.TryPeek(out var first) && ReferenceEquals(first, sent))
                    eventQueue.Dequeue();
        LocalBackupImmediately();
        isSending = false;
    }

    /// <summary>Queues a message under its class's name, by which the server reads it.</summary>
    void Queue(IMessage message)
    {
        if (Log.Least == LogLevel.Debug)
            Log.Debug($"{message.Descriptor.Name} {message}");
        SendEvent(message.Descriptor.Name, message.ToByteString());
    }

    CSendEvents Stamp()
    {
        var batch = new CSendEvents();
        lock (queueLock)
            batch.BiEvents.AddRange(eventQueue.Take(BATCH_SIZE));
        foreach (var waiting in batch.BiEvents)
            waiting.Common ??= MakeCommon();
        return batch;
    }

    /// <summary>Waits for the line, then sends once. Answers what went wrong, or null.</summary>
    static async Task<ErrorCode?> Send(CSendEvents batch)
    {
        while (!APIManager.Instance.HasNetwork)
            await Wait.Seconds(2);
        var answer = new TaskCompletionSource<ErrorCode?>();
        batch.SentAt = (ulong)Time.DeviceMilliseconds;
        APIManager.Instance.Send<CSendEvents, SSendEvents>(batch, _ => answer.TrySetResult(null), (error, _, _) => answer.TrySetResult(error));
        return await answer.Task;
    }

    void SaveToLocal()
    {
        var backup = new CSendEvents();
        lock (queueLock)
            backup.BiEvents.AddRange(eventQueue);
        var preferences = Runtime.Current.Preferences;
        if (backup.BiEvents.Count > 0)
            preferences.Set(LOCAL_BI_LOG_KEY, backup.ToByteString().ToBase64());
        else if (preferences.Has(LOCAL_BI_LOG_KEY))
            preferences.Delete(LOCAL_BI_LOG_KEY);
    }

    void LoadFromLocal()
    {
        var text = Runtime.Current.Preferences.GetText(LOCAL_BI_LOG_KEY);
        if (text == "")
            return;
        try
        {
            foreach (var kept in CSendEvents.Parser.ParseFrom(ByteString.FromBase64(text)).BiEvents)
                eventQueue.Enqueue(kept);
        }
        catch (Exception error) when (error is FormatException or InvalidProtocolBufferException)
        {
            Log.Warning($"The events that waited are damaged and lost: {error.Message}");
        }
        eventQueueDirty = true;
    }
}
