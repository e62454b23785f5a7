using System.Text.Json;
using CommonGameEventType = ZorvanSDK.Network.API.Protocol.BiEventCommon.Types.CommonGameEventType;

namespace ZorvanSDK.Storage;

/// <summary>The save's copy on the server, the profile: fetched, created, uploaded, and settled where both sides went on.</summary>
public partial class StorageManager
{
    /// <summary>Uploads that may meet another save on the server before one of them arrives.</summary>
    const int MostTries = 3;

    /// <summary>A save with more characters may soon be too large for the server.</summary>
    const int Large = 1 << 20;

    enum GoesOn { Device, Server, AsThePlayerSays }

    Action<bool>? conflictResolvedCallback;

    /// <summary>The server will not have the save, such as one that is too large.</summary>
    bool isRefused;

    /// <summary>The player knows that his save is large.</summary>
    bool isToldLarge;
    SentCopies sentCopies = new();

    /// <summary>Counts the players. What the server says of the save of one must not count for the next.</summary>
    int player;

    /// <summary>The device's save could not be read, and the server has not been asked yet: there is nothing to choose between.</summary>
    bool isLost;

    /// <summary>A request about the profile is on its way; no upload starts.</summary>
    public bool syncLock { get; set; }

    /// <summary>The player has to choose between two saves; no upload starts.</summary>
    public bool InConflict { get; private set; }

    public Profile? InConflictProfile { get; private set; }

    /// <summary>Whether the device's save was compared with the server's since the start, and the two are settled.</summary>
    public bool IsCompared { get; private set; }

    /// <summary>At the last comparison the server had no save of this player.</summary>
    public bool WasNewToServer { get; private set; }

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
        (syncLock, WasNewToServer) = (true, false);
        var isStill = StillPlays(() => callback?.Invoke(false));
        var known = RemoteVersionACK;
        Report(CommonGameEventType.ProfileGetStart);
        APIManager.Instance.Send<CGetProfile, SGetProfile>(new CGetProfile { OldVersion = known }, _ =>
        {
            Report(CommonGameEventType.ProfileGetSucess);
            if (!isStill())
                return;
            syncLock = false;
            (InConflict, IsCompared) = (false, true);
            callback?.Invoke(true);
            EventManager.Instance.Trigger<ProfileFetchedEvent>().Trigger();
        }, (code, text, response) =>
        {
            Report(CommonGameEventType.ProfileGetFailure, code.ToString(), text);
            if (!isStill())
                return;
            if (code == ErrorCode.ProfileNotExistsError)
            {
                WasNewToServer = true;
                CreateProfile(callback);
                return;
            }
            syncLock = false;
            if (code == ErrorCode.ProfileVersionConflictionError && response?.Profile is { } profile)
                TakeConflict(profile, known, callback);
            else
                callback?.Invoke(false);
        });
    }

    /// <summary>Gives the server its first copy.</summary>
    public void CreateProfile(Action<bool>? callback) => SendCopy(() => callback?.Invoke(false), (copy, isStill) =>
    {
        Report(CommonGameEventType.ProfileCreateStart);
        APIManager.Instance.Send<CCreateProfile, SCreateProfile>(new CCreateProfile { Profile = copy }, _ =>
        {
            Report(CommonGameEventType.ProfileCreateSuccess);
            if (!isStill())
                return;
            syncLock = false;
            Log.Info("create profile success");
            Confirm(copy);
            isLost = false;
            callback?.Invoke(true);
            EventManager.Instance.Trigger<ProfileCreatedEvent>().Trigger();
        }, (code, text, _) =>
        {
            Report(CommonGameEventType.ProfileCreateFailure, code.ToString(), text);
            if (!isStill())
                return;
            syncLock = false;
            Log.Error($"create profile failed errno = {code} errmsg = {text}");
            callback?.Invoke(false);
        });
    });

    /// <summary>Sends the save if nothing else about the profile is on its way.</summary>
    public void UploadProfile()
    {
        if (!AccountManager.Instance.HasLogin || syncLock)
            return;
        syncLock = true;
        // The server takes the copy only if it still has this version. Another save may take the place of the device's before the copy goes out.
        var known = RemoteVersionACK;
        SendCopy(null, (copy, isStill) => APIManager.Instance.Send<CUpdateProfile, SUpdateProfile>(new CUpdateProfile { Profile = copy, OldVersion = known }, response =>
        {
            if (!isStill())
                return;
            syncLock = false;
            if (response.Profile is not { } profile)
            {
                Log.Error("The server took the save without saying its version; it will be sent again.");
                return;
            }
            Log.Info("upload profile successs, version  = " + profile.Version);
            // Believing in a version that was never sent would keep all later uploads back.
            if (profile.Version >= copy.Version)
                Confirm(copy);
            else if (profile.Version > RemoteVersionACK)
                RemoteVersionACK = profile.Version;
        }, (code, text, response) =>
        {
            Log.Info("upload profile error " + code + "   " + text);
            if (!isStill())
                return;
            if (code == ErrorCode.ProfileNotExistsError)
            {
                CreateProfile(result => Log.Info("create profile when upload not exists result: " + result));
                return;
            }
            syncLock = false;
            if (code == ErrorCode.ProfileVersionConflictionError && response?.Profile is { } profile)
                TakeConflict(profile, known, null);
            else if (code == ErrorCode.ParameterError)
                NoteRefusal(copy, text);
        }));
    }

    /// <summary>
    /// Has the server hold all that is in the save now, and says whether it does. Also true for a server that refuses the save: waiting would
    /// not change its mind.
    /// </summary>
    public async Task<bool> BringToServer()
    {
        var wanted = LocalVersion;
        var isStill = StillPlays(null);
        for (var tries = 0; ;)
        {
            // Whoever asked may be about to forget the player.
            await Wait.NextFrame;
            if (!isStill()
                || !uploadEnable
                || InConflict
                || AccountManager.Instance.loginStatus == LoginStatus.LOGOUT
                || !APIManager.Instance.HasNetwork)
                return false;
            // A login that has run out is being renewed.
            if (syncLock || !AccountManager.Instance.HasLogin)
                continue;
            if (RemoteVersionACK >= wanted || isRefused)
                return true;
            if (tries++ == MostTries)
                return false;
            UploadProfile();
        }
    }

    /// <summary>Takes the server's word for a conflict, unless it has confirmed something newer since it was asked.</summary>
    void TakeConflict(Profile serverProfile, ulong known, Action<bool>? callback)
    {
        if (RemoteVersionACK != known && serverProfile.Version < RemoteVersionACK)
            callback?.Invoke(true);
        else
            OnServerProfileConfict(serverProfile, callback);
    }

    /// <summary>Settles a copy that the server did not expect, or asks the player to choose.</summary>
    public void OnServerProfileConfict(Profile serverProfile, Action<bool>? callback)
    {
        Log.Info($"profile conflict: remote_version={serverProfile.Version} remote_version_ack={RemoteVersionACK} remote_version_local={RemoteVersionSYN}, local_version={LocalVersion} force={serverProfile.Force}");
        if (!serverProfile.Force
            && !isLost
            && sentCopies.Has(serverProfile))
        {
            // This device sent that copy itself, and its save went on from there.
            BeAtServerVersion(serverProfile);
            IsCompared = true;
            SaveToLocal();
            callback?.Invoke(true);
            return;
        }
        conflictResolvedCallback += callback;
        var winner = WhichGoesOn(serverProfile);
        if (winner == GoesOn.AsThePlayerSays)
            AskPlayer(serverProfile);
        else
            ResolveProfileConfict(serverProfile, useServer: winner == GoesOn.Server);
    }

    /// <summary>
    /// Ends a conflict with the server's save or with the device's. The other one is kept. If that fails, or the server's cannot be
    /// read, the device's stays, the conflict stays open, and who waits for its end hears that it failed.
    /// </summary>
    public void ResolveProfileConfict(Profile serverProfile, bool useServer)
    {
        var given = useServer ? ToJson() : serverProfile.Json;
        var other = TryReadApart(given);
        // The server has confirmed this device's village before. Asked now, for its own save brings a version of its own.
        var areOneVillage = RemoteVersionACK != 0;
        // A save with which nobody was ever home is not worth keeping. One that cannot be read may be.
        var isWorthKeeping = other == null || PlayerProgress.HasBegun(other);
        var isSafe = !isWorthKeeping || Keep(given, useServer ? "device" : "server", isChoice: InConflict);
        var isDone = isSafe && (!useServer || TakeServerProfile(serverProfile));
        if (!isDone)
        {
            AnswerWaiting(false);
            return;
        }
        if (!useServer)
        {
            BeAtServerVersion(serverProfile);
            LocalVersion = Math.Max(LocalVersion, serverProfile.Version + 1);
        }
        if (areOneVillage && other != null)
            CarryGoods(other);
        (InConflict, IsCompared) = (false, true);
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

    /// <summary>Forgets every preference and begins an empty save. The device stays known.</summary>
    public void ClearAll()
    {
        Preferences.DeleteAll();
        Clear();
        OnServerProfileConfict(new Profile { Json = ToJson(), Force = true }, null);
    }

    /// <summary>Another player has logged in: what the server confirmed belongs to the one before.</summary>
    public void ForgetServerVersions()
    {
        player++;
        IsCompared = false;
        sentCopies.Clear();
        RemoteVersionACK = 0;
        RemoteVersionSYN = 0;
    }

    /// <summary>
    /// Brings a copy of the save to the disk before it goes to the server: a device that was switched off in between must not
    /// come back with less than the server holds. If the disk refuses, the server's copy is all the more worth having.
    /// </summary>
    /// <param name="changed">Runs if another player logs in before the answer.</param>
    /// <param name="send">Gets the copy, and what says whether the answer still concerns the one who plays.</param>
    void SendCopy(Action? changed, Action<Profile, Func<bool>> send)
    {
        var isStill = StillPlays(changed);
        var copy = new Profile { Json = ToJson(), Version = LocalVersion };
        if (copy.Json.Length > Large && !isToldLarge)
        {
            isToldLarge = true;
            EventManager.Instance.Trigger<ConfirmWindowEvent>().Data(new() { DescString = "UI_save_large_text" }).Trigger();
        }
        sentCopies.Add(copy, PlayerProgress.MarkOf(storageMap));
        if (RemoteVersionACK >= RemoteVersionSYN)
            RemoteVersionSYN = copy.Version;
        SaveToLocal();
        Runtime.Current.MainLoop.Beside(Preferences.SaveNow, _ =>
        {
            if (isStill())
                send(copy, isStill);
        });
    }

    /// <summary>Says later on whether the same player is still there; if not, runs the action.</summary>
    Func<bool> StillPlays(Action? changed)
    {
        var asked = player;
        return () =>
        {
            if (asked != player)
                changed?.Invoke();
            return asked == player;
        };
    }

    /// <summary>Decides which save goes on where the server has one that this device has not seen.</summary>
    GoesOn WhichGoesOn(Profile serverProfile)
    {
        // The server's cannot be read, so the device's goes on. If nobody ever played that one, only the player can say whether he begins anew.
        if (TryReadApart(serverProfile.Json) is not { } there)
            return HasBegun ? GoesOn.Device : GoesOn.AsThePlayerSays;
        // An operator has sent it, or there is nothing here that anybody would miss.
        if (serverProfile.Force || isLost || !HasBegun)
            return GoesOn.Server;
        // The server was set back to an older copy, and what this device sent since is only here. If another device has gone on from that
        // copy, the player has to say.
        if (serverProfile.Version < RemoteVersionACK)
            return ((StorageCommon)there[nameof(StorageCommon)]).UpdatedAt > PlayedAt ? GoesOn.AsThePlayerSays : GoesOn.Device;

        var (before, here, elsewhere) = (sentCopies.ProgressAt(RemoteVersionACK), PlayerProgress.MarkOf(storageMap), PlayerProgress.MarkOf(there));
        // The player has done the same in both, and only settings differ. He is inside already, and is not called back to the door for those.
        if (elsewhere == here && savedBefore == null)
            return GoesOn.Device;
        // Nothing at all has changed here since the server confirmed it.
        if (RemoteVersionACK == LocalVersion && LocalVersion > 0)
            return GoesOn.Server;
        // Nobody was ever home with the server's.
        if (!PlayerProgress.HasBegun(there))
            return GoesOn.Device;
        // At the door the server's counts, for its settings are newer, but only at the first comparison.
        if (elsewhere == here)
            return IsCompared ? GoesOn.Device : GoesOn.Server;
        // Both began from the same one: he went on only here, only elsewhere, or in both.
        if (elsewhere == before)
            return GoesOn.Device;
        return here == before ? GoesOn.Server : GoesOn.AsThePlayerSays;
    }

    /// <summary>What was paid for or sent to the player is his whichever save goes on: what only the one that gives way holds is given once more.</summary>
    void CarryGoods(Dictionary<string, StorageBase> other)
    {
        var (mine, its) = (GetStorage<StorageHome>().ShopData, ((StorageHome)other[nameof(StorageHome)]).ShopData);
        foreach (var (transaction, row) in its.Bought.Concat(its.Owed))
            if (!mine.Bought.ContainsKey(transaction))
                mine.Owed[transaction] = row;
        var (common, paid) = (GetStorage<StorageCommon>(), (StorageCommon)other[nameof(StorageCommon)]);
        common.RevenueCount = Math.Max(common.RevenueCount, paid.RevenueCount);
        common.RevenueUSDCents = Math.Max(common.RevenueUSDCents, paid.RevenueUSDCents);
        common.LastRevenueTime = Math.Max(common.LastRevenueTime, paid.LastRevenueTime);
        foreach (var (note, left) in paid.Extensions)
            if (paid.Given.GetValueOrDefault(note, left) is not "" and var held)
                common.Extensions.TryAdd(note, held);
    }

    /// <summary>A save in records of its own; null if it cannot be read.</summary>
    Dictionary<string, StorageBase>? TryReadApart(string save)
    {
        try
        {
            using var document = JsonDocument.Parse(save);
            return ReadApart(document.RootElement);
        }
        catch (Exception error) when (IsDamage(error))
        {
            Log.Error($"The server's save cannot be read. {error.Message}");
            return null;
        }
    }

    /// <summary>Nobody should find out on another device that his village has long not been saved there.</summary>
    void NoteRefusal(Profile copy, string reason)
    {
        if (!isRefused)
            Log.Error($"The server does not take the save, which has {copy.Json.Length} characters: {reason}. It is safe on this device only.");
        isRefused = true;
    }

    void Confirm(Profile copy)
    {
        isRefused = false;
        sentCopies.Confirm(copy);
        IsCompared = true;
        RemoteVersionACK = copy.Version;
    }

    /// <summary>
    /// Notes what the server holds, but leaves writing it to the next save: on the disk the new version must never stand beside an
    /// older save.
    /// </summary>
    void BeAtServerVersion(Profile copy)
    {
        if (!sentCopies.Confirm(copy))
        {
            sentCopies.Clear();
            sentCopies.Add(copy, TryReadApart(copy.Json) is { } save ? PlayerProgress.MarkOf(save) : "");
        }
        (_remoteVersionACK, _remoteVersionSYN) = (copy.Version, copy.Version);
    }

    void AnswerWaiting(bool result)
    {
        var callback = conflictResolvedCallback;
        conflictResolvedCallback = null;
        callback?.Invoke(result);
    }

    void AskPlayer(Profile serverProfile)
    {
        InConflictProfile = serverProfile;
        InConflict = true;
        EventManager.Instance.Trigger<ProfileConflictEvent>().Data(serverProfile).Trigger();
        Report(CommonGameEventType.ProfileConflict, Text(serverProfile.Version), Text(RemoteVersionACK), Text(RemoteVersionSYN), Text(LocalVersion), serverProfile.Force.ToString());
    }

    bool TakeServerProfile(Profile serverProfile)
    {
        try
        {
            TakeOver(serverProfile.Json);
        }
        catch (Exception error)
        {
            Log.Error($"The server's save cannot be read; the device's stays. {error}");
            return false;
        }
        isLost = false;
        BeAtServerVersion(serverProfile);
        LocalVersion = serverProfile.Version;
        var isNobody = GetStorage<StorageCommon>().PlayerId == 0;
        EventManager.Instance.Trigger<ProfileReplacedEvent>().Data(isNobody).Trigger();
        Report(CommonGameEventType.ProfileReplaced, isNobody.ToString());
        return true;
    }

    static void Report(CommonGameEventType type, params string[] args) => BIManager.Instance.SendCommonGameEvent(type, args);
}
