using System.Text.Json;

namespace ZorvanSDK.Storage;

/// <summary>
/// Saves that gave way to another one. They stay in the folder "saves" of the player's data; the one that somebody names
/// "back.json" is played on with at the next start.
/// </summary>
public partial class StorageManager
{
    const string WantedBack = "back.json", Older = " older";
    const int MostOlder = 10;

    static string? KeptFolder => Runtime.Current.DataFolder is { } folder ? Path.Combine(folder, "saves") : null;

    /// <summary>Leaves nothing of the player on this device and ends the program. The next start begins a new game.</summary>
    public void ForgetPlayerAndQuit()
    {
        var own = WaitingPath(GetStorage<StorageCommon>().PlayerId);
        // Many write something down at the end, so it has to come first.
        Runtime.Current.Quit();
        uploadEnable = false;
        Preferences.DeleteAll();
        KeepOthers(own);
        // A disk that takes no new file may still let go of the old ones.
        var preferences = Preferences.SaveNow() ? "*.damaged-*" : "*";
        if (Runtime.Current.DataFolder is not { } folder)
            return;
        foreach (var (place, traces) in ((string, string)[])[
            ("ImageCache", "*"), ("DownLoad/android/Share", "*"), ("preferences", preferences), ("server", "*.damaged-*"), ("", "willowmend*.log"), ("saves", "*"), ("", Runtime.DeviceIdFile)])
            if (Path.Combine(folder, place) is var path && Directory.Exists(path))
                foreach (var trace in Directory.GetFiles(path, traces).Where(trace => !Path.GetFileName(trace).StartsWith(WaitingFor) || trace == own))
                    WholeFile.Delete(trace);
    }

    /// <summary>Those whose villages wait here find them again, and what they have paid.</summary>
    static void KeepOthers(string? own)
    {
        if (KeptFolder is not { } folder || !Directory.Exists(folder) || Directory.GetFiles(folder, WaitingFor + "*").All(path => path == own))
            return;
        Preferences.Set(Runtime.DeviceIdKey, Runtime.Current.Device.Id);
        Prexel.SDK.GetInstance().iapManager?.ForgetPlayer();
    }

    /// <summary>Keeps a save that the player goes on without; false if the disk refuses.</summary>
    /// <param name="save">Its text.</param>
    /// <param name="from">Where it was, for the file's name.</param>
    /// <param name="isChoice">The player chose another one. Of those that gave way by themselves, because nothing in them is missing elsewhere, only the last few stay.</param>
    static bool Keep(string save, string from, bool isChoice)
    {
        if (KeptFolder is not { } folder)
            return true;
        if (!Write(Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{Time.DeviceNow:yyyy-MM-dd HH-mm-ss-fff} {from}{(isChoice ? "" : Older)}.json")), save))
            return false;
        foreach (var old in Directory.GetFiles(folder, $"*{Older}.json").Order().SkipLast(MostOlder))
            WholeFile.Delete(old);
        return true;
    }

    static bool Write(string path, string save)
    {
        try
        {
            WholeFile.Write(path, save);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The save that gives way cannot be kept in {path}, so it stays. {error.Message}");
            TellRefused(error as IOException ?? new IOException(error.Message, error));
            return false;
        }
    }

    /// <summary>Takes the save that somebody wants back, as a change that the server has not seen yet.</summary>
    void BringBack()
    {
        if (KeptFolder is not { } folder || Path.Combine(folder, WantedBack) is var path && !File.Exists(path))
            return;
        try
        {
            var (wanted, before) = (WholeFile.Read(path), ToJson());
            TakeOver(wanted);
            Keep(before, "device", isChoice: true);
            if (TryReadApart(before) is { } other)
                CarryGoods(other);
            Changed(syncForce: true);
            SaveToLocal();
            if (Preferences.SaveNow())
                WholeFile.Delete(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException || IsDamage(error))
        {
            Log.Error($"The save {path} cannot be brought back; the device's stays. {error.Message}");
        }
    }

    /// <summary>Whether an error says that a text is no whole save.</summary>
    static bool IsDamage(Exception error) => error is JsonException or FormatException or InvalidOperationException or InvalidDataException or OverflowException;

    /// <summary>Reads another save in place of the device's. Who plays, and on which device, stays: the save may have been somebody else's.</summary>
    void TakeOver(string save)
    {
        var common = GetStorage<StorageCommon>();
        var (device, pushId) = (common.DeviceId, common.FirebaseInstanceId);
        var player = (common.PlayerId, common.FacebookId, common.FacebookName, common.FacebookEmail, common.AppleAccountId);
        FromJson(save, clear: true);
        Preferences.Delete(UntoldLossKey);
        if (player.PlayerId != 0 && common.PlayerId != 0)
            (common.PlayerId, common.FacebookId, common.FacebookName, common.FacebookEmail, common.AppleAccountId) = player;
        if (device != "")
            common.DeviceId = device;
        if (pushId != "")
            common.FirebaseInstanceId = pushId;
    }
}
