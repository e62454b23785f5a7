using SkiaSharp;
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
        var theme = sources.Get("theme.xml") ?? throw new ContentException(new("content/theme.xml", 1, "The file is missing."));
        var pictures = new PictureFiles(sources, new(() => new(sources.Packages)));
        foreach (var file in sources.Find("video", ".xml"))
        {
            var drawings = sources.Find("video").Where(PictureFiles.IsDrawing);
            yield return new(file.Path, [file, theme, .. drawings], output => new VideoJob(file, pictures, new(theme), sources.Packages, output).Run())
            {
                Uses = ["sound"],
                Settings = sources.Packages.Version,
            };
        }
    }
}

/// <summary>Makes one film.</summary>
sealed class VideoJob(SourceFile file, PictureFiles pictures, Theme theme, Packages packages, JobOutput output)
{
    readonly Painter painter = new(pictures, theme, new(() => ArtStep.NumberFont(packages)), output);

    internal void Run()
    {
        var root = file.ReadXml();
        var film = new Declaration(file, root, output);
        film.CheckNames("width", "height", "rate", "seconds", "sound");
        var (width, height, rate) = ((int)film.Number("width", 640), (int)film.Number("height", 360), (int)film.Number("rate", 20));
        var sound = film.Text("sound");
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

/// <summary>A picture and its ways through the film.</summary>
sealed class Actor
{
    static readonly string[] ways = ["x", "y", "scale", "turn", "alpha"];

    readonly Dictionary<string, Way> moves = [];
    readonly SKImage? image;

    internal Actor(Declaration actor, Painter painter, JobOutput output)
    {
        if (actor.Element.Name != "Actor" || actor.Element.Element("Sprite") is not { } sprite)
        {
            actor.Error("A film consists of <Actor> elements with a <Sprite> in each.");
            return;
        }
        actor.CheckNames(ways);
        foreach (var name in ways)
            if (actor.Has(name) && Way.Read(actor.Text(name)) is { } way)
                moves[name] = way;
            else if (actor.Has(name))
                actor.Error($"{name}=\"{actor.Text(name)}\" should be a number or times with values, such as \"0:-100 2.5:40\".");
        var bitmap = painter.Paint(new Declaration(actor.File, sprite, output));
        image = SKImage.FromPixelCopy(new SKImageInfo(bitmap.Width, bitmap.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), bitmap.Pixels);
    }

    internal void Draw(SKCanvas canvas, float time)
    {
        var scale = At("scale", 1) / Painter.Scale;
        using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * Math.Clamp(At("alpha", 1), 0, 1))) };
        canvas.Save();
        canvas.Translate(At("x", 0), -At("y", 0));
        canvas.RotateDegrees(-At("turn", 0));
        canvas.Scale(scale);
        canvas.DrawImage(image, -image!.Width / 2f, -image.Height / 2f, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
        canvas.Restore();

        float At(string name, float otherwise) => moves.TryGetValue(name, out var way) ? way.At(time) : otherwise;
    }
}
