using Willowmend.ContentBuilder.Balance;

namespace Willowmend.Stories;

/// <summary>Players who stay for years. They play all events, but see none of their windows.</summary>
public class YearStories
{
    const int Round = 28, Year = 13 * Round, HenHouse = 1010074;

    static ClimbTreeModel Tree => ClimbTreeModel.Instance;
    static EasterModel Table => EasterModel.Instance;
    static TaskModuleManager Orders => TaskModuleManager.Instance;

    /// <summary>One comes each Wednesday, and one every day.</summary>
    [Theory]
    [InlineData(7, 3, 30)]
    [InlineData(1, 10, 14)]
    public void Years_later_every_egg_holds_something_every_choice_stands_and_the_save_is_as_small_as_ever(int days, int years, int orders)
    {
        var wednesday = new DateTimeOffset(2026, 1, 7, 10, 0, 0, TimeSpan.Zero);
        using var game = Story.AtTheDoor(withServer: true, at: wednesday);
        SampleGame.RestoreVillage(areas: 1, look: 1);
        (Saved.Home.Level, Saved.Home.HasBeenHome) = (30, true);
        SampleGame.FillOrders(600);
        game.EnterVillage();
        var (calendar, sizes, filled, place) = (new EventCalendar(Checkout.Folder), new List<int>(), Orders.StorageTaskGroup.CompletedTaskIds, DecoManager.Instance.FindNodeByItem(HenHouse)!);
        var (springs, begun, chosen) = (0, Orders.CompleteTaskNum, place.Storage.CurrentItemId);
        for (var day = 0; day < years * Year; day += days)
        {
            game.SetClocks(wednesday.AddDays(day));
            calendar.Come();
            // What the monkey had found in his first week waits for ever.
            if (day == 0)
                Tree.AddScore(Tree.GetScoreOf(1));
            if (Table.IsStart() && !Table.IsMax())
            {
                springs++;
                Table.AddScore(Table.Eggs[^1].Score);
                foreach (var egg in Table.Eggs)
                    Open(egg);
            }
            Fill(day);
            MergeManager.Instance.storageBoard.Rewards.Clear();
            if ((day + days) % Year == 0)
                sizes.Add(StorageManager.Instance.ToJson().Length);
        }
        Assert.Equal((years, chosen), (springs, place.Storage.CurrentItemId));
        Assert.Equal(begun + years * Year / days * orders, Orders.CompleteTaskNum);
        Assert.NotEmpty(Saved.Home.ClimbTree.Values.First().UnCollectRewards);
        Assert.True(sizes[^1] < 200_000 && sizes[^1] < sizes[1] * 1.1, $"The save grows: {string.Join(", ", sizes)}");
        var version = StorageManager.Instance.LocalVersion;
        game.WaitFor(() => StorageManager.Instance.RemoteVersionACK >= version, "the server to take the save");

        void Open(EasterReward egg)
        {
            var before = Goods();
            Assert.True(Table.Claim(egg) && Goods() > before, $"There is nothing in egg {egg.Id} of spring {springs}");
        }

        // One is filled, the others are only noted.
        void Fill(int day)
        {
            for (var order = 1; order < orders; order++)
                filled[50_000 + day * orders + order] = 1;
            Orders.CompleteTask(Orders.CurTaskList[0]);
        }

        static int Goods() => Story.Owned(101) + Story.Owned(201) + MergeManager.Instance.GetRewardCount() + DecoWorld.ItemLib.Values.Count(static look => look is { IsActivityItem: true, IsOwned: true });
    }

    [Fact]
    public void A_run_that_is_still_announced_keeps_what_the_player_has_done_in_it_however_many_come_between()
    {
        using var game = Story.AtHome();
        var now = (ulong)game.Runtime.Clocks.DeviceMilliseconds;
        Saved.Home.Level = 30;
        Announce("always");
        Tree.AddScore(10);
        for (var run = 0; run < 20; run++)
            Announce("always", $"{run}");
        Announce("always");
        Assert.Equal((10, true), (Tree.TotalScore, Saved.Home.ClimbTree.Count < 10));

        void Announce(params string[] runs)
        {
            var list = new SGetResActivities();
            foreach (var run in runs)
                list.Activities.Add(new ResActivity
                {
                    ActivityId = run, ActivityType = Tree.Guid, StartTime = now - 1, EndTime = now + 86_400_000,
                    Config = File.ReadAllText(Path.Combine(Checkout.Folder, "content/events/climb-tree.json")),
                });
            ActivityManager.Instance.ParseActivityServerData(list);
        }
    }
}
