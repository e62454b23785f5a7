/*
 * Turns one XML film into a video clip. Run reads the settings and builds the actors, then draws
 * frames in parallel, batch by batch, and hands them in order to a single VideoWriter. Frames
 * depend only on their time, while the writer depends on the frame before.
 */
using SkiaSharp;
using Willowmend.ContentBuilder.Art;

namespace Willowmend.ContentBuilder.Video;

/// <summary>Makes one film.</summary>
sealed class VideoJob(SourceFile file, PictureFiles pictures, Theme theme, Packages packages, JobOutput output)
{
    /// <summary>So many frames are drawn side by side.</summary>
    const int Batch = 32;

    readonly Painter painter = new(pictures, theme, new(() => ArtStep.NumberFont(packages)), output);

    internal void Run()
    {
        var root = file.ReadXml();
        var film = new Declaration(file, root, output);
        film.CheckNames(["width", "height", "rate", "seconds", "sound"]);
        var (width, height, rate) = ((int)film.Number("width", 640), (int)film.Number("height", 360), (int)film.Number("rate", 20));
        var sound = film.Text("sound") ?? "";
        if (sound != "")
            output.Check("sound", sound, file, root.Line());
        var actors = root.Elements().Select(element => new Actor(new(file, element, output), painter, output)).ToList();
        // Ends before any drawing, since a refused actor has no image.
        if (output.Errors.Count > 0)
            return;

        var writer = new VideoWriter(width, height);
        // Part of a frame counts as a whole one: 0.51 seconds at rate 20 make 11. AsOrdered keeps
        // the film's order, and ToList finishes a batch before packing, so no more than 32 drawn
        // frames wait in memory.
        foreach (var batch in Enumerable.Range(0, (int)Math.Ceiling(film.Number("seconds", 1) * rate)).Chunk(Batch))
            foreach (var frame in batch.AsParallel().AsOrdered().Select(number => Draw(actors, width, height, (float)number / rate)).ToList())
                using (frame)
                    writer.Add(frame);
        output.Add("Video/" + file.PathBelow("video"), new VideoClip(file.Name, width, height, rate, writer.Frames) { Sound = sound });
    }

    /// <summary>
    /// Runs on several threads over the same actors, so drawing must not change them. The caller
    /// disposes of the bitmap.
    /// </summary>
    static SKBitmap Draw(List<Actor> actors, int width, int height, float time)
    {
        var frame = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using var canvas = new SKCanvas(frame);
        canvas.Clear(SKColors.Black);
        // Puts the origin in the middle, where an actor with x and y of 0 stands.
        canvas.Translate(width / 2f, height / 2f);
        foreach (var actor in actors)
            actor.Draw(canvas, time);
        return frame;
    }
}
