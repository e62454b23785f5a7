/*
 * Checks a Puppet from its clips down to the vertices it draws, with one small rig shared by the
 * tests and a fresh puppet for each. Tests start or queue clips, let frames pass, and then read
 * either the story of events or the middles of the drawn pictures. A frame lasts a sixtieth of a
 * second, so counts of frames stand for times. In the world, 100 units of the rig make one unit of
 * the scene.
 */
using System.Numerics;

namespace Willowmend.Engine.Tests.Skeletons;

public sealed class PuppetTests : RuntimeTest
{
    static readonly Sprite sprite = new() { Name = "part", Texture = new("part", 1, 1, null), Pixels = new(default, Vector2.One), Size = new(10) };

    // An arm that points up: the hand sits 50 above the elbow, which sits 100 above the origin.
    static readonly Rig rig = new(
        [new Bone("elbow", -1, new(0, 100)), new Bone("hand", 0, new(0, 50))],
        [new Slot("hand", 1, sprite, default), new Slot("glove", 1, sprite, default, Skin: "winter"), new Slot("spark", 0, sprite, default, IsHidden: true)],
        [
            new Clip("wave", 1)
            {
                // The even turn of the elbow swings the hand from above it to its left, so the
                // hand's x tells how far the clip has got.
                Tracks = [new("elbow", TrackKind.Turn, new Key(0, default), new Key(1, new(0, 0, 90, 0), Ease.Linear))],
                Calls = [new(0.5f, "half"), new(1, "over")],
            },
            new Clip("spark", 1)
            {
                Tracks = [new("spark", TrackKind.Show, new Key(0, Vector4.One)), new("hand", TrackKind.Move, new Key(0, new(0, 25, 0, 0)))],
            },
        ]);

    readonly Puppet puppet;
    /// <summary>
    /// Collects calls, ends and completions in one list, so that their order among each other can
    /// be checked too.
    /// </summary>
    readonly List<string> story = [];

    public PuppetTests()
    {
        // Stands back along z, so that the puppet at z = 0 lies in front of it.
        new SceneObject("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        puppet = new SceneObject("puppet") { LocalPosition = new(1, 0, 0) }.Add<Puppet>();
        puppet.Rig = rig;
        puppet.Events.Add(name => story.Add(name));
    }

    [Fact]
    public void Bones_carry_their_pictures_and_what_hangs_on_them()
    {
        puppet.Play("wave", blendOver: 0)!.Time = 1;
        // Advancing by zero applies the pose for the time just set without moving on from it.
        puppet.Advance(0);
        // At 90 degrees the hand lies 50 to the left of the elbow: (-50, 100) in the rig, (-0.5,
        // 1) in the scene, plus the puppet's own x of 1. The glove needs a skin and the spark is
        // hidden, so one picture is left.
        Assert.Equal([new(1 - 0.5f, 1)], Drawn());
        Assert.Equal(0, Vector3.Distance(new(0.5f, 1, 0), puppet.PlaceOf("hand")!.Value), 0.001f);
    }

    [Fact]
    public void Named_moments_and_ends_are_heard_while_time_passes_and_waiting_ends_after_one_round()
    {
        puppet.RoundEnded.Add(playback => story.Add($"end of {playback.Clip}"));
        var wave = puppet.Play("wave", loops: true)!.WhenDone(() => story.Add("done"));
        Frames(95);
        // 95 frames are about 1.58 seconds: one whole round and the first half of the next.
        // WhenDone answers after the first round although the clip loops, and before RoundEnded.
        Assert.Equal(["half", "over", "done", "end of wave", "half"], story);
        Assert.True(wave.IsComplete);

        puppet.Play("spark");
        Frames(1);
        Assert.Equal(1, wave.Length);
        // The replaced playback stays at 95 - 60 = 35 frames and does not count the one that ran
        // after it.
        Assert.Equal(35 / 60f, wave.Time, 2);
    }

    [Fact]
    public void An_unknown_name_changes_nothing()
    {
        var wave = puppet.Play("wave");
        Assert.Null(puppet.Play(""));
        // Names are compared with their case.
        Assert.Null(puppet.Play("Wave"));
        Assert.Null(puppet.Queue("jump"));
        Assert.Same(wave, puppet.Current);
        // A puppet without a rig knows no clips, and answers with null as well.
        Assert.Null(new SceneObject("empty").Add<Puppet>().Play("wave"));
    }

    [Fact]
    public void The_next_clip_comes_at_the_end_or_after_its_delay()
    {
        string? Now() => puppet.Current?.Clip?.Name;
        puppet.Play("wave", loops: true);
        puppet.Queue("spark");
        // The delay counts from the start of the spark clip, not from this call: spark begins near
        // frame 60 and wave follows near frame 90, before spark's own second is over.
        puppet.Queue("wave", delay: 0.5f);
        Frames(59);
        Assert.Equal("wave", Now());
        Frames(2);
        Assert.Equal("spark", Now());
        Frames(31);
        Assert.Equal("wave", Now());
        var never = puppet.Queue("spark", delay: 9)!;
        puppet.Clear(0);
        // Clearing also drops what was still waiting in the queue.
        Assert.Equal((null, false), (puppet.Current, never.IsRunning));
    }

    [Fact]
    public void Tracks_and_skins_add_up()
    {
        puppet.Play("wave", blendOver: 0);
        puppet.Play("spark", track: 1, blendOver: 0);
        puppet.Wear("winter");
        // Hand and glove share a bone, at 100 + 50 + 25 = 175 in the rig. The spark hangs on the
        // elbow at 100, and comes last because pictures follow the order of the slots.
        Assert.Equal([new(1, 1.75f), new(1, 1.75f), new(1, 1)], Drawn());
        puppet.Clear(1);
        Frames(10);
        // The spark hides again once its clip is gone, while the glove stays, since a skin does
        // not belong to a clip.
        Assert.Equal(2, Drawn().Length);
    }

    [Fact]
    public void In_a_canvas_it_has_the_canvas_size_order_and_fading()
    {
        var panel = new SceneObject("panel", Runtime.Interface.Root);
        panel.MakeRect();
        panel.Add<Group>().Alpha = 0.5f;
        puppet.Object.SetParent(panel, Placing.Reset);
        puppet.Object.Layer = panel.Layer;
        Runtime.Frame();
        var corner = Runtime.Stage.Pictures[^1].List.Vertices[0];
        // The resting hand is centred on (0, 150) and 10 wide, so its first corner is (-5, 145),
        // drawn at a hundredth of that.
        Assert.True(Vector3.Distance(new(-0.05f, 1.45f, 0), corner.Position) < 1e-4f);
        Assert.Equal(0.5f, corner.Color.W);
    }

    [Fact]
    public void Old_poses_melt_into_new_ones()
    {
        puppet.Play("wave", blendOver: 0)!.Time = 1;
        puppet.Advance(0);
        puppet.Play("spark", blendOver: 1);
        // The spark clip says nothing about the elbow, so the arm has to swing back to its rest at
        // x = 1, starting from where wave left it at 0.5.
        Assert.Equal(0.5f, Drawn()[0].X, 2);
        Frames(30);
        Assert.InRange(Drawn()[0].X, 0.55f, 0.95f);
        // 70 frames in all are more than the blend's one second.
        Frames(40);
        Assert.Equal(1, Drawn()[0].X, 2);
    }

    /// <summary>The middles of all pictures that are drawn.</summary>
    Vector2[] Drawn()
    {
        // A frame has to run for anything to be drawn, and with the clock at zero it does not move
        // the clips on. Afterwards the scale is set to 1, whatever it was before.
        Runtime.Clocks.Scale = 0;
        Runtime.Frame();
        Runtime.Clocks.Scale = 1;
        var list = Runtime.Stage.Pictures[0].List;
        // Each picture has four corners in a row, and the first and third lie opposite each other,
        // so half their sum is the middle. Rounding lets the tests compare exactly.
        return [.. Enumerable.Range(0, list.Quads).Select(i => (list.Vertices[i * 4].Position + list.Vertices[i * 4 + 2].Position) / 2)
            .Select(middle => new Vector2(MathF.Round(middle.X, 3), MathF.Round(middle.Y, 3)))];
    }
}
