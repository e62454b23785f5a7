/*
 * Starts the analytics client once and then works from Updated, which waits until both the client
 * and the storage are ready. The client's callbacks are posted to the main loop, where
 * OnTokenReceived saves the token and sets tokenUpdated. Updated sends the saved token when the
 * player is logged in and there is a network, and a refusal sets the flag again after a pause.
 */
namespace Prexel;

/// <summary>
/// Starts the service for analytics, crashes and messages. Later it tells the service who plays, and the game's server by which
/// token the service finds this device.
/// </summary>
public sealed class CrashlyticsInit : Component
{
    const float RetrySeconds = 10;

    ulong knownPlayer;
    bool tokenUpdated;

    static IAnalyticsClient Client => OutsideServices.Instance.Analytics;

    protected override void Created() => Start().WrapErrors();

    protected override void Updated()
    {
        if (!FirebaseState.Instance.Initialized || !StorageManager.Instance.Inited)
            return;
        var common = Saved.Common;
        // Starts at 0, so the service hears of the first real id and of each change: 0, 57, 57, 88
        // sends "57" and "88".
        if (common.PlayerId != knownPlayer)
        {
            knownPlayer = common.PlayerId;
            Client.SetUserId(knownPlayer.ToString(CultureInfo.InvariantCulture));
        }
        if (tokenUpdated && AccountManager.Instance.HasLogin && APIManager.Instance.HasNetwork)
            SendToken(common.FirebaseInstanceId);
    }

    async Task Start()
    {
        if (!await Client.Start())
        {
            Log.Error("The service for analytics does not work on this device.");
            return;
        }
        var loop = Runtime.Current.MainLoop;
        Client.Listen(token => loop.Post(() => OnTokenReceived(token)), link => loop.Post(() => DeepLinkPlugin.Instance.Open(link)));
        // Opens the gate for Updated here and for the events of FirebasePlugin. If the client does
        // not start, it stays shut.
        FirebaseState.Instance.Initialized = true;
        ChangeableConfig.Instance.FetchDataAsync(false).WrapErrors();
    }

    void OnTokenReceived(string token)
    {
        EventManager.Instance.Trigger<FirebaseInstanceIdReceived>().Data(token).Trigger();
        BIManager.Instance.SendCommonGameEvent(BiEventCommon.Types.CommonGameEventType.FirebaseIdUpdated, token);
        Saved.Common.FirebaseInstanceId = token;
        tokenUpdated = true;
    }

    void SendToken(string token)
    {
        // Cleared before the request, so that later updates do not send the same token again while
        // the answer is awaited. A token that arrives meanwhile sets it anew and is sent too.
        tokenUpdated = false;
        APIManager.Instance.Send<CBindFirebase, SBindFirebase>(new() { FirebaseInstanceId = token }, _ => Log.Info("The server knows the token for messages."), (error, text, _) =>
        {
            Log.Info($"The server did not take the token for messages, and gets it again: {error} {text}");
            After(RetrySeconds, () => tokenUpdated = true);
        });
    }
}
