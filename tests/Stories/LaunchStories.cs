using System.Net;
using System.Net.Sockets;
using Microsoft.Data.Sqlite;

namespace Willowmend.Stories;

/// <summary>From the icon to the village.</summary>
public class LaunchStories
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_new_player_agrees_to_the_terms_once_and_comes_home(bool withServer)
    {
        using var game = Story.Begin(withServer);

        game.Press("PrivacyPolicy/PrivacyPolicy/UI/AgreeButton");
        game.WaitFor(() => game.Scene == StatusType.Login, "the door");
        SampleGame.KnowTheWay();
        game.EnterVillage();

        Assert.False(PrivacyModel.Instance.ShouldShowPrivacy());
        Assert.Null(game.See("UILoading"));
        Assert.Null(game.See("UILogin"));

        game.EnterBoard();
        Assert.NotNull(game.See("MergeMain/Root/Board"));

        game.Press("MergeMain/Root/BottomGroup/BackBtn");
        game.WaitFor(() => game.Scene == StatusType.BackHome, "the village again");
        Assert.Null(game.See("MergeMain"));
        game.EnterBoard();
    }

    [Fact]
    public void When_the_content_server_is_gone_the_player_tries_again_or_goes_on_with_what_is_there()
    {
        using var game = Story.AtTheDoor(withServer: true);
        game.ForgetComplaints();
        VersionManager.Instance.EndProtect();
        ConfigurationController.Instance.UseServer(ConfigurationController.Instance.APIServerURL, "http://127.0.0.1:1/");
        SceneFsm.mInstance.BackToLogin();
        game.WaitFor(() => game.Scene == StatusType.BackLogin, "the login");

        game.Press("UILogin/PlayButton");
        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");
        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonReturn");
        game.WaitFor(() => game.Scene == StatusType.Home, "the village");

        Assert.True(VersionManager.Instance.OfflineMode);
        game.ForgetComplaints();
    }

    [Fact]
    public void Damaged_content_ends_in_a_question_and_loads_once_it_is_mended()
    {
        using var game = Story.Begin();
        var table = new DamagedTable();
        game.Runtime.Assets.Add(table);
        game.Press("PrivacyPolicy/PrivacyPolicy/UI/AgreeButton");
        game.WaitFor(() => game.See("UIPopupNotice") != null, "the question");
        game.ForgetComplaints();

        table.IsMended = true;
        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");

        game.WaitFor(() => game.Scene == StatusType.Login, "the login");
    }

    [Fact]
    public void One_wrong_byte_in_the_downloaded_content_is_mended_without_the_player()
    {
        using var game = Story.AtHome();

        using var later = game.StartAgain(folder =>
        {
            var file = Path.Combine(folder, "DownLoad/android/configs/global.ab");
            var bytes = File.ReadAllBytes(file);
            bytes[^1] ^= 0x40;
            File.WriteAllBytes(file, bytes);
        });
        later.EnterVillage();

        Assert.All(later.Complaints, line => Assert.DoesNotContain("could not", line));
        later.ForgetComplaints();
    }

    [Fact]
    public void Who_reads_about_a_newer_program_for_a_while_is_not_told_that_the_connection_is_bad()
    {
        using var game = Story.AtHome(withServer: true);
        using var later = game.StartAgain(folder =>
            File.WriteAllText(Path.Combine(folder, "server/live/configuration/minSupportAppVer.json"), """{ "google": 1000000 }"""));
        later.WaitFor(() => later.See("UIPopupNotice") != null, "the notice");
        later.Wait(10);

        later.Press("UIPopupNotice/Root/BgPopupBoand/ButtonClose");

        later.WaitFor(() => later.Scene == StatusType.Login, "the login");
    }

    [Fact]
    public void Questions_of_the_loading_screen_wait_for_each_other()
    {
        using var game = Story.AtHome();
        var answers = "";
        var screen = LoadingController.ShowLoading();
        screen.Ask(new() { DescString = "first", OKCallback = () => answers += "1" });
        screen.Ask(new() { DescString = "second", OKCallback = () => answers += "2" });

        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");
        game.WaitFor(() => answers == "1" && game.See("UIPopupNotice") != null, "the second question");
        Assert.Equal("second", game.Read("UIPopupNotice/Root/MiddleGroup/TextHint"));
        game.Wait(1);
        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");
        game.WaitFor(() => answers == "12", "the second answer");
    }

    [Fact]
    public void Clouds_cover_the_screen_until_all_is_ready_behind_them()
    {
        using var game = Story.AtHome();
        var told = "";
        UILoadingTransitionController.Hide(() => told += "nothing to hide, ");
        UILoadingTransitionController.Show(() => told += "covered, ");
        UILoadingTransitionController.Hide(() => told += "open");
        Assert.False(game.Runtime.Input.Switch.IsOn);

        game.WaitFor(() => game.See("UILoadingTransition") == null, "the clouds to part");

        Assert.Equal("nothing to hide, covered, open", told);
        Assert.True(game.Runtime.Input.Switch.IsOn);
    }

    [Fact]
    public void A_save_that_the_server_forces_on_the_player_is_loaded_from_the_door_on()
    {
        using var game = Story.AtHome();
        StorageManager.Instance.OnServerProfileConfict(new() { Json = """{"StorageCommon":{"playerId":5},"StorageHome":{"level":9}}""", Version = 99, Force = true }, null);

        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");
        game.EnterVillage();

        Assert.Equal(9, ExperenceModel.Instance.GetLevel());
        game.ForgetComplaints();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_damaged_save_comes_back_from_the_server_or_begins_anew(bool withServer)
    {
        using var game = Story.AtHome(withServer);
        UserData.Instance.SetRes((int)UserData.ResourceId.Coin, 777, default);
        if (withServer)
            game.Upload();

        using var later = game.StartAgain(folder =>
        {
            foreach (var save in Directory.GetFiles(Path.Combine(folder, "preferences"), "StorageData*"))
                File.WriteAllText(save, "torn");
        });
        later.EnterVillage();

        later.ForgetComplaints();
        Assert.Equal(withServer ? 777 : 20, UserData.Instance.GetRes((int)UserData.ResourceId.Coin));
    }

    /// <summary>The server has the save of another device, and this one comes to it with progress of its own.</summary>
    [Theory]
    [InlineData("Progress2", 5)]
    [InlineData("Progress1", 9)]
    public void Who_went_on_in_two_places_chooses_a_village_at_the_door(string answer, int level)
    {
        using var game = Story.AtHome(withServer: true);
        Story.Save<StorageHome>().Level = 5;
        game.Upload();

        using var later = game.StartAgain(folder =>
        {
            using (var database = new SqliteConnection($"Data Source={Path.Combine(folder, "server", "server.db")};Pooling=False"))
            {
                database.Open();
                using var command = database.CreateCommand();
                command.CommandText = "UPDATE profile SET version = version + 1000, json = json_set(json, '$.StorageHome.level', 9)";
                command.ExecuteNonQuery();
            }
            var preferences = Path.Combine(folder, "preferences", "preferences.json");
            File.WriteAllText(preferences, File.ReadAllText(preferences).Replace("oken\"", "oken.old\""));
        });
        later.Press("UILogin/PlayButton");
        later.WaitFor(() => later.See("UIPopupChooseProgress") != null, "the question");
        later.Wait(5);
        later.PressBack();
        Assert.StartsWith($"Level {level} ", later.Read($"UIPopupChooseProgress/Root/{answer}/Level"));
        later.Press($"UIPopupChooseProgress/Root/{answer}/Button");
        later.Press($"UIPopupConfirmProgress/Root/{answer}/Button");
        later.WaitFor(() => later.Scene == StatusType.Home, "the village");

        Assert.Equal(level, ExperenceModel.Instance.GetLevel());
        later.ForgetComplaints();
    }

    [Fact]
    public void Who_is_put_out_by_another_device_comes_back_only_by_asking_for_it()
    {
        using var game = Story.AtHome(withServer: true);
        AccountManager.Instance.OnRefreshTokenExpire();

        game.Wait(100);
        Assert.False(AccountManager.Instance.HasLogin);

        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");
        game.EnterVillage();
        Assert.True(AccountManager.Instance.HasLogin);
    }

    /// <summary>The server must never know more than the disk: the save would no longer fit to what it holds.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_program_that_is_killed_as_soon_as_the_server_has_the_save_goes_on_saving_there(bool isFirstLogin)
    {
        using var game = Story.AtTheDoor(withServer: true);
        var save = StorageManager.Instance;
        if (!isFirstLogin)
        {
            game.EnterVillage();
            UserData.Instance.SetRes((int)UserData.ResourceId.Coin, 777, default);
            game.Upload();
        }
        else
            game.Press("UILogin/PlayButton");
        game.WaitFor(() => save.RemoteVersionACK > 0, "the save to arrive");
        var preferences = new DirectoryInfo(Path.Combine(game.Runtime.DataFolder!, "preferences"));
        var killed = FilesOf(preferences);

        using var later = game.StartAgain(_ =>
        {
            foreach (var file in preferences.GetFiles())
                file.Delete();
            foreach (var (file, bytes) in killed)
                File.WriteAllBytes(file, bytes);
        });
        later.EnterVillage();
        UserData.Instance.SetRes((int)UserData.ResourceId.Coin, 778, default);
        save = StorageManager.Instance;
        var version = save.LocalVersion;
        later.Upload();
        later.Upload();

        Assert.False(save.InConflict);
        Assert.True(save.RemoteVersionACK >= version);
        later.ForgetComplaints();
    }

    [Fact]
    public void A_server_that_lost_its_players_gets_the_save_again_and_says_nothing_of_other_devices()
    {
        using var game = Story.AtHome(withServer: true);
        game.Upload();

        using var later = game.StartAgain(folder => File.WriteAllText(Path.Combine(folder, "server/server.db"), "torn"));
        later.EnterVillage();
        UserData.Instance.SetRes((int)UserData.ResourceId.Coin, 777, default);
        var version = StorageManager.Instance.LocalVersion;
        later.Upload();

        Assert.Null(later.See("UIPopupNotice"));
        Assert.True(StorageManager.Instance.RemoteVersionACK >= version);
        later.ForgetComplaints();
    }

    [Fact]
    public void Who_plays_while_nothing_can_be_saved_is_told_and_loses_nothing_once_it_can()
    {
        using var game = Story.AtHome();
        var index = Path.Combine(game.Runtime.DataFolder!, "preferences", "preferences.json");
        game.WaitFor(() => File.Exists(index), "the first save");
        // A folder where a file belongs makes every write fail. None may be under way when it gets there.
        game.Runtime.Preferences.SaveNow();
        File.Delete(index);
        Directory.CreateDirectory(index);
        UserData.Instance.SetRes((int)UserData.ResourceId.Coin, 777, default);

        game.WaitFor(() => game.See("UIPopupNotice") != null, "the notice");
        Assert.Equal(LocalizationManager.Instance.GetLocalizedString("UI_save_refused_text"), game.Read("UIPopupNotice/Root/MiddleGroup/TextHint"));
        game.ForgetComplaints();
        Directory.Delete(index);
        game.WaitFor(() => File.Exists(index), "the save");

        using var later = game.StartAgain();
        later.EnterVillage();
        Assert.Equal(777, UserData.Instance.GetRes((int)UserData.ResourceId.Coin));
    }

    /// <summary>As on a full disk, where not even what is there can be noted.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_starts_where_nothing_can_be_written_about_the_content_comes_home_with_what_is_there(bool withServer)
    {
        using var game = Story.AtHome(withServer);

        using var later = game.StartAgain(folder =>
        {
            var file = Path.Combine(folder, "DownLoad/android/Version.txt");
            File.Delete(file);
            Directory.CreateDirectory(file);
        });
        later.EnterVillage();

        Assert.Contains(later.Complaints, line => line.Contains("cannot be written"));
        later.ForgetComplaints();
    }

    [Fact]
    public void When_the_login_is_never_answered_the_player_goes_on_offline()
    {
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        using var game = Story.AtTheDoor(withServer: true);
        ConfigurationController.Instance.UseServer($"http://{silent.LocalEndpoint}", ConfigurationController.Instance.ResServerURL);
        APIManager.Instance.init();

        game.Press("UILogin/PlayButton");
        game.Wait(4);
        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonReturn");
        game.WaitFor(() => game.Scene == StatusType.Home, "the village");
        Assert.Null(game.See("UIPopupNotice"));
        Assert.Null(game.See("Waiting"));
        game.ForgetComplaints();
    }

    [Fact]
    public void What_the_player_is_told_while_he_waits_for_the_server_waits_for_him()
    {
        using var game = Story.AtTheDoor(withServer: true);
        game.Press("UILogin/PlayButton");
        EventManager.Instance.Trigger<DiskFullEvent>().Trigger();
        game.WaitFor(() => game.Scene == StatusType.Home, "the village");

        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");
        game.EnterBoard();
    }

    [Fact]
    public void Things_merge_on_the_board_that_the_player_came_to()
    {
        using var game = Story.AtHome();
        game.EnterBoard();
        var board = MergeMainController.Instance!.MergeBoard;
        game.Wait(1);

        game.Drag(Interface.ToScreen(board.IndexToPosition(30)), Interface.ToScreen(board.IndexToPosition(32)));

        Assert.Equal(1002, MergeManager.Instance.GetBoardItem(32)!.Id);
    }

    [Fact]
    public void A_beginner_with_nothing_to_merge_is_shown_where_more_comes_from()
    {
        const int hut = 31;
        using var game = Story.AtHome();
        game.EnterBoard();
        for (var i = 0; i < MergeManager.Instance.GetBoardCount(); i++)
            if (i != hut)
                MergeManager.Instance.RemoveBoardItem(i);
        foreach (var order in (int[])[101, 102])
            TaskModuleManager.Instance.StorageTaskGroup.CompletedTaskIds[order] = order;
        MergeGuideLogic.Instance.CheckMergeGuide();

        game.Wait(3);
        Assert.NotNull(game.See("MergeResource"));

        var board = MergeMainController.Instance!.MergeBoard;
        game.Drag(Interface.ToScreen(board.IndexToPosition(hut)), Interface.ToScreen(board.IndexToPosition(hut + 1)));
        Assert.Null(game.See("MergeResource"));
    }

    [Fact]
    public void Escape_asks_whether_to_leave_and_nothing_is_lost()
    {
        using var game = Story.AtHome();
        UserData.Instance.AddRes((int)UserData.ResourceId.Coin, 7, default);
        var coins = UserData.Instance.GetRes((int)UserData.ResourceId.Coin);

        game.PressBack();
        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonReturn");
        game.Wait(0.5);
        Assert.False(game.Runtime.IsQuitting);
        game.PressBack();
        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");
        game.WaitFor(() => game.Runtime.IsQuitting, "the end");

        using var later = game.StartAgain();
        later.EnterVillage();
        Assert.Equal(coins, UserData.Instance.GetRes((int)UserData.ResourceId.Coin));
    }

    [Fact]
    public void Escape_leads_from_the_board_home_unless_the_tutorial_holds_the_player()
    {
        using var game = Story.AtHome();
        GuideSubSystem.Instance.Trigger(new TableGuide { isImmedShow = true, maskEnterGame = true });
        game.Press("UIHomeMain/Root/BottomGroup/Middle/Play");
        game.Wait(1);
        Assert.Equal(StatusType.Home, game.Scene);
        GuideSubSystem.Instance.CloseCurrent();
        game.EnterBoard();

        GuideSubSystem.Instance.Trigger(new TableGuide { isImmedShow = true });
        game.PressBack();
        game.Wait(1);
        Assert.Equal(StatusType.Game, game.Scene);
        GuideSubSystem.Instance.CloseCurrent();
        game.PressBack();
        game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");

        game.PressBack();
        game.WaitFor(() => game.See("UIPopupNotice") != null, "the question whether to leave");
    }

    [Fact]
    public void From_anywhere_the_player_can_be_sent_back_to_the_door()
    {
        using var game = Story.AtHome();
        game.Press("UIHomeMain/Root/BottomGroup/Middle/Play");
        SceneFsm.mInstance.BackToLogin();
        game.WaitFor(() => game.Scene == StatusType.BackLogin, "the door");
        Assert.Null(game.See("UIHomeMain"));

        game.EnterVillage();
        game.EnterBoard();
    }

    sealed class DamagedTable : IAssetSource
    {
        public bool IsMended { get; set; }

        public object? Load(Type type, AssetPath path) => !IsMended && path.Equals(AssetPath.Parse("configs/global/item")) ? new TextFile("[{") : null;
    }

    /// <summary>What lies in a folder at one moment. A file that got its final name while it was looked for is looked for again.</summary>
    static Dictionary<string, byte[]> FilesOf(DirectoryInfo folder)
    {
        while (true)
            try { return folder.GetFiles().ToDictionary(file => file.FullName, file => File.ReadAllBytes(file.FullName)); }
            catch (FileNotFoundException) { }
    }
}
