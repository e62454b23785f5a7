using Willowmend.Game.Tests;

namespace TMatch.Tests.Economy;

/// <summary>What a player has on the ferry.</summary>
public sealed class ItemTests : PlayerTest
{
    const int Coin = (int)ResourceId.TMCoin, Heart = (int)ResourceId.TMEnergy, Magnet = (int)ResourceId.TMMagnet, EndlessHearts = 100016, EndlessClock = 100018;

    static readonly string[] names = ["global", "itemrewards", "itemconfig", "shop", "iapamountbi", "pushnotification", "globalstring", "globalnumber",
        "newversionreward", "decoworld", "countrytocontinent", "guide", "playerhead", "loadingtransition", "storyrole", "story"];

    readonly List<string> told = [];

    public ItemTests()
    {
        var host = new SubSystemManager();
        host.AddGroup("Gameplay");
        new TripleMatchFeature().AddSystems(host);
        TMatchShopConfigManager.Instance.InitConfig("{" + string.Join(",", names.Select(name => $"\"{name}\":[" + (name != "itemconfig" ? "" : """
            {"id":100001,"type":1001,"name":"coin","initialNum":200},
            {"id":100002,"type":1002,"name":"heart","max":5,"initialNum":5,"autoClaim":1,"autoClaimInterval":1800,"exchange":100001,"price":20},
            {"id":100003,"type":1003,"name":"star","autoClaim":1,"max":9},
            {"id":100010,"type":1004,"name":"magnet","max":3,"ignoreMax":true},
            {"id":100016,"type":1010,"name":"endless","infiniityTime":3600},
            {"id":100018,"type":1012,"name":"clock","infiniityTime":600}
            """) + "]")) + "}");
        Items.InitCfg();
        ItemAutoClaimModel.Instance.InitCfg();
        EventDispatcher.Instance.AddEventListener<ItemChangeEvent>(change => told.Add($"{change.Id} {change.Delta:+0;-0} = {change.Count}"));
    }

    static ItemModel Items => ItemModel.Instance;

    [Fact]
    public void Nobody_has_more_than_the_most_unless_it_was_paid_for()
    {
        Assert.True(Items.Add(Heart, 3));
        Assert.True(Items.Add(Heart, 5));
        Assert.False(Items.Add(Heart, 1));
        Assert.True(Items.Add(Heart, 2, isPaid: true));
        Assert.True(Items.Add(Magnet, 7));
        Assert.True(Items.Cost(Heart, 0));
        Frames(1);

        Assert.Equal([$"{Heart} +3 = 3", $"{Heart} +2 = 5", $"{Heart} +2 = 7", $"{Magnet} +7 = 7", $"{Heart} +0 = 7"], told);
        Assert.False(Items.Add([Heart, Coin], [1, 5]));
        Assert.Equal(5, Items.GetNum(Coin));
    }

    [Fact]
    public void What_is_bought_is_charged_for_as_far_as_there_is_room()
    {
        Items.Add(Coin, 59);
        Items.Add(Heart, 3);

        Assert.True(Items.Buy(Heart, 5));
        Assert.Equal((5, 19), (Items.GetNum(Heart), Items.GetNum(Coin)));
        Assert.False(Items.Buy(Heart, 1));
        Assert.Equal(19, Items.GetNum(Coin));

        Items.Cost(Heart, 1);
        Assert.False(Items.Buy(Heart, 1));
        Assert.False(Items.Buy(Magnet, 1));
        Assert.False(Items.Cost(Coin, 20));
        Assert.Equal(["Buy item failed! Cause diamond 20 not enough!", "Buy item failed! Cause item 100010 not for sale!",
            "Cost item 100001 failed! Cause item num is not enough!"], Complaints);
        Complaints.Clear();
    }

    [Fact]
    public void Endless_times_are_added_to_those_that_run()
    {
        Items.Add(EndlessHearts, 2);
        Assert.InRange(EnergyModel.Instance.EnergyUnlimitedLeftTime(), 7_198_000, 7_200_000);
        Pass(minutes: 90);
        Items.Add(EndlessHearts, 1);
        Assert.InRange(EnergyModel.Instance.EnergyUnlimitedLeftTime(), 5_397_000, 5_400_000);
        Pass(minutes: 100);
        Assert.False(EnergyModel.Instance.IsEnergyUnlimited());

        Items.Add(EndlessClock, 1);
        Assert.True(UnlimitItemModel.Instance.IsUnlimitedItem(ItemType.TMClockInfinity));
        Assert.False(UnlimitItemModel.Instance.IsUnlimitedItem(ItemType.TMLightingInfinity));
        Frames(1);
        Assert.Empty(told);
    }

    [Fact]
    public void Hearts_come_back_one_by_one_from_the_moment_when_the_first_was_lost()
    {
        ItemAutoClaimModel.Instance.Init();
        Assert.Equal((5, 200, -1), (Items.GetNum(Heart), Items.GetNum(Coin), ItemAutoClaimModel.Instance.GetNextClaimCD(Heart)));

        Pass(minutes: 100);
        Items.Cost(Heart, 4);
        Pass(minutes: 65);
        Assert.Equal(3, Items.GetNum(Heart));
        Assert.InRange(ItemAutoClaimModel.Instance.GetNextClaimCD(Heart), 24 * 60_000, 25 * 60_000);
        Pass(minutes: 1000);
        Assert.Equal(5, Items.GetNum(Heart));
    }

    [Fact]
    public void Hearts_also_come_back_to_a_player_whose_clock_was_ahead()
    {
        ItemAutoClaimModel.Instance.Init();
        Pass(minutes: 10_000);
        Items.Cost(Heart, 4);
        Runtime.Clocks.DeviceShift -= TimeSpan.FromMinutes(9_000);
        Pass(minutes: 0);
        Pass(minutes: 31);
        Assert.Equal(2, Items.GetNum(Heart));
    }

    /// <summary>Moves both clocks on, and lets the game notice.</summary>
    void Pass(int minutes)
    {
        Runtime.Clocks.Sleep(TimeSpan.FromMinutes(minutes));
        APIManager.Instance.SaveServerTime((ulong)Time.DeviceMilliseconds);
        for (var i = 0; i < 70; i++)
            Runtime.Frame();
    }
}
