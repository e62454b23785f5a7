using Willowmend.ContentBuilder.Balance;
using ZorvanSDK.Network.API;
using ZorvanSDK.Network.API.Protocol;

namespace Willowmend.ContentBuilder.Tests;

/// <summary>What events bring to simulated players: the careful one reaches the end on the last day, the one who is short of time gets half way.</summary>
public sealed class VisitBalanceTests
{
    const int Players = 5;

    public VisitBalanceTests() => new ProcessScope().Enter();

    static ClimbTreeModel Tree => ClimbTreeModel.Instance;
    static DailyRankModel Race => DailyRankModel.Instance;
    static MermaidModel River => MermaidModel.Instance;

    [Fact]
    public void The_monkey_needs_six_days_to_the_top()
    {
        Assert.InRange(Climb(PlayerKind.Careful, fromDay: 15)[^1], 7.5, 8);
        Assert.InRange(Climb(PlayerKind.Hurried, fromDay: 29)[^1], 4, 6);

        static double[] Climb(PlayerKind kind, int fromDay) =>
            Play(kind, typeof(ClimbTreeConfigManager), fromDay, days: 6, static _ => Tree.Record.IsShowStartView = true, static () => Tree.TotalLevel);
    }

    [Fact]
    public void The_last_egg_gets_its_paint_on_the_seventh_day()
    {
        Assert.InRange(Paint(PlayerKind.Careful, fromDay: 15, days: 6)[^1], 440, 495);
        Assert.InRange(Paint(PlayerKind.Hurried, fromDay: 29, days: 7)[^1], 200, 320);

        static double[] Paint(PlayerKind kind, int fromDay, int days) =>
            Play(kind, typeof(EasterConfigManager), fromDay, days, static _ => EasterModel.Instance.StartActivity(), static () => EasterModel.Instance.TotalScore);
    }

    [Fact]
    public void The_clock_is_full_on_the_third_day()
    {
        Assert.InRange(Count(PlayerKind.Careful, fromDay: 9)[^1], 4700, 5800);
        Assert.InRange(Count(PlayerKind.Hurried, fromDay: 29)[^1], 1500, 2800);

        static double[] Count(PlayerKind kind, int fromDay) =>
            Play(kind, typeof(CoinRushConfigManager), fromDay, days: 3, static _ => { }, static () => CoinRushModel.Instance.CollectCoinCount);
    }

    [Fact]
    public void Biscuit_arrives_on_the_third_evening()
    {
        Assert.InRange(Smell(PlayerKind.Careful, fromDay: 15)[^1], 145, 160);
        Assert.InRange(Smell(PlayerKind.Hurried, fromDay: 29)[^1], 50, 100);

        static double[] Smell(PlayerKind kind, int fromDay) =>
            Play(kind, typeof(DogHopeConfigManager), fromDay, days: 3, static _ => { }, static () => DogHopModel.Instance.TotalScore);
    }

    [Fact]
    public void The_garage_is_full_on_the_fourth_day()
    {
        Assert.InRange(Tidy(PlayerKind.Careful, fromDay: 15)[^1], 68, 75);
        Assert.InRange(Tidy(PlayerKind.Hurried, fromDay: 29)[^1], 20, 55);

        static double[] Tidy(PlayerKind kind, int fromDay) =>
            Play(kind, typeof(GarageCleanupConfigManager), fromDay, days: 4, static _ => GarageCleanupModel.Instance.StartActivity(), static () => GarageCleanupModel.GetRevealNum(GarageCleanupModel.Instance.Record));
    }

    /// <summary>Who is short of time gets half way and has both treasures.</summary>
    [Fact]
    public void The_last_place_of_the_river_is_mended_on_the_seventh_day()
    {
        var careful = Dive(PlayerKind.Careful, fromDay: 9);
        Assert.InRange(careful[^2], 750, 1050);
        Assert.InRange(careful[^1], 1000, 1400);
        Assert.InRange(Dive(PlayerKind.Hurried, fromDay: 29)[^1], 350, 650);

        static double[] Dive(PlayerKind kind, int fromDay) => Play(kind, typeof(MermaidConfigManager), fromDay, days: 7, static day =>
        {
            River.StartActivity();
            if (day == 6)
                Announce(new MultipleScoreConfigManager(), days: 2, "full moon");
        }, Pearls, daysToBuy: 2);

        static int Pearls() => River.GetScore() + River.GetExchangeRewards.Where(static place => River.IsClaimed(place.RewardId)).Sum(static place => place.ExchangeScore);
    }

    /// <summary>Who rows as much as on other days mostly wins, and who rows half as much does not.</summary>
    [Fact]
    public void Boats_can_be_won_and_lost()
    {
        using var player = SitDown(PlayerKind.Careful, seed: 1);
        var (places, lazy) = (new List<int>(), new List<int>());
        while (player.Diary.Days.Count < 40)
        {
            if (player.Diary.Days.Count >= 14)
                Announce(DailyRankConfigManager.Instance, days: 1, $"race {player.Diary.Days.Count}");
            player.PlayDay();
            if (player.Diary.Days.Count <= 14)
                continue;
            Race.UpdateRobotInfo(isMandatory: true, Race.Record);
            places.Add(Race.Settle(Race.Record));
            Race.Record.CurScore /= 2;
            lazy.Add(Race.Settle(Race.Record));
        }
        Assert.InRange(places.Average(), 1, 2);
        Assert.InRange(places.Count(static place => place == 1), 14, places.Count);
        Assert.DoesNotContain(1, lazy);
    }

    /// <summary>The place that somebody sees is his own if he rests from then on.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(200)]
    [InlineData(400)]
    [InlineData(1500)]
    public void Nobody_is_overtaken_while_he_rests(int score)
    {
        using var player = SitDown(PlayerKind.Careful, seed: 1);
        SampleGame.FillOrders(500);
        Announce(DailyRankConfigManager.Instance, days: 1);
        Race.Record.CurScore = score;
        var places = Enumerable.Range(0, 20).Select(static _ =>
        {
            Race.UpdateRobotInfo(isMandatory: true);
            return 1 + Race.Record.Robots.Count(static rival => rival.CurScore > Race.Record.CurScore);
        }).Distinct();
        Assert.Single(places);
    }

    static SimulatedPlayer SitDown(PlayerKind kind, int seed)
    {
        var content = new AssetLibrary();
        BuiltContent.AddTo(content);
        return new(kind, seed, content);
    }

    /// <summary>How far players who meet an event on a day of theirs are at the end of each of its days, on average.</summary>
    /// <param name="join">What they do each day, the first of which is 1, before they play.</param>
    /// <param name="daysToBuy">For so long the event stays open for those who buy more time.</param>
    static double[] Play(PlayerKind kind, Type tables, int fromDay, int days, Action<int> join, Func<int> result, int daysToBuy = 0)
    {
        var players = Enumerable.Range(0, Players).AsParallel().Select(seed =>
        {
            new ProcessScope().Enter();
            using var player = SitDown(kind, seed);
            while (player.Diary.Days.Count < fromDay - 1)
                player.PlayDay();
            Announce((EventConfigManager)Activator.CreateInstance(tables)!, days + daysToBuy);
            return Enumerable.Range(1, days).Select(day =>
            {
                join(day);
                player.PlayDay();
                return result();
            }).ToList();
        }).ToList();
        return [.. Enumerable.Range(0, days).Select(day => players.Average(results => results[day]))];
    }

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
