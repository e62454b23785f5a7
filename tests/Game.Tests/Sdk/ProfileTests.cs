namespace Willowmend.Game.Tests.Sdk;

public sealed class ProfileTests : ServerTest
{
    static APIManager Api => APIManager.Instance;

    static StorageHome Home => Save.GetStorage<StorageHome>();

    /// <summary>
    /// The device's save is at level 5, the server's at level 9. Where the device knows the server's version, its own progress
    /// goes up; everywhere else the player is asked, and nothing is sent before.
    /// </summary>
    [Theory]
    [InlineData(12, 8, 8, 8, "uploaded")]
    [InlineData(12, 6, 8, 8, "uploaded")]
    [InlineData(8, 8, 8, 8, "in step")]
    [InlineData(12, 6, 7, 8, "asked")]
    [InlineData(12, 8, 8, 6, "asked")]
    [InlineData(12, 0, 0, 8, "asked")]
    [InlineData(5, 3, 3, 20, "asked")]
    [InlineData(12, 0, 0, 0, "created")]
    [InlineData(12, 8, 8, 0, "created")]
    public void Device_confirmed_and_server_versions_meet(ulong local, ulong confirmed, ulong sent, ulong server, string expected)
    {
        Login();
        Save.uploadEnable = false;
        Await(() => !Save.syncLock, "the first profile");
        PutOnServer(server, level: 9);

        // These facts would else be noted at some moment of the comparison, as a change.
        Save.UpdateStorageCommon();
        Home.Level = 5;
        (Save.LocalVersion, Save.RemoteVersionACK, Save.RemoteVersionSYN) = (local, confirmed, sent);
        Profile? conflict = null;
        EventManager.Instance.Subscribe<ProfileConflictEvent>(evt => conflict = evt.ServerProfile);
        Save.GetOrCreateProfile(null);
        Await(() => !Save.syncLock, "the comparison");
        Save.uploadEnable = true;
        Save.SyncForceRemote = true;
        Frames(30);
        Await(() => !Save.syncLock, "the upload");

        var (version, level) = OnServer();
        switch (expected)
        {
            case "asked":
                Assert.True(Save.InConflict);
                Assert.Equal((server, 9), (version, level));
                Assert.Equal(server, conflict!.Version);
                Save.ResolveProfileConfict(conflict, useServer: true);
                Assert.Equal((9, server, false), (Home.Level, Save.RemoteVersionACK, Save.InConflict));
                break;
            case "in step":
                Assert.Equal((server, 9), (version, level));
                break;
            default:
                Assert.False(Save.InConflict);
                Assert.Equal(5, level);
                // Under load one more upload may still be on its way.
                Await(() => !Save.syncLock && OnServer().Version == Save.RemoteVersionACK, "one version on both sides");
                break;
        }
    }

    [Fact]
    public void Keeping_the_devices_progress_replaces_the_servers()
    {
        Login();
        PutOnServer(20, level: 9);
        Home.Level = 5;
        (Save.LocalVersion, Save.RemoteVersionACK, Save.RemoteVersionSYN) = (5, 3, 3);
        Save.GetOrCreateProfile(null);
        Await(() => Save.InConflict, "the conflict");
        Save.ResolveProfileConfict(Save.InConflictProfile!, useServer: false);
        Save.SyncForceRemote = true;
        Await(() => Save.RemoteVersionACK >= 21, "the upload");
        Assert.Equal(5, OnServer().Level);
    }

    [Fact]
    public void A_server_save_that_cannot_be_read_changes_nothing_and_leaves_the_question_open()
    {
        Login();
        Home.Level = 5;
        var answers = new List<bool>();
        foreach (var unreadable in new[] { "", "{}", "{\"StorageHome\":{\"level\":\"x\"}}", "{\"StorageHome\":{\"bag\":{\"99999999999\":1}}}" })
        {
            Save.OnServerProfileConfict(new Profile { Json = unreadable, Version = 99 }, answers.Add);
            Save.ResolveProfileConfictWithServer();
            Assert.Equal((5, true), (Home.Level, Save.InConflict));
        }
        Assert.Equal([false, false, false, false], answers);
        Assert.Equal(4, Complaints.Count(line => line.Contains("cannot be read")));
        Complaints.Clear();
    }

    [Fact]
    public void Who_began_anew_after_a_damaged_save_is_asked_like_anybody_later()
    {
        Save.Release();
        Runtime.Preferences.Set("StorageData", "torn");
        Save.Reload();
        Login();
        Home.Level = 5;
        Save.OnServerProfileConfict(new Profile { Json = "{\"StorageHome\":{\"level\":9}}", Version = 999 }, null);
        Assert.Equal((5, true), (Home.Level, Save.InConflict));
        Complaints.Clear();
    }

    [Fact]
    public void Clearing_all_leaves_a_new_players_device()
    {
        Runtime.Preferences.Set("volume", 1);
        Home.Level = 5;
        Save.RemoteVersionACK = 7;
        Save.ClearAll();
        Assert.Equal((0, 0ul, 0ul, false), (Home.Level, Save.LocalVersion, Save.RemoteVersionACK, Runtime.Preferences.Has("volume")));
    }

    public override void Dispose()
    {
        Complaints.RemoveAll(line => line.Contains("profile conflict"));
        base.Dispose();
    }

    /// <summary>Version 0 takes the server's copy away.</summary>
    void PutOnServer(ulong version, int level)
    {
        using var database = new Microsoft.Data.Sqlite.SqliteConnection($"Data Source={Path.Combine(Folder, "server.db")}");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = version == 0
            ? "DELETE FROM profile"
            : "UPDATE profile SET version = $version, json = $json";
        command.Parameters.AddWithValue("$version", (long)version);
        command.Parameters.AddWithValue("$json", $"{{\"StorageHome\":{{\"level\":{level}}}}}");
        command.ExecuteNonQuery();
    }

    (ulong Version, int Level) OnServer()
    {
        (ulong, int)? found = null;
        Api.Send<CGetProfile, SGetProfile>(new CGetProfile { OldVersion = ulong.MaxValue }, null, (_, _, answer) =>
            found = (answer!.Profile.Version, (int)Json.ReadTree(answer.Profile.Json)!["StorageHome"]!["level"]!));
        Await(() => found != null, "the server's save");
        return found!.Value;
    }
}
