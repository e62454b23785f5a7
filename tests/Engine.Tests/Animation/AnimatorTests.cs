using System.Collections;
using System.Numerics;

namespace Willowmend.Engine.Tests.Animation;

public sealed class AnimatorTests : RuntimeTest
{
    static readonly Controller window = new(
        new Clip("appear", 0.5f)
        {
            Tracks =
            [
                Line("Root", TrackKind.Scale, 0, 1),
                Line("Root", TrackKind.Move, -100, 0),
                new("Root/Glow", TrackKind.Show, new Key(0, default), new Key(0.25f, Vector4.One)),
            ],
            Calls = [new(0.25f, "OnHalf")],
            Next = "normal",
        },
        new Clip("normal", 0),
        new Clip("shake", 1) { Loops = true, Tracks = [Line("Root", TrackKind.Turn, 0, 90, 1), Line("Root", TrackKind.Move, 0, 60, 1)] });

    readonly SceneObject thing, root, glow;
    readonly Animator animator;
    readonly Listener listener;
    readonly List<string> story = [];

    public AnimatorTests()
    {
        thing = new SceneObject("window");
        thing.Add<Canvas>();
        root = new SceneObject("Root", thing) { LocalScale = new(0.5f), LocalPosition = new(7, 0, 0) };
        glow = new SceneObject("Glow", root);
        listener = thing.Add<Listener>();
        animator = thing.Add<Animator>();
        animator.Controller = window;
    }

    [Fact]
    public void A_clip_moves_all_parts_from_how_they_rest_and_lets_go_of_them()
    {
        Assert.Equal((0f, -93f, false), (root.LocalScale.X, root.LocalPosition.X, glow.ActiveSelf));
        Frames(15);
        Assert.Equal((0.25f, -43f, true), (root.LocalScale.X, root.LocalPosition.X, glow.ActiveSelf));
        Frames(20);
        Assert.Equal((0.5f, 7f, "normal"), (root.LocalScale.X, root.LocalPosition.X, animator.Current!.Name));
        Assert.Equal(["half"], listener.Heard);

        root.LocalScale = new(3);
        animator.Play("shake");
        Frames(30);
        animator.Play("normal");
        Assert.Equal((3f, 7f), (root.LocalScale.X, root.LocalPosition.X));
        Assert.Equal(0, root.LocalAngles.Z, 3);
    }

    [Fact]
    public void Whoever_asks_gets_the_length_at_once_and_never_waits_in_vain()
    {
        IEnumerator Waiting(string name, Playback playback)
        {
            yield return playback;
            story.Add($"{name} {playback.IsComplete}");
        }
        void Wait(string name, Playback playback) => new RoutineHost("host").Start(Waiting(name, playback));

        Assert.Equal((0.5f, 1f, null), (animator.Play("Appear").Length, animator.Play("SHAKE").Length, animator.Play("jump").Length));
        Wait("missing clip", animator.Play("jump").WhenDone(() => story.Add("called")));
        Wait("no controller", thing.Add<Animator>().Play("appear"));
        Assert.Equal(["called", "missing clip True", "no controller True"], story);
        story.Clear();

        Wait("cut short", animator.Play("appear"));
        var once = 0;
        Wait("looping", animator.Play("shake").WhenDone(() => once++));
        Frames(150);
        Assert.Equal(["cut short False", "looping True"], story);
        Assert.Equal(1, once);
        Wait("hidden", animator.Play("appear"));
        thing.ActiveSelf = false;
        Wait("in a hidden branch", animator.Play("appear"));
        Frames(1);
        Assert.Equal(["cut short False", "looping True", "in a hidden branch True", "hidden False"], story);
    }

    [Fact]
    public void Showing_again_starts_over_but_switching_off_keeps_the_pose_for_code()
    {
        animator.Play("shake");
        Frames(15);
        animator.Enabled = false;
        Frames(15);
        Assert.Equal(22, root.LocalPosition.X, 1);
        root.LocalPosition = new(50, 0, 0);
        Frames(1);
        Assert.Equal(50, root.LocalPosition.X);
        animator.Play("appear");
        Frames(1);
        Assert.Equal((50f, 0.5f), (root.LocalPosition.X, root.LocalScale.X));

        animator.Enabled = true;
        Frames(1);
        Assert.Equal("appear", animator.Current!.Name);
        thing.ActiveSelf = false;
        thing.ActiveSelf = true;
        Assert.Equal(("appear", 0f), (animator.Current!.Name, root.LocalScale.X));
    }

    [Fact]
    public void Copies_and_other_controllers_begin_from_how_the_parts_rest()
    {
        Frames(15);
        var (copy, looks) = (thing.Copy(), thing.CopyLooks());
        Assert.Equal((0.25f, 0.25f), (root.LocalScale.X, looks.Find("Root")!.LocalScale.X));
        thing.ActiveSelf = false;
        var late = thing.Copy();
        late.ActiveSelf = true;
        Frames(40);
        Assert.All([copy, late], each => Assert.Equal((0.5f, 7f), (each.Find("Root")!.LocalScale.X, each.Find("Root")!.LocalPosition.X)));

        thing.ActiveSelf = true;
        Frames(15);
        animator.Controller = new Controller(new Clip("rest", 0));
        Assert.Equal((0.5f, 7f), (root.LocalScale.X, root.LocalPosition.X));
    }

    [Fact]
    public void A_part_that_code_moves_meanwhile_rests_in_its_new_place()
    {
        animator.Play("shake");
        Frames(30);
        root.LocalPosition = new(1000, 0, 0);
        Frames(15);
        Assert.Equal(1045, root.LocalPosition.X, 1);
        animator.Play("normal");
        Assert.Equal(1000, root.LocalPosition.X, 1);
    }

    [Fact]
    public void Blending_leads_from_the_old_pose_to_the_new_one()
    {
        animator.Play("shake", from: 0.5f);
        animator.Play("normal", blendOver: 0.5f);
        Assert.Equal(37, root.LocalPosition.X, 1);
        Frames(15);
        Assert.Equal(22, root.LocalPosition.X, 1);
        Frames(20);
        Assert.Equal(7, root.LocalPosition.X, 1);
    }

    [Fact]
    public void A_call_that_nobody_has_is_reported_and_one_that_plays_another_clip_wins()
    {
        animator.Controller = new Controller(
            new Clip("first", 1) { Calls = [new(0.1f, "OnNothing"), new(0.2f, "OnNext"), new(0.2f, "OnHalf")] },
            new Clip("second", 1));
        Frames(20);
        Assert.Equal("second", animator.Current!.Name);
        Assert.Empty(listener.Heard);
        Assert.Contains("OnNothing", Assert.Single(Complaints));
        Complaints.Clear();
    }

    [Fact]
    public void Time_may_be_paced_paused_or_driven_by_hand()
    {
        animator.Play("shake");
        animator.Speed = 0.5f;
        Frames(30);
        Assert.Equal(7 + 15, root.LocalPosition.X, 1);
        animator.IsPaused = true;
        Frames(30);
        Assert.Equal(7 + 15, root.LocalPosition.X, 1);
        animator.Advance(0.25f);
        Assert.Equal(7 + 30, root.LocalPosition.X, 1);
    }

    [Fact]
    public void What_rests_unseen_is_where_it_would_be_once_a_camera_comes_near()
    {
        var camera = new SceneObject("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>();
        var wind = new Controller(new Clip("loop", 1) { Loops = true, Tracks = [Line("", TrackKind.Turn, 0, 90, 1)] });
        var flags = new[] { false, true }.Select(rests =>
        {
            var flag = new SceneObject("flag") { LocalPosition = new(100, 0, 0) };
            flag.Add<SpriteRenderer>().Sprite = new() { Name = "flag", Texture = new("flag", 8, 8, null), Pixels = new(default, new(8)), Size = new(8) };
            var animator = flag.Add<Animator>();
            (animator.RestsUnseen, animator.Controller) = (rests, wind);
            return flag;
        }).ToArray();
        Frames(10);
        var before = flags[1].LocalRotation;
        Frames(125);
        Assert.Equal(before, flags[1].LocalRotation);

        camera.Object.Position = new(99, 0, -10);
        Frames(10);
        Assert.NotEqual(before, flags[1].LocalRotation);
        Assert.Equal(flags[0].LocalAngles.Z, flags[1].LocalAngles.Z, 2);
    }

    [Fact]
    public void Clips_also_fade_whole_branches_change_sprites_and_direct_puppets()
    {
        static Sprite Named(string name) => new() { Name = name, Texture = StandIn.Texture, Pixels = default };
        root.MakeRect();
        glow.ActiveSelf = true;
        var image = glow.Add<Image>();
        image.Sprite = Named("usual");
        image.Color = Color.White.WithAlpha(0.8f);
        var puppet = glow.Add<Puppet>();
        puppet.Rig = new Rig([new Bone("all", -1, default)], [], [new Clip("walk", 3)]);
        animator.Controller = new Controller(
            new Clip("go", 1)
            {
                Tracks =
                [
                    new("Root", TrackKind.Fade, new Key(0, new(0.5f))),
                    new("Root/Glow", TrackKind.Sprite, new Key(0, default), new Key(0.5f, Vector4.One)) { Sprites = [Named("a"), Named("b")] },
                    new("Root/Glow", TrackKind.Act, new Key(0, default)) { Acts = ["walk"] },
                ],
            },
            new Clip("rest", 0));

        Assert.Equal((0.5f, 0.8f, "a", "walk"), (root.Get<Group>()!.Alpha, image.Color.A, image.Sprite!.Name, puppet.Current?.Clip?.Name));
        Frames(31);
        Assert.Equal(("b", 0.5f), (image.Sprite!.Name, MathF.Round(puppet.Current!.Time, 1)));
        animator.Play("rest");
        Assert.Equal((1f, "usual"), (root.Get<Group>()!.Alpha, image.Sprite!.Name));
    }

    [Fact]
    public void Playing_leaves_no_garbage()
    {
        animator.Play("shake");
        Frames(100);
        Garbage.IsNotMadeBy(() => Frames(100));
    }

    static Track Line(string part, TrackKind kind, float from, float to, float seconds = 0.5f)
    {
        return new(part, kind, new Key(0, Value(from)), new Key(seconds, Value(to), Ease.Linear));

        Vector4 Value(float value) => kind switch
        {
            TrackKind.Scale => new(value),
            TrackKind.Turn => new(0, 0, value, 0),
            _ => new(value, 0, 0, 0),
        };
    }

    sealed class Listener : Component
    {
        internal List<string> Heard { get; } = [];

        internal void OnHalf() => Heard.Add("half");
        internal void OnNext() => Object.Get<Animator>()!.Play("second");
    }
}
