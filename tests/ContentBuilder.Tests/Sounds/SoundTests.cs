using Willowmend.ContentBuilder.Sounds;

namespace Willowmend.ContentBuilder.Tests.Sounds;

public sealed class SoundTests
{
    const string Tune = """
        instrument harp = string, decay 2s, room 30%
        instrument soft = pad, attack 300ms, release 500ms, room 40%, echo 20%
        tune walk
            tempo 120
            section one
                chords | C | G/B |
                soft 1/1 around G3: | 1+3+5 |
                harp 1/4: | C4 E4 G4 C5 | B3 - D4 . |
        """;

    [Fact]
    public void The_same_text_gives_the_same_bytes()
    {
        var score = Assert.Single(ScoreReader.Read("walk.tune", Tune));

        Assert.Equal("Audios/BGM/walk", score.Path);
        Assert.Equal(Player.Render(score), Player.Render(ScoreReader.Read("walk.tune", Tune)[0]));
    }

    [Fact]
    public void A_tune_has_no_seam_where_it_starts_over()
    {
        var clip = Render(Tune);
        Assert.Equal(4, clip.Seconds, 0.001f);

        var samples = new short[(clip.Length + clip.SampleRate / 10) * 2];
        new ClipReader(clip).Read(samples, loop: true);
        var left = samples.Where((_, i) => i % 2 == 0).Select(sample => (double)sample).ToArray();

        // Steps between neighbours near the seam are no larger than those in the middle of a ringing chord.
        var steps = left.Zip(left[1..], (a, b) => Math.Abs(b - a)).ToArray();
        Assert.InRange(steps[(clip.Length - 3)..(clip.Length + 3)].Max(), 0, steps[(clip.Length - 4000)..(clip.Length - 100)].Max());
        Assert.NotEqual(0, left[0]);
    }

    [Fact]
    public void What_is_read_from_a_clip_is_what_was_written()
    {
        var samples = Enumerable.Range(0, 30000).Select(i => (float)(0.4 * Math.Sin(i * 0.05) + 0.2 * Math.Sin(i * 0.31))).ToArray();
        var clip = new SoundClip("sines", ClipWriter.Write([samples, [.. samples.Select(sample => -sample)]], 44100, loops: false));

        var read = ClipReader.ReadAll(clip);

        var error = samples.Select((sample, i) => Math.Pow(sample - read[i * 2] / 32767.0, 2) + Math.Pow(sample + read[i * 2 + 1] / 32767.0, 2)).Sum();
        Assert.InRange(error / samples.Sum(sample => 2 * sample * sample), 0, 0.0001);
        Assert.InRange(clip.Data.Length, 1, samples.Length * 2 * 2 / 4);

        // Reading may begin anywhere.
        var part = new short[200];
        var reader = new ClipReader(clip);
        reader.Seek(12345);
        reader.Read(part, loop: false);
        Assert.Equal(read[24690..24890], part);
    }

    [Theory]
    [InlineData("instrument a = strnig", "x.sound(1): error: There is no instrument \"strnig\". Did you mean \"string\"?")]
    [InlineData("instrument a = bell, decya 1s", "x.sound(1): error: There is no property \"decya\". Did you mean \"decay\"?")]
    [InlineData("instrument a = bell\nsound s\n  a 50ms: C4 H4", "x.sound(3): error: \"H4\" is no note.")]
    [InlineData("instrument a = bell\ntune s\n  section x\n    a 1/4: | C4 D4 E4 |", "x.sound(4): error: The bar \"C4 D4 E4\" lasts 3 beats, not 4.")]
    [InlineData("instrument a = bell\ntune s\n  section x\n    chords | C | F | G |\n    a 1/2: | C4 E4 | G4 - |\nsound t", "x.sound(5): error: This voice lasts 2 bars, which do not fill the 3 bars of \"x\".")]
    [InlineData("instrument a = bell\nsound s\n  a 50ms:\n\n", "x.sound(3): error: The voice has no notes.")]
    [InlineData("\nsound s\n\nsound t", "x.sound(2): error: \"s\" has no notes.")]
    public void Mistakes_are_reported_with_their_line(string text, string message)
    {
        Assert.Equal(message, Assert.Throws<ContentException>(() => ScoreReader.Read("x.sound", text)).Message);
    }

    [Fact]
    public void A_ladder_climbs_its_notes()
    {
        var scores = ScoreReader.Read("x.sound", "instrument a = bell\nladder tone_ from 4 on C4 D4 G4\n  a 50ms: C4 G4");

        Assert.Equal(["Audios/Sounds/tone_4", "Audios/Sounds/tone_5", "Audios/Sounds/tone_6"], scores.Select(score => score.Path));
        Assert.Equal([60, 62, 67], scores.Select(score => score.Notes[0].Pitch));
    }

    static SoundClip Render(string text)
    {
        var score = ScoreReader.Read("text", text)[0];
        return new(score.Path, Player.Render(score));
    }
}
