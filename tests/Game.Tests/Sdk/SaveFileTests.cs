using ZorvanSDK.Storage;

namespace Willowmend.Game.Tests.Sdk;

public sealed class SaveFileTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("file").FullName;

    /// <summary>Damage that leaves a readable save must not be uploaded over the server's copy.</summary>
    [Fact]
    public void A_changed_file_that_can_be_read_is_played_on_as_if_the_server_knew_better()
    {
        Play(save =>
        {
            save.GetStorage<StorageHome>().Level = 9;
            save.GetStorage<StorageHome>().AbTestConfig["filler"] = new string('a', 3000);
            save.RemoteVersionACK = 3;
            save.SaveToLocal();
        });
        File.AppendAllText(Assert.Single(Directory.GetFiles(folder, "*.txt", SearchOption.AllDirectories)), "\n");
        Play(save => Assert.Equal((9, 0ul, 0ul), (save.GetStorage<StorageHome>().Level, save.LocalVersion, save.RemoteVersionACK)));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    void Play(Action<StorageManager> play)
    {
        using var runtime = new Runtime(folder);
        Secrets.Use(folder, mayMake: true);
        new StorageSubSystem().Init();
        play(StorageManager.Instance);
    }
}
