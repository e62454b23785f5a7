using SkiaSharp;
using Willowmend.ContentBuilder.Art;

namespace Willowmend.ContentBuilder.Video;

/// <summary>Makes one film.</summary>
sealed class VideoJob(SourceFile file, PictureFiles pictures, Theme theme, Packages packages, JobOutput output)
{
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
        if (output.Errors.Count > 0)
            return;

        var writer = new VideoWriter(width, height);
        using var frame = new SKBitmap(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque);
        using var canvas = new SKCanvas(frame);
        for (var i = 0; i < film.Number("seconds", 1) * rate; i++)
        {
            canvas.Clear(SKColors.Black);
            canvas.ResetMatrix();
            canvas.Translate(width / 2f, height / 2f);
            foreach (var actor in actors)
                actor.Draw(canvas, (float)i / rate);
            canvas.Flush();
            writer.Add(frame);
        }
        output.Add("Video/" + file.PathBelow("video"), new VideoClip(file.Name, width, height, rate, writer.Frames) { Sound = sound });
    }
}
