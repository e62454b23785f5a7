namespace Willowmend.Stories;

/// <summary>What the player has reached lasts, whatever happens to the program, the disk or the server.</summary>
public class SaveStories
{
    [Fact]
    public void A_save_that_the_server_forces_on_the_player_is_loaded_from_the_door_on()
    {
        using var game = Story.AtHome();
        var save = StorageManager.Instance.ToJson().Replace("\"playerId\":0", "\"playerId\":5").Replace("\"level\":1", "\"level\":9");
        StorageManager.Instance.OnServerProfileConfict(new() { Json = save, Version = 99, Force = true }, null);

        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");
        game.EnterVillage();

        Assert.Equal(9, ExperenceModel.Instance.GetLevel());
        game.ForgetComplaints();
    }

    [Theory]
    [InlineData(true, "StorageData*")]
    [InlineData(true, "*")]
    [InlineData(false, "StorageData*")]
    public void A_damaged_save_comes_back_from_the_server_or_begins_anew(bool withServer, string files)
    {
        using var game = Story.AtHome(withServer);
        UserData.Instance.SetRes((int)UserData.ResourceId.Coin, 777, default);
        if (withServer)
            game.Upload();

        using var later = game.StartAgain(folder =>
        {
            foreach (var file in Directory.GetFiles(Path.Combine(folder, "preferences"), files))
                File.WriteAllText(file, "torn");
        });
        PrivacyModel.Instance.SetPrivacyAgreed(true);
        later.EnterVillage();

        later.ForgetComplaints();
        Assert.Equal(withServer ? 777 : 20, UserData.Instance.GetRes((int)UserData.ResourceId.Coin));
    }

    /// <summary>The save itself is damaged, or the two lists of all that the game keeps.</summary>
    [Theory]
    [InlineData("StorageData*")]
    [InlineData("preferences*")]
    public void Who_begins_anew_because_his_save_is_damaged_is_told_even_if_he_tries_another_start(string files)
    {
        using var game = Story.AtHome();
        using var damaged = game.StartAgain(folder =>
        {
            foreach (var file in Directory.GetFiles(Path.Combine(folder, "preferences"), files))
                File.WriteAllText(file, "{}");
        });
        PrivacyModel.Instance.SetPrivacyAgreed(true);
        damaged.WaitFor(() => damaged.Scene == StatusType.Login, "the door");
        damaged.ForgetComplaints();

        using var later = damaged.StartAgain();
        later.EnterVillage();
        later.WaitFor(() => later.CanTouch("UIPopupNotice/Root/ButtonGroup/ButtonNew"), "the notice");
        Assert.Equal(LocalizationManager.Instance.GetLocalizedString("UI_save_damaged_text"), later.Read("UIPopupNotice/Root/MiddleGroup/TextHint"));
        later.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");
        later.WaitFor(() => later.See("UIPopupNotice") == null && !later.Runtime.Preferences.Has(StorageManager.UntoldLossKey), "the film");
    }

    [Fact]
    public void Nothing_is_written_while_nobody_plays_though_the_time_at_the_board_counts()
    {
        using var game = Story.AtHome(withServer: true);
        Saved.Home.Level = 12;
        game.EnterBoard();
        game.Wait(30);
        var (orders, version) = (TaskModuleManager.Instance.StorageTaskGroup, StorageManager.Instance.LocalVersion);
        var timed = orders.ReadilyRecordsTime;
        game.Wait(90);

        Assert.Equal((timed + 90, version), (orders.ReadilyRecordsTime, StorageManager.Instance.LocalVersion));
    }

    /// <summary>The server has the save of another device, and this one comes to it with progress of its own.</summary>
    [Theory]
    [InlineData("Progress2", 6)]
    [InlineData("Progress1", 9)]
    public void Who_went_on_in_two_places_chooses_a_village_at_the_door(string answer, int level)
    {
        using var game = Story.AtHome(withServer: true);
        Saved.Home.Level = 5;
        game.Upload();
        StorageManager.Instance.uploadEnable = false;
        Saved.Home.Level = 6;
        StorageManager.Instance.SaveToLocal();

        using var later = game.StartAgain(folder =>
        {
            ServerSave.Change(folder, save => save["StorageHome"]!["level"] = 9);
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

        using var later = game.StartAgain(isKilled: true);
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
    public void Whose_save_grows_out_of_all_bounds_is_told_while_the_server_still_takes_it()
    {
        using var game = Story.AtHome(withServer: true);
        game.WaitFor(() => AccountManager.Instance.HasLogin, "the login");
        Saved.Home.AbTestConfig["long"] = new('a', 1 << 20);
        var version = StorageManager.Instance.LocalVersion;
        game.Upload();
        game.WaitFor(() => game.See("UIPopupNotice") != null, "the notice");
        Assert.Equal(LocalizationManager.Instance.GetLocalizedString("UI_save_large_text"), game.Read("UIPopupNotice/Root/MiddleGroup/TextHint"));
        Assert.True(StorageManager.Instance.RemoteVersionACK >= version);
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

    /// <summary>The notice comes before the content with its texts.</summary>
    [Fact]
    public void Who_cannot_save_from_the_first_start_on_is_told_so()
    {
        using var first = Story.Begin();
        using var game = first.StartAgain(static folder =>
        {
            var preferences = Path.Combine(folder, "preferences");
            Directory.Delete(preferences, recursive: true);
            Directory.CreateDirectory(Path.Combine(preferences, "preferences.json"));
        });

        game.WaitFor(() => game.See("UIPopupNotice") != null, "the notice");

        Assert.StartsWith("Willowmend cannot write", game.Read("UIPopupNotice/Root/MiddleGroup/TextHint"));
        game.ForgetComplaints();
    }
}
