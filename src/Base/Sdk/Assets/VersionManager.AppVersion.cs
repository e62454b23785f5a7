using System.Text.Json.Nodes;
using static ZorvanSDK.Network.API.Protocol.BiEventCommon.Types;

namespace ZorvanSDK.Asset;

/// <summary>Asks the game server, once a day, whether it still speaks with this version of the program.</summary>
public partial class VersionManager
{
    const string VersionRoute = "minSupportAppVer";
    const double checkAppVersionCD = 86_400;

    /// <summary>The preference that says how many seconds the next check waits for the server.</summary>
    public const string WaitTimeKey = "CheckAppVersionWaitTime";

    double lastCheckAppVersionTime = Stale;
    AppUpdateResult versionStatus;

    /// <summary>
    /// Reports one result: the server's if it answers in the time that <see cref="WaitTimeKey"/> gives it, else the last one
    /// known.
    /// </summary>
    /// <param name="callback">Takes the result.</param>
    /// <param name="nextWaitTimeWhenForce">Seconds to wait at the next start, if the server forces an update now.</param>
    public void CheckAppVersion(Action<AppUpdateResult> callback, float nextWaitTimeWhenForce)
    {
        if (OfflineMode || Time.Seconds - lastCheckAppVersionTime < checkAppVersionCD)
        {
            callback(versionStatus);
            return;
        }
        var isReported = false;
        AskForAppVersion(result =>
        {
            Runtime.Current.Preferences.Set(WaitTimeKey, result == AppUpdateResult.Force ? nextWaitTimeWhenForce : 0);
            Report();
        }, (code, text) =>
        {
            NoteNoAppVersion(code, text);
            Report();
        }, Report);
        Runtime.Current.Timers.AfterReal(Runtime.Current.Preferences.GetFloat(WaitTimeKey), Report);

        void Report()
        {
            if (!isReported)
                callback(versionStatus);
            isReported = true;
        }
    }

    /// <summary>Asks the server. One of three things follows: its result is known, it gave none, or nobody can read what it gave.</summary>
    void AskForAppVersion(Action<AppUpdateResult> known, Action<ErrorCode, string> failed, Action unreadable)
    {
        Log.Info("Start CheckAppVersion");
        lastCheckAppVersionTime = Time.Seconds;
        BIManager.Instance.SendCommonGameEvent(CommonGameEventType.CheckUpdateStart);
        APIManager.Instance.Send<CGetConfig, SGetConfig>(new CGetConfig { Route = VersionRoute }, answer =>
        {
            if (Judge(answer.Config?.Json ?? "") is not { } result)
            {
                unreadable();
                return;
            }
            versionStatus = result;
            EventManager.Instance.Trigger<CheckUpdateEvent>().Data(CheckUpdateEvent.CheckUpdateEventType.CHECK_UPDATE_EVENT_TYPE_FINISH, result, null).Trigger();
            BIManager.Instance.SendCommonGameEvent(CommonGameEventType.CheckUpdateSuccess, result.ToString());
            known(result);
        }, (code, text, _) => failed(code, text));
    }

    /// <summary>Lets the program count as new enough until the server says something else.</summary>
    void NoteNoAppVersion(ErrorCode code, string text)
    {
        Log.Info($"check version get config failed with errno = {code} errmsg = {text}");
        versionStatus = AppUpdateResult.Newest;
        BIManager.Instance.SendCommonGameEvent(CommonGameEventType.CheckUpdateFailure, code.ToString(), text);
    }

    /// <summary>Compares this program with what the server asks for; null when that cannot be read.</summary>
    static AppUpdateResult? Judge(string json)
    {
        if (ReadObject(json) is not { } config)
            return null;
        var installed = ZorvanNativeBridge.GetVersionCode();
        var least = int.TryParse(config["google"]?.ToString(), CultureInfo.InvariantCulture, out var code) ? code : 0;
        Log.Info($"localVersionCode : {installed}   remoteVersionCode : {least}");
        if (installed >= least)
            return AppUpdateResult.Newest;
        // The object may stand there as a text.
        var isForced = ReadObject(config["force"]?.ToString() ?? "")?["google"] is JsonValue force && force.TryGetValue(out bool value) && value;
        return isForced ? AppUpdateResult.Force : AppUpdateResult.Suggested;
    }

    static JsonObject? ReadObject(string json)
    {
        try { return Json.ReadTree(json) as JsonObject; }
        catch (FormatException) { return null; }
    }
}
