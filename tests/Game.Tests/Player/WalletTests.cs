using static Gameplay.UserData;

namespace Willowmend.Game.Tests.Player;

public sealed class WalletTests : PlayerTest
{
    const int Thing = 1001;

    static readonly int[] kept =
        [(int)ResourceId.Diamond, (int)ResourceId.Coin, (int)ResourceId.RareDecoCoin, (int)ResourceId.Exp, (int)ResourceId.Energy, (int)ResourceId.NoAds, (int)ResourceId.Seal, (int)ResourceId.Mermaid];

    [Fact]
    public void No_amount_is_lost_doubled_or_owed_whatever_happens()
    {
        Numbers(("reward_infirst_level", 5));
        MermaidModel.Instance.ActivityId = "river";
        var chance = new Random(7);
        var expected = kept.ToDictionary(id => id, _ => 0L);
        var things = 0;
        for (var step = 0; step < 100_000; step++)
        {
            var id = kept[chance.Next(kept.Length)];
            var count = chance.Next(50) == 0 ? chance.Next() : chance.Next(1, 500);
            switch (chance.Next(8))
            {
                case 0:
                    Wallet.SetRes(id, count, Reason);
                    expected[id] = count;
                    break;
                case 1 when step % 40 == 0:
                    Wallet.AddRes(Thing, 2, Reason);
                    things += 2;
                    break;
                case < 5:
                    Wallet.AddRes(id, count, Reason);
                    expected[id] = Math.Min(int.MaxValue, expected[id] + count);
                    break;
                default:
                    var isRefused = id == (int)ResourceId.Energy && !Wallet.CanAford(id, count);
                    Wallet.CosumeRes(id, count, Reason);
                    if (!isRefused)
                        expected[id] = Math.Max(0, expected[id] - count);
                    break;
            }
            if (expected[id] != Wallet.GetRes(id))
                Assert.Fail($"step {step}: {(ResourceId)id} is {Wallet.GetRes(id)}, not {expected[id]}");
            if (step % 400 == 0)
                Restart();
        }
        Assert.Equal(expected.Values, kept.Select(id => (long)Wallet.GetRes(id)));
        Assert.Equal(things, MergeManager.Instance.GetRewardCount());
    }

    [Fact]
    public void Whoever_counts_hears_of_every_change()
    {
        new TasksFeature().Listen(EventDispatcher.Instance);
        new FairFeature().Listen(EventDispatcher.Instance);
        var heard = new List<string>();
        foreach (var name in (string[])[EventEnum.UserDataUpdate, EventEnum.AddCoin, EventEnum.BATTLE_PASS_TASK_REFRESH, EventEnum.TASK_STATISTICS, MergeEvent.MERGE_REWARD_REFRESH])
            EventDispatcher.Instance.AddEventListener(name, evt => heard.Add($"{evt.type} {evt switch
            {
                WalletChanged wallet => $"{wallet.Resource}",
                CoinsAdded coins => $"{coins.Count}",
                BattlePassCounted done => $"{(int)done.Task} {done.Id} {done.Count}",
                ActionCounted done => $"{(int)done.Action} {done.Count}",
                _ => "",
            }}"));
        var reported = Reported(() =>
        {
            Wallet.AddRes(102, 500, Reason);
            Wallet.CosumeRes(102, 800, Reason);
            Wallet.AddRes([new(101, 5), new(Thing, 3)], Reason);
            Wallet.CosumeRes(101, 3, Reason);
            Wallet.TakeBack(UserData.ResourceId.Diamond, 2, Reason);
            Wallet.SetRes(201, 50, Reason);
        });
        Runtime.Frame();

        Assert.Equal(
            [
                "AddCoin 500", "UserDataUpdate Coin", "MERGE_REWARD_REFRESH ", "UserDataUpdate Diamond", "UserDataUpdate Diamond",
                "BATTLE_PASS_TASK_REFRESH 5 102 500", "BATTLE_PASS_TASK_REFRESH 3 102 800", "BATTLE_PASS_TASK_REFRESH 5 101 5",
                "TASK_STATISTICS 14 3", "BATTLE_PASS_TASK_REFRESH 3 101 3", "BATTLE_PASS_TASK_REFRESH 5 101 -2",
            ], heard);
        Assert.Equal([(500, 500ul), (-500, 0), (5, 5), (-3, 2), (-2, 0), (50, 50)], reported.Select(change => (change.Amount, change.Current)));
        Assert.Equal((3, 0, 50), (MergeManager.Instance.GetRewardCount(), Wallet.GetRes(Thing), Wallet.GetRes(201)));
    }

    [Fact]
    public void Endless_energy_adds_up_and_costs_nothing()
    {
        Wallet.SetRes(201, 10, Reason);
        Wallet.AddRes(202, 60, Reason);
        Wallet.AddRes(202, 30 * 86400, Reason);
        Assert.Equal(int.MaxValue, Wallet.GetRes(202));
        Assert.Equal((60 + 30 * 86400) * 1000L, EnergyModel.Instance.EnergyUnlimitedLeftTime());
        Wallet.CosumeRes(201, 10, Reason);
        Assert.Equal(10, Wallet.GetRes(201));

        Runtime.Clocks.Sleep(TimeSpan.FromDays(31));
        Wallet.CosumeRes(201, 4, Reason);
        Assert.Equal((6, 0), (Wallet.GetRes(201), Wallet.GetRes(202)));
    }

    [Theory]
    [InlineData(-1, true)]
    [InlineData(-100, false)]
    [InlineData(0, false)]
    [InlineData(902, true)]
    [InlineData(Thing, false)]
    public void Some_ids_are_resources(int id, bool isResource) => Assert.Equal(isResource, Wallet.IsResource(id));

    [Theory]
    [InlineData("101,5", 101, 5, 0)]
    [InlineData("101,5,9", 101, 5, 0)]
    [InlineData("0", 0, 0, 0)]
    [InlineData("", 0, 0, 0)]
    [InlineData("7", 0, 0, 1)]
    [InlineData("x,5", 0, 5, 1)]
    public void Rewards_are_read_from_texts(string text, int id, int count, int complaints)
    {
        var reward = ResData.Parse(text);

        Assert.Equal((id, count, complaints), (reward.id, reward.count, Complaints.Count));
        Complaints.Clear();
    }

    [Fact]
    public void Lists_of_rewards_keep_their_order_and_their_gaps()
    {
        Assert.Equal([(101, 5), (0, 0), (102, 7)], ResData.ParseList("101,5;;102,7")!.Select(reward => (reward.id, reward.count)));
        Assert.Null(ResData.ParseList(""));
    }

    static List<BiEventTamberlin.Types.ItemChange> Reported(Action changes)
    {
        var reported = new List<BiEventTamberlin.Types.ItemChange>();
        Log.Least = LogLevel.Debug;
        Log.Written += Collect;
        changes();
        Log.Written -= Collect;
        Log.Least = LogLevel.Info;
        return reported;

        void Collect(LogLevel level, string text)
        {
            if (text.StartsWith(nameof(BiEventTamberlin), StringComparison.Ordinal) && BiEventTamberlin.Parser.ParseJson(text[nameof(BiEventTamberlin).Length..]).ItemChange is { } change)
                reported.Add(change);
        }
    }
}
