using System.Text.RegularExpressions;
using Microsoft.Data.Sqlite;

namespace Willowmend.Stories;

/// <summary>One player on several devices, and one who leaves for good.</summary>
public class DeviceStories
{
    const string Settings = "UIHomeMain/Root/Views/MainGroup/RightGroup/TopGroup/ButtonSet";
    const string Word = "biscuit7";
    const string Server = "Progress1", Device = "Progress2";
    const string Box = "UIPopupMsgBox/GeneralPopupContent/ButtonGroup/ButtonOK";
    const string Ok = "UIPopupNotice/Root/ButtonGroup/ButtonNew";

    /// <summary>The village is bound on the first device, opened on the second, and then goes on at both while the first has no line.</summary>
    [Theory]
    [InlineData(Server, 6, 9)]
    [InlineData(Device, 9, 6)]
    public void Two_devices_share_a_village_and_no_choice_is_final(string choice, int chosen, int other)
    {
        using var first = Story.AtHome(withServer: true);
        Saved.Home.Level = 5;
        Bind(first);
        var gems = UserData.Instance.GetRes((int)UserData.ResourceId.Diamond);
        first.Press(Ok);
        first.WaitFor(() => first.See("UIPopupReward") != null, "the thanks");
        Assert.Equal(gems + 20, UserData.Instance.GetRes((int)UserData.ResourceId.Diamond));
        first.Upload();
        var player = Saved.Common.PlayerId;

        using var mistaken = Arrive(first, "laptop");
        mistaken.Press("UILogin/FacebookButton");
        // A slip of the finger finds nobody, also if the program ends right after it.
        SignIn(mistaken, Word + "x");
        mistaken.Press("UIPopupNotice/Root/ButtonGroup/ButtonReturn");
        SignIn(mistaken, Word + "y");
        mistaken.WaitFor(() => mistaken.See(Ok) != null, "the question");
        using var second = Arrive(mistaken, "laptop");
        second.Press("UILogin/FacebookButton");
        SignIn(second);
        second.WaitFor(() => second.Scene == StatusType.Home, "the village");
        Assert.Equal((5, player), (Saved.Home.Level, Saved.Common.PlayerId));
        Saved.Home.Level = 6;
        second.Upload();

        using var third = Arrive(second, "");
        // It has no line for a while.
        third.Runtime.Device.Network = NetworkState.None;
        third.EnterVillage();
        Saved.Home.Level = 9;
        third.Runtime.Device.Network = NetworkState.Local;
        third.Wait(31);
        Choose(third, choice);
        if (choice == Server)
        {
            third.Press(Ok);
            third.WaitFor(() => third.Scene == StatusType.BackLogin, "the door");
            third.EnterVillage();
        }
        Assert.Equal((chosen, player), (Saved.Home.Level, Saved.Common.PlayerId));

        using var last = third.StartAgain(folder =>
        {
            var saves = new DirectoryInfo(Path.Combine(folder, "saves")).GetFiles();
            Assert.Single(saves).MoveTo(Path.Combine(folder, "saves", "back.json"));
        });
        last.WaitFor(() => last.Scene == StatusType.Login, "the door");
        last.EnterVillage();
        Assert.Equal(other, Saved.Home.Level);
    }

    /// <summary>The answer that brings the village is lost. The player tries again at once, or the program ends there.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_village_that_did_not_come_at_once_still_opens_with_its_word(bool isKilled)
    {
        using var first = WithWord(5);

        using var second = Arrive(first, "laptop");
        second.TakeRoad("/api/profile").Losses.Enqueue(Loss.Behind);
        second.Press("UILogin/FacebookButton");
        SignIn(second);
        second.WaitFor(() => second.CanTouch(Ok), "the notice");
        second.Runtime.Preferences.SaveNow();
        using var third = isKilled ? Arrive(second, "laptop", isKilled) : null;
        (third ?? second).Press(isKilled ? "UILogin/FacebookButton" : Ok);
        (third ?? second).WaitFor(() => SceneFsm.mInstance.IsHome, "the village");

        Assert.Equal((5, true), (Saved.Home.Level, AccountManager.Instance.HasBindFacebook()));
    }

    /// <summary>B: the village gets its word on the first device. E: the second one goes on with it. O: both play without a line.</summary>
    [Theory]
    [InlineData("BEO", Server)]
    [InlineData("BOE", Device)]
    [InlineData("EBO", Device)]
    [InlineData("EOB", Server)]
    [InlineData("OBE", Server)]
    [InlineData("OEB", Device)]
    public void In_whatever_order_two_devices_end_with_the_village_that_was_chosen(string steps, string choice)
    {
        using var devices = new TwoDevices(choice);
        foreach (var step in steps)
            if (step == 'O')
                devices.PlayApart();
            else
                devices.SignIn(step == 'B' ? "" : "laptop");
        devices.Meet("");
        var end = devices.Meet("laptop");
        var choices = devices.Choices;

        // Who has nothing new is not asked.
        Assert.Equal(end, devices.Meet(""));
        Assert.Equal(choices, devices.Choices);
        Assert.NotEqual(0, choices);
    }

    [Fact]
    public void A_word_that_another_player_has_takes_nobody_there_unasked()
    {
        using var owner = WithWord(30);

        using var other = Arrive(owner, "laptop");
        SampleGame.KnowTheWay();
        other.EnterVillage();
        Saved.Home.Level = 2;
        var player = Saved.Common.PlayerId;
        other.Wait(1);
        SignInFromSettings(other);
        other.Press("UIPopupNotice/Root/ButtonGroup/ButtonReturn");
        other.Wait(1);
        SignIn(other, Word + "x");
        other.Press(Ok);

        Assert.Equal((2, player, true), (Saved.Home.Level, Saved.Common.PlayerId, AccountManager.Instance.HasBindFacebook()));
    }

    [Fact]
    public void A_village_that_is_unlinked_stays_where_it_is()
    {
        using var game = Story.AtHome(withServer: true);
        Saved.Home.Level = 5;
        var player = Saved.Common.PlayerId;
        // The first try finds no line.
        var (binding, tries) = (FaceBookSubSystem.Instance, new List<bool>());
        binding.OnLogin.Add(tries.Add);
        TestFacebook.Person = Word;
        game.Runtime.Device.Network = NetworkState.None;
        binding.Login(FaceBookSubSystem.PositionPopUp);
        game.Wait(1);
        game.Runtime.Device.Network = NetworkState.Local;
        game.Press(Box);
        game.WaitFor(() => tries.Count == 2, "the second try");
        Assert.Equal([false, true], tries);
        Assert.Equal((true, false), (binding.BindingMark, binding.BindingMark));
        game.Wait(1);
        game.Press(Settings);
        game.WaitFor(() => game.See("UIPopupSet") != null, "the settings");
        Assert.Equal("Your word: " + Word, game.Read("UIPopupSet/Root/Rows/Bound"));

        game.Press("UIPopupSet/Root/Rows/Bound/UntieButton");
        game.Press(Box);
        game.WaitFor(() => game.Scene == StatusType.BackLogin, "the door");
        // A word that is taken back leaves the player at the door.
        Assert.Equal(("Go home", "Another village"), (game.Read("UILogin/PlayButton"), game.Read("UILogin/FacebookButton")));
        game.Press("UILogin/FacebookButton");
        SignIn(game, Word + "x");
        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonReturn");
        game.WaitFor(() => game.CanTouch("UIPopupSaveProgress/Root/Word"), "the next try");
        game.PressBack();
        game.EnterVillage();
        Assert.Equal((5, player, false), (Saved.Home.Level, Saved.Common.PlayerId, AccountManager.Instance.HasBindFacebook()));

        using var other = Arrive(game, "laptop");
        other.Press("UILogin/FacebookButton");
        SignIn(other);
        other.Press(Ok);
        other.WaitFor(() => other.Scene == StatusType.Home, "a village of its own");
        Assert.NotEqual(player, Saved.Common.PlayerId);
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

    [Fact]
    public void Who_leaves_for_good_leaves_nothing_behind()
    {
        using var game = Story.AtHome(withServer: true);
        (Saved.Home.Level, Saved.Home.AvatarData.UserName) = (5, "Zebrafinch");
        game.Upload();
        game.Press(Settings);
        game.Press("UIPopupSet/Root/DeleteArchive");
        game.WaitFor(() => game.See("UIPopupDeleteArchive1") != null, "the warning");
        game.Press("UIPopupDeleteArchive1/Root/ConfirmButton");
        game.Wait(5);
        Assert.Null(game.See("UIPopupDeleteArchive2"));
        game.Wait(5);
        game.Press("UIPopupDeleteArchive1/Root/ConfirmButton");
        game.WaitFor(() => game.See("UIPopupDeleteArchive2") != null, "the question");
        game.See("UIPopupDeleteArchive2/Root/InputField")!.Get<TextField>()!.Text = Regex.Match(game.Read("UIPopupDeleteArchive2/Root/Text"), @"\d{4}").Value;
        game.Press("UIPopupDeleteArchive2/Root/ConfirmButton");
        game.WaitFor(() => game.Runtime.IsQuitting, "the end");

        using var next = game.StartAgain(folder =>
        {
            using var database = new SqliteConnection($"Data Source={Path.Combine(folder, "server", "server.db")};Pooling=False");
            database.Open();
            using var command = database.CreateCommand();
            command.CommandText = "SELECT (SELECT count(*) FROM player) + (SELECT count(*) FROM profile) + (SELECT count(*) FROM identity)";
            Assert.Equal(0L, command.ExecuteScalar());
            Assert.DoesNotContain("oken", File.ReadAllText(Path.Combine(folder, "preferences", "preferences.json")));
            Assert.False(File.Exists(Path.Combine(folder, Runtime.DeviceIdFile)));
            Assert.DoesNotContain(Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories), file => File.ReadAllBytes(file).AsSpan().IndexOf("Zebrafinch"u8) >= 0);
        });
        next.WaitFor(() => next.See("PrivacyPolicy") != null, "the terms");
        Assert.Equal((0, 0ul), (Saved.Home.Level, Saved.Common.PlayerId));
    }

    /// <summary>The server has forgotten the player, but its answer never came, and he asks again.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(130)]
    public void Who_leaves_for_good_can_ask_for_it_again_when_the_answer_was_lost(int pause)
    {
        using var game = Story.AtHome(withServer: true);
        Saved.Home.AvatarData.UserName = "Zebrafinch";
        game.Upload();
        game.TakeRoad("/api/account/confirm_delete").Losses.Enqueue(Loss.Behind);
        var failures = 0;
        AccountManager.Instance.DeleteAccount(() => failures++);
        game.WaitFor(() => failures == 1, "the lost answer");
        game.Wait(pause);
        Assert.False(game.Runtime.IsQuitting);
        AccountManager.Instance.DeleteAccount(() => failures++);
        game.WaitFor(() => game.Runtime.IsQuitting, "the end");
        game.ForgetComplaints();

        using var next = game.StartAgain(folder =>
            Assert.DoesNotContain(Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories), file => File.ReadAllBytes(file).AsSpan().IndexOf("Zebrafinch"u8) >= 0));
    }

    /// <summary>The save was damaged, there is no line, and the player gets on in a new village.</summary>
    [Fact]
    public void Who_began_anew_without_a_line_is_asked_which_village_goes_on()
    {
        using var game = Story.AtHome(withServer: true);
        Saved.Home.Level = 5;
        game.Upload();
        using var later = game.StartAgain(static folder =>
        {
            foreach (var save in Directory.GetFiles(Path.Combine(folder, "preferences"), "StorageData*"))
                File.WriteAllText(save, "torn");
        });
        DeepLinkPlugin.Instance.Open(new("willowmend://open?route=coupon&couponId=BRIDGE"));
        GoInWithoutLine(later);
        Saved.Home.Level = 7;
        later.Runtime.Device.Network = NetworkState.Local;
        later.WaitFor(() => later.CanTouch($"UIPopupChooseProgress/Root/{Device}/Button"), "the question");
        Assert.Equal(7, Saved.Home.Level);

        // What he called for meanwhile comes in the village that goes on.
        later.Press($"UIPopupChooseProgress/Root/{Server}/Button");
        later.Press($"UIPopupConfirmProgress/Root/{Server}/Button");
        later.Press(Ok);
        later.WaitFor(() => later.Scene == StatusType.BackLogin, "the door");
        later.EnterVillage();
        later.WaitFor(static () => DeepLinkModel.CouponList.Any(), "the coupon");
        later.ForgetComplaints();
    }

    /// <summary>Another device was only opened meanwhile.</summary>
    [Fact]
    public void Who_goes_in_before_the_line_is_there_is_not_called_back_for_nothing()
    {
        using var game = Story.AtHome(withServer: true);
        Saved.Home.Level = 5;
        game.Wait(5);
        game.Upload();
        using var later = game.StartAgain(static folder => ServerSave.Change(folder, static save => save["StorageHome"]!["sendBiIndex"] = 3));
        GoInWithoutLine(later);
        later.Wait(3);
        later.Runtime.Device.Network = NetworkState.Local;
        later.WaitFor(() => StorageManager.Instance.IsCompared, "the comparison");
        later.Wait(5);
        Assert.Null(later.See("UIPopupNotice"));
        later.ForgetComplaints();
    }

    /// <summary>The first device has newer content than the laptop.</summary>
    [Fact]
    public void A_device_that_does_not_know_the_newest_things_takes_none_of_them_away()
    {
        const int NewThing = 999_101, NewLook = 999_102, Gate = 101001;
        using var first = WithWord(level: 5, withCopies: true);
        using var newer = first.StartAgain(Offer);
        newer.EnterVillage();
        var board = MergeManager.Instance;
        var (used, kept) = (board.FindEmptyGrid(31), board.FindEmptyGrid(10));
        foreach (var cell in new[] { used, kept })
            board.SetNewBoardItem(cell, NewThing, (int)MergeItemStatus.open, RefreshItemSource.rewards);
        var order = TaskModuleManager.Instance.CurTaskList[0];
        (order.ItemIds[0], order.ItemNums[0]) = (NewThing, 2);
        var place = DecoWorld.NodeLib[Gate].Storage;
        (place.Status, place.CurrentItemId) = ((int)DecoNode.Status.Finish, NewLook);
        place.ItemsData[NewLook] = new() { Status = (int)DecoItem.Status.Owned };
        newer.Upload();

        using var older = newer.StartAgain(static folder => Directory.Delete(Path.Combine(folder, "server", "content"), recursive: true), device: "laptop");
        PrivacyModel.Instance.SetPrivacyAgreed(true);
        older.Press("UILogin/FacebookButton");
        SignIn(older);
        older.WaitFor(() => older.Scene == StatusType.Home, "the village");
        older.EnterBoard();
        board = MergeManager.Instance;
        Assert.All([used, kept], cell => Assert.Equal(MergeItemType.exp, MergeConfigManager.Instance.GetItemType(board.GetBoardItem(cell)!.Id)));
        Assert.DoesNotContain(NewThing, TaskModuleManager.Instance.CurTaskList[0].ItemIds);
        Assert.NotNull(DecoWorld.NodeLib[Gate].CurrentItem);
        board.RemoveBoardItem(used);
        older.Upload();
        older.ForgetComplaints();

        using var again = older.StartAgain(Offer);
        again.EnterVillage();
        again.EnterBoard();
        Assert.Equal((NewThing, 1), (MergeManager.Instance.GetBoardItem(kept)!.Id, Story.Owned(NewThing)));
        order = TaskModuleManager.Instance.CurTaskList[0];
        Assert.Equal((NewThing, 2), (order.ItemIds[0], order.ItemNums[0]));
        place = DecoWorld.NodeLib[Gate].Storage;
        Assert.Equal((NewLook, (int)DecoItem.Status.Owned), (place.CurrentItemId, place.ItemsData[NewLook].Status));
        Assert.True(MergeManager.Instance.IsShowedItemId(NewThing));

        static void Offer(string folder) => ServerContent.AddThing(folder, NewThing, like: 100101);
    }

    [Fact]
    public void A_sign_in_that_gets_lost_on_its_way_was_not_refused()
    {
        using var game = Story.AtHome(withServer: true);
        game.TakeRoad("/api/account/facebook").Losses.Enqueue(Loss.Before);
        SignInFromSettings(game);
        game.WaitFor(() => game.CanTouch(Ok), "the notice");
        Assert.StartsWith("The server is not answering", game.Read("UIPopupNotice/Root/MiddleGroup/TextHint"));
    }

    static void GoInWithoutLine(Story game)
    {
        game.Runtime.Device.Network = NetworkState.None;
        game.WaitFor(() => game.Scene == StatusType.Login, "the door");
        SampleGame.KnowTheWay();
        game.EnterVillage();
    }

    /// <summary>Somebody whose village has its word, and has reached the server.</summary>
    static Story WithWord(int level, bool withCopies = false)
    {
        var game = Story.AtHome(withServer: true, withCopies);
        Saved.Home.Level = level;
        Bind(game);
        game.Press(Ok);
        game.Upload();
        return game;
    }

    static void Bind(Story game)
    {
        SignInFromSettings(game);
        game.WaitFor(() => AccountManager.Instance.HasBindFacebook(), "the village to be bound");
    }

    static void SignInFromSettings(Story game)
    {
        game.Press(Settings);
        game.Press("UIPopupSet/Root/Rows/SaveButton");
        SignIn(game);
    }

    static void SignIn(Story game, string word = Word)
    {
        game.WaitFor(() => game.See("UIPopupSaveProgress") != null, "the sign-in");
        game.See("UIPopupSaveProgress/Root/Word")!.Get<TextField>()!.Text = word;
        game.Press("UIPopupSaveProgress/Root/FBSignButton");
    }

    static void Choose(Story game, string save)
    {
        game.Press($"UIPopupChooseProgress/Root/{save}/Button");
        game.Press($"UIPopupConfirmProgress/Root/{save}/Button");
    }

    static Story Arrive(Story before, string device, bool isKilled = false)
    {
        var game = before.StartAgain(device: device, isKilled: isKilled);
        PrivacyModel.Instance.SetPrivacyAgreed(true);
        game.WaitFor(() => game.Scene == StatusType.Login, "the door");
        return game;
    }

    /// <summary>One player with two devices, of which he uses one at a time, and who always chooses in the same way.</summary>
    sealed class TwoDevices(string choice) : IDisposable
    {
        Story now = Story.AtHome(withServer: true);
        int level = 1;

        /// <summary>What the card said of the village that he chose.</summary>
        string told = "";

        /// <summary>How often he was asked which village goes on.</summary>
        public int Choices { get; private set; }

        /// <summary>Signs in at the door, and goes on with what he chooses.</summary>
        public void SignIn(string device)
        {
            Take(device);
            AnswerUntil(() => now.CanTouch("UILogin/FacebookButton"));
            now.Press("UILogin/FacebookButton");
            DeviceStories.SignIn(now);
            AnswerUntil(IsHome);
            now.Upload();
        }

        /// <summary>Gets further on both devices, each by itself.</summary>
        public void PlayApart()
        {
            foreach (var device in (ReadOnlySpan<string>)["", "laptop"])
            {
                Take(device);
                now.Runtime.Device.Network = NetworkState.None;
                SampleGame.KnowTheWay();
                AnswerUntil(IsHome);
                Saved.Home.Level = ++level;
                now.Wait(6);
            }
        }

        /// <summary>Comes home with a line, and says what is there.</summary>
        public (int Level, ulong Player) Meet(string device)
        {
            Take(device);
            AnswerUntil(() => IsHome() && AccountManager.Instance.HasLogin && !StorageManager.Instance.InConflict);
            now.Upload();
            return (Saved.Home.Level, Saved.Common.PlayerId);
        }

        public void Dispose() => now.Dispose();

        /// <summary>The opening film comes first.</summary>
        bool IsHome() => now.Scene == StatusType.Home && Saved.Home.HasBeenHome;

        void Take(string device)
        {
            var before = now;
            now = Arrive(before, device);
            before.Dispose();
        }

        void AnswerUntil(Func<bool> isThere) => now.WaitFor(() =>
        {
            if (now.CanTouch($"UIPopupChooseProgress/Root/{choice}/Button"))
            {
                Choices++;
                told = now.Read($"UIPopupChooseProgress/Root/{choice}/Level");
                Choose(now, choice);
            }
            else if (now.CanTouch(Ok))
                now.Press(Ok);
            else if (now.CanTouch("UICGVideo/SkipButton"))
                now.Press("UICGVideo/SkipButton");
            else if (told != "" && IsHome())
            {
                Assert.StartsWith($"Level {Math.Max(1, Saved.Home.Level)} ", told);
                told = "";
            }
            else if (!isThere() && now.CanTouch("UILogin/PlayButton"))
                now.Press("UILogin/PlayButton");
            return isThere();
        }, "an end of all questions");
    }
}
