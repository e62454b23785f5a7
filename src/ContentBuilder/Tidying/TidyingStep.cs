using Willowmend.ContentBuilder.Tables;
using Willowmend.ContentBuilder.Templates;

namespace Willowmend.ContentBuilder.Tidying;

/// <summary>Finds steps of the tidying game that name something which their level's template lacks. It makes nothing.</summary>
public sealed class TidyingStep : Step
{
    const string Levels = "templates/Makeover/Levels";

    public override IEnumerable<Job> Plan(Sources sources)
    {
        if (sources.Get("tables/makeover/asmrstepnew.csv") is not { } steps)
            yield break;
        var (levels, groups) = (sources.Needed("tables/makeover/molevel.csv"), sources.Needed("tables/makeover/asmrgroup.csv"));
        var (theme, kit, templates) = (sources.Needed("theme.xml"), sources.Find("kit", ".xml").ToList(), sources.Find(Levels, ".xml").ToList());
        yield return new("paths", [steps, levels, groups, theme, .. kit, .. templates], output =>
        {
            var groupsById = Rows<TableAsmrGroup>(groups).ToLookup(row => row.Data.GetID(), row => (TableAsmrGroup)row.Data);
            var stepsById = Rows<TableAsmrStepNew>(steps).ToLookup(row => row.Data.GetID());
            foreach (var level in Rows<TableMoLevel>(levels).Select(row => (TableMoLevel)row.Data).Where(level => level.groupIds.Length > 0))
                if (templates.Find(file => file.PathBelow(Levels) == $"Level{level.levelId}/Prefabs/{level.resName}") is { } template)
                    Check(level.groupIds.SelectMany(id => groupsById[id]).SelectMany(group => group.stepIds).SelectMany(id => stepsById[id]),
                        [.. PathsBelow(TemplateStep.Read(template, theme, kit, output), "")], output);

            IReadOnlyList<TableRow> Rows<T>(SourceFile sheet) => TableReader.Read(sheet.Path, "", typeof(T), [sheet], output).Rows;
        })
        {
            Uses = ["asset", "sprite", "text"],
            Settings = GameCode.Version,
        };
    }

    static void Check(IEnumerable<TableRow> steps, HashSet<string> known, JobOutput output)
    {
        foreach (var row in steps)
            foreach (var (field, path) in NamedBy((TableAsmrStepNew)row.Data))
                if (path != "" && !known.Contains(path))
                    output.Error(row.File, row.Line, $"{field}: The level has no \"{path}\".{Names.Hint(path, known)}");
    }

    static IEnumerable<(string Field, string Path)> NamedBy(TableAsmrStepNew step) =>
    [
        (nameof(step.target), step.target), (nameof(step.toolPath), step.toolPath), (nameof(step.toolAttachPath), step.toolAttachPath), (nameof(step.animatorPath), step.animatorPath),
        .. step.spinePath.Select(path => (nameof(step.spinePath), path)),
        .. step.hidePaths_Enter.Select(path => (nameof(step.hidePaths_Enter), path)),
        .. step.hidePaths_Exit.Select(path => (nameof(step.hidePaths_Exit), path)),
        .. step.showPaths_Enter.Select(path => (nameof(step.showPaths_Enter), path)),
        .. step.hidePaths_Player_with_Delay.Select(path => (nameof(step.hidePaths_Player_with_Delay), path)),
    ];

    static IEnumerable<string> PathsBelow(TemplatePart part, string path) =>
        part.Children.SelectMany(child => PathsBelow(child, $"{path}{child.Name}/").Prepend(path + child.Name));
}
