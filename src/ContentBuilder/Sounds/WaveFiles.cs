using System.Runtime.InteropServices;

namespace Willowmend.ContentBuilder.Sounds;

/// <summary>Unpacks every built sound into a WAV file, to be heard or measured with other tools.</summary>
static class WaveFiles
{
    const string Kind = "sound";

    internal static void Write(string repository, string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var file in Directory.EnumerateFiles(Path.Combine(repository, "build", "content"), $"*{Bundle.Extension}", SearchOption.AllDirectories))
        {
            var bundle = Bundle.Open(file);
            foreach (var entry in bundle.Entries.Where(entry => entry.Kind == Kind))
                Save(new(entry.Name, bundle.Find(Kind, entry.Name)!.Value.ToArray()), Path.Combine(folder, entry.Name + ".wav"));
        }
    }

    static void Save(SoundClip clip, string file)
    {
        var samples = MemoryMarshal.AsBytes<short>(ClipReader.ReadAll(clip));
        using var to = new BinaryWriter(File.Create(file));
        to.Write("RIFF"u8);
        to.Write(36 + samples.Length);
        to.Write("WAVEfmt "u8);
        to.Write(16);
        to.Write((short)1);
        to.Write((short)clip.Channels);
        to.Write(clip.SampleRate);
        to.Write(clip.SampleRate * clip.Channels * sizeof(short));
        to.Write((short)(clip.Channels * sizeof(short)));
        to.Write((short)(8 * sizeof(short)));
        to.Write("data"u8);
        to.Write(samples.Length);
        to.Write(samples);
    }
}
