using System.Text.Json;
using CommonGameEventType = ZorvanSDK.Network.API.Protocol.BiEventCommon.Types.CommonGameEventType;

namespace ZorvanSDK.Storage;

/// <summary>
/// The save-game: hands out the root records, counts every change, writes the save to the preferences a few seconds after a
/// change and keeps the server's copy in step.
/// </summary>
public partial class StorageManager : Manager<StorageManager>
{
    /// <summary>Is there when the device's save could not be read, until another one takes its place or the player knows that he begins anew.</summary>
    public const string UntoldLossKey = "StorageLossUntold";

    const string storageKey = "StorageData";
    const string localVersionKey = "StorageVersion";
    const string remoteVersionAckKey = "RemoteStorageVersion";
    const string remoteVersionLocalKey = "RemoteVersionLocal";
    const string sentCopiesKey = "RemoteVersionsSent";
    const string runOnceKey = "RunOnce";
    const string damagedSuffix = ".damaged";
    const float refreshIntervalMax = 64;

    /// <summary>A save without one of these is damaged. Those that came later begin anew in saves from before.</summary>
    static readonly string[] firstRoots =
    [
        nameof(StorageCommon), nameof(StorageHome), nameof(StorageGame), nameof(StorageDecoration),
        nameof(StorageTMatch), nameof(StorageCurrencyTMatch), nameof(StorageDecorationGuide),
    ];

    readonly Dictionary<string, StorageBase> storageMap = [];

    /// <summary>The same records once more, for those who ask many times in a frame.</summary>
    readonly Dictionary<Type, StorageBase> byClass = [];
    ulong lastSavedLocalVersion;

    /// <summary>Roots that a newer version of the game wrote on another device. They go back into the save as they came.</summary>
    (string Name, JsonElement Value)[] unknownRoots = [];

    /// <summary>When the save that was read had been written; null as soon as the player has gone in.</summary>
    ulong? savedBefore;
    ulong _remoteVersionACK;
    ulong _remoteVersionSYN;
    float localInterval = 1;
    float remoteInterval = 30;
    float refreshInterval = 1;
    float refreshTick;
    Routine? holder;

    /// <summary>Off, nothing is saved, uploaded or refreshed by itself.</summary>
    public bool uploadEnable = true;

    public bool Inited { get; set; }

    /// <summary>The number of the save's last change.</summary>
    public ulong LocalVersion { get; set; }

    /// <summary>Asks for a local save in the next frame.</summary>
    public bool SyncForce { get; set; }

    /// <summary>Asks for an upload as soon as one is possible.</summary>
    public bool SyncForceRemote { get; set; }

    /// <summary>When the player last did something, in milliseconds. What the program notes by itself before he goes in does not count.</summary>
    public ulong PlayedAt => savedBefore ?? GetStorage<StorageCommon>().UpdatedAt;

    public float LocalTickTime { get; set; }
    public float RemoteTickTime { get; set; }

    /// <summary>The change that the server confirmed to hold.</summary>
    public ulong RemoteVersionACK
    {
        get => _remoteVersionACK;
        set => SetVersion(ref _remoteVersionACK, value, remoteVersionAckKey, "remote_verion_ack");
    }

    /// <summary>The change that was last sent to the server.</summary>
    public ulong RemoteVersionSYN
    {
        get => _remoteVersionSYN;
        set => SetVersion(ref _remoteVersionSYN, value, remoteVersionLocalKey, "remote_verion_syn");
    }

    public float LocalInterval
    {
        get => localInterval;
        set => localInterval = value > 0 ? value : localInterval;
    }

    public float RemoteInterval
    {
        get => remoteInterval;
        set => remoteInterval = value > 0 ? value : remoteInterval;
    }

    static Preferences Preferences => Runtime.Current.Preferences;

    /// <summary>Registers the root records under their class names and reads the save into them.</summary>
    public void Init(IEnumerable<StorageBase> roots)
    {
        if (Inited)
            return;
        storageMap.Clear();
        foreach (var root in roots)
            storageMap[root.GetType().Name] = byClass[root.GetType()] = root;
        Inited = true;
        ReadFromLocal();
        BringBack();
    }

    /// <summary>Writes the save and stops all work until <see cref="Reload"/>.</summary>
    public void Release()
    {
        if (!Inited)
            return;
        SaveToLocal();
        Inited = false;
    }

    /// <summary>Reads the save anew after a <see cref="Release"/>.</summary>
    public void Reload()
    {
        if (Inited)
            return;
        Inited = true;
        Clear();
        ReadFromLocal();
    }

    /// <summary>From now on it is the player who changes the save.</summary>
    public void BeginPlay() => (savedBefore, isLost) = (null, false);

    /// <summary>The root record of this class. It stays the same object for the whole run.</summary>
    public T GetStorage<T>() where T : StorageBase => (T)byClass[typeof(T)];

    /// <summary>Runs the action at the first start of the game on this device, saves what it did, and answers whether it ran.</summary>
    public bool RunOnce(Action action)
    {
        if (Preferences.Has(runOnceKey))
            return false;
        action();
        SaveToLocal((runOnceKey, "True"));
        return true;
    }

    internal IEnumerable<StorageBase> Roots => storageMap.Values;

    /// <summary>The save as the server keeps it.</summary>
    public string ToJson() => SaveDocument.Write(storageMap, withNulls: true, unknownRoots);

    /// <summary>Writes the save with its versions. The preferences bring all values to the disk together.</summary>
    /// <param name="along">Preferences that must never be on the disk without this save, nor it without them.</param>
    public void SaveToLocal(params ReadOnlySpan<(string Key, string Value)> along)
    {
        GetStorage<StorageCommon>().UpdatedAt = (ulong)Time.DeviceMilliseconds;
        Preferences.Set([
            (storageKey, Utils.Protect(SaveDocument.Write(storageMap, withNulls: false, unknownRoots))),
            (localVersionKey, Utils.Protect(Text(LocalVersion))),
            (remoteVersionAckKey, Utils.Protect(Text(RemoteVersionACK))),
            (remoteVersionLocalKey, Utils.Protect(Text(RemoteVersionSYN))),
            (sentCopiesKey, sentCopies.ToString()),
            .. along]);
        lastSavedLocalVersion = LocalVersion;
    }

    /// <summary>Saves and uploads nothing by itself while a routine runs, however that ends. What asks for it is saved all the same.</summary>
    public void HoldWhile(Routine routine) => holder = routine;

    /// <summary>Resets every root record in place.</summary>
    public void Clear()
    {
        unknownRoots = [];
        foreach (var root in storageMap.Values)
            root.Clear();
    }

    internal void Changed(bool syncForce, bool syncForceRemote = false)
    {
        unchecked { LocalVersion++; }
        SyncForce |= syncForce;
        SyncForceRemote |= syncForceRemote;
    }

    /// <summary>Before the first frame there are no texts to tell it with.</summary>
    protected override void Started()
    {
        var loop = Runtime.Current.MainLoop;
        Preferences.WriteFailed += error => loop.Post(() => TellRefused(error));
    }

    /// <summary>The player may go on with another device, which gets his save from the server.</summary>
    protected override void Quitting() => Runtime.Current.SayFarewell(BringToServer());

    protected override void Paused(bool paused)
    {
        if (paused)
            Runtime.Current.SayFarewell(BringToServer());
    }

    protected override void Updated()
    {
        if (!Inited || !uploadEnable)
            return;
        var isHeld = holder is { IsRunning: true };
        LocalTickTime += Time.Delta;
        if (SyncForce
            || (!isHeld && LocalTickTime > localInterval && lastSavedLocalVersion < LocalVersion))
        {
            LocalTickTime = 0;
            SaveToLocal();
            if (SyncForce)
                Preferences.Save();
            SyncForce = false;
        }
        RemoteTickTime += Time.Delta;
        if ((!isHeld && RemoteTickTime > remoteInterval || SyncForceRemote)
            && CanUpload)
        {
            SyncForceRemote = false;
            RemoteTickTime = 0;
            UploadProfile();
        }
        refreshTick += Time.Delta;
        if (refreshTick <= refreshInterval)
            return;
        refreshTick = 0;
        if (refreshInterval < refreshIntervalMax)
            refreshInterval *= 2;
        UpdateStorageCommon();
    }

    /// <summary>Brings the facts about the device and the program in the save up to date.</summary>
    public void UpdateStorageCommon()
    {
        var common = GetStorage<StorageCommon>();
        common.Platform = DeviceHelper.GetPlatform();
        Prexel.SDK.GetInstance().adjustPlugin?.Introduce(common);
        if (common.DeviceType == "")
            common.DeviceType = DeviceHelper.GetDeviceType();
        if (common.DeviceModel == "")
            common.DeviceModel = DeviceHelper.GetDeviceModel();
        if (common.DeviceMemory == "")
            common.DeviceMemory = DeviceHelper.GetTotalMemory().ToString(CultureInfo.InvariantCulture);
        var version = Runtime.Current.Device.VersionCode.ToString(CultureInfo.InvariantCulture);
        if (common.NaviveVersion != "" && common.NaviveVersion != version)
        {
            EventManager.Instance.Trigger<NativeVersionChanged>().Data(common.NaviveVersion, version).Trigger();
            BIManager.Instance.SendCommonGameEvent(CommonGameEventType.NativeVersionChanged, common.NaviveVersion, version);
        }
        common.NaviveVersion = version;
    }

    /// <summary>Tells the player that the disk takes no save: playing on without knowing it, he would lose all that he does.</summary>
    static void TellRefused(IOException error)
    {
        if (Utils.IsDiskFull(error))
            EventManager.Instance.Trigger<DiskFullEvent>().Trigger();
        else
            EventManager.Instance.Trigger<ConfirmWindowEvent>().Data(new() { DescString = "UI_save_refused_text" }).Trigger();
    }

    void ReadFromLocal()
    {
        LocalVersion = 0;
        lastSavedLocalVersion = 0;
        _remoteVersionACK = 0;
        _remoteVersionSYN = 0;
        sentCopies = new();
        try
        {
            if (!Preferences.Has(storageKey))
            {
                Log.Info("No local storage data can read! ");
                if (Preferences.Has(localVersionKey) || Preferences.IsDamaged(storageKey))
                    throw new InvalidDataException("It was there, and is missing.");
                return;
            }
            FromJson(Utils.ReadFromLocal(storageKey, ""));
            if (Preferences.IsDamaged(storageKey))
                KeepDamagedSave("It can be read, but it is not what was written.");
            else
                ReadVersions();
        }
        catch (Exception error)
        {
            KeepDamagedSave(error.ToString());
            Preferences.Delete(runOnceKey);
            Preferences.Set(UntoldLossKey, 1);
        }
    }

    /// <summary>Without its versions a whole save is still the player's, but nobody knows whether the server's is newer.</summary>
    void ReadVersions()
    {
        try
        {
            (LocalVersion, _remoteVersionACK, _remoteVersionSYN) =
                (ReadVersion(localVersionKey), ReadVersion(remoteVersionAckKey), ReadVersion(remoteVersionLocalKey));
            sentCopies = SentCopies.Read(Preferences.GetText(sentCopiesKey));
        }
        catch (Exception error)
        {
            Log.Error($"The save's versions are damaged; the next login compares it with the server's anew. {error}");
        }
        lastSavedLocalVersion = LocalVersion;
    }

    /// <summary>
    /// Starts with what could be read, nothing or all, at versions of 0, so that the next login brings the server's copy. The
    /// old texts stay under keys of their own.
    /// </summary>
    void KeepDamagedSave(string reason)
    {
        Log.Error($"The save is damaged and was kept under \"{storageKey + damagedSuffix}\". {reason}");
        foreach (var key in (ReadOnlySpan<string>)[storageKey, localVersionKey, remoteVersionAckKey, remoteVersionLocalKey])
            if (Preferences.Has(key))
                Preferences.Set(key + damagedSuffix, Preferences.GetText(key));
        isLost = true;
    }

    /// <summary>Reads a save into the root records in place. A damaged one raises an error and changes nothing.</summary>
    void FromJson(string text, bool clear = false)
    {
        using var document = JsonDocument.Parse(text);
        // Trying it on records of their own first keeps those of the game whole.
        ReadApart(document.RootElement);
        if (clear)
            Clear();
        foreach (var (name, root) in storageMap)
            if (document.RootElement.TryGetProperty(name, out var saved))
                SaveDocument.Read(saved, root);
        unknownRoots = [.. document.RootElement.EnumerateObject().Where(member => member.Name != VersionsMember && !storageMap.ContainsKey(member.Name))
            .Select(static member => (member.Name, member.Value.Clone()))];
        savedBefore = GetStorage<StorageCommon>().UpdatedAt;
    }

    /// <summary>Reads a save into records of its own. One that is damaged or cut off raises an error.</summary>
    Dictionary<string, StorageBase> ReadApart(JsonElement save)
    {
        var read = new Dictionary<string, StorageBase>();
        foreach (var (name, root) in storageMap)
        {
            read[name] = (StorageBase)Activator.CreateInstance(root.GetType())!;
            if (save.TryGetProperty(name, out var saved))
                SaveDocument.Read(saved, read[name]);
            else if (firstRoots.Contains(name))
                throw new InvalidDataException($"The save has no {name}.");
        }
        return read;
    }

    static void SetVersion(ref ulong version, ulong value, string key, string name)
    {
        version = value;
        Log.Info($"[storage] changed {name} to {value}");
        Utils.SaveToLocal(key, Text(value));
    }

    static ulong ReadVersion(string key) => ulong.Parse(Utils.ReadFromLocal(key, ""), CultureInfo.InvariantCulture);

    static string Text(ulong number) => number.ToString(CultureInfo.InvariantCulture);
}
