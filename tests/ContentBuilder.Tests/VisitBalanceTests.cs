using Willowmend.ContentBuilder.Balance;
using ZorvanSDK.Network.API;
using ZorvanSDK.Network.API.Protocol;

namespace Willowmend.ContentBuilder.Tests;

/// <summary>What events bring to simulated players: the careful one reaches the end on the last day, the one who is short of time gets half way.</summary>
public sealed class VisitBalanceTests
{
    const int Players = 3;

    static readonly AssetLibrary content = new();

    static VisitBalanceTests() => BuiltContent.AddTo(content);

    public VisitBalanceTests() => new ProcessScope().Enter();

    static ClimbTreeModel Tree => ClimbTreeModel.Instance;
    static DailyRankModel Race => DailyRankModel.Instance;
    static MermaidModel River => MermaidModel.Instance;

    [Fact]
    public void The_monkey_needs_six_days_to_the_top()
    {
        Assert.InRange(Climb(PlayerKind.Careful, fromDay: 15).Average(), 7.5, 8);
        Assert.InRange(Climb(PlayerKind.Hurried, fromDay: 29).Average(), 4, 6);

        static List<int> Climb(PlayerKind kind, int fromDay) =>
            Play(kind, typeof(ClimbTreeConfigManager), fromDay, days: 6, static _ => Tree.Record.IsShowStartView = true, static () => Tree.TotalLevel);
    }

    [Fact]
    public void The_last_egg_gets_its_paint_on_the_seventh_day()
    {
        Assert.InRange(Paint(PlayerKind.Careful, fromDay: 15, days: 6).Average(), 440, 495);
        Assert.InRange(Paint(PlayerKind.Hurried, fromDay: 29, days: 7).Average(), 200, 320);

        static List<int> Paint(PlayerKind kind, int fromDay, int days) =>
            Play(kind, typeof(EasterConfigManager), fromDay, days, static _ => EasterModel.Instance.StartActivity(), static () => EasterModel.Instance.TotalScore);
    }

    [Fact]
    public void The_clock_is_full_on_the_third_day()
    {
        Assert.InRange(Count(PlayerKind.Careful, fromDay: 9).Average(), 4000, 5500);
        Assert.InRange(Count(PlayerKind.Hurried, fromDay: 29).Average(), 760, 1780);

        static List<int> Count(PlayerKind kind, int fromDay) =>
            Play(kind, typeof(CoinRushConfigManager), fromDay, days: 3, static _ => { }, static () => CoinRushModel.Instance.CollectCoinCount);
    }

    [Fact]
    public void Biscuit_arrives_on_the_third_evening()
    {
        Assert.InRange(Smell(PlayerKind.Careful, fromDay: 15).Average(), 125, 140);
        Assert.InRange(Smell(PlayerKind.Hurried, fromDay: 29).Average(), 34, 60);

        static List<int> Smell(PlayerKind kind, int fromDay) =>
            Play(kind, typeof(DogHopeConfigManager), fromDay, days: 3, static _ => { }, static () => DogHopModel.Instance.TotalScore);
    }

    [Fact]
    public void The_garage_is_full_on_the_fourth_day()
    {
        Assert.InRange(Tidy(PlayerKind.Careful, fromDay: 15).Average(), 68, 75);
        Assert.InRange(Tidy(PlayerKind.Hurried, fromDay: 29).Average(), 20, 50);

        static List<int> Tidy(PlayerKind kind, int fromDay) =>
            Play(kind, typeof(GarageCleanupConfigManager), fromDay, days: 4, static _ => GarageCleanupModel.Instance.StartActivity(), static () => GarageCleanupModel.GetRevealNum(GarageCleanupModel.Instance.Record));
    }

    /// <summary>Who is short of time mends four places and has both treasures.</summary>
    [Fact]
    public void The_last_place_of_the_river_is_mended_on_the_seventh_day()
    {
        var careful = Dive(PlayerKind.Careful, fromDay: 9);
        Assert.InRange(careful.Average(static pearls => pearls.SixDays), 750, 1000);
        Assert.InRange(careful.Average(static pearls => pearls.All), 1000, 1400);
        Assert.InRange(Dive(PlayerKind.Hurried, fromDay: 29).Average(static pearls => pearls.All), 200, 450);

        static List<(int SixDays, int All)> Dive(PlayerKind kind, int fromDay)
        {
            var before = 0;
            return Play(kind, typeof(MermaidConfigManager), fromDay, days: 7, day =>
            {
                before = Pearls();
                River.StartActivity();
                if (day == 6)
                    Announce(new MultipleScoreConfigManager(), days: 2, "full moon");
            }, () => (before, Pearls()), daysToBuy: 2);
        }

        static int Pearls() => River.GetScore() + River.GetExchangeRewards.Where(static place => River.IsClaimed(place.RewardId)).Sum(static place => place.ExchangeScore);
    }

    /// <summary>Rivals grow with whoever wins.</summary>
    [Fact]
    public void Boats_can_be_won_and_lost()
    {
        using var player = new SimulatedPlayer(PlayerKind.Careful, seed: 1, content);
        var places = new List<int>();
        while (player.Days.Count < 40)
        {
            if (player.Days.Count >= 14)
                Announce(DailyRankConfigManager.Instance, days: 1, $"race {player.Days.Count}");
            player.PlayDay();
            if (player.Days.Count <= 14)
                continue;
            Race.UpdateRobotInfo(isMandatory: true, Race.Record);
            places.Add(Race.Settle(Race.Record));
        }
        Assert.InRange(places.Average(), 1.5, 3);
        Assert.InRange(places.Count(static place => place == 1), 4, 14);
    }

    /// <summary>How players get on who meet an event on a day of theirs.</summary>
    /// <param name="join">What they do each day, the first of which is 1, before they play.</param>
    /// <param name="daysToBuy">For so long the event stays open for those who buy more time.</param>
    static List<T> Play<T>(PlayerKind kind, Type tables, int fromDay, int days, Action<int> join, Func<T> result, int daysToBuy = 0) => [.. Enumerable.Range(0, Players).Select(seed =>
    {
        using var player = new SimulatedPlayer(kind, seed, content);
        while (player.Days.Count < fromDay - 1)
            player.PlayDay();
        Announce((EventConfigManager)Activator.CreateInstance(tables)!, days + daysToBuy);
        for (var day = 1; day <= days; day++)
        {
            join(day);
            player.PlayDay();
        }
        return result();
    })];

    static void Announce(EventConfigManager tables, int days, string id = "visit")
    {
        var now = APIManager.Instance.GetServerTime();
        ActivityManager.Instance.ParseActivityServerData(new()
        {
            Activities =
            {
                new ResActivity
                {
                    ActivityId = id, ActivityType = tables.Type, StartTime = now - 1, EndTime = now + (ulong)TimeSpan.FromDays(days).TotalMilliseconds,
                    Config = System.IO.File.ReadAllText(Path.Combine(Checkout.Folder, $"content/events/{tables.FileName}.json")),
                },
            },
        });
    }
}
