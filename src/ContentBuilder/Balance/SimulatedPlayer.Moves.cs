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
        Board.UseRewardItem(Board.FindEmptyGrid(0));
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
                || Overlooks()
                || Board.Unite(open[0].Index, (caught.Item == null ? open[1] : caught).Index) == null)
                continue;
            return 1.5;
        }
        return null;
    }

    /// <summary>Uses what stands for something else. Energy waits until it is needed.</summary>
    double? Use()
    {
        foreach (var (index, _, row) in BoardSense.Cells(static item => item.State == (int)MergeItemStatus.open))
            if ((row.type != (int)MergeItemType.energy || Energy < 5 || Free < LeastRoom)
                && (Board.Use(index) || Choose(index, row) || Rules.IsOmnipoten(row.id) && Improve(index) || Rules.IsSplit(row.id) && Divide(index)))
                return 0.8;
        return null;
    }

    /// <summary>Takes the first thing of a choice chest.</summary>
    static bool Choose(int index, TableMergeItem row)
    {
        if (Tables.GetChoiceChest(row.id) is not { } chest)
            return false;
        Board.TakeChoice(index, Tables.GetItemConfig(chest.item[0])!);
        return true;
    }

    /// <summary>Lets the magic wand make what is missing from a thing that nobody asks for, or else improves the dearest one.</summary>
    static bool Improve(int wand)
    {
        var (spare, missing) = (BoardSense.Spare(BoardSense.Asked()), BoardSense.Wanted().Select(static row => row.id).ToHashSet());
        var thing = BoardSense.Cells(static item => item.State == (int)MergeItemStatus.open)
            .Where(cell => cell.Row.type == (int)MergeItemType.item && Board.CanRaise(cell.Index) && spare.Contains(cell.Row.id))
            .OrderByDescending(cell => (missing.Contains(cell.Row.next_level), cell.Row.price)).FirstOrDefault();
        return thing.Item != null && Board.Raise(wand, thing.Index) != null;
    }

    /// <summary>Lets the axe split the cheapest thing that nobody asks for. The halves soon find each other again.</summary>
    static bool Divide(int axe)
    {
        var spare = BoardSense.Spare(BoardSense.Asked());
        var thing = BoardSense.Cells(static item => item.State == (int)MergeItemStatus.open)
            .Where(cell => Board.CanSplit(cell.Index) && spare.Contains(cell.Row.id)).MinBy(static cell => cell.Row.price);
        return thing.Item != null && Board.Split(axe, thing.Index);
    }

    /// <summary>Opens the largest box, for one opens at a time, and smaller ones may still find their twins.</summary>
    double? OpenBox()
    {
        var closed = BoardSense.Cells(static item => item.State == (int)MergeItemStatus.time).OrderByDescending(static cell => cell.Row.level).FirstOrDefault();
        if (closed.Item == null || Board.IsHaveOpenBox())
            return null;
        Board.BeginToOpen(closed.Index);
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
        if (Board.Produce(source.Index).Result != MergeManager.TapResult.Given)
            return null;
        tapped[source.Row.id] = tapped.GetValueOrDefault(source.Row.id) + 1;
        taps += MergeManager.GetProductCost(source.Row) > 0 ? 1 : 0;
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
        if (Board.HasBagRoom && spare.Row.price > Crumb)
        {
            Board.PutIntoBag(spare.Index);
            return 2;
        }
        Board.Sell(spare.Index);
        thrown++;
        return 2;

        bool IsOfUse(BoardSense.Cell cell) => cell.Row.level < highest.GetValueOrDefault(cell.Row.in_line);
    }

    bool Overlooks() => chance.NextDouble() < kind.Missed;

    /// <summary>The days for which an order has waited too long.</summary>
    double Late(StorageTaskItem order) => Math.Max(0, DaysOf(order) - Patience);

    static bool IsForEvent(TableMergeItem producer) => producer.output.Any(static id => BoardThings.Instance.Of(Tables.GetItemConfig(id))?.CanUse() == true);
}
