/*
 * Turns the root element of an effect into a ParticleEffect whose emitters keep the order of the
 * file. Read hands each Emitter child to ReadEmitter, which takes plain values straight from the
 * element and leaves shapes, ranges and keys over the particle's life to small helpers. Attributes
 * that are left out get a default, except for the sprite, which is needed. Finish is called on an
 * element only after its last attribute has been read.
 */
using System.Numerics;

namespace Willowmend.ContentBuilder.Motion;

/// <summary>
/// Reads an effect of particles:
/// <code>
/// &lt;Effect&gt;
///   &lt;Emitter sprite="GoldStar" burst="12" life="0.4 0.7" speed="200 320" gravity="500" size="16 30" spin="-180 180"
///     sizes="0: 0.5; 0.2: 1; 1: 0" colors="0: #FFFFFF; 1: #FFC62900"/&gt;
/// &lt;/Effect&gt;
/// </code>
/// Sprites lie in the atlas of effects unless another one is named before them. Two numbers are a range from which each
/// particle draws its own value; "sizes" and "colors" run over its life.
/// </summary>
static class EffectFile
{
    internal static ParticleEffect Read(ElementReader root)
    {
        var emitters = new List<Emitter>();
        foreach (var child in root.Children)
            if (child.Element.Name == "Emitter")
                emitters.Add(ReadEmitter(child));
            else
                child.Unknown("Emitter");
        var effect = new ParticleEffect(emitters) { Loops = root.Flag("loops") };
        root.Finish();
        return effect;
    }

    static Emitter ReadEmitter(ElementReader from)
    {
        var (shape, extent) = ReadShape(from);
        // A bare sprite name such as GoldStar becomes EffectAtlas/GoldStar, while one with a slash
        // stays as it is. Lasts defaults to 1 when a rate is given and to 0 otherwise. Direction
        // stays null when it is left out, so that this can be told from a direction of 0.
        var emitter = new Emitter
        {
            Sprites = [.. Words(from.Needed("sprite")).Select(name => name.Contains('/') ? name : $"EffectAtlas/{name}").Select(name => SpriteName.Read(from, name))],
            Delay = from.Number("delay", 0),
            Burst = (int)from.Number("burst", 0),
            Rate = from.Number("rate", 0),
            Trail = from.Number("trail", 0),
            Lasts = from.Number("lasts", from.Text("rate") == null ? 0 : 1),
            Shape = shape,
            Extent = extent,
            Life = Spread(from, "life", 1),
            Speed = Spread(from, "speed", 0),
            Direction = from.Text("direction") == null ? null : Spread(from, "direction", 0),
            Gravity = from.Number("gravity", 0),
            Drag = from.Number("drag", 0),
            Size = Spread(from, "size", 20),
            Angle = Spread(from, "angle", 0),
            Spin = Spread(from, "spin", 0),
            FollowsWay = from.Flag("follows"),
            Tumble = Spread(from, "tumble", 0),
            Tints = from.Text("tints") is { } tints ? [.. Words(tints).Select(tint => from.Color("tints", tint))] : [Color.White],
            IsLight = from.Flag("light"),
            StaysBehind = from.Flag("stays"),
            ColorOverLife = Keys(from, "colors", TrackKind.Tint),
            SizeOverLife = Keys(from, "sizes", TrackKind.Scale),
        };
        from.Finish();
        return emitter;
    }

    static (EmitterShape, Vector2) ReadShape(ElementReader from)
    {
        // A missing or blank shape gives the enum's zero value and an extent of zero.
        if (from.Text("shape") is not { } text || Words(text) is not [var name, .. var sides])
            return default;
        // A single number serves for both sides: 40 gives (40, 40), 40 and 20 give (40, 20), and a
        // name alone gives (0, 0).
        var extent = sides.Length == 0 ? [0] : from.Numbers("shape", string.Join(' ', sides), 1, 2);
        return (from.Name<EmitterShape>("shape", name), new(extent[0], extent[^1]));
    }

    /// <summary>
    /// Without the attribute, a single key at time 0 holds ones, so there is no change over the
    /// particle's life.
    /// </summary>
    static Key[] Keys(ElementReader from, string attribute, TrackKind kind) =>
        from.Text(attribute) == null ? [new(0, Vector4.One)] : KeyText.Read(from, attribute, kind);

    static Spread Spread(ElementReader from, string attribute, float without)
    {
        // Without the attribute both ends are the same, so a life that is not given ranges from 1
        // to 1.
        var ends = from.Point(attribute, new(without));
        return new(ends.X, ends.Y);
    }

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
}
