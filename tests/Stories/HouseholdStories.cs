namespace Willowmend.Stories;

/// <summary>Two people, two devices and one server: whatever is cut off in between, everybody keeps his village and what he paid for.</summary>
public class HouseholdStories
{
    const string Desk = "", Laptop = "laptop", Profile = "/api/profile";
    const string Server = "Progress1", Device = "Progress2";

    /// <summary>The gems of the smallest pack, and of the first letter.</summary>
    const int Pack = 50, Letter = 20;

    static int Gems => UserData.Instance.GetRes((int)UserData.ResourceId.Diamond);
    static int Orders => TaskModuleManager.Instance.CompleteTaskNum;
    static ulong Player => Saved.Common.PlayerId;
    static int Coupons => Saved.Common.Extensions.Count(static note => note.Key == "coupon:BRIDGE");

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_leaves_during_the_opening_film_and_opens_his_own_village_is_welcomed_there(bool leavesFilm)
    {
        using var house = new Household { Answer = Server };
        house.Bind("ann");
        house.Use(Laptop);
        if (leavesFilm)
        {
            house.Game.Press("UILogin/PlayButton");
            house.Game.WaitFor(() => CGVideoManager.Instance.IsVideoPlaying, "the film");
            house.Game.Wait(1);
            house.Use(Laptop);
        }
        house.GoIn("ann");
        house.Use(Laptop);
        house.GoIn();
        house.Game.WaitFor(() => BackHomeControl.isFristPopUI, "the welcome");
        Assert.False(house.Game.Runtime.Preferences.Has("OpeningFilm"));
        house.Game.ForgetComplaints();
    }

    /// <summary>Ann pays at the desk, and Ben opens his village there before she has got anything, or before her order is closed.</summary>
    [Theory]
    [InlineData("before the goods")]
    [InlineData("before the order is closed")]
    public void What_one_has_paid_waits_for_him_while_another_one_plays(string end)
    {
        using var house = new Household { Answer = Server };
        Household.Serve(1);
        var (ann, gems) = (Player, Gems);
        house.Use(Laptop);
        house.GoIn();
        house.Bind("ben");
        var bensGems = Gems;

        house.Use(Desk);
        house.GoIn();
        if (end == "before the goods")
        {
            SDK.GetInstance().iapManager!.Store.LeavesPurchasesOpen = true;
            house.Pay();
            house.Game.Wait(2);
        }
        else
        {
            var road = house.Game.TakeRoad("/api/payment/fulfill");
            road.Losses.Enqueue(Loss.Before);
            house.Pay();
            house.Game.WaitFor(() => house.Game.Complaints.Count > 0, "the lost request");
            house.Game.ForgetComplaints();
            Assert.Equal(gems + Pack, Gems);
        }
        house.Game.Runtime.Preferences.SaveNow();
        house.Use(Desk, isKilled: true);
        house.GoIn("ben");
        house.Game.Wait(130);
        Assert.Equal(bensGems, Gems);

        house.Leave();
        house.GoIn();
        house.Game.WaitFor(() => SDK.GetInstance().iapManager!.GetUserData("willowmend.gems.1") == "", "the end of the order");
        Assert.Equal((ann, gems + Pack, 1), (Player, Gems, Orders));
        house.Game.ForgetComplaints();
    }

    /// <summary>Whenever the program ends after a purchase, and whatever is lost on the way, the gems are there on the next device or come at home.</summary>
    [Theory]
    [InlineData("quit", Loss.None)]
    [InlineData("quit", Loss.Behind)]
    [InlineData("killed", Loss.None)]
    [InlineData("killed", Loss.Behind)]
    public void What_was_bought_is_there_on_the_next_device(string end, Loss loss)
    {
        using var house = new Household();
        house.Bind("ann");
        var gems = Gems;
        var road = house.Game.TakeRoad(Profile, "PUT");
        road.Losses.Enqueue(loss);
        house.Pay();
        house.Game.WaitFor(() => Gems == gems + Pack, "the gems");
        if (end == "killed")
            house.Game.WaitFor(() => road.Asked.ContainsKey("/api/payment/fulfill") || road.Losses.IsEmpty && loss != Loss.None, "the server to hear of it");

        house.Use(Laptop, isKilled: end == "killed");
        house.GoIn("ann");
        Assert.Equal(gems + Pack, Gems);
        house.Use(Desk);
        house.GoIn();
        house.Game.Wait(130);
        Assert.Equal((gems + Pack, 0), (Gems, house.Questions));
        house.Game.ForgetComplaints();
    }

    /// <summary>The desk has no line when something is bought at the laptop, or nobody there has heard of it when the program is killed.</summary>
    [Theory]
    [InlineData(Server)]
    [InlineData(Device)]
    public void What_was_paid_comes_along_whichever_village_goes_on(string answer)
    {
        using var house = new Household { Answer = answer };
        house.Bind("ann");
        var gems = Gems;
        house.Use(Laptop);
        house.GoIn("ann");
        house.Pay();
        house.Game.WaitFor(() => SDK.GetInstance().iapManager!.GetUserData("willowmend.gems.1") == "" && Gems == gems + Pack, "the end of the order");

        house.Use(Desk);
        house.Game.Runtime.Device.Network = NetworkState.None;
        house.GoIn();
        Household.Serve(3);
        house.Game.Runtime.Device.Network = NetworkState.Local;
        house.Use(Desk);
        house.GoIn();

        house.Game.WaitFor(() => Gems > gems, "the gems");
        house.Game.Wait(70);
        Assert.Equal((1, answer == Server ? 0 : 3, gems + Pack), (house.Questions, Orders, Gems));
        house.Game.ForgetComplaints();
    }

    /// <summary>The desk is switched off before the server has its save, and the village goes on at the laptop.</summary>
    [Fact]
    public void What_a_letter_brought_comes_along_when_the_village_that_took_it_gives_way()
    {
        using var house = new Household { Answer = Server };
        house.Bind("ann");
        house.Game.Upload();
        StorageManager.Instance.uploadEnable = false;
        house.TakeLetter();
        StorageManager.Instance.SaveToLocal();
        house.Game.Runtime.Preferences.SaveNow();

        house.Use(Laptop, isKilled: true);
        house.GoIn("ann");
        Household.Serve(3);
        var gems = Gems;
        house.Use(Desk);
        house.GoIn();
        house.Game.WaitFor(() => Gems == gems + Letter, "what was in the letter");
        house.Game.Wait(130);
        Assert.Equal((1, 3, gems + Letter), (house.Questions, Orders, Gems));
    }

    [Fact]
    public void What_was_paid_and_sent_since_comes_along_into_a_village_that_is_brought_back()
    {
        using var house = new Household();
        var (before, gems) = (StorageManager.Instance.ToJson(), Gems);
        Household.Serve(3);
        house.Pay();
        house.Game.WaitFor(() => SDK.GetInstance().iapManager!.GetUserData("willowmend.gems.1") == "" && Gems == gems + Pack, "the end of the order");
        house.TakeLetter();

        house.Use(Desk, meanwhile: folder => File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(folder, "saves")).FullName, "back.json"), before));
        house.GoIn();
        house.Game.WaitFor(() => Gems == gems + Pack + Letter, "what was paid and sent");
        Assert.Equal(0, Orders);
    }

    /// <summary>The server goes back to yesterday's copy. The village goes on from there at the laptop, while the desk's is further.</summary>
    [Theory]
    [InlineData(Server)]
    [InlineData(Device)]
    public void What_was_paid_since_a_copy_of_the_server_was_brought_back_comes_along(string answer)
    {
        using var house = new Household { Answer = answer };
        house.Bind("ann");
        house.Use(Laptop);
        house.GoIn("ann");
        house.Use(Desk, meanwhile: ServerSave.Copy);
        house.GoIn();
        Household.Serve(30);
        house.Use(Laptop, meanwhile: ServerSave.BringBack);
        house.GoIn();
        house.Game.Skip(TimeSpan.FromHours(1));
        Household.Serve(20);
        var gems = Gems;
        house.Pay();
        house.Game.WaitFor(() => SDK.GetInstance().iapManager!.GetUserData("willowmend.gems.1") == "" && Gems == gems + Pack, "the end of the order");

        house.Use(Desk);
        house.GoIn();
        house.Game.WaitFor(() => Gems > gems, "the gems");
        house.Game.Wait(130);
        Assert.Equal((1, answer == Server ? 20 : 30, gems + Pack), (house.Questions, Orders, Gems));
        house.Game.ForgetComplaints();
    }

    [Fact]
    public void Who_has_played_nowhere_else_is_asked_nothing_when_a_copy_of_the_server_was_brought_back()
    {
        using var house = new Household();
        house.Bind("ann");
        house.Use(Desk, meanwhile: ServerSave.Copy);
        house.GoIn();
        Household.Serve(3);
        house.Use(Desk, meanwhile: ServerSave.BringBack);
        house.GoIn();
        house.Game.Upload();
        Assert.Equal((0, 3), (house.Questions, Orders));
    }

    /// <summary>The word was given after yesterday's copy was made.</summary>
    [Fact]
    public void Whose_word_opens_nothing_any_more_hears_of_it_and_can_choose_one_again()
    {
        using var house = new Household();
        Household.Serve(2);
        house.Use(Desk, meanwhile: ServerSave.Copy);
        house.GoIn();
        house.Bind("ann");
        house.Use(Desk, meanwhile: ServerSave.BringBack);
        house.GoIn();
        // Until then he needs no new login.
        house.Game.Skip(TimeSpan.FromDays(2));
        house.Game.WaitFor(() => house.Game.See("UIPopupNotice") != null, "the notice");
        Assert.StartsWith("“ann” no longer opens this village", house.Game.Read("UIPopupNotice/Root/MiddleGroup/TextHint"));
        house.Game.PressBack();

        house.Bind("ann");
        var ann = Player;
        house.Game.Upload();
        house.Use(Laptop);
        house.GoIn("ann");
        Assert.Equal((ann, 2), (Player, Orders));
    }

    [Fact]
    public void A_word_that_is_chosen_while_the_answer_to_a_login_is_late_stays()
    {
        using var house = new Household();
        house.Game.WaitFor(() => AccountManager.Instance.HasLogin && StorageManager.Instance.IsCompared, "the login");
        var (road, late) = (house.Game.TakeRoad(Profile, "GET"), new TaskCompletionSource());
        road.Delay = late.Task;
        AccountManager.Instance.Clear();
        AccountManager.Instance.Login();
        house.Game.WaitFor(() => road.Asked.ContainsKey(Profile), "the question for the village");
        house.Game.Wait(1);
        road.Delay = Task.CompletedTask;
        house.Bind("ann");
        late.SetResult();
        house.Game.Wait(5);
        Assert.True(AccountManager.Instance.HasBindFacebook());
        Assert.Null(house.Game.See("UIPopupNotice"));
    }

    [Fact]
    public void Who_changes_the_device_twenty_times_loses_nothing_and_is_asked_nothing()
    {
        using var house = new Household();
        house.Bind("biscuit");
        for (var change = 1; change <= 20; change++)
        {
            Household.Serve(10);
            house.Use(change % 2 == 1 ? Laptop : Desk);
            if (change == 1)
                house.GoIn("biscuit");
            else
                house.GoIn();
            Assert.Equal((change * 10, 0), (Orders, house.Questions + house.Notices.Count));
        }
    }

    /// <summary>The programs are older than the content that the server has by now.</summary>
    [Fact]
    public void A_thing_that_came_with_newer_content_is_there_on_a_device_that_has_yet_to_fetch_that()
    {
        const int seed = 100101, newThing = 999_101;
        using var house = new Household();
        house.Bind("ann");
        house.Use(Desk, meanwhile: folder => ServerContent.AddThing(folder, newThing, like: seed));
        house.GoIn();
        var cell = MergeManager.Instance.FindEmptyGrid(31);
        MergeManager.Instance.SetNewBoardItem(cell, newThing, (int)MergeItemStatus.open, RefreshItemSource.notDeal);

        house.Use(Laptop);
        house.GoIn("ann");
        Assert.Equal(newThing, MergeManager.Instance.GetBoardItem(cell)!.Id);

        house.Use(Laptop, meanwhile: folder => Directory.Delete(Path.Combine(folder, Laptop, "DownLoad"), recursive: true));
        house.GoIn();
        Assert.Equal(newThing, MergeManager.Instance.GetBoardItem(cell)!.Id);
    }

    /// <summary>One device has orders that the server never heard of, and on the other one somebody only looks around, on the board, too.</summary>
    [Fact]
    public void Who_only_looked_around_is_asked_nothing()
    {
        using var house = new Household();
        house.Bind("biscuit");
        house.Use(Laptop);
        house.GoIn("biscuit");
        StorageManager.Instance.uploadEnable = false;
        Household.Serve(5);
        StorageManager.Instance.SaveToLocal();
        house.Game.Runtime.Preferences.SaveNow();

        house.Use(Desk, isKilled: true);
        house.GoIn();
        house.Game.EnterBoard();
        house.Game.Wait(60);
        Assert.Equal(0, Orders);

        house.Use(Laptop);
        house.GoIn();
        Assert.Equal((5, 0), (Orders, house.Questions));
        house.Use(Desk);
        house.GoIn();
        Assert.Equal((5, 0), (Orders, house.Questions));
    }

    /// <summary>The server's save has lost its board. The device that played last mends it, and keeps what it replaces.</summary>
    [Fact]
    public void A_save_that_was_cut_off_on_the_server_replaces_no_village()
    {
        using var house = new Household();
        house.Bind("biscuit");
        Household.Serve(5);
        house.Use(Desk, meanwhile: folder => ServerSave.Change(folder, save => save.AsObject().Remove("StorageGame")));
        house.GoIn();
        Assert.Equal((5, 0), (Orders, house.Questions));
        Assert.Contains(Directory.GetFiles(Path.Combine(house.Game.Runtime.DataFolder!, "saves")), file => !File.ReadAllText(file).Contains("StorageGame"));
        house.Game.ForgetComplaints();

        house.Use(Laptop);
        house.GoIn("biscuit");
        Assert.Equal((5, 0), (Orders, house.Questions));
    }

    /// <summary>Ann visits Ben's village at her desk, without a line to the server for her last orders, and finds her own again. Both words live on.</summary>
    [Fact]
    public void Who_opens_another_village_finds_the_way_back_to_his_own()
    {
        using var house = new Household();
        house.Bind("ann");
        var ann = Player;
        house.Use(Laptop);
        house.GoIn();
        house.Bind("ben");
        Household.Serve(2);
        var ben = Player;

        house.Use(Desk);
        house.GoIn();
        Household.Serve(4);
        var road = house.Game.TakeRoad(Profile, "PUT");
        for (var i = 0; i < 20; i++)
            road.Losses.Enqueue(Loss.Before);
        house.Leave();
        road.Losses.Clear();
        house.GoIn("ben");
        Assert.Equal((ben, 2), (Player, Orders));
        Household.Serve(1);
        house.Leave();
        house.GoIn("ann");
        Assert.Equal((ann, 4), (Player, Orders));

        house.Use(Laptop);
        house.GoIn();
        Assert.Equal((ben, 3), (Player, Orders));
        house.Leave();
        house.GoIn("ann");
        Assert.Equal((ann, 4, 0), (Player, Orders, house.Questions));
        house.Game.ForgetComplaints();
    }

    [Fact]
    public void Who_leaves_his_village_at_home_is_told_that_it_opens_there_without_its_word()
    {
        using var house = new Household();
        house.Bind("ann");
        Household.Serve(2);
        var ann = Player;
        Assert.EndsWith("On its own device it opens without the word, too.", house.Leave());
        house.GoIn();
        Assert.Equal((ann, 2), (Player, Orders));
    }

    /// <summary>Ann has no word, and Ben unties his village from his at her desk. It stays at home at the laptop.</summary>
    [Fact]
    public void A_guest_who_gives_up_his_word_leaves_the_host_her_village()
    {
        using var house = new Household { Answer = Server };
        Household.Serve(4);
        var ann = Player;
        house.Use(Laptop);
        house.GoIn();
        house.Bind("ben");
        var ben = Player;
        house.Use(Desk);
        house.GoIn("ben");
        Household.Serve(2);
        house.Leave(forgetsWord: true);
        // A backup reads what waits for her, and Windows lets nobody delete it meanwhile.
        var backup = File.OpenRead(Path.Combine(house.Game.Runtime.DataFolder!, "saves", $"player {ann}.json"));
        _ = Task.Delay(1000).ContinueWith(_ => backup.Dispose());
        house.GoIn();
        Assert.Equal((ann, 4), (Player, Orders));

        house.Use(Laptop);
        house.GoIn();
        Assert.Equal((ben, 2), (Player, Orders));
    }

    /// <summary>Ann has made room, and Ben thinks about his word for a while. Whatever he answers then, she keeps her village and its word.</summary>
    [Theory]
    [InlineData("ButtonNew")]
    [InlineData("ButtonReturn")]
    public void Who_takes_his_time_at_the_door_takes_nothing_from_who_made_room(string answer)
    {
        using var house = new Household { Answer = Server };
        house.Bind("ann");
        Household.Serve(4);
        var ann = Player;
        house.Leave();
        house.Game.Wait(45);
        house.Game.Press("UILogin/FacebookButton");
        house.Game.WaitFor(() => house.Game.See("UIPopupSaveProgress") != null, "the sign-in");
        house.Game.Wait(45);
        house.SignIn("ben");
        house.Game.Press("UIPopupNotice/Root/ButtonGroup/" + answer);
        house.Game.Wait(10);
        Assert.NotEqual(ann, Player);

        house.Use(Laptop);
        house.GoIn("ann");
        Assert.Equal((ann, 4), (Player, Orders));
    }

    /// <summary>Ben came in with his word alone, and then goes on at the laptop.</summary>
    [Fact]
    public void A_guest_who_goes_on_elsewhere_is_told_so_where_he_was()
    {
        using var house = new Household { Answer = Server };
        house.Bind("ann");
        house.Leave();
        house.GoIn("ben");
        house.Game.Wait(5);
        AccountManager.Instance.OnRefreshTokenExpire();
        house.Game.WaitFor(() => house.Game.See("UIPopupNotice") != null, "the notice");
        Assert.StartsWith("Your village was opened on another device", house.Game.Read("UIPopupNotice/Root/MiddleGroup/TextHint"));
    }

    /// <summary>Ann has called for a coupon, and the answer comes when Ben plays at her desk.</summary>
    [Fact]
    public void A_coupon_waits_for_who_called_for_it()
    {
        const string Claim = "/api/coupon/claim";
        using var house = new Household { Answer = Server };
        house.Bind("ann");
        house.Game.Upload();
        ConfigurationController.Instance.API_Server_Timeout_Beta = ConfigurationController.Instance.API_Server_Timeout_Release = 90;
        var (road, answer) = (house.Game.TakeRoad(Claim), new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously));
        road.Delay = answer.Task;
        DeepLinkPlugin.Instance.Open(new("willowmend://open?route=coupon&couponId=BRIDGE"));
        house.Game.WaitFor(() => road.Asked.ContainsKey(Claim), "the request");
        house.Leave();
        house.GoIn("ben");
        answer.SetResult();
        for (var i = 0; i < 50; i++)
        {
            house.Game.Wait(0.1);
            Thread.Sleep(10);
        }
        Assert.Equal((1, 0), (road.Asked[Claim], Coupons));

        house.Leave();
        house.GoIn("ann");
        house.Game.WaitFor(() => Coupons == 1, "the coupon");
    }

    [Fact]
    public void A_coupon_that_was_called_for_without_a_line_is_nothing_for_the_next_player()
    {
        using var house = new Household { Answer = Server };
        house.Bind("ann");
        house.Game.Upload();
        house.Use(Desk);
        house.Game.Runtime.Device.Network = NetworkState.None;
        house.GoIn();
        DeepLinkPlugin.Instance.Open(new("willowmend://open?route=coupon&couponId=BRIDGE"));
        house.Game.Wait(2);
        house.Game.Runtime.Device.Network = NetworkState.Local;
        house.Leave();
        house.GoIn("ben");
        house.Game.Wait(5);
        Assert.Equal(0, Coupons);

        house.Leave();
        house.GoIn("ann");
        house.Game.WaitFor(() => Coupons == 1, "the coupon");
        house.Game.ForgetComplaints();
    }

    [Fact]
    public void Who_comes_too_late_for_a_coupon_hears_so_once_and_gets_it_when_there_are_more()
    {
        var one = new Uri("willowmend://open?route=coupon&couponId=ONE");
        using var house = new Household();
        var file = Path.Combine(house.Game.Runtime.DataFolder!, "server/live/coupons/ONE.json");
        File.WriteAllText(file, Coupon(claims: 1));
        DeepLinkPlugin.Instance.Open(one);
        house.Game.Press("UIPopupMail/Root/ReplayButton");

        house.Use(Laptop);
        house.GoIn();
        DeepLinkPlugin.Instance.Open(one);
        house.Game.WaitFor(() => house.Game.See("UIPopupNotice") != null, "the village to say so");
        Assert.StartsWith("Others were quicker", house.Game.Read("UIPopupNotice/Root/MiddleGroup/TextHint"));
        house.Use(Laptop);
        house.GoIn();
        house.Game.Wait(5);
        Assert.Empty(house.Notices);

        File.WriteAllText(file, Coupon(claims: 2));
        house.Use(Laptop);
        house.GoIn();
        house.Game.WaitFor(() => house.Game.See("UIPopupMail") != null, "the coupon");

        static string Coupon(int claims) => $$"""{ "title": "For the bridge", "message": "", "rewards": [{ "id": 101, "count": 5 }], "claims": {{claims}} }""";
    }

    [Fact]
    public void Who_leaves_for_good_takes_nothing_of_the_others_along()
    {
        using var house = new Household();
        house.Bind("ann");
        Household.Serve(4);
        var ann = Player;
        house.Leave();
        house.GoIn("ben");
        AccountManager.Instance.DeleteAccount(() => { });
        house.Game.WaitFor(() => house.Game.Runtime.IsQuitting, "the end");

        house.Use(Desk);
        house.GoIn();
        Assert.Equal((ann, 4), (Player, Orders));
    }

    /// <summary>The village goes on under the word of another player, who has redeemed nothing.</summary>
    [Fact]
    public void A_village_gets_a_coupon_and_a_letter_once_whoever_plays_it()
    {
        var bridge = new Uri("willowmend://open?route=coupon&couponId=BRIDGE");
        using var house = new Household { Answer = Device };
        house.Bind("ben");
        house.Use(Laptop);
        house.GoIn();
        Household.Serve(3);
        DeepLinkPlugin.Instance.Open(bridge);
        house.Game.Press("UIPopupMail/Root/ReplayButton");
        house.Game.WaitFor(() => house.Game.See("UIPopupReward") != null, "what is in it");
        house.TakeLetter();
        var (coins, gems) = (Story.Owned((int)UserData.ResourceId.Coin), Gems);

        house.Use(Laptop);
        house.GoIn("ben");
        Assert.Equal((1, 3), (house.Questions, Orders));
        DeepLinkPlugin.Instance.Open(bridge);
        house.Game.WaitFor(() => house.Game.See("UIPopupNotice") != null, "the village to say that it has had this coupon");
        Assert.StartsWith("This coupon brings nothing", house.Game.Read("UIPopupNotice/Root/MiddleGroup/TextHint"));
        house.Game.Wait(70);
        // What comes on top is the thanks for the word.
        Assert.Equal((coins, gems + Letter, false), (Story.Owned((int)UserData.ResourceId.Coin), Gems, MailDataModel.Instance.HasNoReadMails()));
    }
}
