/*
 * Plans the village's jobs: one for each "looks." sheet, one for the land and one for the ground.
 * Nothing is built here; each job carries a function that the Builder calls with that job's
 * output. The files and settings listed with a job go into the key of its kept result, so whatever
 * it reads must be listed.
 */
using Willowmend.ContentBuilder.Art;

namespace Willowmend.ContentBuilder.Village;

/// <summary>
/// Makes the village out of the sheets below content/village: the land, the fog, every place with all its looks, and who
/// walks where. Whatever is drawn lies in an atlas of its area.
/// </summary>
public sealed class VillageStep : Step
{
    const string Folder = "village";

    public override IEnumerable<Job> Plan(Sources sources)
    {
        // Without places.csv there is no village and no job.
        if (sources.Get($"{Folder}/places.csv") is not { } places)
            yield break;
        var theme = sources.Needed("theme.xml");
        var pictures = new PictureFiles(sources, new(() => new(sources.Packages)));
        var motions = sources.Needed($"{Folder}/motion.csv");
        var parts = sources.Find($"{Folder}/parts", ".svg").ToList();
        // Takes the output as an argument, so each job's atlases go to its own.
        Func<string, AtlasJob> DrawTo(JobOutput output) => atlas => new(atlas, pictures, new(theme), new(() => ArtStep.NumberFont(sources.Packages)), output);

        foreach (var sheet in sources.Find(Folder, ".csv").Where(file => file.Name.StartsWith("looks.", StringComparison.Ordinal)))
            yield return new(sheet.Path, [sheet, motions, theme, .. parts], output => new AreaLooks(sheet, new(motions, DrawTo(output), output), new(sheet, DrawTo(output), output), output).Build())
            {
                Settings = sources.Packages.Version,
            };
        // Land picks its sheets by index, so this order must match its fields.
        SourceFile[] land = [places, .. new[] { "areas", "scenery", "walks", "flowers", "ways", "wanderers" }.Select(name => sources.Needed($"{Folder}/{name}.csv"))];
        yield return new("land", [.. land, motions, theme, .. parts], output => new Land(land, new(motions, DrawTo(output), output), new(land[1], DrawTo(output), output), output).Build())
        {
            Settings = sources.Packages.Version,
        };
        var ground = sources.Needed($"{Folder}/ground.svg");
        yield return new("ground", [ground], output => new Ground(ground, output).Build());
    }
}
