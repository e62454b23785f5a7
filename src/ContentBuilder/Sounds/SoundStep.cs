namespace Willowmend.ContentBuilder.Sounds;

/// <summary>Renders the sounds below content/sounds and the tunes below content/music, each clip anew only when its own notes changed.</summary>
public sealed class SoundStep : Step
{
    public override IEnumerable<Job> Plan(Sources sources)
    {
        foreach (var file in sources.Find("music", ".tune").Concat(sources.Find("sounds", ".sound")))
            yield return new(file.Path, [file], output => Render(file, output));
    }

    static void Render(SourceFile file, JobOutput output)
    {
        foreach (var score in ScoreReader.Read(file.Path, file.ReadText()))
        {
            var bytes = output.Keep($"{score}\n{string.Join('\n', score.Notes)}", () => Player.Render(score));
            output.Add(score.Path, new SoundClip(score.Path, bytes));
            output.AddName("sound", score.Path);
        }
    }
}
