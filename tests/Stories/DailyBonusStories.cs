namespace Willowmend.Stories;

/// <summary>What Biscuit digs out, day after day.</summary>
public class DailyBonusStories
{
    /// <summary>Biscuit waits until the player has filled as many.</summary>
    const int OrdersBefore = 20;

    static DailyBonusModel Model => DailyBonusModel.Instance;
    static StorageDailyBonus Record => Saved.Home.DailyBonus;

    /// <summary>Each round is a day later by so many days; then the day of the week that waits, and the chests so far.</summary>
    [Fact]
    public void Each_day_pays_once_a_missed_one_begins_anew_and_chests_open_on_the_way()
    {
        using var game = Story.AtHome();
        SampleGame.FillOrders(OrdersBefore);
        var paid = 0;
        foreach (var (days, expected) in ((int, int)[])[(0, 1), (1, 2), (1, 3), (2, 1), (1, 2), (1, 3), (1, 4), (1, 5), (1, 6), (1, 7), (1, 1)])
        {
            game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(days);
            Assert.Equal([expected], Enumerable.Range(1, 7).Where(day => Model.GetDailyBonusState(day) == DailyBonusModel.BonusState.CanClaim));
            Claim(expected);
            Assert.False(Model.CheckIsHaveCanClaim());
        }
        for (var day = 2; paid < 28; day = day % 7 + 1)
        {
            game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(1);
            Claim(day);
        }
        Assert.Equal([7, 14, 21, 28], Enumerable.Range(1, 28).Where(day => Model.GetDailyBonusChest(day) != null));
        Assert.Equal(7, Model.GetDailyBonusChest(35)!.Day);

        void Claim(int day)
        {
            var (present, chest) = (Model.GetDailyBonus(day)!, Model.GetDailyBonusChest(++paid));
            Story.Gives([.. present.ItemId, .. chest?.ItemId ?? []], [.. present.ItemNum, .. chest?.ItemNum ?? []], () => Model.ClaimBonus(day), $"Present {paid}");
            Assert.False(Model.ClaimBonus(day));
            Assert.Equal(paid, Record.TotalClaimDay);
        }
    }

    [Fact]
    public void Whoever_comes_each_day_by_his_own_clock_keeps_the_row()
    {
        using var game = Story.AtHome();
        game.Runtime.Clocks.Zone = TimeZoneInfo.CreateCustomTimeZone("west", TimeSpan.FromHours(-5), null, null);
        SampleGame.FillOrders(OrdersBefore);
        // Monday afternoon and Tuesday evening.
        foreach (var (day, hour) in new[] { (5, 15), (6, 20) })
        {
            game.SetClocks(new(2026, 1, day, hour, 0, 0, TimeSpan.FromHours(-5)));
            Assert.True(Model.ClaimBonus(day - 4));
        }
    }

    /// <summary>He plays at nine in the evening, flies at ten, and plays when he lands: one date is missing. Later he flies back, and has one twice.</summary>
    [Theory]
    [InlineData("Pacific/Auckland", 13)]
    [InlineData("Australia/Sydney", 15)]
    public void Who_flies_over_the_date_line_keeps_his_row_and_gets_no_day_twice(string to, int hours)
    {
        using var game = Story.AtHome();
        SampleGame.FillOrders(OrdersBefore);
        var (here, there) = (TimeZoneInfo.FindSystemTimeZoneById("America/Los_Angeles"), TimeZoneInfo.FindSystemTimeZoneById(to));
        game.Runtime.Clocks.Zone = here;
        for (var day = 1; day <= 5; day++)
        {
            game.SetClocks(new(2026, 6, day, 21, 0, 0, TimeSpan.FromHours(-7)));
            Assert.True(Model.ClaimBonus(day));
        }
        game.Skip(TimeSpan.FromHours(1 + hours));
        game.Runtime.Clocks.Zone = there;
        Assert.True(Model.ClaimBonus(6));
        // Who looks at another zone's calendar finds nothing new.
        for (var flight = 0; flight < 4; flight++)
        {
            game.Runtime.Clocks.Zone = flight % 2 == 0 ? here : there;
            Assert.False(Model.CheckIsHaveCanClaim());
        }
        game.Runtime.Clocks.Zone = here;
        game.Skip(TimeSpan.FromDays(2));
        Assert.True(Model.ClaimBonus(7));
    }

    /// <summary>He takes the present of that evening, too.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void An_evening_with_a_clock_that_is_ahead_costs_no_present(int days)
    {
        using var game = Story.AtHome();
        SampleGame.FillOrders(OrdersBefore);
        var presents = 0;
        Come();
        game.Runtime.Clocks.DeviceShift += TimeSpan.FromDays(days);
        Come();
        game.Runtime.Clocks.DeviceShift -= TimeSpan.FromDays(days);
        for (var day = 1; day <= 5; day++)
        {
            Come();
            game.Skip(TimeSpan.FromDays(1));
        }
        Come();
        Assert.InRange(presents, 6, 7);

        void Come() => presents += Enumerable.Range(1, 7).Count(day => Model.ClaimBonus(day));
    }

    [Fact]
    public void A_day_without_him_ends_the_row_that_his_save_counts()
    {
        using var game = Story.AtHome();
        Assert.Equal((1u, 2u, 1u), (RowAfter(0), RowAfter(1), RowAfter(2)));

        uint RowAfter(int days)
        {
            game.Skip(TimeSpan.FromDays(days));
            AccountManager.Instance.RefreshActiveDays();
            return Saved.Common.ActiveData.ContinuousActiveDays;
        }
    }

    /// <summary>The save is of a player who comes each morning at nine, and whose days once began at midnight in Greenwich.</summary>
    [Theory]
    [InlineData(10)]
    [InlineData(0)]
    [InlineData(-8)]
    public void A_row_of_days_outlives_another_way_to_count_them(int zone)
    {
        using var game = Story.AtHome();
        SampleGame.FillOrders(OrdersBefore);
        game.Runtime.Clocks.Zone = TimeZoneInfo.CreateCustomTimeZone("home", TimeSpan.FromHours(zone), null, null);
        DateTimeOffset yesterday = new(2026, 1, 5, 9, 0, 0, TimeSpan.FromHours(zone));
        Record.LastLoginDay = Record.LastClaimDailyBonusDay = (int)(yesterday.ToUnixTimeSeconds() / 86_400);
        (Record.ConsecutiveLoginDays, Record.HasOwnDays) = (4, false);
        for (var day = 5; day <= 7; day++)
        {
            game.SetClocks(yesterday.AddDays(day - 4));
            Assert.True(Model.ClaimBonus(day));
        }
    }

    [Fact]
    public void A_present_that_was_left_lying_is_not_ticked_off()
    {
        using var game = Story.AtHome();
        SampleGame.FillOrders(OrdersBefore);
        Assert.True(Model.ClaimBonus(1));
        for (var day = 2; day <= 3; day++)
        {
            game.Skip(TimeSpan.FromDays(1));
            Assert.Equal(DailyBonusModel.BonusState.CanClaim, Model.GetDailyBonusState(day));
        }

        UIManager.Instance.OpenHomeWindow(UINameConst.UIDailyBouns);
        game.Wait(1);
        var beds = game.See("UIDailyBouns/Root/Content")!.Children;
        Assert.Equal([true, false, false], beds.Take(3).Select(static bed => bed.Find("Finish")!.ActiveSelf));
        Assert.Equal([false, true, true], beds.Take(3).Select(static bed => bed.Find("Reward")!.ActiveSelf));

        for (var day = 0; day < 5; day++)
            game.Skip(TimeSpan.FromDays(1));
        Assert.Equal(1, Model.CheckConsecutiveLoginDays());
        Assert.False(Model.IsMissed(2));
    }

    [Fact]
    public void Biscuit_finds_three_more_things_a_day_for_who_watches_films()
    {
        const string More = "UIDailyBouns/Root/Rest/ButtonRv";
        using var game = Story.AtHome(withServer: true);
        SampleGame.FillOrders(OrdersBefore);
        Saved.Home.Level = 5;
        Assert.True(Model.ClaimBonus(1));
        game.Wait(2);
        game.Press("UIPopupReward/Root/getRward");
        game.Wait(3);

        var (energy, gems) = (Story.Owned(201), Story.Owned(101));
        for (var film = 0; film < 3; film++)
        {
            game.WaitFor(AdSubSystem.Instance.IsRVReady, "a film");
            UIManager.Instance.OpenHomeWindow(UINameConst.UIDailyBouns);
            game.Press(More);
            game.Wait(1);
            game.Press("UIPopupDaily/Root/ReplayButton");
            game.Wait(13);
            game.Press("UIPopupReward/Root/getRward");
            game.Wait(3);
        }
        Assert.Equal((energy + 25, gems + 3, 1), (Story.Owned(201), Story.Owned(101), MergeManager.Instance.GetRewardCount()));
        Assert.Null(game.See(More));
    }

    /// <summary>The server may set it so for a group of players.</summary>
    [Fact]
    public void Who_gets_the_finds_for_nothing_finds_three_different_things_too()
    {
        using var game = Story.AtHome();
        AdConfigHandle.Instance.GetCommon()!.DailyRewardType = 1;
        var (energy, gems, dolls) = (Story.Owned(201), Story.Owned(101), Story.Owned(50001));
        for (var find = 0; find < 3; find++)
        {
            UIPopupDailyController.ShowUI();
            game.Press("UIPopupDaily/Root/FreeButton");
            game.Wait(1);
            game.Press("UIPopupReward/Root/getRward");
            game.Wait(3);
        }
        Assert.Equal((energy + 25, gems + 3, dolls + 1), (Story.Owned(201), Story.Owned(101), Story.Owned(50001)));
    }

    [Fact]
    public void The_window_stays_until_the_present_is_taken_and_gives_it()
    {
        using var game = Story.AtHome();
        SampleGame.FillOrders(OrdersBefore);
        UIManager.Instance.OpenHomeWindow(UINameConst.UIDailyBouns);
        game.Wait(1);
        Assert.Null(game.See("UIDailyBouns/Root/CloseButton"));
        var present = Model.GetDailyBonus(1)!;
        var before = Story.Owned(present.ItemId[0]);

        game.Press("UIDailyBouns/Root/Button");
        game.Wait(2);
        game.Press("UIPopupReward/Root/getRward");
        game.WaitFor(() => game.See("UIDailyBouns") == null, "the window to go");
        Assert.Equal(before + present.ItemNum[0], Story.Owned(present.ItemId[0]));
    }
}
