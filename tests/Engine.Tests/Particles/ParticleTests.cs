/*
 * Checks particles and trails by counting and measuring the quads that a frame draws. The
 * constructor sets up a camera and one object; each test adds its components to that object, runs
 * frames and reads the draw list again. Expected counts follow from frames of a sixtieth of a
 * second, so a life of 0.5 seconds is 30 frames. Scene content is read from the first picture,
 * through Drawn, and interface content from the last one.
 */
using System.Numerics;

namespace Willowmend.Engine.Tests.Particles;

public sealed class ParticleTests : RuntimeTest
{
    static readonly Sprite sprite = new() { Name = "dot", Texture = new("dot", 1, 1, null), Pixels = new(default, Vector2.One), Size = new(10) };
    /// <summary>
    /// With Lasts at 0 the ten particles come in the first frame and the emission is over in that
    /// same frame, though the particles live on for half a second.
    /// </summary>
    static readonly ParticleEffect burst = new([new Emitter { Sprites = [sprite], Burst = 10, Life = 0.5f, Speed = 100, Lasts = 0, Size = 10 }]);
    /// <summary>
    /// Settles at 60 a second times 0.5 seconds, which is 30 living particles. StaysBehind leaves
    /// them where they were born when the object moves on.
    /// </summary>
    static readonly ParticleEffect steady = new([new Emitter { Sprites = [sprite], Rate = 60, Life = 0.5f, Size = 10, StaysBehind = true }]) { Loops = true };

    readonly SceneObject thing;

    public ParticleTests()
    {
        new SceneObject("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        thing = new SceneObject("effect");
    }

    [Fact]
    public void A_burst_comes_at_once_ends_and_starts_over_whenever_it_is_shown()
    {
        var particles = Show(burst);
        Runtime.Frame();
        Assert.Equal((10, false), (Drawn.Quads, particles.IsEmitting));
        // One frame more than the life of 30 frames, so that rounding in the summed time cannot
        // leave a particle over.
        Frames(31);
        Assert.Equal((0, false), (Drawn.Quads, particles.IsAlive));

        Frames(10);
        // Nothing is alive any more at this point, so the ten quads counted below can only come
        // from a new start.
        thing.ActiveSelf = false;
        thing.ActiveSelf = true;
        Runtime.Frame();
        Assert.Equal(10, Drawn.Quads);
    }

    [Fact]
    public void One_that_waits_for_code_plays_whenever_it_is_asked()
    {
        var particles = thing.Add<Engine.Particles>();
        // Must be set before the first frame, or the burst would play without having been asked
        // for.
        particles.PlaysWhenShown = false;
        particles.Effect = burst;
        Runtime.Frame();
        Assert.Equal(0, Drawn.Quads);
        particles.Restart();
        Runtime.Frame();
        Assert.Equal(10, Drawn.Quads);
    }

    [Fact]
    public void Stopping_ends_the_emission_only()
    {
        var particles = Show(steady);
        Frames(120);
        // The range around 30 leaves room for a particle that is born or dies on the edge of a
        // frame.
        Assert.InRange(Drawn.Quads, 28, 31);
        particles.Stop();
        // Half a life later about half of the 30 are left, as the older ones have died and none
        // were added. The next 20 frames make 35 since the stop, more than the youngest particle
        // has.
        Frames(15);
        Assert.InRange(Drawn.Quads, 12, 16);
        Frames(20);
        Assert.False(particles.IsAlive);
    }

    [Fact]
    public void Particles_that_stay_behind_lie_along_the_way()
    {
        Show(steady);
        // One particle a frame, each born 0.1 further on, from 0 to 2.9. The first is just about
        // to die when the loop ends, hence the tolerance of 0.2 at both ends.
        for (var i = 0; i < 30; i++)
        {
            thing.LocalPosition = new(i * 0.1f, 0, 0);
            Runtime.Frame();
        }
        var places = Middles();
        Assert.Equal(0, places.Min(place => place.X), 0.2f);
        Assert.Equal(2.9f, places.Max(place => place.X), 0.2f);
        // Had the particles moved along with the object, they would share one place; left behind,
        // they come to about 30 different ones.
        Assert.True(places.Select(place => MathF.Round(place.X, 1)).Distinct().Count() > 20);
    }

    [Fact]
    public void In_a_window_they_keep_its_place_size_fading_and_clip()
    {
        var window = new SceneObject("window", Runtime.Interface.Root) { LocalScale = new(2), Layer = Interface.Layer };
        window.MakeRect();
        window.Add<Group>().Alpha = 0.5f;
        window.Add<ClipArea>();
        window.Add<Image>();
        thing.SetParent(window, Placing.Reset);
        var above = new SceneObject("above", window);
        above.Add<Image>();
        Show(burst);
        Runtime.Frame();

        var list = Runtime.Stage.Pictures[^1].List;
        // One quad for the window's image, ten for the particles and one for the image above. The
        // order of the runs below proves that the particles are drawn between the two images and
        // not over both.
        Assert.Equal(12, list.Quads);
        var runs = list.Runs.ToArray();
        Assert.Equal([null, sprite.Texture, null], runs.Select(run => run.Texture));
        Assert.NotNull(runs[1].Clip);
        // Quad 0 is the window, so vertices 4 to 7 belong to the first particle. Corners 0 and 3
        // share a side, and their distance is the particle's drawn size. The alpha of 0.5 comes
        // from the group on the window.
        var corner = list.Vertices[4..8];
        Assert.Equal(0.2f, Vector3.Distance(corner[0].Position, corner[3].Position), 3);
        Assert.Equal(0.5f, corner[0].Color.W);
    }

    [Fact]
    public void A_trail_follows_fades_and_never_leads_back_to_where_its_object_was_last_used()
    {
        thing.Add<Trail>();
        for (var i = 0; i < 10; i++)
        {
            thing.LocalPosition = new(i, 0, 0);
            Runtime.Frame();
        }
        // Ten places in a row are joined by nine pieces, one quad each.
        Assert.Equal(9, Drawn.Quads);
        Frames(31);
        Assert.Equal(0, Drawn.Quads);

        thing.ActiveSelf = false;
        // Moved while hidden. If the old points were kept, a streak from x = 9 to x = -5 would be
        // drawn after the object is shown again.
        thing.LocalPosition = new(-5, 0, 0);
        thing.ActiveSelf = true;
        Frames(2);
        Assert.Equal(0, Drawn.Quads);
    }

    [Fact]
    public void Running_leaves_no_garbage()
    {
        Show(steady);
        thing.Add<Trail>();
        var image = new SceneObject("image", Runtime.Interface.Root) { Layer = Interface.Layer }.Add<Image>();
        image.Sprite = sprite;
        image.Object.Add<Shine>();
        void Run(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                thing.LocalPosition = new(MathF.Sin(i * 0.1f), 0, 0);
                Runtime.Frame();
            }
        }
        // A first round lets lists and buffers grow to their final size, so that the second one
        // measures steady running only.
        Run(200);
        Garbage.IsNotMadeBy(() => Run(200));
    }

    DrawList Drawn => Runtime.Stage.Pictures[0].List;

    Engine.Particles Show(ParticleEffect effect)
    {
        var particles = thing.Add<Engine.Particles>();
        particles.Effect = effect;
        return particles;
    }

    Vector2[] Middles()
    {
        var list = Drawn;
        // A quad has four vertices in a row, and numbers 0 and 2 lie opposite each other, so half
        // their sum is the middle.
        return [.. Enumerable.Range(0, list.Quads).Select(i => (list.Vertices[i * 4].Position + list.Vertices[i * 4 + 2].Position) / 2).Select(at => new Vector2(at.X, at.Y))];
    }
}
