using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Willowmend.Desktop.Drawing;

/// <summary>
/// The solid things of a picture in their light. They have a texture of their own, twice as fine as where it is shown, so that
/// their rims are smooth, and only what changed is drawn anew.
/// </summary>
sealed class SolidPicture : IDisposable
{
    /// <summary>A thing as it was drawn, and where: itself, all that its shadow may fall on, and its place on the map of shadows.</summary>
    readonly record struct Thing(DrawRun Kind, int Look, MeshPlace Place, Patch Seen, Patch Shaded, Patch Thrown, float Height)
    {
        internal bool ThrowsShadow => Kind.Part is SolidPart.Body or SolidPart.Unseen;
        internal bool IsSame(in Thing other) => Look == other.Look && Place == other.Place && Kind == other.Kind;
    }

    const int Fineness = 2;

    /// <summary>Things are drawn in this many layers, the highest first, which hides much of the others before it costs anything.</summary>
    const int Layers = 3;

    /// <summary>While the light changes slowly, the picture is brought up to date strip by strip: how many there are, and the frames from one to the next.</summary>
    const int Strips = 10, FramesAStrip = 6;

    /// <summary>
    /// A frame that takes longer, with its wait for the screen's beat, shows that the machine is slow: while much moves, the picture
    /// is as coarse as the window.
    /// </summary>
    const double SlowMilliseconds = 22;

    const int FrontFaces = 0, BackFaces = 1;

    readonly ShadowMap shadows = new();
    readonly QuadBuffer quad = new(1);
    readonly List<(int First, int End)> runs = [];
    List<Thing> things = [], before = [];
    MeshPlace[] places = new MeshPlace[16];
    RenderTexture? texture;
    Matrix4x4 view;
    Bounds? floors;
    Sky sky;
    Patch changed, changedShadows, shown;
    int version = -1;
    int strip = Strips;
    int frames;
    bool isCoarse;

    /// <summary>Calls that the last update made to the graphics card to draw something.</summary>
    public int DrawCalls { get; private set; }

    /// <summary>Brings the texture up to date with a picture.</summary>
    /// <param name="picture">What to show.</param>
    /// <param name="card">The same, as the card has it.</param>
    /// <param name="area">Where it is shown.</param>
    /// <param name="seenFrom">Leads from the world to there.</param>
    /// <param name="isTurned">Whether up and down have changed places there.</param>
    /// <param name="brush">Draws.</param>
    /// <param name="anew">Draws everything, whatever changed.</param>
    /// <param name="frameMilliseconds">How long the last frame took.</param>
    public void Update(Picture picture, CardPicture card, Area area, in Matrix4x4 seenFrom, bool isTurned, Brush brush, bool anew, double frameMilliseconds)
    {
        DrawCalls = 0;
        (changed, changedShadows) = anew ? (Patch.Whole, Patch.Whole) : (Patch.None, Patch.None);
        var isMoved = MakeTexture(area) | view != seenFrom;
        view = seenFrom;
        isMoved |= FollowLight(Sky.Of(Runtime.Current.Stage));
        if (isMoved || version != picture.Version)
            Read(card, isMoved);
        version = picture.Version;
        ChooseFineness(frameMilliseconds);
        changed &= Patch.Whole;
        changedShadows &= Patch.Whole;
        if (changed.IsEmpty)
            return;
        // Making it later would end the drawing to another texture.
        CardTexture.FrameOf(shadows.Picture);
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthTest();
        if (floors != null && !changedShadows.IsEmpty)
            DrawShadows(brush);
        DrawThings(brush, -picture.Camera.Object.Forward, isTurned);
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
    }

    /// <summary>Shows the texture where it belongs.</summary>
    public void Show(Brush brush)
    {
        brush.Begin(Matrix4x4.Identity);
        brush.Use(null, QuadKind.Picture);
        Rlgl.EnableTexture(CardTexture.Of(texture!));
        quad.Draw(0, 1);
    }

    public void Dispose()
    {
        texture?.Dispose();
        shadows.Picture.Dispose();
        quad.Dispose();
    }

    bool MakeTexture(Area area)
    {
        var (width, height) = (area.Width * Fineness, area.Height * Fineness);
        if (texture?.Width == width && texture.Height == height)
            return false;
        texture?.Dispose();
        texture = new("solid things", width, height);
        return true;
    }

    /// <summary>Takes over the light, at once if it is another one. If only a moment has passed, strip after strip follows it.</summary>
    bool FollowLight(in Sky now)
    {
        if (!now.IsNear(sky))
        {
            (sky, strip) = (now, Strips);
            return true;
        }
        if (++frames % FramesAStrip != 0)
            return false;
        if (strip < Strips)
        {
            changed += new Patch(new(-1, strip * 2f / Strips - 1), new(1, (strip + 1) * 2f / Strips - 1));
            strip++;
        }
        else if (now != sky)
        {
            (sky, strip) = (now, 0);
            Place();
        }
        return false;
    }

    /// <summary>Lists what there is now, and finds out what of it was not there before, or is there no more.</summary>
    void Read(CardPicture card, bool isMoved)
    {
        var covered = FloorsOf(card);
        if (isMoved || covered != floors)
        {
            floors = covered;
            shadows.Cover(floors, sky.Ray);
            (changed, changedShadows) = (Patch.Whole, Patch.Whole);
        }
        (before, things) = (things, before);
        things.Clear();
        runs.Clear();
        foreach (ref readonly var run in card.Runs)
        {
            if (run.Mesh == null)
                continue;
            runs.Add((things.Count, things.Count + run.Count));
            foreach (ref readonly var place in card.Places.Slice(run.First, run.Count))
                things.Add(Measure(run with { First = 0, Count = 0 }, place));
        }
        Compare(things, before);
        Compare(before, things);
        Fit();
    }

    /// <summary>Moves all shadows with the sun, which has moved a little.</summary>
    void Place()
    {
        shadows.Cover(floors, sky.Ray);
        foreach (ref var thing in CollectionsMarshal.AsSpan(things))
            thing = Measure(thing.Kind, thing.Place);
        changedShadows = Patch.Whole;
    }

    /// <summary>Marks as changed what each thing covers that the other list does not have.</summary>
    void Compare(List<Thing> all, List<Thing> others)
    {
        var known = CollectionsMarshal.AsSpan(others);
        for (var i = 0; i < all.Count; i++)
        {
            var thing = all[i];
            if (i < known.Length && known[i].IsSame(thing) || IsAmong(known, thing))
                continue;
            changed += thing.Seen;
            if (!thing.ThrowsShadow)
                continue;
            changed += thing.Shaded;
            changedShadows += thing.Thrown;
        }
    }

    static bool IsAmong(ReadOnlySpan<Thing> known, in Thing thing)
    {
        foreach (ref readonly var other in known)
            if (other.IsSame(thing))
                return true;
        return false;
    }

    Thing Measure(DrawRun kind, in MeshPlace place)
    {
        var (seen, shaded, thrown) = (Patch.None, Patch.None, Patch.None);
        var bounds = kind.Mesh!.Bounds;
        for (var corner = 0; corner < 8; corner++)
        {
            var at = place.At(new((corner & 1) == 0 ? bounds.Min.X : bounds.Max.X, (corner & 2) == 0 ? bounds.Min.Y : bounds.Max.Y, (corner & 4) == 0 ? bounds.Min.Z : bounds.Max.Z));
            seen += Seen(at);
            shaded += Seen(shadows.OnFloor(at));
            thrown += shadows.PlaceOf(at);
        }
        var pixel = new Vector2(2f / texture!.Width, 2f / texture.Height) * Fineness;
        return new(kind, kind.Material?.Version ?? 0, place, seen.Grown(PerUnit * place.Rim + pixel), shaded.Grown(PerUnit * ShadowMap.Margin + pixel), thrown.Grown(new(0.01f)), place.Y.W);
    }

    /// <summary>How much of the picture a world unit takes, from -1 to 1.</summary>
    Vector2 PerUnit => new(new Vector3(view.M11, view.M21, view.M31).Length(), new Vector3(view.M12, view.M22, view.M32).Length());

    Vector2 Seen(Vector3 point)
    {
        var seen = Vector4.Transform(new Vector4(point, 1), view);
        return new Vector2(seen.X, seen.Y) / seen.W;
    }

    /// <summary>The box around all floors; null where there is none.</summary>
    static Bounds? FloorsOf(CardPicture card)
    {
        Bounds? all = null;
        foreach (ref readonly var run in card.Runs)
        {
            if (run.Mesh == null || run.Part != SolidPart.Floor)
                continue;
            foreach (ref readonly var place in card.Places.Slice(run.First, run.Count))
            {
                var (one, other) = (place.At(run.Mesh.Bounds.Min), place.At(run.Mesh.Bounds.Max));
                var box = new Bounds(Vector3.Min(one, other), Vector3.Max(one, other));
                all = all is { } known ? known + box : box;
            }
        }
        return all;
    }

    /// <summary>Shows no more of the texture than is needed.</summary>
    void Fit()
    {
        var now = Patch.None;
        foreach (ref readonly var thing in CollectionsMarshal.AsSpan(things))
            if (thing.Kind.Part != SolidPart.Unseen)
                now += thing.Seen;
        now &= Patch.Whole;
        if (now == shown)
            return;
        shown = now;
        FillQuad();
    }

    void FillQuad()
    {
        var part = isCoarse ? 1f / Fineness : 1;
        quad.Fill([Corner(shown.Min.X, shown.Min.Y), Corner(shown.Min.X, shown.Max.Y), Corner(shown.Max.X, shown.Max.Y), Corner(shown.Max.X, shown.Min.Y)]);

        Vertex Corner(float x, float y) => new() { Position = new(x, y, 0), Uv = new Vector2(x + 1, y + 1) / 2 * part, Color = Vector4.One };
    }

    void ChooseFineness(double frameMilliseconds)
    {
        var moving = changed.Size / MathF.Max(shown.Size, 0.01f);
        var isTooMuch = isCoarse ? moving > 0.2f : moving > 0.5f && frameMilliseconds > SlowMilliseconds;
        if (isTooMuch == isCoarse)
            return;
        isCoarse = isTooMuch;
        changed = Patch.Whole;
        FillQuad();
    }

    void DrawShadows(Brush brush)
    {
        var area = new Area(0, 0, shadows.Picture.Width, shadows.Picture.Height);
        Enter(shadows.Picture, area, changedShadows);
        Rlgl.DisableBackfaceCulling();
        brush.Begin(shadows.FromWorld);
        brush.Use(null, QuadKind.Shadow);
        foreach (var (first, end) in runs)
            if (things[first].ThrowsShadow && Collect(first, end, changedShadows, isShadow: true) is > 0 and var count)
                Draw(things[first].Kind, count, isFlat: true);
        Rlgl.EnableBackfaceCulling();
    }

    void DrawThings(Brush brush, Vector3 towardsEye, bool isTurned)
    {
        var area = new Area(0, 0, texture!.Width / (isCoarse ? Fineness : 1), texture.Height / (isCoarse ? Fineness : 1));
        Enter(texture, area, changed);
        brush.Begin(view);
        var (low, high) = (float.MaxValue, float.MinValue);
        foreach (ref readonly var thing in CollectionsMarshal.AsSpan(things))
            (low, high) = (MathF.Min(low, thing.Height), MathF.Max(high, thing.Height));
        for (var layer = Layers - 1; layer >= 0; layer--)
            DrawLayer(low + (high - low) * layer / Layers, layer == Layers - 1 ? float.MaxValue : low + (high - low) * (layer + 1) / Layers, SolidPart.Body);
        DrawLayer(float.MinValue, float.MaxValue, SolidPart.Floor);

        void DrawLayer(float from, float to, SolidPart wanted)
        {
            foreach (var (first, end) in runs)
            {
                var kind = things[first].Kind;
                if (kind.Part == SolidPart.Unseen || kind.Part == SolidPart.Floor != (wanted == SolidPart.Floor) || Collect(first, end, changed, isShadow: false, from, to) is not (> 0 and var count))
                    continue;
                if (brush.Use(kind.Material, kind.Part == SolidPart.Floor ? QuadKind.Floor : QuadKind.Solid) is { } effect)
                    Tell(effect, towardsEye);
                Rlgl.EnableTexture(kind.Texture == null ? Rlgl.GetTextureIdDefault() : CardTexture.Of(kind.Texture));
                Rlgl.SetCullFace(kind.Part == SolidPart.Rim == isTurned ? BackFaces : FrontFaces);
                Draw(kind, count);
            }
            Rlgl.SetCullFace(BackFaces);
        }
    }

    void Tell(Effect effect, Vector3 towardsEye)
    {
        effect.Set("towardsSun", new(-sky.Ray, 0));
        effect.Set("towardsEye", new(towardsEye, 0));
        effect.Set("sun", sky.Sun);
        effect.Set("above", sky.Above);
        effect.Set("below", sky.Below);
        effect.Set("dark", sky.Shadow);
        shadows.Tell(effect, isCoarse);
    }

    /// <summary>Begins to draw to a part of a texture, which is clear then.</summary>
    static void Enter(RenderTexture texture, Area area, Patch part)
    {
        Rlgl.EnableFramebuffer(CardTexture.FrameOf(texture));
        Rlgl.Viewport(area.X, area.Y, area.Width, area.Height);
        var (from, to) = (area.Pixel(part.Min), area.Pixel(part.Max));
        var (left, bottom) = ((int)MathF.Floor(from.X), (int)MathF.Floor(from.Y));
        Rlgl.Scissor(left, bottom, (int)MathF.Ceiling(to.X) - left, (int)MathF.Ceiling(to.Y) - bottom);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
    }

    /// <summary>Collects the places of those things that show in a changed part of the picture, and says how many they are.</summary>
    int Collect(int first, int end, Patch part, bool isShadow, float from = float.MinValue, float to = float.MaxValue)
    {
        var count = 0;
        if (places.Length < end - first)
            places = new MeshPlace[end - first];
        foreach (ref readonly var thing in CollectionsMarshal.AsSpan(things)[first..end])
            if (thing.Height >= from && thing.Height < to && part.Meets(isShadow ? thing.Thrown : thing.Seen))
                places[count++] = thing.Place;
        return count;
    }

    void Draw(in DrawRun kind, int count, bool isFlat = false)
    {
        CardMesh.Of(kind.Mesh!).Draw(places.AsSpan(0, count), isFlat);
        DrawCalls++;
    }
}
