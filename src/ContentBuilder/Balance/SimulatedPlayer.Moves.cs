using Deco.World;
using Gameplay;
using ZorvanSDK.Storage;

namespace Willowmend.ContentBuilder.Balance;

/// <summary>What the player does next, and the seconds that a practised hand needs for it.</summary>
public sealed partial class SimulatedPlayer
{
    /// <summary>New things need some room.</summary>
    const int LeastRoom = 3;

    /// <summary>How many free cells a player likes to have, and the worth up to which he throws a thing away for them, since it is soon made again.</summary>
    const int Comfort = 8, Crumb = 4;

    /// <summary>How often a player taps a tool that he has just got, to see what it gives.</summary>
    const int Curiosity = 5;

    /// <summary>Days after which an order that waits comes first.</summary>
    const double Patience = 1.5;

    double? Move() => Serve() ?? PutHome() ?? Mend() ?? TakeReward() ?? Unpack() ?? Merge() ?? Use() ?? OpenBox() ?? Tidy() ?? Tap() ?? MakeRoom() ?? Refill();

    double? Serve()
    {
        foreach (var order in Orders.CurTaskList.ToList())
        {
            if (Orders.FillOrder(order) == null)
                continue;
            served++;
            given.UnionWith(order.ItemIds);
            LookAtOrders();
            return 4;
        }
        return null;
    }

    /// <summary>Puts things into the garage that no order asks for.</summary>
    double? PutHome()
    {
        if (!GarageCleanupModel.Instance.Record.IsShowStart || !GarageCleanupModel.Instance.IsOpened())
            return null;
        var (garage, spare) = (GarageCleanupModel.Instance, BoardSense.Spare(BoardSense.AskedByOrders()));
        if (!garage.GetBoard().IsReveal)
            garage.RevealBoard();
        if (!garage.GetBoard().IsStart && !garage.UnlockLevel())
            return null;
        var place = garage.GetBoard().Items.FindIndex(place => !GarageCleanupModel.IsAtHome(place) && spare.Contains(place.Id));
        return place >= 0 && garage.TurnIn(place) ? 3 : null;
    }

    /// <summary>Mends the cheapest place that is open.</summary>
    double? Mend()
    {
        var node = DecoWorld.WorldLib[1].GetUnlockAndNotOwnedNodes().Values.SelectMany(static nodes => nodes)
            .Where(static node => UserData.Instance.IsResource(node.Config.costId) && UserData.Instance.CanAford(node.Config.costId, node.Config.price))
            .MinBy(static node => node.Config.price);
        if (node == null)
            return null;
        node.PayPrice(default);
        node.PayFirstLook();
        node.UnlockNextAfterFirstBuy();
        Diary.Places.Add(Played);
        if (DecoWorld.WorldLib[1].IsFinish())
            Diary.LastPlace = Math.Min(Diary.LastPlace, Day);
        // Some places bring a neighbour with a great wish, or a present.
        while (StoryMovieSubSystem.Instance.TriggerMissed())
            StoryMovieSubSystem.Instance.Skip();
        while (ExperenceModel.Instance.IsCanLevelUp())
        {
            ExperenceModel.Instance.LevelUp();
            Diary.Levels.Add(Played);
        }
        return 12;
    }

    double? TakeReward()
    {
        if (Board.GetRewardCount() == 0 || Free < LeastRoom)
            return null;
        Board.RemoveRewardItem(0, out var item);
        Board.SetNewBoardItem(Board.FindEmptyGrid(0), item.Id, (int)MergeItemStatus.open, RefreshItemSource.rewards);
        return 1;
    }

    double? Merge()
    {
        var asked = BoardSense.Asked();
        foreach (var group in BoardSense.Cells(static item => item.State is (int)MergeItemStatus.open or (int)MergeItemStatus.locked or (int)MergeItemStatus.time)
            .GroupBy(static cell => cell.Row).OrderBy(static group => group.Key.level))
        {
            // Boxes go together while they are closed.
            var whole = group.Key.type == (int)MergeItemType.box ? MergeItemStatus.time : MergeItemStatus.open;
            var open = group.Where(cell => cell.Item.State == (int)whole).ToList();
            var caught = group.FirstOrDefault(static cell => cell.Item.State == (int)MergeItemStatus.locked);
            var spare = open.Count - asked.GetValueOrDefault(group.Key.id);
            if (group.Key.next_level < 1
                || open.Count == 0
                || spare < (caught.Item == null ? 2 : 1)
                || Overlooks())
                continue;
            Unite(open[0], caught.Item == null ? open[1] : caught, group.Key);
            return 1.5;
        }
        return null;
    }

    static void Unite(BoardSense.Cell from, BoardSense.Cell to, TableMergeItem old)
    {
        var charges = Rules.IsStoreItem(old) ? Math.Max(0, from.Item.StoreMax + to.Item.StoreMax) : 0;
        Board.RemoveBoardItem(from.Index);
        Board.SetNewBoardItem(to.Index, old.next_level, (int)MergeItemStatus.open, RefreshItemSource.mergeOk, oldId: old.id);
        Board.SetOrginalStoreCount(old.next_level, to.Index, charges);
        EventDispatcher.Instance.DispatchEvent(new ThingsMerged(old.next_level, old.id, to.Index));
        var (x, y) = (to.Index % MergeManager.BOARD_WIDTH, to.Index / MergeManager.BOARD_WIDTH);
        foreach (var (besideX, besideY) in (ReadOnlySpan<(int, int)>)[(x - 1, y), (x + 1, y), (x, y - 1), (x, y + 1)])
            if (besideX is >= 0 and < MergeManager.BOARD_WIDTH && besideY is >= 0 and < MergeManager.BOARD_HEIGHT
                && Board.GetBoardItem(besideY * MergeManager.BOARD_WIDTH + besideX) is { State: (int)MergeItemStatus.box } box)
                box.State = (int)MergeItemStatus.locked;
        if (Tables.GetItemConfig(old.next_level) is { merge_output: > 0 and var bonus } && Board.FindEmptyGrid(to.Index) is >= 0 and var free)
            Board.SetNewBoardItem(free, bonus, (int)MergeItemStatus.open, RefreshItemSource.exp);
        if (Board.FindBeside(to.Index, Tables.GetItemConfig(old.next_level)!) is var (cell, found))
            Board.SetNewBoardItem(cell, found, (int)MergeItemStatus.open, RefreshItemSource.product);
    }

    /// <summary>Uses what stands for something else. Energy waits until it is needed.</summary>
    double? Use()
    {
        foreach (var (index, _, row) in BoardSense.Cells(static item => item.State == (int)MergeItemStatus.open))
        {
            var resource = (MergeItemType)row.type switch
            {
                MergeItemType.energy when Energy < 5 || Free < LeastRoom => UserData.ResourceId.Energy,
                MergeItemType.decoCoin => UserData.ResourceId.Coin,
                MergeItemType.exp => UserData.ResourceId.Exp,
                MergeItemType.diamonds => UserData.ResourceId.Diamond,
                _ => UserData.ResourceId.None,
            };
            if (resource != UserData.ResourceId.None)
                UserData.Instance.AddRes((int)resource, row.value, default);
            else if (row.type == (int)MergeItemType.timeBooster)
                Board.SpeedUpAllItem(row.booster_factor * 60);
            else if (Board.Collect(index) != null)
                return 0.8;
            // The halves of what an axe splits soon find each other again.
            else if (!Rules.IsSplit(row.id) && !(Rules.IsOmnipoten(row.id) && Improve()))
                continue;
            Board.RemoveBoardItem(index);
            return 0.8;
        }
        return null;
    }

    /// <summary>Lets the magic wand make what is missing from a thing that nobody asks for, or else improves the dearest one.</summary>
    static bool Improve()
    {
        var (spare, missing) = (BoardSense.Spare(BoardSense.Asked()), BoardSense.Wanted().Select(static row => row.id).ToHashSet());
        var thing = BoardSense.Cells(static item => item.State == (int)MergeItemStatus.open)
            .Where(cell => cell.Row is { type: (int)MergeItemType.item, next_level: > 0 } && !Rules.IsCanProductItem(cell.Row) && spare.Contains(cell.Row.id))
            .OrderByDescending(cell => (missing.Contains(cell.Row.next_level), cell.Row.price)).FirstOrDefault();
        if (thing.Item == null)
            return false;
        Board.SetNewBoardItem(thing.Index, thing.Row.next_level, (int)MergeItemStatus.open, RefreshItemSource.mergeOk, oldId: thing.Row.id);
        return true;
    }

    /// <summary>Opens the largest box, for one opens at a time, and smaller ones may still find their twins.</summary>
    double? OpenBox()
    {
        var closed = BoardSense.Cells(static item => item.State == (int)MergeItemStatus.time).OrderByDescending(static cell => cell.Row.level).FirstOrDefault();
        if (closed.Item == null || Board.IsHaveOpenBox())
            return null;
        closed.Item.ActiveTime = MergeManager.Now;
        Board.SetBoardItem(closed.Index, closed.Row.id, (int)MergeItemStatus.open, RefreshItemSource.notDeal);
        return 2;
    }

    /// <summary>Taps what hides things for an event, empties a box, tries a tool that is new, or taps what leads to the nearest order, or else the best producer that can give something.</summary>
    double? Tap()
    {
        var ready = BoardSense.Ready();
        if (ready.Count == 0 || Free == 0)
            return null;
        var source = Overlooks() ? ready[chance.Next(ready.Count)]
            : ready.Find(static cell => IsForEvent(cell.Row)) is { Item: not null } hidden ? hidden
            : ready.Find(cell => cell.Row.type == (int)MergeItemType.box || tapped.GetValueOrDefault(cell.Row.id) < Curiosity);
        if (source.Item == null)
            source = BoardSense.Source(ready, Late) ?? default;
        if (source.Item == null)
            source = ready[0];
        if (Board.ChooseOutput(source.Index) is not (> 0 and var output))
            return null;
        tapped[source.Row.id] = tapped.GetValueOrDefault(source.Row.id) + 1;
        EnergyModel.Instance.CostEnergy(MergeManager.GetProductCost(source.Row), default);
        taps += MergeManager.GetProductCost(source.Row) > 0 ? 1 : 0;
        if (Board.GetLeftProductCount(source.Index) == 1)
            source.Item.ProductWheel++;
        var free = Board.FindEmptyGrid(source.Index);
        Board.RefreshInCdTime(source.Index);
        Board.RecordProductInfo(source.Index, output, RefreshItemSource.product);
        if (Rules.IsDeathProductItem(source.Row, source.Item))
        {
            Board.RemoveBoardItem(source.Index);
            if (Tables.GetItemConfig(source.Row.out_death) != null)
                Board.SetNewBoardItem(source.Index, source.Row.out_death, (int)MergeItemStatus.open, RefreshItemSource.product);
        }
        Board.SetNewBoardItem(free, output, (int)MergeItemStatus.open, RefreshItemSource.product);
        return 1.2;
    }

    /// <summary>Whoever sees the board fill up sells crumbs that lead to no order.</summary>
    double? Tidy() => Free < Comfort ? PutAway(static (cell, isOfUse) => !isOfUse && cell.Row.price <= Crumb) : null;

    /// <summary>With the board full, even what leads to a far order has to go.</summary>
    double? MakeRoom() => Free == 0 ? PutAway(static (_, _) => true) : null;

    /// <summary>Puts something into the bag, or else sells it: what leads to no order before what leads to the farthest, and the cheapest of that.</summary>
    /// <param name="may">Hears of each thing whether it leads to an order.</param>
    double? PutAway(Func<BoardSense.Cell, bool, bool> may)
    {
        var asked = BoardSense.Asked();
        var highest = asked.Keys.Select(static id => Tables.GetItemConfig(id)!).GroupBy(static row => row.in_line).ToDictionary(static line => line.Key, static line => line.Max(static row => row.level));
        var (more, wanted) = (BoardSense.Spare(asked), new Lazy<List<int>>(() => [.. BoardSense.Wanted(Late).Select(static row => row.in_line)]));
        var spare = BoardSense.Cells(static item => item.State == (int)MergeItemStatus.open)
            .Where(cell => Board.IsCanSold(cell.Row.id) && !Rules.IsCanProductItem(cell.Row) && more.Contains(cell.Row.id) && may(cell, IsOfUse(cell)))
            .OrderByDescending(cell => IsOfUse(cell) ? wanted.Value.IndexOf(cell.Row.in_line) : int.MaxValue)
            .ThenBy(static cell => (cell.Row.next_level > 0, cell.Row.price)).FirstOrDefault();
        if (spare.Item == null)
            return null;
        Board.RemoveBoardItem(spare.Index, out var item);
        if (!Board.IsBagFull() && spare.Row.price > Crumb)
        {
            Board.AddBagItem(item);
            return 2;
        }
        if (spare.Row.sold_gold > 0)
            UserData.Instance.AddRes((int)UserData.ResourceId.Coin, spare.Row.sold_gold, default);
        thrown++;
        return 2;

        bool IsOfUse(BoardSense.Cell cell) => cell.Row.level < highest.GetValueOrDefault(cell.Row.in_line);
    }

    bool Overlooks() => chance.NextDouble() < kind.Missed;

    /// <summary>The days for which an order has waited too long.</summary>
    double Late(StorageTaskItem order) => Math.Max(0, DaysOf(order) - Patience);

    static bool IsForEvent(TableMergeItem producer) => producer.output.Any(static id => BoardThings.Instance.Of(Tables.GetItemConfig(id))?.CanUse() == true);
}
