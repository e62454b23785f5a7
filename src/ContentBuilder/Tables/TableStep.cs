using Willowmend.ContentBuilder.Orders;
using static Gameplay.UserData;

namespace Willowmend.ContentBuilder.Tables;

/// <summary>Turns the sheets below content/tables, and the tables of events below content/events, into those that the game loads.</summary>
public sealed class TableStep : Step
{
    public override IEnumerable<Job> Plan(Sources sources)
    {
        // Tables refer to one another, so they are checked and written together.
        var sheets = sources.Find("tables", ".csv").ToList();
        var events = sources.Find("events", ".json").ToList();
        yield return new("tables", [.. sheets, .. events], output => Build(sheets, events, output))
        {
            Uses = ["text", "sprite", "sound", "place", "look"],
            Settings = GameCode.Version,
        };
    }

    /// <summary>What can be bought has to stand somewhere, to look like something and to belong to the village.</summary>
    static void CheckVillage(TableSet tables, JobOutput output)
    {
        var (places, looks) = (output.Names("place"), output.Names("look"));
        tables.Check<Decoration.TableNodes>("configs/decoration/nodes", output, place =>
            places.Has($"{place.id}") ? [] : [$"id: village/places.csv does not say where {place.id} stands."]);
        tables.Check<Decoration.TableNodes>("configs/decoration/nodes", output, place =>
            place.itemList.Length > 0 ? [] : ["itemList: Name the looks of the place, or write 0 if it is only to be cleared."]);
        tables.Check<Decoration.TableItem>("configs/decoration/item", output, look =>
            looks.Has($"{look.id}") ? [] : [$"id: village/looks.{look.id / 10_000}.csv has no pictures of {look.id}."]);

        // Nobody waits for places of events, nor for those that keys and guests pay: they may wait for themselves until something puts them up.
        tables.CheckRounds<Decoration.TableNodes>("configs/decoration/nodes", nameof(Decoration.TableNodes.dependNodeIds), output,
            place => place.dependNodeIds, isFree: place => place.id / 1000 == Deco.World.DecoWorld.EventArea
                || (ResourceId)place.costId is ResourceId.RareDecoCoin or ResourceId.Seal or ResourceId.Dolphin);
        // With a new world comes its first area.
        var opened = tables.ById<Decoration.TableAreas>().Values.Select(area => area.nextAreaId)
            .Concat(tables.ById<Decoration.TableWorlds>().Values.Where(world => world.id > 1).Select(world => world.areaIds.FirstOrDefault())).ToHashSet();
        tables.Check<Decoration.TableAreas>("configs/decoration/areas", output, area =>
            area.isDefaultUnlock > 0 || opened.Contains(area.id) ? [] : [$"id: Nothing opens {area.id}. Write it into the nextAreaId of the area before it, or 1 into isDefaultUnlock."]);

        var listed = tables.RowsOf(typeof(Decoration.TableStages)).SelectMany(row => ((Decoration.TableStages)row.Data).nodes).ToHashSet();
        tables.Check<Decoration.TableNodes>("configs/decoration/nodes", output, place =>
            listed.Contains(place.id) ? [] : [$"id: No row of stages.csv has {place.id}, so nobody would ever see it."]);
    }

    static void Build(List<SourceFile> sheets, List<SourceFile> events, JobOutput output)
    {
        var tables = new TableSet(sheets, events, output);
        MergeChains.Fill(tables, output);
        new OrderPlan(tables).Fill();
        var rules = new TableRules(tables, output);
        foreach (var table in tables.All)
            rules.Check(table);
        foreach (var table in tables.All.Where(table => table.HasAsset))
            output.Add(table.Path, new TextFile(TableWriter.Write(table)));
        foreach (var document in tables.All.Where(table => table.Document != "").GroupBy(table => table.Document))
            output.Add(document.Key, new TextFile(TableWriter.Write(document)));
        new MergeRules(tables, output).Check();
        new OrderRules(tables, output).Check();
        new GlobalRules(tables, output).Check();
        new MatchLevelRules(tables, output).Check();
        new MatchShopRules(tables, output).Check();
        new MatchGuideRules(tables, output).Check();
        new MakeoverRules(tables, output).Check();
        new RiverRules(tables, output).Check();
        new WindowRules(tables, output).Check();
        CheckVillage(tables, output);
    }
}
