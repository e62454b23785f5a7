namespace Willowmend.Game.Tests.Sdk;

public sealed class SaveFileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("file").FullName;

    public SaveFileTests() => new ProcessScope().Enter();

    string SaveFile => Assert.Single(Directory.GetFiles(folder, "StorageData.*.txt", SearchOption.AllDirectories));

    /// <summary>Damage that leaves a readable save must not be uploaded over the server's copy.</summary>
    [Fact]
    public void A_changed_file_that_can_be_read_is_played_on_as_if_the_server_knew_better()
    {
        Play(Fill);
        File.AppendAllText(SaveFile, "\n");
        Play(save => Assert.Equal((9, 0ul, 0ul), (save.GetStorage<StorageHome>().Level, save.LocalVersion, save.RemoteVersionACK)));
    }

    /// <summary>Else what is left of the save, or nothing at all, would replace the server's good copy.</summary>
    [Fact]
    public void Whatever_happens_to_the_file_the_versions_never_vouch_for_it()
    {
        Play(Fill);
        var good = File.ReadAllBytes(SaveFile);
        var damages = new List<byte[]?> { null, Array.Empty<byte>(), good[..^24], good[..(good.Length / 2)] };
        for (var at = 0; at < good.Length; at += good.Length / 25)
        {
            damages.Add([.. good]);
            damages[^1]![at] ^= 1;
        }
        foreach (var damage in damages)
        {
            Play(Fill);
            var file = SaveFile;
            if (damage == null)
                File.Delete(file);
            else
                File.WriteAllBytes(file, damage);

            Play(save => Assert.Equal((0ul, 0ul, 0ul), (save.LocalVersion, save.RemoteVersionACK, save.RemoteVersionSYN)));
            if (damage != null)
                Assert.Contains(Directory.GetFiles(folder, "*.damaged-*", SearchOption.AllDirectories), kept => File.ReadAllBytes(kept).SequenceEqual(damage));
        }
    }

    [Fact]
    public void A_whole_save_with_damaged_versions_stays_and_is_compared_anew()
    {
        Play(Fill);
        Play(_ => Runtime.Current.Preferences.Set("RemoteStorageVersion", "torn"));
        Play(save => Assert.Equal((9, 0ul, 0ul), (save.GetStorage<StorageHome>().Level, save.LocalVersion, save.RemoteVersionACK)));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    static void Fill(StorageManager save)
    {
        save.GetStorage<StorageHome>().Level = 9;
        save.GetStorage<StorageHome>().AbTestConfig["filler"] = new string('a', 3000);
        save.RemoteVersionACK = save.RemoteVersionSYN = 3;
        save.SaveToLocal();
    }

    void Play(Action<StorageManager> play)
    {
        using var runtime = new Runtime(folder);
        Secrets.Use(folder, mayMake: true);
        new StorageSubSystem().Init();
        play(StorageManager.Instance);
    }
}
