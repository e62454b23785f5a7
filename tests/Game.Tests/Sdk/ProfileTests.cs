using Google.Protobuf;

namespace Willowmend.Game.Tests.Sdk;

public sealed class ProfileTests : ServerTest
{
    static APIManager Api => APIManager.Instance;

    /// <summary>The player is at level 5 here and at level 9 on the server, whose save is from another device. Nothing is sent before he has answered.</summary>
    [Theory]
    [InlineData(12, 8, 8, 8, "uploaded")] // The server has what it confirmed, and only the device went on.
    [InlineData(12, 8, 8, 6, "uploaded")] // The server was set back to an older copy.
    [InlineData(12, 6, 8, 8, "asked")] // Both went on since the last copy that was confirmed.
    [InlineData(12, 6, 7, 8, "asked")]
    [InlineData(5, 3, 3, 20, "asked")]
    [InlineData(12, 0, 0, 8, "asked")] // Nothing was ever confirmed: they may be two villages.
    [InlineData(8, 8, 8, 8, "in step")] // Neither went on.
    [InlineData(8, 8, 8, 20, "replaced")] // Nothing has changed here since, so the server's takes its place.
    [InlineData(12, 0, 0, 0, "created")] // The server has none.
    [InlineData(12, 8, 8, 0, "created")]
    public void Device_confirmed_and_server_versions_meet(ulong local, ulong confirmed, ulong sent, ulong server, string expected)
    {
        Login();
        Save.uploadEnable = false;
        Await(() => !Save.syncLock, "the first profile");
        PutOnServer(server, level: 9);

        // These facts would else be noted at some moment of the comparison, as a change.
        Save.UpdateStorageCommon();
        (Saved.Home.HasBeenHome, Saved.Home.Level) = (true, 5);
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
                Assert.Equal((9, server, false), (Saved.Home.Level, Save.RemoteVersionACK, Save.InConflict));
                break;
            case "replaced":
                // Under load one more upload may have followed.
                Assert.Equal((9, true, false), (Saved.Home.Level, version >= server, Save.InConflict));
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

    /// <summary>
    /// The device's save and the server's went on from the same one, and each holds what the player did there: nothing, something, or
    /// the same. Bookkeeping changes both.
    /// </summary>
    [Theory]
    [InlineData(5, 5, 5)]
    [InlineData(5, 9, 9)]
    [InlineData(7, 5, 7)]
    [InlineData(9, 9, 9)]
    [InlineData(7, 9, null)]
    public void Only_who_did_something_in_two_places_is_asked(int here, int there, int? expected)
    {
        (Saved.Home.HasBeenHome, Saved.Home.Level) = (true, 5);
        Login();
        Await(() => !Save.syncLock, "the first profile");
        Save.uploadEnable = false;
        PutOnServer(Save.LocalVersion + 500, there);
        Saved.Home.Level = here;
        Saved.Common.ResVersion = "newer";

        Save.GetOrCreateProfile(null);
        Await(() => !Save.syncLock, "the comparison");
        Assert.Equal(expected == null, Save.InConflict);
        if (expected == null)
            return;
        Save.UploadProfile();
        Await(() => !Save.syncLock, "the upload");
        Assert.Equal((expected, expected), (Saved.Home.Level, OnServer().Level));
    }

    [Fact]
    public void A_copy_that_is_on_its_way_while_an_older_one_is_confirmed_is_known_later()
    {
        using var road = TakeRoad();
        Saved.Home.HasBeenHome = true;
        Login();
        Await(() => !Save.syncLock, "the first profile");
        Save.uploadEnable = false;
        road.Losses.Enqueue(Loss.Behind);
        Saved.Home.Level++;
        Save.UploadProfile();
        Await(() => !Save.syncLock, "the lost answer");

        road.Losses.Enqueue(Loss.Behind);
        Saved.Home.Level++;
        Save.UploadProfile();
        Save.GetOrCreateProfile(null);
        Await(() => road.Losses.IsEmpty && !Save.syncLock, "both answers");
        Saved.Home.Level++;
        Save.uploadEnable = true;
        var arrival = Save.BringToServer();
        Await(() => arrival.IsCompleted, "the last upload");

        Assert.Equal((false, Saved.Home.Level), (Save.InConflict, OnServer().Level));
    }

    /// <summary>The server saw the question before two uploads, of which the device has heard when the answer comes.</summary>
    [Fact]
    public void An_old_answer_undoes_nothing_that_the_server_has_confirmed_since()
    {
        Login();
        Await(() => !Save.syncLock, "the first profile");
        Save.uploadEnable = false;
        var old = Save.RemoteVersionACK;
        Save.RemoteVersionACK = old - 1;
        bool? isSettled = null;
        Save.GetOrCreateProfile(result => isSettled = result);
        Save.RemoteVersionACK = old + 1;
        Await(() => isSettled != null, "the answer");

        Assert.Equal((true, old + 1), (isSettled, Save.RemoteVersionACK));
    }

    [Fact]
    public async Task Whoever_leaves_right_after_a_night_takes_the_save_to_the_server_with_a_new_login()
    {
        Login();
        Await(() => !Save.syncLock, "the first profile");
        ServerClock.Skip(TimeSpan.FromDays(2));
        Saved.Home.Level = 7;
        var arrival = Save.BringToServer();
        Await(() => arrival.IsCompleted, "the upload");

        Assert.Equal((true, 7), (await arrival, OnServer().Level));
    }

    /// <summary>Each order also meets the player's first save, and a restart before the next login.</summary>
    [Fact]
    public void Uploads_that_get_lost_before_and_behind_the_server_in_any_order_end_in_step()
    {
        using var road = TakeRoad();
        Login();
        Loss[] kinds = [Loss.None, Loss.Before, Loss.Behind];
        foreach (var losses in from first in kinds from second in kinds from third in kinds select new[] { first, second, third })
        {
            ServerClock.Skip(TimeSpan.FromMinutes(1));
            Save.uploadEnable = false;
            PutOnServer(0, level: 0);
            foreach (var loss in losses)
            {
                road.Losses.Enqueue(loss);
                Saved.Home.Level++;
                Save.UploadProfile();
                Await(() => !Save.syncLock, "the upload");
            }
            road.Losses.Clear();
            var level = Saved.Home.Level;
            Save.Object.DestroyNow();
            new StorageSubSystem().Init();
            Save.uploadEnable = false;

            // The line that was cut may take the next question with it.
            bool? result = null;
            for (var tries = 0; tries < 3 && result != true && !Save.InConflict; tries++)
            {
                result = null;
                Save.GetOrCreateProfile(ok => result = ok);
                Await(() => result != null || Save.InConflict, "the comparison");
            }
            Saved.Home.Level = ++level;
            Save.UploadProfile();
            Await(() => !Save.syncLock, "the last upload");

            Assert.True(result == true && !Save.InConflict, $"{string.Join(", ", losses)}: settled: {result}, in conflict: {Save.InConflict}");
            Assert.Equal((Save.RemoteVersionACK, level), OnServer());
        }
        Complaints.RemoveAll(line => line.Contains("create profile failed"));
    }

    [Fact]
    public void No_answer_makes_the_device_believe_that_the_server_has_more_than_was_sent()
    {
        using var road = TakeRoad();
        Login();
        Await(() => !Save.syncLock, "the first profile");
        road.Bodies["/api/profile"] = Packed(new SUpdateProfile { Profile = new Profile { Version = 1_000_000 } });
        Save.UploadProfile();
        Await(() => !Save.syncLock, "the upload");
        road.Bodies.Clear();

        Saved.Home.Level = 7;
        Save.SyncForceRemote = true;
        Await(() => !Save.SyncForceRemote && !Save.syncLock, "the next upload");

        Assert.Equal(7, OnServer().Level);
    }

    [Fact]
    public void What_the_server_says_of_one_players_save_does_not_count_for_the_next_player()
    {
        using var road = TakeRoad();
        Login();
        Await(() => !Save.syncLock, "the first profile");
        Save.uploadEnable = false;
        var asked = road.Asked["/api/profile"];
        Save.UploadProfile();
        Await(() => road.Asked["/api/profile"] > asked, "the upload");

        Save.ForgetServerVersions();
        Thread.Sleep(200);
        Frames(5);

        Assert.Equal(0ul, Save.RemoteVersionACK);
    }

    [Fact]
    public void Nothing_that_one_player_sends_goes_out_for_the_next()
    {
        Login();
        Await(() => !Save.syncLock, "the first profile");
        Save.uploadEnable = false;
        Account.Clear();
        bool? result = null;
        Account.LoginWithFacebook("test:ann", ok => result = ok);
        ErrorCode? refusal = null;
        Api.Send<CCreateProfile, SCreateProfile>(new() { Profile = new() { Json = "{\"StorageHome\":{\"level\":3}}", Version = 7 } }, null, (code, _, _) => refusal = code);
        Await(() => (result, refusal) is (not null, not null), "both answers");

        Assert.Equal((true, ErrorCode.TokenExpireError), (result, refusal));
    }

    [Fact]
    public void Who_was_at_another_device_since_comes_in_at_once_and_hears_nothing_of_it()
    {
        var told = 0;
        EventManager.Instance.Subscribe<AccountLoginOtherDeviceEvent>(_ => told++);
        for (var visit = 0; visit < 5; visit++)
        {
            Login();
            Await(() => !Save.syncLock, "the profile");
            Change("UPDATE session SET replaced = 1");
            Save.Object.DestroyNow();
            Account.Object.DestroyNow();
            new StorageSubSystem().Init();
            Account.Init();
            Assert.True(Account.HasLogin);
        }
        Assert.Equal(0, told);
    }

    [Fact]
    public void A_login_that_was_called_off_logs_nobody_in()
    {
        bool? result = null;
        Account.Login(ok => result = ok);
        Account.Clear();
        Await(() => result != null, "the answer");
        Assert.Equal((false, LoginStatus.LOGOUT, null), (result, Account.loginStatus, Account.Token));
    }

    [Fact]
    public void Who_is_given_somebody_elses_save_stays_himself()
    {
        Login();
        var player = Saved.Common.PlayerId;
        Save.OnServerProfileConfict(new()
        {
            Json = SaveAt(level: 9, player: 7),
            Version = 99,
            Force = true,
        }, null);
        Assert.Equal((player, "", 9), (Saved.Common.PlayerId, Saved.Common.FacebookId, Saved.Home.Level));
    }

    [Fact]
    public void A_login_that_names_no_player_has_failed_and_the_next_one_works()
    {
        using var road = TakeRoad();
        foreach (var answer in new[] { new SLogin(), new SLogin { Token = "token", RefreshToken = "another" }, new SLogin { PlayerId = 5 } })
        {
            road.Bodies["/api/account/login"] = Packed(answer);
            bool? result = null;
            Account.Login(ok => result = ok);
            Await(() => result != null, "the answer");
            Assert.Equal((false, LoginStatus.LOGOUT, true), (result, Account.loginStatus, string.IsNullOrEmpty(Account.RefreshToken)));
        }

        road.Bodies.Clear();
        Login();
    }

    [Fact]
    public void Every_login_hears_how_the_players_choice_ended()
    {
        Saved.Home.HasBeenHome = true;
        Login();
        PutOnServer(20, level: 9);
        Save.RemoteVersionACK = 0;
        var answers = new List<bool>();
        for (var login = 1; login <= 2; login++)
        {
            Account.Login(answers.Add);
            Await(() => Save.InConflict && !Save.syncLock, "the question");
        }
        Save.ResolveProfileConfict(Save.InConflictProfile!, useServer: true);
        Assert.Equal([true, true], answers);
    }

    [Fact]
    public void Keeping_the_devices_progress_replaces_the_servers()
    {
        Login();
        PutOnServer(20, level: 9);
        (Saved.Home.HasBeenHome, Saved.Home.Level) = (true, 5);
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
        Saved.Home.Level = 5;
        var answers = new List<bool>();
        foreach (var unreadable in new[] { "", "{}", SaveAt(level: 9)[..^2], SaveAt(level: 9).Replace("StorageGame", "Game"), SaveAt(level: 9).Replace("\"level\":9", "\"level\":\"x\"") })
        {
            Save.OnServerProfileConfict(new Profile { Json = unreadable, Version = 99 }, answers.Add);
            Save.ResolveProfileConfictWithServer();
            Assert.Equal((5, true), (Saved.Home.Level, Save.InConflict));
        }
        Assert.Equal([false, false, false, false, false], answers);
        Assert.All(Complaints, line => Assert.Contains("The server's save cannot be read", line));
        Complaints.Clear();
    }

    [Fact]
    public void Who_began_anew_after_a_damaged_save_is_asked_like_anybody_later()
    {
        Save.Release();
        Runtime.Preferences.Set("StorageData", "torn");
        Save.Reload();
        Login();
        (Saved.Home.HasBeenHome, Saved.Home.Level) = (true, 5);
        Save.OnServerProfileConfict(new Profile { Json = SaveAt(level: 9), Version = 999 }, null);
        Assert.Equal((5, true), (Saved.Home.Level, Save.InConflict));
        Complaints.Clear();
    }

    [Fact]
    public void Clearing_all_leaves_a_new_players_device()
    {
        Runtime.Preferences.Set("volume", 1);
        Saved.Home.Level = 5;
        Save.RemoteVersionACK = 7;
        Save.ClearAll();
        Assert.Equal((0, 0ul, 0ul, false), (Saved.Home.Level, Save.LocalVersion, Save.RemoteVersionACK, Runtime.Preferences.Has("volume")));
    }

    public override void Dispose()
    {
        Complaints.RemoveAll(line => line.Contains("profile conflict"));
        base.Dispose();
    }

    LossyRoad TakeRoad()
    {
        var road = new LossyRoad(Server.Address);
        ConfigurationController.Instance.UseServer(road.Address, "");
        Api.init();
        return road;
    }

    static byte[] Packed(IMessage message) =>
        Rc4.Apply(System.Text.Encoding.UTF8.GetBytes(ConfigurationController.Instance.APIServerSecret), message.ToByteArray());

    /// <summary>Version 0 takes the server's copy away.</summary>
    void PutOnServer(ulong version, int level)
    {
        if (version == 0)
            Change("DELETE FROM profile");
        else
            Change("UPDATE profile SET version = $version, json = $json", ("$version", (long)version), ("$json", SaveAt(level)));
    }

    void Change(string sql, params (string Name, object Value)[] values)
    {
        using var database = new Microsoft.Data.Sqlite.SqliteConnection($"Data Source={Path.Combine(Folder, "server.db")};Pooling=False");
        database.Open();
        using var command = database.CreateCommand();
        command.CommandText = sql;
        foreach (var (name, value) in values)
            command.Parameters.AddWithValue(name, value);
        command.ExecuteNonQuery();
    }

    /// <summary>A save with which a player was home.</summary>
    static string SaveAt(int level, int player = 0)
    {
        var save = Json.ReadTree(Save.ToJson())!;
        (save["StorageHome"]!["isFirstLogin"], save["StorageHome"]!["level"], save["StorageCommon"]!["playerId"]) = (true, level, player);
        return save.ToJsonString();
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
