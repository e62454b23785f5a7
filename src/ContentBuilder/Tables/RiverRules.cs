using Decoration;

namespace Willowmend.ContentBuilder.Tables;

/// <summary>The mermaid's list has every place that pearls mend, at the price that the village asks for, and her last chest changes the village.</summary>
sealed class RiverRules(TableSet tables, JobOutput output)
{
    const string List = "events/mermaid/exchangereward", Chests = "events/mermaid/stagereward";
    const int Pearls = 902;

    readonly Dictionary<int, TableNodes> places = tables.ById<TableNodes>().Values
        .Where(place => place.costId == Pearls)
        .ToDictionary(place => place.id * 10 + 1);

    public void Check()
    {
        tables.Check<ExchangeReward>(List, output, FaultsOf);
        var (listed, chests) = (tables[List].Rows.Select(row => ((ExchangeReward)row.Data).RewardId), tables[Chests].Rows.Select(row => ((StageReward)row.Data).RewardId).ToList());
        foreach (var (_, place) in places.ExceptBy(listed.Concat(chests), place => place.Key))
            output.Error(tables[List].File, 1, $"The place {place.id} is neither in exchangereward nor in a chest.");
        if (!tables.ById<Decoration.TableItem>().ContainsKey(chests.LastOrDefault()))
            output.Error(tables[Chests].File, tables[Chests].Rows.LastOrDefault()?.Line ?? 1, "RewardId: The last chest must bring a look for the village.");
    }

    IEnumerable<string> FaultsOf(ExchangeReward row)
    {
        if (!places.TryGetValue(row.RewardId, out var place))
            yield return $"RewardId: {row.RewardId} is the first look of no place that pearls mend.";
        else if (place.price != row.ExchangeScore)
            yield return $"ExchangeScore: The place asks for {place.price}.";
    }
}
