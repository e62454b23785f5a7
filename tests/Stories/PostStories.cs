namespace Willowmend.Stories;

/// <summary>What the player sets, and what he and the village write to each other.</summary>
public sealed class PostStories
{
    const string Top = "UIHomeMain/Root/Views/MainGroup/RightGroup/TopGroup/";
    const string Notes = "UIPopupContactUs/Root/Notes/Viewport/Content";

    static int Gems => UserData.Instance.GetRes((int)UserData.ResourceId.Diamond);

    [Fact]
    public void Settings_count_at_once_and_are_there_after_a_restart()
    {
        using var first = Story.AtHome();
        first.Press(Top + "ButtonSet");
        first.Press("UIPopupSet/Root/Rows/Music/Switch");
        Assert.True(Quelmar.AudioManager.Instance.MusicClose);
        var name = first.See("UIPopupSet/Root/PlayerGroup/Name")!.Get<TextField>()!;
        name.Text = "Ann";
        name.Text = "";
        name.Text = "Annie";
        first.Press("UIPopupSet/Root/PlayerGroup/EditButton");
        Assert.Equal(0..5, name.Selection);
        first.Press("UIPopupSet/Root/PlayerGroup/HeadGroup");
        Choose(first, "UIPopupSetHead/Root/Pictures/Viewport/Content", 2);
        first.Press("UIPopupSetHead/Root/OKButton");
        first.Press("UIPopupSet/Root/Rows/Ways/LanguageButton");
        Choose(first, "UIPopupLanguage/Root/Languages/Viewport/Content", 1);
        first.Press("UIPopupLanguage/Root/OKButton");
        first.WaitFor(() => first.Scene == StatusType.BackLogin, "the door");
        first.EnterVillage();
        Assert.Equal("Einstellungen", first.Read(Top + "ButtonSet/Text"));

        using var game = first.StartAgain();
        game.WaitFor(() => game.Scene == StatusType.Login, "the door");
        game.EnterVillage();
        game.Press(Top + "ButtonSet");
        game.WaitFor(() => game.See("UIPopupSet") != null, "the settings");
        Assert.Equal("Einstellungen", game.Read("UIPopupSet/Root/Title"));
        Assert.Equal("Annie", game.See("UIPopupSet/Root/PlayerGroup/Name")!.Get<TextField>()!.Text);
        Assert.Equal("Head_Biscuit", game.See("UIPopupSet/Root/PlayerGroup/HeadGroup/Head")!.Get<Image>()!.Sprite!.Name);
        Assert.False(game.See("UIPopupSet/Root/Rows/Music/Switch")!.Get<Toggle>()!.IsOn);
        Assert.True(game.See("UIPopupSet/Root/Rows/Sound/Switch")!.Get<Toggle>()!.IsOn);
        Assert.True(Quelmar.AudioManager.Instance.MusicClose);
    }

    [Fact]
    public void A_letter_gives_what_is_in_it_once()
    {
        using var game = Story.AtHome(withServer: true);
        game.WaitFor(() => MailDataModel.Instance.HasNoReadMails(), "the first letter");
        var gems = Gems;
        game.Press(Top + "ButtonMail");
        game.WaitFor(() => game.See("UIPopupMailList") != null, "the letters");
        game.Press(game.See("UIPopupMailList/Root/MiddleGroup/Viewport/Content")!.Children[0].Find("Button")!);
        game.WaitFor(() => game.See("UIPopupMail") != null, "the letter");
        Assert.Equal("Welcome to Willowmend", game.Read("UIPopupMail/Root/Title"));

        game.Press("UIPopupMail/Root/ReplayButton");
        game.WaitFor(() => game.See("UIPopupReward") != null, "the presents");
        Assert.Equal(gems + 20, Gems);
        game.Wait(1.5);
        game.Press("UIPopupReward/Root/getRward");
        game.WaitFor(() => game.See("UIPopupMailList") == null && game.See("UIPopupMail") == null, "the box to close");

        game.Wait(130);
        Assert.Equal((0, gems + 20), (MailDataModel.Instance.Mails.Count, Gems));
    }

    /// <summary>Over the fifth lies the button that takes what is in it.</summary>
    [Fact]
    public void A_double_click_on_a_letter_only_opens_it()
    {
        const int Letters = 5;
        using var first = Story.AtHome(withServer: true);
        using var game = first.StartAgain(static folder =>
        {
            for (var i = 1; i < Letters; i++)
                File.WriteAllText(Path.Combine(folder, $"server/live/mails/{i}.json"), """{ "texts": { "en": { "title": "Shells", "message": "Sorted by size." } }, "rewards": [{ "id": 102, "count": 30 }] }""");
        });
        game.EnterVillage();
        game.WaitFor(static () => MailDataModel.Instance.Mails.Count == Letters, "the letters");
        game.Press(Top + "ButtonMail");
        game.Wait(1);
        var place = Interface.ToScreen(game.See("UIPopupMailList/Root/MiddleGroup/Viewport/Content")!.Children[^1].Position);
        game.Tap(place);
        game.Wait(0.2);
        game.Tap(place);
        game.Wait(1);
        Assert.NotNull(game.See("UIPopupMail"));
    }

    [Fact]
    public void Presents_whose_answer_was_lost_come_after_the_next_start_and_only_then()
    {
        using var first = Story.AtHome(withServer: true);
        first.WaitFor(() => MailDataModel.Instance.HasNoReadMails(), "the first letter");
        var (gems, isTaken) = (Gems, false);
        // The program ends when the server has handed the letter out, but nobody has heard of it yet.
        Saved.Common.Extensions["mail:welcome"] = "101,20";
        APIManager.Instance.Send<CClaimMail, SClaimMail>(new() { MailId = "welcome" }, _ => isTaken = true);
        first.WaitFor(() => isTaken, "the server");

        using var second = Return(first);
        second.WaitFor(() => second.See("UIPopupReward") != null, "the presents");
        Assert.Equal(gems + 20, Gems);

        using var third = Return(second);
        third.Wait(130);
        Assert.Equal(gems + 20, Gems);
    }

    [Fact]
    public void An_open_letter_that_was_taken_already_brings_its_presents_and_goes()
    {
        using var game = Story.AtHome(withServer: true);
        game.WaitFor(UIPopupMailController.CanShowUI, "the first letter");
        var (gems, isTaken) = (Gems, false);
        APIManager.Instance.Send<CClaimMail, SClaimMail>(new() { MailId = "welcome" }, _ => isTaken = true);
        game.WaitFor(() => isTaken, "the server");

        game.Press("UIPopupMail/Root/ReplayButton");
        game.WaitFor(() => game.See("UIPopupReward") != null, "the presents");
        Assert.Equal((gems + 20, 0), (Gems, MailDataModel.Instance.Mails.Count));
        Assert.StartsWith("This letter has left the box", game.Read("UIPopupNotice/Root/MiddleGroup/TextHint"));
    }

    [Fact]
    public void The_village_answers_notes_and_questions()
    {
        using var first = Story.AtHome(withServer: true);
        var player = Saved.Common.PlayerId;
        using var game = Return(first, folder =>
        {
            var replies = Directory.CreateDirectory(Path.Combine(folder, "server", "live", "replies")).FullName;
            File.WriteAllText(Path.Combine(replies, "1.json"), $$"""{"player":{{player}},"sent":"2026-01-01T08:00:00Z","message":"<b>Ours</b> too."}""");
        });
        game.Press(Top + "ButtonSet");
        game.Press("UIPopupSet/Root/Rows/Ways/ChatButton");
        game.WaitFor(() => Said(game).Count == 2, "the answer, and what others ask");
        Assert.Equal("<b>Ours</b> too.", Said(game)[0].Replace("\u2060", ""));

        game.Press("UIPopupContactUs/Root/SendButton");
        game.Press("UIPopupNotice/Root/ButtonGroup/ButtonNew");
        game.Wait(1);
        game.See("UIPopupContactUs/Root/Message")!.Get<TextField>()!.Text = "My oven is cold.";
        game.Press("UIPopupContactUs/Root/SendButton");
        game.WaitFor(() => Said(game).Count == 3, "the note and a greeting");
        Assert.Equal("My oven is cold.", Said(game)[1]);
        game.Wait(0.5);
        AskFirst(game);
        game.WaitFor(() => Said(game).Count == 5, "the question and its answer");
        Assert.StartsWith("It comes back by itself", Said(game)[4]);

        game.PressBack();
        game.WaitFor(() => game.See("UIPopupSet") != null, "the settings");
    }

    [Fact]
    public void Who_plays_without_others_is_promised_no_answer_and_asked_for_no_address()
    {
        using var game = Story.AtHome(withServer: true);
        ConfigurationController.Instance.IsServerOwn = true;
        UIManager.Instance.OpenHomeWindow(UINameConst.UIContactUs);
        game.Wait(1);
        game.WaitFor(() => Said(game).Count == 1, "what the village knows");
        Assert.Contains("only this computer", Said(game)[0]);
        Assert.Null(game.See("UIPopupContactUs/Root/Email"));
        var (notes, field) = (game.See("UIPopupContactUs/Root/Notes")!, game.See("UIPopupContactUs/Root/Message")!);
        Assert.InRange(Interface.ToScreen(notes.PointToWorld(new(notes.Rect!.Local.Min, 0))).Y - Interface.ToScreen(field.PointToWorld(new(field.Rect!.Local.Max, 0))).Y, 0, 80);

        game.See("UIPopupContactUs/Root/Message")!.Get<TextField>()!.Text = "My oven is cold.";
        game.Press("UIPopupContactUs/Root/SendButton");
        game.WaitFor(() => Said(game).Count == 2, "the note and a greeting");
        Assert.StartsWith("Noted, on this computer only", Said(game)[1]);

        game.PressBack();
        game.WaitFor(() => game.See("UIPopupSet") != null, "the settings");
        game.Press("UIPopupSet/Root/Rows/Ways/ChatButton");
        game.WaitFor(() => Said(game).Count == 2, "the note, and what the village knows");
        game.Wait(1);
        AskFirst(game);
        game.WaitFor(() => Said(game).Count == 4, "the question and its answer");
        Assert.Equal("My oven is cold.", Said(game)[0]);
        Assert.StartsWith("It comes back by itself", Said(game)[3]);
    }

    [Fact]
    public void Who_misses_a_purchase_finds_support_and_then_the_village()
    {
        using var game = Story.AtHome();
        IAPChecker.UIMainController.OpenSample();
        game.Press("UIMain/Root/ContactUs/ContactButton");
        game.WaitFor(() => game.See("UIPopupContactUs") != null, "support");
        game.Wait(1);
        game.PressBack();
        game.Wait(2);
        Assert.Equal((true, null), (game.CanTouch(Top + "ButtonSet"), game.See("UIPopupSet")));
    }

    [Fact]
    public void A_coupon_in_a_link_comes_as_a_letter_and_is_given_once()
    {
        const int Coins = (int)UserData.ResourceId.Coin;
        var bridge = new Uri("willowmend://open?route=coupon&couponId=BRIDGE");
        using var first = Story.AtHome(withServer: true);
        var coins = UserData.Instance.GetRes(Coins);
        // Its answer is lost with the program.
        var isTaken = false;
        APIManager.Instance.Send<CClaimCoupon, SClaimCoupon>(new() { CouponId = "BRIDGE" }, _ => isTaken = true);
        first.WaitFor(() => isTaken, "the server");

        // The program ends once more while the letter is open.
        using var second = Return(first);
        DeepLinkPlugin.Instance.Open(bridge);
        second.WaitFor(() => second.See("UIPopupMail") != null, "the letter");
        Assert.Equal("From the ferryman", second.Read("UIPopupMail/Root/Title"));
        Assert.Equal(coins, UserData.Instance.GetRes(Coins));

        using var third = Return(second);
        third.Press("UIPopupMail/Root/ReplayButton");
        third.WaitFor(() => third.See("UIPopupReward") != null, "the coupon's things");
        Assert.Equal(coins + 200, UserData.Instance.GetRes(Coins));
        DeepLinkPlugin.Instance.Open(bridge);
        DeepLinkPlugin.Instance.Open(new("willowmend://open?route=news"));
        third.WaitFor(() => third.See("UIPopupNotice") != null, "the server's answer");
        Assert.StartsWith("This coupon brings nothing", third.Read("UIPopupNotice/Root/MiddleGroup/TextHint"));

        using var fourth = Return(third);
        fourth.Wait(5);
        Assert.Null(fourth.See("UIPopupMail"));
        Assert.Equal(coins + 200, UserData.Instance.GetRes(Coins));
    }

    [Fact]
    public void Coupons_that_are_called_for_one_after_the_other_all_come()
    {
        using var game = Story.AtTheDoor(withServer: true);
        File.WriteAllText(Path.Combine(game.Runtime.DataFolder!, "server/live/coupons/SPRING.json"), """{ "title": "", "message": "", "rewards": [{ "id": 102, "count": 30 }] }""");
        DeepLinkPlugin.Instance.Open(new("willowmend://open?route=coupon&couponId=BRIDGE"));
        DeepLinkPlugin.Instance.Open(new("willowmend://open?route=coupon&couponId=NONE"));
        game.EnterVillage();
        game.WaitFor(() => game.See("UIPopupMail") != null, "the first coupon");
        game.Runtime.Device.Network = NetworkState.None;
        DeepLinkPlugin.Instance.Open(new("willowmend://open?route=coupon&couponId=SPRING"));
        game.Wait(2);

        using var later = Return(game);
        later.WaitFor(static () => DeepLinkModel.CouponList.Count() == 2, "both");
        var coins = Story.Owned((int)UserData.ResourceId.Coin);
        while (DeepLinkModel.GiveCoupon()) { }
        Assert.Equal(coins + 230, Story.Owned((int)UserData.ResourceId.Coin));
    }

    /// <summary>Content and coupon came out while the player was in his village.</summary>
    [Fact]
    public void A_thing_in_a_coupon_that_came_with_newer_content_waits_until_that_is_here()
    {
        const int newThing = 999_101;
        using var game = Story.AtHome(withServer: true);
        var coins = UserData.Instance.GetRes((int)UserData.ResourceId.Coin);
        ServerContent.AddThing(game.Runtime.DataFolder!, newThing, like: 100101);
        File.WriteAllText(Path.Combine(game.Runtime.DataFolder!, "server/live/coupons/NEW.json"),
            $$"""{ "title": "", "message": "", "rewards": [{ "id": {{newThing}}, "count": 1 }, { "id": 102, "count": 200 }] }""");
        game.Wait(2);
        DeepLinkPlugin.Instance.Open(new("willowmend://open?route=coupon&couponId=NEW"));
        game.Press("UIPopupMail/Root/ReplayButton");
        game.WaitFor(() => game.See("UIPopupReward") != null, "what is known of it");
        Assert.Equal(coins + 200, UserData.Instance.GetRes((int)UserData.ResourceId.Coin));

        using var later = Return(game);
        later.Press("UIPopupMail/Root/ReplayButton");
        later.WaitFor(() => MergeManager.Instance.storageBoard.Rewards.Exists(static thing => thing.Id == newThing), "the rest");
        Assert.Equal(coins + 200, UserData.Instance.GetRes((int)UserData.ResourceId.Coin));
    }

    [Fact]
    public void A_new_player_who_was_called_by_a_link_gets_its_coupon_on_a_way_home_from_the_board()
    {
        using var game = Story.AtTheDoor(withServer: true);
        Saved.Home.Guide.GuideFinished.Clear();
        DeepLinkPlugin.Instance.Open(new("willowmend://open?route=coupon&couponId=BRIDGE"));
        game.EnterVillage();
        game.WaitFor(static () => DeepLinkModel.CouponList.Any(), "the coupon");
        game.Press("UICGVideo/SkipButton");
        Assert.Null(game.See("UIPopupMail"));
        SampleGame.KnowTheWay();
        GuideSubSystem.Instance.CloseCurrent();

        game.EnterBoard();
        game.Press("MergeMain/Root/BottomGroup/BackBtn");
        game.WaitFor(() => game.See("UIPopupMail") != null, "the letter");
        Assert.Equal("From the ferryman", game.Read("UIPopupMail/Root/Title"));
    }

    [Fact]
    public void Reminders_wait_only_while_the_player_is_away()
    {
        using var game = Story.AtHome();
        var reminders = (KeptReminders)OutsideServices.Instance.Reminders;
        EnergyModel.Instance.SetEnergy(EnergyModel.Instance.MaxEnergyNum - 1, isEvent: true);

        game.Runtime.Pause(true);
        Assert.Equal([1, 2, 3, 4, 5], reminders.Scheduled.Keys);
        Assert.Equal("Your energy is full and the village is awake.", reminders.Scheduled[5].Text);
        Assert.InRange(reminders.Scheduled[5].After.TotalMinutes, 1, 3);

        game.Runtime.Pause(false);
        Assert.Empty(reminders.Scheduled);
    }

    /// <summary>Presses the first question below the notes.</summary>
    static void AskFirst(Story game) => game.Press(game.See(Notes)!.Children[^1].Find("Card/Questions")!.Children[0]);

    static List<string> Said(Story game) =>
        [.. (game.See(Notes)?.Children ?? []).Where(note => note.IsActive).Select(note => note.Find("Card/Text")!.Get<Label>()!.Text)];

    static void Choose(Story game, string list, int index)
    {
        game.WaitFor(() => game.See(list) != null, list);
        game.Press(game.See(list)!.Children[index]);
    }

    static Story Return(Story before, Action<string>? meanwhile = null)
    {
        var game = before.StartAgain(meanwhile);
        game.WaitFor(() => game.Scene == StatusType.Login, "the door");
        game.EnterVillage();
        return game;
    }
}
