namespace Willowmend.Game.Tests.Decoration;

public sealed class VillageTests : DecorationTest
{
    [Fact]
    public void A_restored_place_opens_those_that_waited_for_it_and_the_last_one_the_next_area()
    {
        Build();
        Assert.True(Place(Gate).UnLocked && Place(Well).Locked && !Village.IsAreaUnLock(Garden));

        Restore(Gate, 12);
        Assert.True(Place(Gate) is { IsFinish: true, CurrentItem.Id: 12 } && Place(Well).UnLocked);
        Assert.False(Village.IsAreaUnLock(Garden));

        // The kennel costs keys, so the area does not wait for it.
        Restore(Well, 21);
        Assert.True(Village.IsAreaUnLock(Garden) && Place(Swing).UnLocked && Place(Kennel).UnLocked);
    }

    [Fact]
    public void The_player_is_sent_to_the_most_urgent_place_for_coins_and_else_to_one_for_keys()
    {
        Build();
        Assert.Equal(Gate, Village.CurrentWorld!.GetSuggestNode()!.Id);
        Restore(Gate, 11);
        Assert.Equal(Well, Village.CurrentWorld.GetSuggestNode()!.Id);
        Restore(Well, 21);
        Restore(Swing, 41);
        Assert.Equal(Kennel, Village.CurrentWorld.GetSuggestNode()!.Id);
        Assert.Equal(1, Village.GetAreaDecorationRate(Yard, out var owned));
        Assert.Equal(2, owned);
    }

    [Fact]
    public void Whoever_leaves_between_buying_and_building_is_paid_once_and_goes_on_later()
    {
        Build();
        Restore(Gate, 11);
        var before = Wallet.GetRes(104);
        Place(Well).Buy();

        // There is one look only, so the next start puts it up, pays for it and opens what follows.
        Restart();
        Build();
        Assert.True(Place(Well) is { IsFinish: true, CurrentItem.Id: 21 } && Village.IsAreaUnLock(Garden));
        Assert.Equal(before + 5, Wallet.GetRes(104));

        Restart();
        Build();
        Assert.Equal(before + 5, Wallet.GetRes(104));
    }

    [Theory]
    [InlineData(3, 99, 3, 0)]
    [InlineData(3, 0, 2, 99)]
    [InlineData(0, -1, 3, 21)]
    [InlineData(99, 10, 99, 20)]
    [InlineData(2, 99, -5, -5)]
    public void Any_save_opens_as_a_whole_village(int gateStatus, int gateLook, int wellStatus, int wellLook)
    {
        (Saved(Yard, 11, Gate).Status, Saved(Yard, 11, Gate).CurrentItemId) = (gateStatus, gateLook);
        (Saved(Yard, 11, Well).Status, Saved(Yard, 11, Well).CurrentItemId) = (wellStatus, wellLook);

        Build();

        Assert.All(Village.CurrentWorld!.AreaDict.Values.SelectMany(area => area.Nodes), place => Assert.NotNull(place.CurrentItem));
        Assert.True(Place(Gate).IsFinish && Place(Well).IsFinish == Village.IsAreaUnLock(Garden) || Village.CurrentWorld.GetSuggestNode() != null);
    }

    [Fact]
    public void A_day_ends_with_its_last_place_and_its_thanks_come_once()
    {
        Build();
        Place(Gate).Buy();
        var (first, again) = (Place(Gate).PayFirstLook(), Place(Gate).PayFirstLook());
        Assert.Equal((1, false, 0), (first.Rewards.Count, first.IsNewDay, again.Rewards.Count));
        Place(Kennel).PayFirstLook();

        var (rewards, isNewDay) = Place(Well).PayFirstLook();

        Assert.True(isNewDay);
        Assert.Equal([(104, 5), (101, 7)], rewards.Select(reward => (reward.id, reward.count)));
        Assert.Equal(7, Wallet.GetRes(101));
        Assert.Equal((1, -1), (DaysManager.Instance.DayNum, DaysManager.Instance.DayStep));
    }

    [Theory]
    [InlineData(0, 0, -1, 0)]
    [InlineData(1, 0, 0, 0)]
    [InlineData(2, 1, -1, 3)]
    [InlineData(3, 1, 0, 3)]
    public void Places_from_before_days_were_counted_are_counted_once(int places, int day, int step, int gems)
    {
        Build();
        foreach (var id in new[] { Gate, Well, Swing }.Take(places))
            Place(id).Storage.Status = (int)DecoNode.Status.Finish;

        DaysManager.Instance.CanShowRetrieveReward();
        // There is no window to show the thanks in.
        Complaints.Clear();
        Assert.False(DaysManager.Instance.CanShowRetrieveReward());

        Assert.Equal((day, step, gems), (DaysManager.Instance.DayNum, DaysManager.Instance.DayStep, Wallet.GetRes(101)));
    }

    [Fact]
    public void A_place_can_be_paid_for_only_with_what_there_is()
    {
        Build();
        Assert.False(Village.CanBuyOrGet());
        Wallet.SetRes(Coins, 20, Reason);
        Assert.True(Village.CanBuyOrGet());
    }

    [Fact]
    public void A_feature_can_wait_for_a_place()
    {
        Numbers(("mermaid_unlock", Kennel));
        Build();
        Assert.False(MermaidModel.Instance.Unlock.IsOpen);
        Place(Kennel).Buy();
        Assert.True(MermaidModel.Instance.Unlock.IsOpen);
    }

    [Fact]
    public void A_missing_table_stops_the_start_and_names_itself()
    {
        Table("decoration/nodes", "");
        var error = Assert.Throws<InvalidDataException>(() => DecorationConfigManager.Instance.InitConfigs(checkInit: false));
        Assert.Contains("configs/decoration/nodes", error.Message);
    }
}
