using Gameplay;

namespace Willowmend.ContentBuilder.Balance;

/// <summary>Something asked for, and what it pays.</summary>
public sealed record Order(int Id, bool IsSpecial, List<int> Items, List<(int Id, int Count)> Rewards);

/// <summary>Gives out orders as the game does: first the fixed chain, then generated ones.</summary>
public sealed class OrderBook(GameTables tables, Random chance)
{
    readonly HashSet<int> filled = [];
    int nextOrder, nextSpecial;

    public List<Order> Open { get; } = [];
    public int Filled => filled.Count;

    public void Start() => AddFrom(tables.Chain.Where(task => task.frontTaskIds.Contains(-1)));

    public void Fill(Order order, int level, HashSet<int> known)
    {
        Open.Remove(order);
        filled.Add(order.Id);
        AddFrom(tables.Chain.Where(task => task.frontTaskIds.Contains(order.Id) && task.frontTaskIds.All(filled.Contains)));
        if (!filled.Contains(tables.Pace.dynamic_open))
            return;

        var counts = Band(tables.OrderCounts, row => row.level_max, level);
        while (Open.Count(open => !open.IsSpecial) < counts.normal_task_num
            && Make(tables.Orders[Math.Min(nextOrder, tables.Orders.Count - 1)].price, isSpecial: false, 1_000_000 + nextOrder, level, known))
            nextOrder++;
        while (Open.Count(open => open.IsSpecial) < counts.special_task_num
            && Make(tables.SpecialOrders[Math.Min(nextSpecial, tables.SpecialOrders.Count - 1)].price, isSpecial: true, 2_000_000 + nextSpecial, level, known))
            nextSpecial++;
    }

    void AddFrom(IEnumerable<TableTask> tasks) => Open.AddRange(tasks.Select(task => new Order(task.id, false,
        [.. task.free_itemId.Zip(task.free_itemNum).SelectMany(one => Enumerable.Repeat(one.First, one.Second))],
        [.. task.free_rewardType.Zip(task.free_rewardNum)])));

    bool Make(int price, bool isSpecial, int id, int level, HashSet<int> known)
    {
        var lines = Lines(isSpecial, level, known);
        var items = new List<int>();
        for (var left = price; lines.Count > 0 && left >= 3 && items.Count < (isSpecial ? 1 : 2);)
        {
            var free = lines.Where(line => Open.SelectMany(order => order.Items).Concat(items)
                .Count(item => tables.Items[item].in_line == line.mergeline_id) < line.appear_times).ToList();
            var line = Pick(free.Count > 0 ? free : lines);
            var output = tables.Lines[line.mergeline_id].output;
            var least = (int)Math.Log2(Math.Max(1, line.min_price / line.lv1_price)) + 1;
            var worth = (int)Math.Log2(Math.Max(1, left * 100 / line.lv1_price)) + 1;
            var top = Math.Min(Math.Max(least, worth), Math.Min(line.max_level, output.Length));
            items.Add(output[top - 1]);
            left -= (1 << (top - 1)) * line.lv1_price / 100;
        }
        if (items.Count == 0)
            return false;
        var type = items.Select(item => tables.Rewards[item].reward_type).FirstOrDefault(type => type != 0, (int)UserData.ResourceId.Coin);
        Open.Add(new(id, isSpecial, items, [(type, items.Sum(item => tables.Rewards[item].reward_num))]));
        return true;
    }

    /// <summary>The lines that the player has met, with the weights of the player's level.</summary>
    List<TableMergeLineWeight> Lines(bool isSpecial, int level, HashSet<int> known)
    {
        var band = Band(tables.Weights, row => row.level_max, level).level_max;
        var open = tables.Unlocks.Where(unlock => unlock.task_type == (isSpecial ? 2 : 1) && known.Contains(unlock.mergeline_id)).Select(unlock => unlock.mergeline_id);
        return [.. tables.Weights.Where(row => row.level_max == band).IntersectBy(open, row => row.mergeline_id)];
    }

    TableMergeLineWeight Pick(List<TableMergeLineWeight> lines)
    {
        var drawn = chance.Next(lines.Sum(line => line.weight));
        return lines.First(line => (drawn -= line.weight) < 0);
    }

    static T Band<T>(List<T> rows, Func<T, int> bound, int level) => rows.Find(row => bound(row) >= level) ?? rows[^1];
}
