namespace Willowmend.ContentBuilder.Fonts;

/// <summary>Makes the fonts and text styles that content/fonts/fonts.xml describes.</summary>
public sealed class FontStep : Step
{
    public override IEnumerable<Job> Plan(Sources sources)
    {
        if (sources.Get("fonts/fonts.xml") is { } file)
            yield return new("fonts", [file], output => new FontList(file).AddTo(output));
    }
}
