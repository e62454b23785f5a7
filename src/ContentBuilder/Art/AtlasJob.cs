/*
 * Turns the sprite declarations of one atlas into bitmaps, bodies for those that ask for one, and
 * two packed atlases, in full and in half size. Run reads and checks the declarations, paints them
 * in parallel, then adds names, bodies and pages one after another. Sizes, bitmaps, bodies and
 * places are arrays with the same index as the list of sprites, so that list must keep its order
 * throughout.
 */
using System.Numerics;
using SkiaSharp;
using Willowmend.ContentBuilder.Art.Bodies;

namespace Willowmend.ContentBuilder.Art;

/// <summary>Makes one atlas.</summary>
sealed class AtlasJob(string name, PictureFiles pictures, Theme theme, Lazy<SKTypeface> numberFont, JobOutput output)
{
    /// <summary>
    /// Totals over all jobs that only grow. They are changed through Interlocked, because the loop
    /// in Run counts from several threads.
    /// </summary>
    static int drawn, known;

    readonly Painter painter = new(pictures, theme, numberFont, output);

    /// <summary>How many pictures of all atlases are drawn, and how many are known to come. They take most of a first build.</summary>
    internal static (int Drawn, int Known) Progress => (drawn, known);

    /// <summary>Makes it out of all sprites that some files declare.</summary>
    internal void Run(SourceFile[] files) => Run(ReadAll(files));

    internal void Run(IReadOnlyList<Declaration> sprites)
    {
        var sizes = new Vector2[sprites.Count];
        var bitmaps = new Bitmap[sprites.Count];
        var bodies = new Mesh?[sprites.Count];
        Interlocked.Add(ref known, sprites.Count);
        // Each turn writes only to its own index, so the arrays need no lock and the result does
        // not depend on which turn ends first.
        Parallel.For(0, sprites.Count, index =>
        {
            // Paint is handed over as a function, and whatever Keep answers is read back from
            // bytes, so a kept picture and a new one take the same way.
            bitmaps[index] = Bitmap.Read(output.Keep(painter.KeyOf(sprites[index]), () => Paint(sprites[index]).Write()));
            // Measured on the full bitmap and used for both atlases, so a sprite keeps its size in
            // the half one, where it has half the pixels.
            sizes[index] = new Vector2(bitmaps[index].Width, bitmaps[index].Height) / Painter.Scale;
            bodies[index] = MakeBody(sprites[index], sizes[index], bitmaps[index]);
            Interlocked.Increment(ref drawn);
        });
        // Leaves before the name is added, so the table of atlases does not list one without
        // sprites.
        if (sprites.Count == 0)
            return;

        output.AddName("atlas", name);
        foreach (var sprite in sprites)
            output.AddName("sprite", $"{name}/{sprite.Name}");
        foreach (var body in bodies.OfType<Mesh>())
            output.Add(Mesh.PathOf(name, body.Name), body);
        // Each call gets pages of its own, for AtlasPages keeps those it has filled. The half
        // atlas has 1024 instead of 2048 as its longest side.
        Pack(SpriteAtlas.PathOf(name), sprites, sizes, bitmaps, new());
        // Small pages, for the slow machines that take them stop for a moment at each new one.
        Pack(SpriteAtlas.PathOf(name, half: true), sprites, sizes, [.. bitmaps.AsParallel().AsOrdered().Select(bitmap => bitmap.Half())], new(AtlasPages.MaxSize / 2));
    }

    /// <summary>Blows a picture up into a solid thing as thick as declared; null where none is.</summary>
    static Mesh? MakeBody(Declaration sprite, Vector2 size, Bitmap bitmap)
    {
        if (sprite.Text("body") == null)
            return null;
        // The size is turned into world units here, while the thickness is passed on as declared.
        var body = BodyMaker.Make(bitmap, sprite.Name, size / Sprite.UnitsPerWorldUnit, sprite.Number("body", 0));
        if (body == null)
            sprite.Error($"The picture of \"{sprite.Name}\" is all clear, so no body can be made of it.");
        return body;
    }

    /// <summary>
    /// Colours are bled before the bytes are kept, so a kept picture already has them. It also has
    /// to come before packing, which repeats the edge pixels in the margins.
    /// </summary>
    Bitmap Paint(Declaration sprite)
    {
        var bitmap = painter.Paint(sprite);
        bitmap.BleedColors();
        return bitmap;
    }

    List<Declaration> ReadAll(SourceFile[] files)
    {
        var sprites = new List<Declaration>();
        // Spans all files of the atlas, so a name may not come back in another file; "Leaf" and
        // "leaf" are two names. Inside this method it hides the counter of the same name.
        var known = new HashSet<string>(StringComparer.Ordinal);
        foreach (var file in files)
        {
            var root = file.ReadXml();
            // The root may carry the attributes of a sprite too, besides the name of the atlas.
            new Declaration(file, root, output).CheckNames(["atlas", .. Painter.SpriteAttributes]);
            foreach (var element in root.Elements())
            {
                // The order of the checks matters: a name is noted only once the element is known
                // to be a sprite that has one. Of two with the same name the first stays.
                var sprite = new Declaration(file, element, output);
                if (element.Name != "Sprite")
                    sprite.Error($"<{element.Name}> is no <Sprite>.");
                else if (element.Attribute("name") == null)
                    sprite.Error("The sprite needs a name.");
                else if (!known.Add(sprite.Name))
                    sprite.Error($"The atlas {name} has two sprites called \"{sprite.Name}\".");
                else
                    sprites.Add(sprite);
            }
        }
        return sprites;
    }

    void Pack(string path, IReadOnlyList<Declaration> sprites, Vector2[] sizes, Bitmap[] bitmaps, AtlasPages pages)
    {
        // Place answers in the order of its group, so each answer is put back under the sprite's
        // own index: for a group of sprites 1 and 4, the second answer goes to places[4]. Each
        // call of Place begins a new page, so two groups never share one.
        var places = new (int Page, int X, int Y)[sprites.Count];
        // What is seen together shares pages, so that nothing else has to be in memory for it.
        foreach (var together in Enumerable.Range(0, sprites.Count).GroupBy(index => sprites[index].Text("page") ?? "").OrderBy(static group => group.Key, StringComparer.Ordinal))
            foreach (var (index, place) in together.Zip(pages.Place([.. together.Select(index => bitmaps[index])])))
                places[index] = place;
        // The first page has the path of the atlas itself, the second that path with ".2" after
        // it.
        var textures = pages.Pages.Select((page, index) =>
            new Texture(index == 0 ? path : $"{path}.{index + 1}", page.Width, page.Height, page.Pixels)).ToList();
        foreach (var texture in textures)
            output.Add(texture.Name, texture);
        output.Add(path, new SpriteAtlas(name, sprites.Select((sprite, index) =>
        {
            var (page, x, y) = places[index];
            var pivot = sprite.Point("pivot", new(0.5f));
            // Only a sprite without a border gets an outline. It is traced on the bitmap of this
            // atlas, so the full and the half one each have their own.
            var border = sprite.Edges("border");
            return new Sprite
            {
                Name = sprite.Name,
                Texture = textures[page],
                Pixels = new(new(x, y), new(bitmaps[index].Width, bitmaps[index].Height)),
                Size = sizes[index],
                Pivot = pivot,
                Border = border,
                Outline = border.IsZero ? Outline.Trace(bitmaps[index], sizes[index], pivot) : [],
            };
        })));
    }
}
