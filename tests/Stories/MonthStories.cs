using Willowmend.ContentBuilder.Balance;

namespace Willowmend.Stories;

/// <summary>
/// Players who play by themselves live through the calendar in the real program. A week is enough to see whether they get on;
/// with more days in WILLOWMEND_DAYS each of them writes a table below build/months.
/// </summary>
public sealed class MonthStories
{
    const int Week = 7, MostWindows = 3;
    const string NewLevel = "UIPopupMergeLevelTipsShow";

    /// <summary>On this day a round of events begins.</summary>
    static readonly DateTimeOffset monday = new(2026, 1, 5, 8, 30, 0, TimeSpan.Zero);

    static readonly int days = int.TryParse(Environment.GetEnvironmentVariable("WILLOWMEND_DAYS"), out var wanted) ? wanted : Week;

    /// <summary>What asks for money.</summary>
    internal static readonly string[] Offers =
    [
        "UIPopupIcebreakingPack", "UIPopupIcebreakingPackLow", "UIMasterCard", "UIPopupPigBox", "UIPopupPayRebateLocal", "UIPopupPayRebate", "UIDailyPack", "UISealPack",
        "UIDolphinPack", "UIPopupBattlePassEndBuy",
    ];

    /// <summary>What an answer leads to, and what tells of places that were mended without the windows of the village.</summary>
    static readonly string[] followUps =
        ["UIBattlePassReward", "UIClimbTreeMain", "UIGarageCleanupMain", "UIPopupBattlePassEndBuy", NewLevel, "UIStory"];

    /// <summary>One of these may come with a new level, which else shows where the player reached it.</summary>
    static readonly string[] withNewLevel = ["UIClimbTreeStart", "UIPopupBattlePassStart", "UIPopupIcebreakingPack", "UIDailyPack"];

    readonly List<(int Day, List<string> Windows)> arrivals = [];

    [Theory]
    [InlineData("careful")]
    [InlineData("short of time")]
    [InlineData("fond of films")]
    public void Every_day_brings_something_and_no_arrival_is_a_flood(string kind)
    {
        using var game = Story.AtTheDoor(withServer: true);
        game.SetClocks(monday);
        var today = 0;
        using var player = new SimulatedPlayer(PlayerKind.All.Single(one => one.Name == kind), seed: 1, game.Runtime) { Arrives = Arrive };
        while (today++ < days)
            player.PlayDay();
        if (days > Week)
            Write(kind, player.Diary);

        Assert.All(arrivals, static arrival => Assert.True(arrival.Windows.Count <= MostWindows, $"On day {arrival.Day} come {string.Join(", ", arrival.Windows)}"));
        Assert.All(arrivals.GroupBy(static arrival => arrival.Day), static day => Assert.True(OffersOn(day) <= 1, $"On day {day.Key} there are several offers"));
        Assert.All(player.Diary.Days, static day => Assert.True(day.Served > 0, "A day passes without an order"));

        void Arrive()
        {
            game.SetClocks(game.Runtime.Clocks.DeviceTime);
            if (arrivals.Count > 0)
                SceneFsm.mInstance.BackToLogin();
            game.EnterVillage();
            arrivals.Add((today, AnswerAll(game)));
            game.EnterBoard();
            arrivals.Add((today, AnswerAll(game)));
            SceneFsm.mInstance.BackHome();
            game.WaitFor(() => game.Scene == StatusType.BackHome, "the village");
            arrivals.Add((today, AnswerAll(game)));
        }
    }

    static int OffersOn(IEnumerable<(int Day, List<string> Windows)> day) => day.Sum(static arrival => arrival.Windows.Count(Offers.Contains));

    static List<string> AnswerAll(Story game)
    {
        var isNewLevel = false;
        return Visit.AnswerAll(game, name =>
        {
            isNewLevel = name == NewLevel || isNewLevel && withNewLevel.Contains(name);
            return isNewLevel || followUps.Contains(name);
        });
    }

    void Write(string kind, Diary player)
    {
        var played = player.Days;
        var folder = Directory.CreateDirectory(Path.Combine(Checkout.Folder, "build/months"));
        using var table = new StreamWriter(Path.Combine(folder.FullName, $"{kind}.md"));
        table.WriteLine("| week | places | coins a day | orders a day | things asked for | new ones | windows at an arrival: most, mean | offers a day, most | events (day of the last step) |");
        table.WriteLine("| --- | --- | --- | --- | --- | --- | --- | --- | --- |");
        for (var from = 0; from < played.Count; from += Week)
        {
            var (week, before) = (played.Skip(from).Take(Week).ToList(), played.Take(from).SelectMany(static day => day.Given).ToHashSet());
            var given = week.SelectMany(static day => day.Given).ToHashSet();
            var came = arrivals.Where(arrival => arrival.Day > from && arrival.Day <= from + Week).ToList();
            var steps = player.Events.Where(way => way.Value.Last > from && way.Value.Last <= from + Week).Select(static way => $"{way.Key.Event} {way.Value.Way * 100:0} % ({way.Value.Last})");
            table.WriteLine(string.Create(CultureInfo.InvariantCulture, $"| {from / Week + 1} | {week[^1].Places} | {week.Average(static day => day.Earned):0} | {week.Average(static day => day.Served):0.0} | {given.Count} | {given.Except(before).Count()} ")
                + string.Create(CultureInfo.InvariantCulture, $"| {came.Max(static arrival => arrival.Windows.Count)}, {came.Average(static arrival => arrival.Windows.Count):0.0} | {came.GroupBy(static arrival => arrival.Day).Max(OffersOn)} | {string.Join(", ", steps)} |"));
        }
    }
}
