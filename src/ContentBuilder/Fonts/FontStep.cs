using Willowmend.ContentBuilder.Fonts.Faces;

namespace Willowmend.ContentBuilder.Fonts;

/// <summary>Makes the fonts and text styles that content/fonts/fonts.xml describes, and checks that they can show all texts.</summary>
public sealed class FontStep : Step
{
    public override IEnumerable<Job> Plan(Sources sources)
    {
        if (sources.Get("fonts/fonts.xml") is not { } file)
            yield break;
        yield return new("fonts", [file], output => new FontList(file).AddTo(output));

        var sheets = sources.Find("texts", ".csv").ToList();
        var fontFiles = FaceStep.Faces(sources, file).ToDictionary(face => face.Entry.Name, face => face.Source);
        yield return new("signs", [file, .. sheets, .. fontFiles.Values], output => new SignCheck(file, fontFiles).Run(sheets, output));
    }
}
