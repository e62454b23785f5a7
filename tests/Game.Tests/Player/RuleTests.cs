using static CoolingTimeManager;
using static UnlockManager;

namespace Willowmend.Game.Tests.Player;

public sealed class RuleTests : PlayerTest
{
    static CoolingTimeManager Cooling => CoolingTimeManager.Instance;

    [Theory]
    [InlineData(MergeUnlockType.GameStore, "shop_unlock", 5, 1, 5)]
    [InlineData(MergeUnlockType.LikeUs, "LikeUsUnlockLevel", 5, 1, 5)]
    [InlineData(MergeUnlockType.IceBreak, "icebreak_pack_unlock", 5, 5, 0)]
    [InlineData(MergeUnlockType.EnergyTorrent, "energy_frenzy_level", 5, 5, 0)]
    public void Features_open_with_levels_or_with_orders(MergeUnlockType feature, string key, int needed, int level, int orders)
    {
        Numbers((key, needed));
        Saved.Home.Level = 4;
        for (var id = 1; id < needed; id++)
            TaskModuleManager.Instance.StorageTaskGroup.CompletedTaskIds.Add(id, id);
        Assert.Equal((false, needed), (IsOpen(feature), GetUnlockParam(feature)));

        Saved.Home.Level = level;
        if (orders > 0)
            TaskModuleManager.Instance.StorageTaskGroup.CompletedTaskIds.Add(orders, orders);
        Assert.True(IsOpen(feature));
    }

    [Fact]
    public void Some_features_are_always_open()
    {
        Numbers(("package_unlock", 99));
        Assert.True(IsOpen(MergeUnlockType.Bag) && IsOpen(MergeUnlockType.OrderTask) && IsOpen(35) && IsOpen(-1));
    }

    [Fact]
    public void A_day_ends_at_the_players_midnight()
    {
        Runtime.Clocks.Zone = TimeZoneInfo.CreateCustomTimeZone("east", TimeSpan.FromHours(8), null, null);
        At("2026-05-01T15:59:30Z");
        Cooling.UpdateCoolTime(CDType.OtherDay, "gift", Time.DeviceMilliseconds);
        Restart();
        Assert.True(Cooling.IsCooling(CDType.OtherDay, "gift"));
        At("2026-05-01T16:00:00Z");
        Assert.False(Cooling.IsCooling(CDType.OtherDay, "gift"));
        Cooling.UpdateCoolTime(CDType.OtherDay, "gift", 0);
        Assert.False(Cooling.IsCooling(CDType.OtherDay, "gift"));
    }

    [Fact]
    public void An_interval_ends_by_itself_and_keys_of_the_two_kinds_are_strangers()
    {
        Cooling.UpdateCoolTime(CDType.LossTime, "pack", Time.DeviceMilliseconds, 600_000);
        Cooling.UpdateCoolTime((CDType)2, "pack", Time.DeviceMilliseconds, 600_000);
        Assert.Equal((true, false, false), (Cooling.IsCooling(CDType.LossTime, "pack"), Cooling.IsCooling(CDType.OtherDay, "pack"), Cooling.IsCooling((CDType)2, "pack")));
        Runtime.Clocks.DeviceShift = TimeSpan.FromMinutes(10);
        Assert.False(Cooling.IsCooling(CDType.LossTime, "pack"));
        Runtime.Clocks.DeviceShift = TimeSpan.FromMinutes(-9);
        Assert.True(Cooling.IsCooling(CDType.LossTime, "pack"));
        Runtime.Clocks.DeviceShift = TimeSpan.FromDays(-1);
        Assert.False(Cooling.IsCooling(CDType.LossTime, "pack"));
        Runtime.Clocks.DeviceShift = default;
        Cooling.RemoveCooling(CDType.LossTime, "pack");
        Assert.False(Cooling.IsCooling(CDType.LossTime, "pack"));
    }

    [Fact]
    public void Red_dots_of_single_things_do_not_light_their_kind()
    {
        var dots = RedPointManager.Instance;
        dots.UpdateChildRedPoint((int)RedPointType.Room, RedPointSubType.Theme_Face, true, 7);
        dots.UpdateRedPoint((int)RedPointType.Theme, 2, true);
        Restart();
        Assert.Equal((true, false, true), (dots.IsRedPoint((int)RedPointType.Theme), dots.IsRedPoint((int)RedPointType.Room), dots.IsRedPoint((int)RedPointType.Room, RedPointSubType.Theme_Face, 7)));

        dots.UpdateRedPoint((int)RedPointType.Theme, 2, false);
        dots.UpdateChildRedPoint((int)RedPointType.Room, RedPointSubType.Theme_Bg, false, 0);
        Assert.False(dots.IsRedPoint((int)RedPointType.Theme));
        Assert.Equal([("Theme_Face7", false)], dots.GetRedPointChildData((int)RedPointType.Room)!.Select(dot => (dot.Key, dot.Value)));
    }

    [Theory]
    [InlineData(198, 0)]
    [InlineData(199, 5)]
    [InlineData(499, 10)]
    [InlineData(4999, 20)]
    public void The_limit_grows_with_what_was_paid(ulong cents, int limit)
    {
        Saved.Common.RevenueUSDCents = cents;
        Assert.Equal(limit, CommonUtils.GetPaymentCap());
    }
}
