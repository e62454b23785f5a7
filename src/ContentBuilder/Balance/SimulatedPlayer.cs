using Gameplay;

namespace Willowmend.ContentBuilder.Balance;

/// <summary>
/// Plays the board with the real tables, as a sensible player would: fills orders, merges what is not asked for, taps the
/// producer that an order needs, and stops when the energy is gone.
/// </summary>
public sealed class SimulatedPlayer
{
    const int Width = MergeManager.BOARD_WIDTH, Height = MergeManager.BOARD_HEIGHT;

    sealed class Cell
    {
        public int Item = -1;
        public MergeItemStatus State = MergeItemStatus.open;
        public int Charges;

        /// <summary>When the next charges come or the box is open; 0 when nothing runs, endless for a box nobody has started.</summary>
        public double ReadyAt;

        public bool IsEmpty => Item < 0;

        /// <summary>Whether something lies here that the player can use.</summary>
        public bool IsUsable => Item > 0 && State == MergeItemStatus.open;
    }

    readonly GameTables tables;
    readonly Random chance;
    readonly OrderBook orders;
    readonly Cell[] cells;
    readonly Queue<int> rewards = [];
    readonly HashSet<int> known = [];
    double energyAt, quickOrderAt;

    public SimulatedPlayer(GameTables tables, int seed)
    {
        this.tables = tables;
        chance = new(seed);
        orders = new(tables, chance);
        Energy = tables.FirstEnergy;
        cells = [.. tables.Board.Select(row => new Cell { State = (MergeItemStatus)row.state })];
        for (var i = 0; i < cells.Length; i++)
            if (tables.Board[i].itemId > 0)
                Put(cells[i], tables.Board[i].itemId);
        orders.Start();
    }

    /// <summary>Seconds since the first start.</summary>
    public double Now { get; private set; }
    public int Energy { get; private set; }
    public int Level { get; private set; } = 1;
    public int Experience { get; private set; }
    public int Coins { get; private set; }
    public int Taps { get; private set; }
    public int Thrown { get; private set; }
    public int Orders => orders.Filled;
    public int Free => cells.Count(cell => cell.IsEmpty);
    public int Boxed => cells.Count(cell => cell.State < MergeItemStatus.open);

    /// <summary>Called with the new level.</summary>
    public event Action<int>? LeveledUp;

    /// <summary>Plays until there is nothing left to do or the time is over. A new player takes longer for everything.</summary>
    public void Play(double minutes, double slowness)
    {
        for (var end = Now + minutes * 60; Now < end;)
        {
            Refill();
            var seconds = TakeReward() ?? FillOrder() ?? FillQuickOrder() ?? Merge() ?? Collect() ?? OpenBox() ?? Tap() ?? MakeRoom();
            if (seconds is not { } took)
                return;
            Now += took * slowness;
        }
    }

    /// <summary>A day with four visits, each until the energy is gone or 40 minutes are over.</summary>
    public void PlayDay()
    {
        for (var visit = 0; visit < 4; visit++)
        {
            Play(40, Now == 0 ? FirstSession.Slowness : 1.3);
            Now += (visit < 3 ? 200 : 680) * 60;
        }
    }

    void Refill()
    {
        var steps = (int)((Now - energyAt) / tables.EnergySeconds);
        energyAt += steps * tables.EnergySeconds;
        if (Energy < tables.MostEnergy)
            Energy = Math.Min(tables.MostEnergy, Energy + steps);
        foreach (var cell in cells.Where(cell => cell.Item > 0 && cell.ReadyAt > 0 && cell.ReadyAt <= Now && IsWorking(tables.Items[cell.Item])))
        {
            var item = tables.Items[cell.Item];
            var periods = 1 + (int)((Now - cell.ReadyAt) / (item.cd_time * 60));
            cell.Charges = Math.Min(item.max_output_amount, cell.Charges + periods * item.output_amount);
            cell.ReadyAt = cell.Charges < item.max_output_amount ? Now + item.cd_time * 60 : 0;
        }
    }

    void Put(Cell cell, int id)
    {
        var item = tables.Items[id];
        (cell.Item, cell.ReadyAt) = (id, item.active_cost.Length > 0 ? double.PositiveInfinity : 0);
        cell.Charges = item.original_count > 0 ? item.original_count : item.output_amount;
        if (cell.State == MergeItemStatus.open)
            known.Add(item.in_line);
    }

    void Clear(Cell cell) => (cell.Item, cell.State) = (-1, MergeItemStatus.open);

    double? TakeReward()
    {
        if (Free < 3 || !rewards.TryDequeue(out var id))
            return null;
        Put(cells.First(cell => cell.IsEmpty), id);
        return 1;
    }

    double? FillOrder()
    {
        foreach (var order in orders.Open)
        {
            var found = new List<Cell>();
            foreach (var id in order.Items)
                if (cells.FirstOrDefault(cell => cell.Item == id && cell.IsUsable && !found.Contains(cell)) is { } cell)
                    found.Add(cell);
            if (found.Count < order.Items.Count)
                continue;
            found.ForEach(Clear);
            foreach (var (id, count) in order.Rewards)
                Gain(id, count);
            orders.Fill(order, Level, known);
            return 4;
        }
        return null;
    }

    /// <summary>Quick orders ask for the two dearest things that lie about unasked for.</summary>
    double? FillQuickOrder()
    {
        if (Level < tables.Pace.readily_open || Now < quickOrderAt)
            return null;
        quickOrderAt = Now + tables.Pace.readily_time * 60;
        var asked = orders.Open.SelectMany(order => order.Items).Select(id => tables.Items[id].in_line).ToHashSet();
        var idle = cells.Where(cell => cell.IsUsable && tables.Rewards.ContainsKey(cell.Item)
            && tables.Items[cell.Item].level >= 3 && !asked.Contains(tables.Items[cell.Item].in_line))
            .OrderByDescending(cell => tables.Items[cell.Item].price).Take(2).ToList();
        if (idle.Count == 0)
            return null;
        foreach (var cell in idle)
        {
            Gain((int)UserData.ResourceId.Coin, tables.Rewards[cell.Item].reward_num);
            Clear(cell);
        }
        return 4;
    }

    void Gain(int id, int count)
    {
        switch ((UserData.ResourceId)id)
        {
            case UserData.ResourceId.Coin:
                Coins += count;
                break;
            case UserData.ResourceId.Energy:
                Energy += count;
                break;
            case UserData.ResourceId.Exp:
                Experience += count;
                while (Level < tables.Levels.Count && Experience >= tables.Levels[Level - 1].xp)
                    LevelUp(tables.Levels[Level - 1]);
                break;
            default:
                if (tables.Items.ContainsKey(id))
                    Keep(id, count);
                break;
        }
    }

    void LevelUp(TableLevel left)
    {
        Experience -= left.xp;
        foreach (var (id, count) in left.reward.Zip(left.amount))
            Keep(id, count);
        Level++;
        LeveledUp?.Invoke(Level);
    }

    /// <summary>Puts things into the reward box.</summary>
    void Keep(int id, int count)
    {
        for (var i = 0; i < count; i++)
            rewards.Enqueue(id);
    }

    double? Merge()
    {
        var asked = orders.Open.SelectMany(order => order.Items).CountBy(id => id).ToDictionary();
        foreach (var group in cells.Where(cell => cell.Item > 0 && cell.State != MergeItemStatus.box).GroupBy(cell => cell.Item)
            .OrderBy(group => tables.Items[group.Key].level))
        {
            var item = tables.Items[group.Key];
            var open = group.Where(cell => cell.IsUsable).ToList();
            if (item.next_level < 0 || open.Count == 0)
                continue;
            var target = group.FirstOrDefault(cell => cell.State == MergeItemStatus.locked);
            var spare = open.Count - asked.GetValueOrDefault(item.id);
            if (spare < (target == null ? 2 : 1))
                continue;
            target ??= open[1];
            Clear(open[0]);
            target.State = MergeItemStatus.open;
            Put(target, item.next_level);
            Uncover(Array.IndexOf(cells, target));
            var made = tables.Items[item.next_level];
            if (made.merge_output > 0 && cells.FirstOrDefault(cell => cell.IsEmpty) is { } place)
                Put(place, made.merge_output);
            return 1.5;
        }
        return null;
    }

    static bool IsWorking(TableMergeItem item) => item.output.Length > 0 && item.type == (int)MergeItemType.item;

    void Uncover(int index)
    {
        var (x, y) = (index % Width, index / Width);
        foreach (var (nextX, nextY) in new[] { (x - 1, y), (x + 1, y), (x, y - 1), (x, y + 1) })
            if (nextX is >= 0 and < Width && nextY is >= 0 and < Height && cells[nextY * Width + nextX] is { State: MergeItemStatus.box } box)
                box.State = MergeItemStatus.locked;
    }

    /// <summary>Turns stars, coins and snacks into what they stand for; a snack waits until it is needed.</summary>
    double? Collect()
    {
        foreach (var cell in cells.Where(cell => cell.IsUsable))
        {
            var item = tables.Items[cell.Item];
            var resource = (MergeItemType)item.type switch
            {
                MergeItemType.energy when Energy < 5 || Free < 3 => UserData.ResourceId.Energy,
                MergeItemType.decoCoin => UserData.ResourceId.Coin,
                MergeItemType.exp => UserData.ResourceId.Exp,
                MergeItemType.diamonds => UserData.ResourceId.Diamond,
                _ => UserData.ResourceId.None,
            };
            if (resource == UserData.ResourceId.None)
                continue;
            Clear(cell);
            Gain((int)resource, item.value);
            return 0.8;
        }
        return null;
    }

    double? OpenBox()
    {
        var boxes = cells.Where(cell => cell.IsUsable && MergeManager.IsBox(tables.Items[cell.Item])).ToList();
        if (boxes.Find(box => box.ReadyAt <= Now) is { } open && cells.FirstOrDefault(cell => cell.IsEmpty) is { } free)
        {
            var item = tables.Items[open.Item];
            Put(free, Draw(item));
            if (--open.Charges == 0)
                Put(open, item.out_death);
            return 1;
        }
        if (boxes.Count == 0 || boxes.Exists(box => box.ReadyAt > Now && double.IsFinite(box.ReadyAt)) || !double.IsInfinity(boxes[0].ReadyAt))
            return null;
        boxes[0].ReadyAt = Now + tables.Items[boxes[0].Item].active_cost[1] * 60;
        return 2;
    }

    double? Tap()
    {
        if (cells.FirstOrDefault(cell => cell.IsEmpty) is not { } free)
            return null;
        var ready = cells.Where(cell => cell.IsUsable && IsWorking(tables.Items[cell.Item]) && cell.Charges > 0)
            .OrderByDescending(cell => tables.Items[cell.Item].level).ToList();
        var source = MissingLines().Select(line => ready.Find(cell => tables.Items[cell.Item].output.Any(id => tables.Items[id].in_line == line)))
            .FirstOrDefault(cell => cell != null) ?? ready.FirstOrDefault();
        if (source == null)
            return null;
        var item = tables.Items[source.Item];
        if (Energy < item.output_cost[1])
            return null;
        Energy -= item.output_cost[1];
        Taps++;
        source.Charges--;
        if (source.ReadyAt == 0)
            source.ReadyAt = Now + item.cd_time * 60;
        Put(free, Draw(item));
        return 1.2;
    }

    /// <summary>Lines of the things that are missing, those of the nearest order first.</summary>
    IEnumerable<int> MissingLines()
    {
        var have = cells.Where(cell => cell.IsUsable).Select(cell => cell.Item).ToHashSet();
        return orders.Open.Select(order => order.Items.Where(id => !have.Contains(id)).ToList())
            .OrderBy(missing => missing.Sum(id => tables.Items[id].price))
            .SelectMany(missing => missing).Select(id => tables.Items[id].in_line).Distinct();
    }

    int Draw(TableMergeItem item)
    {
        var drawn = chance.Next(item.power.Sum());
        var index = 0;
        while ((drawn -= item.power[index]) >= 0)
            index++;
        return item.output[index];
    }

    /// <summary>With the board full, sells a thing that nobody asked for: a finished line first, else the cheapest.</summary>
    double? MakeRoom()
    {
        if (Free > 0)
            return null;
        var asked = orders.Open.SelectMany(order => order.Items).ToHashSet();
        var spare = cells.Where(cell => cell.IsUsable && tables.Items[cell.Item].sold_gold >= 0 && !asked.Contains(cell.Item))
            .MinBy(cell => (tables.Items[cell.Item].next_level > 0, tables.Items[cell.Item].price));
        if (spare == null)
            return null;
        Coins += tables.Items[spare.Item].sold_gold;
        Thrown++;
        Clear(spare);
        return 2;
    }
}
