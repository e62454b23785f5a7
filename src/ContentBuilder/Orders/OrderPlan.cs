using Gameplay;
using Willowmend.ContentBuilder.Tables;

namespace Willowmend.ContentBuilder.Orders;

/// <summary>Writes the long tables of orders from the few numbers of the sheets task/order*.csv.</summary>
sealed class OrderPlan(TableSet tables)
{
    const string Folder = "configs/task/";

    /// <summary>Tables count a first thing as a hundred.</summary>
    const int First = 100;

    /// <summary>An introduction asks for so many things of a line, but not for its first.</summary>
    const int Introductions = 3, LeastIntroduced = 2;
    const int Coins = (int)UserData.ResourceId.Coin, Keys = (int)UserData.ResourceId.RareDecoCoin;

    readonly Dictionary<int, TableMergeLine> mergeLines = tables.ById<TableMergeLine>();
    readonly Dictionary<int, OrderPay> pays = tables.ById<OrderPay>();
    readonly SmallThings small = new(tables);

    /// <summary>The tables that have no sheet of their own.</summary>
    public static IReadOnlyCollection<string> Made { get; } =
        [Folder + "freenormaltask", Folder + "paynormaltask", Folder + "freespecialtask", Folder + "payspecialtask", Folder + "mergelineweight", Folder + "adaptreward"];

    public void Fill()
    {
        foreach (var row in tables.RowsOf(typeof(OrderList)).ToList())
            FillList(row, (OrderList)row.Data);
        foreach (var (index, row) in tables.RowsOf(typeof(OrderBand)).ToList().Index())
            tables.Add(Folder + "mergelineweight", LinesOf(index + 1, (OrderBand)row.Data).Select(line => row with { Data = line }));
        foreach (var row in tables.RowsOf(typeof(OrderLine)).ToList())
            if (mergeLines.TryGetValue(row.Data.GetID(), out var things))
            {
                tables.Add(Folder + "adaptreward", PaysFor(things, (OrderLine)row.Data).Select(pay => row with { Data = pay }));
                tables.Add(Folder + "task", Introduce(things, (OrderLine)row.Data).Select(order => row with { Data = order }));
            }
    }

    void FillList(TableRow row, OrderList list)
    {
        var isUsual = list.id == 1;
        foreach (var (name, times) in (ReadOnlySpan<(string, float)>)[("free", 1), ("pay", list.paid)])
            tables.Add($"{Folder}{name}{(isUsual ? "normaltask" : "specialtask")}",
                Enumerable.Range(1, list.count).Select(place => row with { Data = isUsual ? Usual(list, place, times) : Special(list, place, times) }));
    }

    TableFreeNormalTask Usual(OrderList list, int place, double times)
    {
        var isHard = list.hardEvery > 0 && place % list.hardEvery == 0;
        var worth = Worth(list, place, times, isHard);
        return new()
        {
            id = list.first + place - 1,
            ishardTask = isHard ? 1 : 0,
            price = Round(list, worth),
            dogCookies = list.biscuits.Count(least => worth >= least),
            assist = list.helpEvery > 0 && place % list.helpEvery == 0,
            hard_line = isHard && list.hardLines.Length > 0 ? list.hardLines[place / list.hardEvery % list.hardLines.Length] : 0,
        };
    }

    TableFreeSpecialTask Special(OrderList list, int place, double times)
    {
        var worth = Worth(list, place, times, isHard: false);
        return new() { id = list.first + place - 1, price = Round(list, worth), dogCookies = list.biscuits.Count(least => worth >= least) };
    }

    static int Round(OrderList list, double worth) => Math.Max(list.least, (int)Math.Round(worth));

    double Worth(OrderList list, int place, double times, bool isHard)
    {
        var usual = UsualWorth(list.id, place) * times;
        return isHard ? usual * list.harder : Math.Min(list.most, usual * list.beat[place % list.beat.Length]);
    }

    /// <summary>The value at a place of a list of which some are known.</summary>
    double UsualWorth(int list, int place)
    {
        var known = tables.RowsOf(typeof(OrderWorth)).Select(static row => (OrderWorth)row.Data).Where(point => point.list == list).OrderBy(static point => point.place).ToList();
        var next = known.FindIndex(point => point.place >= place);
        if (next <= 0)
            return (next < 0 ? known[^1] : known[0]).worth;
        var (left, right) = (known[next - 1], known[next]);
        return left.worth + (right.worth - left.worth) * (double)(place - left.place) / (right.place - left.place);
    }

    IEnumerable<TableMergeLineWeight> LinesOf(int band, OrderBand row) => tables.ById<OrderLine>().Values.Select(line => new TableMergeLineWeight
    {
        id = band * 100_000 + line.id,
        level_max = row.id,
        mergeline_id = line.id,
        weight = line.weight,
        min_price = Math.Max(row.least, 1 << small.LevelOf(line.id) - 1) * First,
        max_level = row.most - line.below,
        lv1_price = First,
        repetitioin_rate = row.stay,
        appear_times = Math.Min(line.atOnce, band),
    });

    IEnumerable<TableAdaptReward> PaysFor(TableMergeLine things, OrderLine line) =>
        from thing in things.output.Index()
        where pays.ContainsKey(thing.Index + 1)
        let pay = pays[thing.Index + 1]
        select new TableAdaptReward { id = thing.Item, reward_type = line.paysKeys ? Keys : 0, reward_num = line.paysKeys ? pay.keys : (int)Math.Round(pay.coins * line.times) };

    /// <summary>The neighbour's orders come once the line's tool stands on the board.</summary>
    IEnumerable<TableTask> Introduce(TableMergeLine things, OrderLine line)
    {
        if (line.neighbour == 0)
            yield break;
        var first = Math.Max(LeastIntroduced, small.LevelOf(line.id)) - 1;
        for (var i = 0; i < Introductions; i++)
        {
            int[] thing = [things.output[first + i]], pay = [line.paysKeys ? Keys : Coins], amount = [line.paysKeys ? pays[i + 1].welcomeKeys : pays[i + 1].welcomeCoins];
            yield return new()
            {
                id = line.id * 10 + i + 1,
                type = line.paysKeys ? 2 : 1,
                jumpDynamic = 1,
                headId = line.neighbour,
                free_itemId = thing, free_itemNum = [1], free_rewardType = pay, free_rewardNum = amount,
                pay_itemId = thing, pay_itemNum = [1], pay_rewardType = pay, pay_rewardNum = amount,
            };
        }
    }
}
