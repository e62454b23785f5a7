/*
 * Renders a score to the bytes of a clip. Play mixes the notes into two dry channels and two
 * sends, AddSpace adds room and echo from the sends, Balance sets the loudness of the sum, and
 * ClipWriter packs it. LoopSeconds above 0 marks a tune, which decides the sample rate, the
 * wrapping at the end, the second pass through the room and whether the end is trimmed. The order
 * matters: loudness must include the reverberation, and the silence limit applies to balanced
 * samples.
 */
namespace Willowmend.ContentBuilder.Sounds;

/// <summary>Plays a score into samples: notes, echo and room, and a loudness that suits its neighbours.</summary>
public static class Player
{
    /// <summary>Tunes are soft and need less treble.</summary>
    const int TuneRate = 24000, SoundRate = 44100;
    const double TuneLoudness = 0.04, SoundLoudness = 0.14, Peak = 0.89;

    /// <summary>The clip that a score becomes; the same score always gives the same bytes.</summary>
    public static byte[] Render(Score score)
    {
        var loops = score.LoopSeconds > 0;
        var rate = loops ? TuneRate : SoundRate;
        return ClipWriter.Write(Play(score, rate), rate, loops);
    }

    static float[][] Play(Score score, int rate)
    {
        var loops = score.LoopSeconds > 0;
        var tail = score.RoomSeconds + score.EchoSeconds * 8;
        // A sound gets ample space, which WithoutSilence cuts again: a last note ending at 0.5
        // seconds, with default room and echo, gives 0.5 + 4 + 0.8 + 1.6 = 6.9 seconds. Max throws
        // for a sound without notes, which Piece.Write refuses beforehand.
        var length = (int)Math.Round(rate * (loops ? score.LoopSeconds : score.Notes.Max(note => note.Start + note.Length) + 4 + tail));
        float[] left = new float[length], right = new float[length], room = new float[length], echo = new float[length];

        foreach (var (index, note) in score.Notes.Index())
        {
            // The index as seed gives notes different noise, yet the same noise in every
            // rendering.
            var (noteLeft, noteRight) = Tone(note, rate, index + 1);
            var instrument = note.Instrument;
            var level = Waves.Level(instrument.Level) * note.Strength;
            // Panning only lowers the far side: Pan 0.4 gives 0.6 on the left and 1 on the right,
            // and 0 leaves both full.
            var toLeft = (float)(level * Math.Min(1, 1 - instrument.Pan));
            var toRight = (float)(level * Math.Min(1, 1 + instrument.Pan));
            float toRoom = (float)(instrument.Room * level * 0.5), toEcho = (float)(instrument.Echo * level * 0.5);
            // What rings on past a tune's end is heard at its beginning.
            var at = ((int)Math.Round(note.Start * rate) % length + length) % length;
            // A tune's note may run round the loop more than once; a sound's note is cut at the
            // end of the buffer.
            for (var i = 0; i < noteLeft.Length; i++)
            {
                left[at] += noteLeft[i] * toLeft;
                right[at] += noteRight[i] * toRight;
                // The sends take both sides before panning, so an instrument's place does not
                // change how much room or echo it gets; the 0.5 above makes the sum a mean.
                var both = noteLeft[i] + noteRight[i];
                room[at] += both * toRoom;
                echo[at] += both * toEcho;
                if (++at < length)
                    continue;
                if (!loops)
                    break;
                at = 0;
            }
        }
        AddSpace(score, rate, left, right, room, echo);

        // One channel is enough when both are exactly equal, which also spares ClipWriter half the
        // data.
        float[][] channels = IsCentred(left, right) ? [left] : [left, right];
        Balance(channels, score, rate);
        return loops ? channels : WithoutSilence(channels, rate);
    }

    static (float[] Left, float[] Right) Tone(Note note, int rate, int seed)
    {
        switch (note.Instrument.Timbre)
        {
            case Timbre.Pure or Timbre.Pipe or Timbre.Pad:
                return HeldTone.Render(note, rate, seed);
            case Timbre.Noise:
                var noise = NoiseTone.Render(note, rate, seed);
                return (noise, noise);
            default:
                var struck = StruckTone.Render(note, rate, seed);
                return (struck, struck);
        }
    }

    /// <summary>A tune goes through the room twice, and only the second time is kept: the end still sounds in the beginning.</summary>
    static void AddSpace(Score score, int rate, float[] left, float[] right, float[] toRoom, float[] toEcho)
    {
        var room = score.Notes.Any(note => note.Instrument.Room > 0) ? new Room(score.RoomSeconds, rate) : null;
        var echo = score.Notes.Any(note => note.Instrument.Echo > 0) ? new Echo(score.EchoSeconds, score.EchoAgain, rate) : null;
        // Room and echo keep their state between the passes, so the first one only fills them with
        // the tune's end. A sound starts at pass 1 and runs once.
        for (var pass = score.LoopSeconds > 0 ? 0 : 1; pass < 2; pass++)
            for (var i = 0; i < left.Length; i++)
            {
                var (roomLeft, roomRight) = room?.Hear(toRoom[i]) ?? default;
                var (echoLeft, echoRight) = echo?.Hear(toEcho[i]) ?? default;
                if (pass == 0)
                    continue;
                left[i] += roomLeft + echoLeft;
                right[i] += roomRight + echoRight;
            }
    }

    static bool IsCentred(float[] left, float[] right) => left.AsSpan().SequenceEqual(right);

    static void Balance(float[][] channels, Score score, int rate)
    {
        var isTune = score.LoopSeconds > 0;
        // A sound measured at 0.07 gets a gain of 2 at level 0. If its peak is 0.6, the limit
        // below lowers that to 0.89 / 0.6, about 1.48. Both channels share one gain, which keeps
        // the panning.
        var gain = (isTune ? TuneLoudness : SoundLoudness) * Waves.Level(score.Level) / Loudness.Of(channels, rate, isTune);
        var peak = channels.Max(channel => channel.Max(Math.Abs));
        gain = Math.Min(gain, Peak / peak);
        foreach (var channel in channels)
            for (var i = 0; i < channel.Length; i++)
                channel[i] *= (float)gain;
    }

    /// <summary>Ends a sound where it can no longer be heard.</summary>
    static float[][] WithoutSilence(float[][] channels, int rate)
    {
        const float silence = 0.0012f;
        // The later end of the channels counts for both, since ClipWriter needs them equally long.
        // FindLastIndex gives -1 where nothing exceeds the limit, so a clip without such samples
        // becomes empty.
        var end = channels.Max(channel => Array.FindLastIndex(channel, sample => Math.Abs(sample) > silence)) + 1;
        var fade = Math.Min(end, rate / 50);
        return Array.ConvertAll(channels, channel =>
        {
            var kept = channel[..end];
            // Fades the last 20 milliseconds, or the whole of a shorter sound, so that the cut
            // does not click. The last sample is scaled by 1 / fade, and the first of the fade
            // stays as it is.
            for (var i = 1; i <= fade; i++)
                kept[^i] *= (float)i / fade;
            return kept;
        });
    }
}
