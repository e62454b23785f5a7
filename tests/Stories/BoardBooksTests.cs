namespace Willowmend.Stories;

/// <summary>Nothing on the board is ever lost, whatever the player does and whenever the program ends.</summary>
public sealed class BoardBooksTests() : BoardStory(Directory.CreateTempSubdirectory("books").FullName)
{
    const int Hut = 100004, Gem = 10101, Bubble = -2, Empty = -1;

    static IEnumerable<StorageMergeItem> Everything => [.. Model.storageBoard.Items, .. Model.storageBoard.Bags, .. Model.storageBoard.Rewards];

    public override void Dispose()
    {
        var folder = Runtime.DataFolder!;
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>5,000 gestures, sensible or not, with pauses, hours away, trips home and new starts between them.</summary>
    [Fact]
    public void Whatever_the_player_does_the_books_balance()
    {
        var chance = new Random(7);
        for (var i = 0; i < 5000; i++)
        {
            var (from, to) = (chance.Next(63), chance.Next(63));
            if (chance.Next(3) == 0 && Board.CalculateAutoTip(filterTask: false, keepTwo: true) is [var target, var partner])
                (from, to) = (partner.index, target.index);
            switch (chance.Next(200))
            {
                case < 110:
                    var worth = Worth();
                    Hand.Press(At(from));
                    Hand.MoveTo(At(to), frames: 1 + chance.Next(3));
                    Hand.Release();
                    // Without a way it is a tap, which may use the thing.
                    Assert.True(from == to || Worth() >= worth, $"Gesture {i}, from {from} to {to}, lost something.");
                    break;
                case < 170:
                    var tapped = chance.Next(2) == 0 ? from : Board.GetGridById(Hut)?.index ?? from;
                    Hand.Tap(At(tapped));
                    Hand.Tap(At(tapped));
                    break;
                case < 180:
                    worth = Worth();
                    Hand.Drag(At(from), Place(Part("Root/BottomGroup/BagBtn")));
                    Assert.True(Worth() >= worth, $"Gesture {i}, from {from} into the bag, lost something.");
                    break;
                case < 184:
                    Give(Gem, 2);
                    Hand.WaitFrames();
                    worth = Worth();
                    Hand.Tap(Place(Part("Root/TaskList/Viewport/Content/Visits/Presents/RewardBtn")));
                    Assert.True(Worth() >= worth, $"Gesture {i}, out of the reward box, lost something.");
                    break;
                case < 194:
                    Hand.Wait(chance.NextDouble() * 3);
                    Hand.Strike(KeyCode.Back);
                    break;
                case < 197:
                    Runtime.Clocks.DeviceShift += TimeSpan.FromMinutes(chance.Next(300));
                    break;
                case < 199:
                    UIManager.Instance.CloseWindow(UINameConst.MergeMain, destroy: chance.Next(2) == 0);
                    Hand.WaitFrames(2);
                    UIManager.Instance.OpenHomeWindow(UINameConst.MergeMain);
                    break;
                default:
                    var held = Everything.Select(item => MergeManager.IsBubble(item) ? Bubble : item.Id).ToList();
                    StartAgain();
                    // A bubble may have burst meanwhile, and a nest may have filled an empty cell.
                    Assert.Equal(held, Everything.Select((item, n) => held.ElementAtOrDefault(n) is Bubble or Empty ? held[n] : item.Id));
                    break;
            }
            if (EnergyModel.Instance.EnergyNumber() < 10)
                EnergyModel.Instance.SetEnergy(100, false);
            AssertBooksBalance();
            Assert.True(Part("Root/Board/Main/Focus").ActiveSelf == (MergeMainController.Instance!.mergeClickTips.curMergeItem != null), $"After gesture {i} board and bar disagree about what is chosen.");
        }
        Assert.True(Model.GetMergeCount() > 300);
    }

    /// <summary>A merge makes something worth as much as both were. Bubbles come and go.</summary>
    static int Worth() => Everything.Where(item => !MergeManager.IsBubble(item)).Sum(item => GameConfigManager.Instance.GetItemConfig(item.Id)?.price ?? 0);
}
