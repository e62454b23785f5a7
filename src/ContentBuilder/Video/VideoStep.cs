using Willowmend.ContentBuilder.Art;

namespace Willowmend.ContentBuilder.Video;

/// <summary>
/// Films the scenes below content/video: <c>&lt;Video width height rate seconds sound&gt;</c> with actors in it. An actor
/// is a sprite, declared as in content/art, that moves: x, y, scale, turn and alpha are ways.
/// </summary>
public sealed class VideoStep : Step
{
    public override IEnumerable<Job> Plan(Sources sources)
    {
        var theme = sources.Needed("theme.xml");
        var pictures = new PictureFiles(sources, new(() => new(sources.Packages)));
        foreach (var file in sources.Find("video", ".xml"))
        {
            var drawings = PictureFiles.Shared.Prepend("video/").SelectMany(folder => sources.Find(folder.TrimEnd('/'))).Where(PictureFiles.IsDrawing);
            yield return new(file.Path, [file, theme, .. drawings], output => new VideoJob(file, pictures, new(theme), sources.Packages, output).Run())
            {
                Uses = ["sound"],
                Settings = sources.Packages.Version,
            };
        }
    }
}
