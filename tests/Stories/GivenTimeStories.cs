namespace Willowmend.Stories;

/// <summary>Times that were won or paid, and clocks that are wrong.</summary>
public class GivenTimeStories
{
    const int Week = 4501, Month = 4502;

    static readonly TimeSpan day = TimeSpan.FromDays(1), hour = TimeSpan.FromHours(1);
    static readonly int[] all = [7 * 24, 2, 2, 2], none = [0, 0, 0, 0];

    public enum Server { None, InTheProgram, Elsewhere }

    /// <summary>The clock is wrong while the times run; then when they are given, and until it is put right.</summary>
    [Theory]
    [InlineData(Server.None)]
    [InlineData(Server.InTheProgram)]
    [InlineData(Server.Elsewhere)]
    public void Given_times_last_as_long_as_time_passes_whatever_the_clock_shows(Server server)
    {
        using var game = server == Server.InTheProgram ? Story.AtTheDoor(withServer: true, at: new(2026, 1, 23, 9, 0, 0, TimeSpan.Zero)) : Story.AtTheDoor(server != Server.None);
        game.EnterVillage();
        foreach (var wrong in (TimeSpan[])[-8 * hour, 8 * hour, -22 * day, 22 * day, -365 * day, 365 * day])
        {
            Give();
            foreach (var shift in (TimeSpan[])[default, wrong, -wrong])
                Look(shift, all);
            game.Skip(8 * day);
            Look(wrong, none);
            Give();
            foreach (var shift in (TimeSpan[])[default, -wrong])
                Look(shift, all);
            game.Skip(8 * day);
            foreach (var shift in (TimeSpan[])[default, wrong, -wrong])
                Look(shift, none);
        }

        void Look(TimeSpan shift, int[] hours)
        {
            game.Runtime.Clocks.DeviceShift += shift;
            Assert.Equal(hours, Left());
            game.Wait(1);
            Assert.Equal(hours, Left());
        }
    }

    /// <summary>The device's clock is three weeks behind that of the server, which one evening doesn't answer.</summary>
    [Fact]
    public void Given_times_outlive_an_evening_without_a_server()
    {
        var game = Story.AtHome(withServer: true);
        Assert.True(MasterCardModel.Instance.PurchaseSuccess(GlobalConfigManager.Instance.GetTableShopByID(Month)!));
        var days = Days();
        var evening = game.StartAgain();
        evening.Runtime.Device.Network = NetworkState.None;
        GoIn(evening);
        Assert.Equal(days, Days());
        using var later = evening.StartAgain();
        GoIn(later);
        Assert.Equal(days, Days());

        static int Days() => (int)Math.Round(CardLeft / day.TotalMilliseconds);
    }

    /// <summary>The program is its own server, so that another season runs while the clock is wrong, or none.</summary>
    [Theory]
    [InlineData(22)]
    [InlineData(-22)]
    public void A_ticket_for_the_fair_outlives_an_evening_with_a_wrong_clock(int days)
    {
        var game = Story.AtTheDoor(withServer: true, at: new(2026, 1, 23, 9, 0, 0, TimeSpan.Zero));
        Saved.Home.Level = 12;
        game.EnterVillage();
        game.WaitFor(() => BattlePassModel.Instance.IsOpened(), "the fair");
        Assert.True(BattlePassModel.Instance.PurchaseSuccess(new() { id = BattlePassConfigManager.Instance.Settings!.shopItemId }));
        game.Runtime.Clocks.DeviceShift += days * day;
        var evening = game.StartAgain();
        GoIn(evening);
        Visit.SendAway(evening);
        evening.Runtime.Clocks.DeviceShift -= days * day;
        using var later = evening.StartAgain();
        GoIn(later);
        later.WaitFor(() => BattlePassModel.Instance.IsOpened(), "the fair");
        Assert.True(BattlePassModel.Instance.IsPurchase());
    }

    /// <summary>They end a time when as much of it is over as they once noted.</summary>
    [Fact]
    public void Older_programs_find_no_note_that_cuts_an_added_time_short()
    {
        using var game = Story.AtHome();
        const int Clock = (int)TMatch.ItemType.TMClockInfinity;
        (Saved.Home.MasterCard.Seconds, Saved.Home.UnlimitEnergySeconds, Saved.CurrencyTMatch.UnlimitEnergySeconds, Saved.TMatch.UnlimitItemSeconds[Clock]) = (60, 60, 60, 60);
        Give();
        Assert.Equal((0, 0, 0, 0), (Saved.Home.MasterCard.Seconds, Saved.Home.UnlimitEnergySeconds, Saved.CurrencyTMatch.UnlimitEnergySeconds, Saved.TMatch.UnlimitItemSeconds[Clock]));
    }

    [Fact]
    public void Looking_at_what_is_left_changes_nothing()
    {
        using var game = Story.AtHome();
        Give();
        Left();
        var version = StorageManager.Instance.LocalVersion;
        game.Runtime.Clocks.Sleep(3 * hour);
        Assert.Equal([7 * 24 - 3, 0, 0, 0], Left());
        Assert.Equal(version, StorageManager.Instance.LocalVersion);
    }

    static long CardLeft => GivenClock.OfCard.LeftUntil(Saved.Home.MasterCard.EndTime);

    static void GoIn(Story game)
    {
        game.WaitFor(() => game.Scene == StatusType.Login, "the login");
        game.EnterVillage();
        game.Wait(3);
        game.ForgetComplaints();
    }

    static void Give()
    {
        Assert.True(MasterCardModel.Instance.PurchaseSuccess(GlobalConfigManager.Instance.GetTableShopByID(Week)!));
        var time = (long)(2 * hour).TotalMilliseconds;
        EnergyModel.Instance.AddEnergyUnlimitedTime(time, new(BiEventTamberlin.Types.ItemChangeReason.Debug));
        TMatch.EnergyModel.Instance.AddEnergyUnlimitedTime(time);
        TMatch.UnlimitItemModel.Instance.AddUnlimitedItemTime(TMatch.ItemType.TMClockInfinity, time);
    }

    /// <summary>Hours of the card, energy, hearts and a helper.</summary>
    static int[] Left() =>
    [
        .. new[]
        {
            CardLeft, EnergyModel.Instance.EnergyUnlimitedLeftTime(),
            TMatch.EnergyModel.Instance.EnergyUnlimitedLeftTime(), TMatch.UnlimitItemModel.Instance.UnlimitedItemLeftTime(TMatch.ItemType.TMClockInfinity),
        }.Select(static left => (int)Math.Round(left / hour.TotalMilliseconds)),
    ];
}
