using System.Text.Json;

namespace ZorvanSDK.Storage;

/// <summary>
/// The villages of those who play on this device, but not now. Each waits in the folder "saves" with what the server has not heard
/// of yet, and goes on when its player logs in again.
/// </summary>
public partial class StorageManager
{
    const string WaitingFor = "player ";

    /// <summary>Stands beside the roots of a save that waits: its versions, and the copies that were sent of it.</summary>
    const string VersionsMember = "Versions";

    /// <summary>Whether the player was ever home in the village that is here.</summary>
    public bool HasBegun => PlayerProgress.HasBegun(storageMap);

    /// <summary>Lets the village wait for its player and begins anew, as on a new device; false if the disk refuses.</summary>
    public bool Leave()
    {
        if (!PutAside() || !TakeServerProfile(new() { Json = SaveDocument.Write(storageMap.ToDictionary(root => root.Key, root => MakeAnew(root.Value)), withNulls: true) }))
            return false;
        ForgetServerVersions();
        Preferences.Delete(runOnceKey);
        SaveToLocal();
        return true;
    }

    /// <summary>
    /// Another player has logged in. The village of the one before waits for him, and the new one's goes on if it waited here. Else he
    /// stands before the one that is there, and the comparison with the server's tells which is his.
    /// </summary>
    internal void ChangePlayer(ulong to)
    {
        // A village that was begun without a login has nobody to wait for, and may be the new player's own: it stays.
        var isFree = GetStorage<StorageCommon>().PlayerId != 0 ? PutAside() : !HasBegun;
        ForgetServerVersions();
        if (isFree && WaitingPath(to) is { } path && File.Exists(path))
            TakeUp(path);
    }

    static string? WaitingPath(ulong player) => KeptFolder is { } folder ? Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{WaitingFor}{player}.json")) : null;

    static StorageBase MakeAnew(StorageBase root) => (StorageBase)Activator.CreateInstance(root.GetType())!;

    bool PutAside()
    {
        if (!HasBegun || WaitingPath(GetStorage<StorageCommon>().PlayerId) is not { } path)
            return true;
        var versions = string.Create(CultureInfo.InvariantCulture, $"{LocalVersion} {RemoteVersionACK} {RemoteVersionSYN} {sentCopies}");
        return Write(path, $"{ToJson()[..^1]},\"{VersionsMember}\":\"{versions}\"}}");
    }

    /// <summary>Goes on with a village that waited. One that cannot be read stays where it is; the server has one, too.</summary>
    void TakeUp(string path)
    {
        try
        {
            var save = WholeFile.Read(path);
            using var document = JsonDocument.Parse(save);
            var versions = document.RootElement.GetProperty(VersionsMember).GetString()!.Split(' ', 4);
            // Its player comes along: killed now, the program must not take it for the village of the one before.
            GetStorage<StorageCommon>().PlayerId = 0;
            TakeOver(save);
            (LocalVersion, _remoteVersionACK, _remoteVersionSYN) = (Number(versions[0]), Number(versions[1]), Number(versions[2]));
            sentCopies = SentCopies.Read(versions[3]);
            SaveToLocal();
            EventManager.Instance.Trigger<ProfileReplacedEvent>().Data(clear: false).Trigger();
            if (Preferences.SaveNow())
                WholeFile.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or KeyNotFoundException or IndexOutOfRangeException || IsDamage(error))
        {
            Log.Error($"The village that waits in {path} cannot go on; the server's does. {error.Message}");
        }

        static ulong Number(string text) => ulong.Parse(text, CultureInfo.InvariantCulture);
    }
}
