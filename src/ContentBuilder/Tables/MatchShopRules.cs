/*
 * Checks what the triple-match mode sells, gives away and charges for. Check first looks for
 * things and rows that the game's code needs, then runs the rules for single rows, and ends with
 * rules that span rows: the rising numbers and the first gift. Two tables of things meet here:
 * ItemConfig describes what a player can own, Item what lies in a heap, and subId and boosterId
 * link them. Faults of whole tables go through Report, others to the line of their row.
 */
using Quelmar.Config.TMatch;
using Quelmar.Config.TMatchShop;

namespace Willowmend.ContentBuilder.Tables;

/// <summary>What things, prices and rewards of the triple-match mode must hold beyond the rules of single fields.</summary>
sealed class MatchShopRules(TableSet tables, JobOutput output)
{
    /// <summary>The store hands these products to the mode.</summary>
    const int ProductType = 32;

    /// <summary>
    /// Types of things, not ids: the rule for Revive compares them with the type of the things it
    /// offers.
    /// </summary>
    const int Clock = 1009, Broom = 1005;

    /// <summary>Things that the player has a number of, by their ids in the game's code.</summary>
    static readonly int[] counted = [100001, 100002, 100003, 100010, 100011, 100012, 100013, 100014, 100015];

    /// <summary>Kinds that last for a while instead.</summary>
    static readonly int[] endless = [1010, 1011, 1012, 1015];

    /// <summary>Things in the heap that the lessons point at.</summary>
    static readonly int[] heapInCode = [126, 236];

    readonly Dictionary<int, ItemConfig> things = tables.ById<ItemConfig>();

    public void Check()
    {
        // A missing thing gives null, which does not fit the range either, so one test covers both
        // an absent id and a wrong type.
        foreach (var id in counted.Where(id => things.GetValueOrDefault(id)?.type is not (> 1000 and < 1010)))
            Report("tmatchshop/itemconfig", $"The game's code needs the thing {id}, of a type from 1001 to 1009.");
        foreach (var type in endless.Except(things.Values.Select(thing => thing.type)))
            Report("tmatchshop/itemconfig", $"The game's code needs a thing of the type {type}.");
        // These ids belong to the things in the heap, so they are sought in Item and not in the
        // dictionary of ItemConfig.
        foreach (var id in heapInCode.Except(tables.ById<Item>().Keys))
            Report("tmatch/item", $"The game's code needs the thing {id}.");
        foreach (var (name, rows) in new[] { ("global", 1), ("starchest", 1), ("levelchest", 1) })
            if (Sheet("tmatch/" + name).Rows.Count < rows)
                Report("tmatch/" + name, $"The table needs at least {rows} rows.");

        tables.Check<ItemConfig>("configs/tmatchshop/itemconfig", output, FaultsOf);
        tables.Check<Shop>("configs/tmatchshop/shop", output, FaultsOf);
        tables.Check<LevelChest>("configs/tmatch/levelchest", output, FaultsOf);
        tables.Check<StarChest>("configs/tmatch/starchest", output, FaultsOf);
        // MatchLevelRules checks the same table for shape and layer. Here only the link to a thing
        // of the player matters.
        tables.Check<Item>("configs/tmatch/item", output, thing => FaultsOfFree("boosterId", thing.boosterId));
        tables.Check<Revive>("configs/tmatch/revive", output, FaultsOf);
        tables.Check<WeeklyChallenge>("configs/tmatch/weeklychallenge", output, FaultsOf);
        tables.Check<Quelmar.Config.TMatch.Global>("configs/tmatch/global", output, FaultsOf);
        // Counting starts anew at 0 for each type of offer. The other table forms a single group,
        // as its key is constant, and starts at 1.
        CheckRising<Revive>("revive", row => row.type, row => row.times, first: 0);
        CheckRising<GlodenHatter>("glodenhatter", _ => 0, row => row.times, first: 1);
        CheckBeginning();
    }

    static IEnumerable<string> FaultsOf(ItemConfig thing)
    {
        if (thing.autoClaim != 0 && (thing.autoClaimInterval < 1 || thing.max < 1))
            yield return "autoClaim: What comes by itself needs autoClaimInterval and max.";
        // Applies to the listed types alone; for other types infinity is not judged here.
        if (endless.Contains(thing.type) && (!thing.infinity || thing.infiniityTime < 1))
            yield return "infinity: A thing of this type lasts for a while: write true, and the seconds in infiniityTime.";
        // Both or neither must be above 0. A price of 5 with exchange 0 is reported, and so is the
        // reverse.
        if (thing.price > 0 != thing.exchange > 0)
            yield return "price: What is for sale needs a price and, in exchange, what is paid with.";
    }

    IEnumerable<string> FaultsOf(Shop product)
    {
        // The product shares its id with a row of the store's own table. If that row is missing,
        // the comparison with null fails and the same error appears.
        if (tables.ById<TableShop>().GetValueOrDefault(product.id)?.productType != ProductType)
            yield return $"id: The store's product {product.id} must have the productType {ProductType}.";
        if (!tables.ById<ShopConfig>().ContainsKey(product.id))
            yield return $"id: What the product {product.id} holds must stand in shopconfig.csv.";
    }

    /// <summary>
    /// Serves level chests and star chests alike. The three lists are added up separately: 60;40
    /// passes, 60;50 is reported, and a sum below 100 is allowed.
    /// </summary>
    static IEnumerable<string> FaultsOf(ChestRow chest) =>
        from shares in new[] { chest.randomRewardPro1, chest.randomRewardPro2, chest.randomRewardPro3 }
        where shares.Sum() > 100
        select $"randomRewardPro: {string.Join(";", shares)} are more than 100 percent.";

    IEnumerable<string> FaultsOf(Revive offer)
    {
        foreach (var id in offer.rewardID)
            foreach (var fault in FaultsOfFree("rewardID", id))
                yield return fault;
        // An offer of type 1 needs the type 1009 among its rewards, any other offer 1005. One
        // fitting reward is enough, and unknown ids do not count.
        var needed = offer.type == 1 ? Clock : Broom;
        if (!offer.rewardID.Any(id => things.GetValueOrDefault(id)?.type == needed))
            yield return $"rewardID: The player can only go on with a thing of the type {needed}.";
    }

    /// <summary>Helpers that the player has a number of are charged for when they work, and do nothing for who has none.</summary>
    static IEnumerable<string> FaultsOfFree(string field, int id)
    {
        if (counted.Contains(id))
            yield return $"{field}: {id} would be taken from the player's own. Write a thing that nobody has a number of.";
    }

    IEnumerable<string> FaultsOf(WeeklyChallenge week)
    {
        var collected = things.GetValueOrDefault(week.collectItemId);
        // The link must lead there and back: if the thing 5001 has the subId 300, the heap's thing
        // 300 must have the boosterId 5001. An unknown collectItemId is passed over here.
        if (collected != null && tables.ById<Item>().GetValueOrDefault(collected.subId)?.boosterId != collected.id)
            yield return $"collectItemId: What lies in the heap for {collected.id}, its subId, must have it as its boosterId.";
        // Exactly one row must match, so none and two are both reported.
        if (tables.RowsOf(typeof(WeeklyChallengeReward)).Select(row => (WeeklyChallengeReward)row.Data).Count(row => row.RewardGroup == week.rewardGroup && row.rewardHugeShow == 1) != 1)
            yield return $"rewardGroup: One reward of the group {week.rewardGroup} must have rewardHugeShow 1.";
    }

    IEnumerable<string> FaultsOf(Quelmar.Config.TMatch.Global settings)
    {
        // Compares the list with its sorted copy, so equal neighbours pass.
        if (!settings.MatchLevelWinStartRate.SequenceEqual(settings.MatchLevelWinStartRate.Order()))
            yield return "MatchLevelWinStartRate: The percentages must rise.";
        // Leaves out the first three ids of the list, so its order matters. A max of 0 sets no
        // bound here, and the first thing that is too scarce is the one reported.
        if (things.Values.FirstOrDefault(thing => counted[3..].Contains(thing.id) && thing.max > 0 && thing.max < settings.BoosterBuyLimit) is { } scarce)
            yield return $"BoosterBuyLimit: Nobody can have as many of {scarce.id}.";
    }

    /// <summary>The game takes the last row that is not above the player's number.</summary>
    void CheckRising<T>(string name, Func<T, int> group, Func<T, int> number, int first) where T : TableBase
    {
        // GroupBy keeps the order of the rows, so the numbers are compared as they stand in the
        // table.
        foreach (var rows in Sheet("tmatch/" + name).Rows.GroupBy(row => group((T)row.Data)))
            for (var (before, i) = (first - 1, 0); i < rows.Count(); i++)
            {
                var row = rows.ElementAt(i);
                // Starting from first - 1 lets the first row pass the test for rising, and the
                // second condition then demands the exact beginning. With first 0, the numbers 0,
                // 2, 2 give an error at the third row, and 1, 2 at the first.
                if (number((T)row.Data) <= before || i == 0 && number((T)row.Data) != first)
                    output.Error(row.File, row.Line, $"times: Numbers begin with {first} and rise.");
                before = number((T)row.Data);
            }
    }

    /// <summary>Whoever comes for the first time gets what is missing to the first gift.</summary>
    void CheckBeginning()
    {
        var gift = tables.RowsOf(typeof(GlobalReward)).FirstOrDefault(row => row.Data is GlobalReward { rewardType: "BeginReward" });
        // The ids and counts are paired by position, and what one list has beyond the other is
        // ignored. If a thing has the initialNum 3, a count of 2 is reported and 3 passes; an
        // unknown id compares with null and passes.
        if (gift == null)
            Report("tmatch/globalreward", "The game's code needs the row \"BeginReward\".");
        else if (gift.Data is GlobalReward { rewardID: var ids, rewardCnt: var counts })
            foreach (var (id, count) in ids.Zip(counts).Where(one => one.Second < things.GetValueOrDefault(one.First)?.initialNum))
                output.Error(gift.File, gift.Line, $"rewardCnt: {count} of {id} are fewer than the player has from the beginning.");
    }

    void Report(string name, string message) => output.Error(Sheet(name).File, 1, message);

    Table Sheet(string name) => tables["configs/" + name];
}
