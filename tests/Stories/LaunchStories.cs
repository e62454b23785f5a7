using System.Net;
using System.Net.Sockets;
using System.Text.Json.Nodes;

namespace Willowmend.Stories;

/// <summary>From the icon to the village and on to the board.</summary>
public class LaunchStories
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_new_player_agrees_to_the_terms_once_and_comes_home(bool withServer)
    {
        using var game = Story.Begin(withServer);
        // Testers may look at the board before there are tables.
        Assert.NotEmpty(DebugOptions.Current.BubbleInfo);

        game.Press("PrivacyPolicy/PrivacyPolicy/UI/AgreeButton");
        game.WaitFor(() => game.Scene == StatusType.Login, "the door");
        SampleGame.KnowTheWay();
        game.EnterVillage();

        Assert.False(PrivacyModel.Instance.ShouldShowPrivacy());
        Assert.Null(game.See("UILoading"));
        Assert.Null(game.See("UILogin"));

        game.EnterBoard();
        Assert.NotNull(game.See("MergeMain/Root/Board"));
        Assert.Contains(MergeManager.Instance.storageBoard.Items, static cell => cell.Id > 0);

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
        using var game = Story.AtHome(withCopies: true);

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

    /// <summary>Windows lets nobody delete what is held.</summary>
    [Fact]
    public void Downloaded_content_that_cannot_be_read_keeps_nobody_out()
    {
        if (OperatingSystem.IsWindows())
            return;
        using var game = Story.AtHome(withCopies: true);
        FileStream? held = null;

        using var later = game.StartAgain(folder => held = File.Open(Path.Combine(folder, "DownLoad/android/configs/global.ab"), FileMode.Open, FileAccess.Read, FileShare.None));
        later.EnterVillage();

        held!.Dispose();
        later.ForgetComplaints();
    }

    [Fact]
    public void Who_reads_about_a_newer_program_for_a_while_is_not_told_that_the_connection_is_bad()
    {
        using var game = Story.AtHome(withServer: true);
        using var later = game.StartAgain(folder =>
            File.WriteAllText(Path.Combine(folder, "server/live/configuration/minSupportAppVer.json"), """{ "google": 1000000 }"""));
        later.Runtime.Assets.Add(new StorePage());
        later.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");
        later.WaitFor(() => later.Runtime.Shell.LastAddress == StorePage.Address, "the page");
        later.Wait(10);

        later.Press("UIPopupNotice/Root/BgPopupBoand/ButtonClose");

        later.WaitFor(() => later.Scene == StatusType.Login, "the login");
    }

    /// <summary>The operator has not written yet where a newer program is to be had.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_needs_a_newer_program_that_nobody_can_get_is_let_in_or_told_so(bool isForced)
    {
        using var game = Story.AtHome(withServer: true);
        using var later = game.StartAgain(folder =>
            File.WriteAllText(Path.Combine(folder, "server/live/configuration/minSupportAppVer.json"), $$"""{ "google": 1000000, "force": { "google": {{(isForced ? "true" : "false")}} } }"""));
        later.WaitFor(() => later.Scene == StatusType.Login || later.CanTouch("UIPopupNotice/Root/ButtonGroup/ButtonNew"), "the door or a notice");
        Assert.Equal(isForced, later.Scene != StatusType.Login);
        if (!isForced)
            return;
        Assert.StartsWith("This Willowmend is too old", later.Read("UIPopupNotice/Root/MiddleGroup/TextHint"));
        later.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");
        later.WaitFor(() => later.Runtime.IsQuitting, "the end");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_finds_a_line_after_the_start_hears_of_newer_content(bool isAtDoor)
    {
        const string Part = "decoration/worlds/world1/spriteatlas/build103/hd.ab";
        using var first = Story.AtHome(withServer: true);
        using var game = first.StartAgain(static folder => ServerContent.Renew(folder, Part), isOffline: true);
        game.WaitFor(() => game.Scene == StatusType.Login, "the door");
        if (!isAtDoor)
            game.EnterVillage();
        game.Runtime.Device.Network = NetworkState.Local;

        game.WaitFor(static () => !VersionManager.Instance.IsAtHand(Part), "the server's list");
    }

    [Fact]
    public void When_newer_content_comes_no_further_the_player_goes_on_with_what_is_there()
    {
        const string Part = "configs/merge.ab";
        using var first = Story.AtHome(withServer: true);
        using var game = first.StartAgain(static folder => ServerContent.Renew(folder, Part), isOffline: true);
        game.WaitFor(() => game.Scene == StatusType.Login, "the door");
        game.Runtime.Device.Network = NetworkState.Local;
        game.WaitFor(static () => !VersionManager.Instance.IsAtHand(Part), "the server's list");
        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        ConfigurationController.Instance.UseServer(ConfigurationController.Instance.APIServerURL, $"http://{silent.LocalEndpoint}/");

        SceneFsm.mInstance.BackToLogin();
        game.WaitFor(() => game.Scene == StatusType.BackLogin, "the login");
        game.Press("UILogin/PlayButton");
        // Nothing comes, for as long as it takes.
        game.Runtime.Clocks.Scale = 10;
        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonReturn");

        game.WaitFor(() => game.Scene == StatusType.Home, "the village");
        game.ForgetComplaints();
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

    /// <summary>As on a full disk, where not even what is there can be noted.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_starts_where_nothing_can_be_written_about_the_content_comes_home_with_what_is_there(bool withServer)
    {
        using var game = Story.AtHome(withServer, withCopies: true);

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
        using var game = Story.AtTheDoor(withServer: true);
        using var silent = SilenceServer();

        var button = Interface.ToScreen(TutorialMask.Middle(game.See("UILogin/PlayButton")!));
        game.Press("UILogin/PlayButton");
        game.Wait(4);
        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonReturn");
        // Who is impatient presses again while the village loads.
        game.WaitFor(() => game.See("UIPopupNotice") == null, "the door");
        game.Tap(button);
        game.WaitFor(() => game.Scene == StatusType.Home, "the village");
        game.Wait(4);
        Assert.Null(game.See("UIPopupNotice"));
        Assert.Null(game.See("Waiting"));
        game.ForgetComplaints();
    }

    [Fact]
    public void An_answer_that_comes_after_the_player_was_asked_whether_to_wait_for_it_takes_the_place_of_that_question()
    {
        using var game = Story.AtTheDoor(withServer: true);
        using var silent = SilenceServer();
        game.Press("UILogin/PlayButton");
        game.WaitFor(() => game.See("UIPopupNotice") != null, "the question");

        game.Do(() => StorageManager.Instance.OnServerProfileConfict(new() { Json = "torn", Version = 99 }, null));
        game.Wait(5);
        game.ForgetComplaints();

        Assert.Null(game.See("UIPopupNotice"));
        Assert.True(game.CanTouch("UIPopupChooseProgress/Root/Progress2/Button"));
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

    /// <summary>From now on the game's server takes every call and answers none.</summary>
    internal static TcpListener SilenceServer()
    {
        var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        ConfigurationController.Instance.UseServer($"http://{silent.LocalEndpoint}", ConfigurationController.Instance.ResServerURL);
        APIManager.Instance.init();
        return silent;
    }

    /// <summary>The game's numbers, with the page where it can be had.</summary>
    sealed class StorePage : IAssetSource
    {
        public const string Address = "https://willowmend.example/get";

        public object? Load(Type type, AssetPath path)
        {
            if (!path.Equals(AssetPath.Parse("configs/global/globalconfignumber")))
                return null;
            var rows = JsonNode.Parse(new Bundle(ServerContent.Shipped("configs/global.ab")).Find("text", path.Name)!.Value.Span)!.AsArray();
            rows.First(static row => (string?)row!["key"] == GlobalStringConfigKey.gpstore_url)!["value"] = Address;
            return new TextFile(rows.ToJsonString());
        }
    }

    sealed class DamagedTable : IAssetSource
    {
        public bool IsMended { get; set; }

        public object? Load(Type type, AssetPath path) => !IsMended && path.Equals(AssetPath.Parse("configs/global/item")) ? new TextFile("[{") : null;
    }
}
