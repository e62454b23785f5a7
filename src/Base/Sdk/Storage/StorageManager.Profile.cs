using CommonGameEventType = ZorvanSDK.Network.API.Protocol.BiEventCommon.Types.CommonGameEventType;

namespace ZorvanSDK.Storage;

/// <summary>The save's copy on the server, the profile: fetched, created, uploaded, and settled where both sides went on.</summary>
public partial class StorageManager
{
    Action<bool>? conflictResolvedCallback;

    /// <summary>The device's save could not be read, and the server has not been asked yet: there is nothing to choose between.</summary>
    bool isLost;

    /// <summary>A request about the profile is on its way; no upload starts.</summary>
    public bool syncLock { get; set; }

    /// <summary>The player has to choose between two saves; no upload starts.</summary>
    public bool InConflict { get; private set; }

    public Profile? InConflictProfile { get; private set; }

    bool CanUpload => !syncLock && !InConflict && RemoteVersionACK < LocalVersion
        && APIManager.Instance.HasNetwork && AccountManager.Instance.HasLogin;

    /// <summary>Compares the device's save with the server's after a login. Answers once, when both are settled or it failed.</summary>
    public void GetOrCreateProfile(Action<bool>? callback)
    {
        if (!AccountManager.Instance.HasLogin)
        {
            callback?.Invoke(false);
            return;
        }
        syncLock = true;
        Report(CommonGameEventType.ProfileGetStart);
        APIManager.Instance.Send<CGetProfile, SGetProfile>(new CGetProfile { OldVersion = RemoteVersionACK }, _ =>
        {
            Report(CommonGameEventType.ProfileGetSucess);
            syncLock = false;
            callback?.Invoke(true);
            EventManager.Instance.Trigger<ProfileFetchedEvent>().Trigger();
        }, (code, text, response) =>
        {
            Report(CommonGameEventType.ProfileGetFailure, code.ToString(), text);
            if (code == ErrorCode.ProfileNotExistsError)
            {
                CreateProfile(callback);
                return;
            }
            syncLock = false;
            if (code == ErrorCode.ProfileVersionConflictionError && response?.Profile is { } profile)
                OnServerProfileConfict(profile, callback);
            else
                callback?.Invoke(false);
        });
    }

    /// <summary>Gives the server its first copy.</summary>
    public void CreateProfile(Action<bool>? callback)
    {
        var request = new CCreateProfile { Profile = NewProfile() };
        Report(CommonGameEventType.ProfileCreateStart);
        APIManager.Instance.Send<CCreateProfile, SCreateProfile>(request, _ =>
        {
            Report(CommonGameEventType.ProfileCreateSuccess);
            syncLock = false;
            DebugUtil.Log("create profile success");
            RemoteVersionACK = request.Profile.Version;
            isLost = false;
            callback?.Invoke(true);
            EventManager.Instance.Trigger<ProfileCreatedEvent>().Trigger();
        }, (code, text, _) =>
        {
            Report(CommonGameEventType.ProfileCreateFailure, code.ToString(), text);
            syncLock = false;
            DebugUtil.LogError("create profile failed errno = {0} errmsg = {1}", code, text);
            callback?.Invoke(false);
        });
        // The device must not hold less than the server will confirm.
        SaveToLocal();
    }

    /// <summary>Sends the save if nothing else about the profile is on its way.</summary>
    public void UploadProfile()
    {
        if (!AccountManager.Instance.HasLogin || syncLock)
            return;
        syncLock = true;
        if (RemoteVersionACK >= RemoteVersionSYN)
            RemoteVersionSYN = LocalVersion;
        APIManager.Instance.Send<CUpdateProfile, SUpdateProfile>(new CUpdateProfile { Profile = NewProfile(), OldVersion = RemoteVersionACK }, response =>
        {
            syncLock = false;
            if (response.Profile is not { } profile)
            {
                DebugUtil.LogError("The server took the save without saying its version; it will be sent again.");
                return;
            }
            DebugUtil.Log("upload profile successs, version  = " + profile.Version);
            if (profile.Version > RemoteVersionACK)
                RemoteVersionACK = profile.Version;
        }, (code, text, response) =>
        {
            DebugUtil.Log("upload profile error " + code + "   " + text);
            if (code == ErrorCode.ProfileNotExistsError)
            {
                CreateProfile(result => DebugUtil.Log("create profile when upload not exists result: " + result));
                return;
            }
            syncLock = false;
            if (code == ErrorCode.ProfileVersionConflictionError && response?.Profile is { } profile)
                OnServerProfileConfict(profile, null);
        });
        SaveToLocal();
    }

    /// <summary>Settles a copy that the server did not expect, or asks the player to choose.</summary>
    public void OnServerProfileConfict(Profile serverProfile, Action<bool>? callback)
    {
        DebugUtil.LogWarning("profile conflict: remote_version={0} remote_version_ack={1} remote_version_local={2}, local_version={3} force={4}",
            serverProfile.Version, RemoteVersionACK, RemoteVersionSYN, LocalVersion, serverProfile.Force);
        if (serverProfile.Force || isLost)
        {
            conflictResolvedCallback = callback ?? conflictResolvedCallback;
            ResolveProfileConfict(serverProfile, true);
        }
        else if (serverProfile.Version == RemoteVersionACK)
        {
            RemoteVersionSYN = serverProfile.Version;
            callback?.Invoke(true);
        }
        else if (serverProfile.Version == RemoteVersionSYN)
        {
            RemoteVersionACK = serverProfile.Version;
            callback?.Invoke(true);
        }
        else
            AskPlayer(serverProfile, callback);
    }

    /// <summary>
    /// Ends a conflict with the server's save or with the device's. If the server's cannot be read, the device's stays, the
    /// conflict stays open, and who waits for its end hears that it failed.
    /// </summary>
    public void ResolveProfileConfict(Profile serverProfile, bool useServer)
    {
        if (useServer)
        {
            if (!TakeServerProfile(serverProfile))
            {
                AnswerWaiting(false);
                return;
            }
        }
        else
        {
            BeAtServerVersion(serverProfile.Version);
            LocalVersion = Math.Max(LocalVersion, serverProfile.Version + 1);
        }
        InConflict = false;
        SaveToLocal();
        EventManager.Instance.Trigger<ProfileResolvedEvent>().Data(useServer).Trigger();
        Report(CommonGameEventType.ProfileConflictResolved, useServer.ToString());
        AnswerWaiting(true);
    }

    /// <summary>Ends the open conflict, if there is one, with the server's save.</summary>
    public void ResolveProfileConfictWithServer()
    {
        if (InConflictProfile is not { } profile)
            return;
        ResolveProfileConfict(profile, useServer: true);
        if (!InConflict)
            InConflictProfile = null;
    }

    /// <summary>Makes the device as new: forgets every preference and begins an empty save.</summary>
    public void ClearAll()
    {
        Preferences.DeleteAll();
        Clear();
        OnServerProfileConfict(new Profile { Json = ToJson(), Force = true }, null);
    }

    /// <summary>Another player has logged in: what the server confirmed belongs to the one before.</summary>
    internal void ForgetServerVersions()
    {
        RemoteVersionACK = 0;
        RemoteVersionSYN = 0;
    }

    /// <summary>
    /// Notes the server's version, but leaves writing it to the next save: on the disk it must never stand beside a save from
    /// before.
    /// </summary>
    void BeAtServerVersion(ulong version) => (_remoteVersionACK, _remoteVersionSYN) = (version, version);

    void AnswerWaiting(bool result)
    {
        var callback = conflictResolvedCallback;
        conflictResolvedCallback = null;
        callback?.Invoke(result);
    }

    void AskPlayer(Profile serverProfile, Action<bool>? callback)
    {
        conflictResolvedCallback = callback ?? conflictResolvedCallback;
        InConflictProfile = serverProfile;
        InConflict = true;
        EventManager.Instance.Trigger<ProfileConflictEvent>().Data(serverProfile).Trigger();
        Report(CommonGameEventType.ProfileConflict, Text(serverProfile.Version), Text(RemoteVersionACK), Text(RemoteVersionSYN), Text(LocalVersion), serverProfile.Force.ToString());
    }

    bool TakeServerProfile(Profile serverProfile)
    {
        var common = GetStorage<StorageCommon>();
        var pushId = common.FirebaseInstanceId;
        try
        {
            FromJson(serverProfile.Json, clear: true);
        }
        catch (Exception error)
        {
            DebugUtil.LogError("The server's save cannot be read; the device's stays. {0}", error);
            return false;
        }
        isLost = false;
        BeAtServerVersion(serverProfile.Version);
        LocalVersion = serverProfile.Version;
        if (pushId != "")
            common.FirebaseInstanceId = pushId;
        var isNobody = common.PlayerId == 0;
        EventManager.Instance.Trigger<ProfileReplacedEvent>().Data(isNobody).Trigger();
        Report(CommonGameEventType.ProfileReplaced, isNobody.ToString());
        return true;
    }

    Profile NewProfile() => new() { Json = ToJson(), Version = LocalVersion };

    static void Report(CommonGameEventType type, params string[] args) => BIManager.Instance.SendCommonGameEvent(type, args);
}
