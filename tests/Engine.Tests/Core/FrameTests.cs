using System.Collections;
using System.Numerics;

namespace Willowmend.Engine.Tests.Core;

/// <summary>What a frame does, in which order, and what it survives.</summary>
public sealed class FrameTests : RuntimeTest
{
    static readonly List<string> story = [];

    public FrameTests() => story.Clear();

    [Fact]
    public void Everything_has_its_turn_in_the_frame()
    {
        var thing = new SceneObject("thing", Runtime.Interface.Root) { Layer = Interface.Layer };
        Runtime.Clocks.Scale = Clocks.FixedStep * 60;
        Runtime.Input.BackPressed.Add(() => story.Add("input"));
        Runtime.EveryFrame.Add(_ => story.Add("every frame"));
        thing.Add<Teller>().StartRoutine(Steps());
        Tweens.Run(0, 1, 9, _ => story.Add("tween"));
        Runtime.Input.Strike(KeyCode.Back);
        Runtime.MainLoop.Post(() => story.Add("message"));
        Runtime.MainLoop.AtFrameEnd(() => story.Add($"frame's end, {(thing.Exists() ? "all alive" : "gone")}"));
        thing.Destroy();
        Runtime.Frame();

        Assert.Equal(["message", "input", "fixed", "every frame", "updated", "routine", "tween", "late", "drawn", "frame's end, all alive", "destroyed"], story);

        static IEnumerator Steps()
        {
            yield return null;
            story.Add("routine");
        }
    }

    [Theory]
    [InlineData("update")]
    [InlineData("tween")]
    [InlineData("tween in a sequence")]
    [InlineData("animation")]
    [InlineData("drawing")]
    [InlineData("touch filter")]
    [InlineData("text check")]
    public void Whatever_fails_is_reported_and_stops_nothing_else(string what)
    {
        var root = Runtime.Interface.Root;
        var bad = new SceneObject("bad", root) { Layer = Interface.Layer };
        bad.MakeRect().Size = Layout.Size;
        switch (what)
        {
            case "update": bad.Add<Failing>(); break;
            case "tween": Tweens.Run(0, 1, 0.01f, _ => Fail()); break;
            case "tween in a sequence": new Sequence().Then(Tweens.Run(0, 1, 0.01f, _ => Fail())).Then(bad.MoveXTo(1, 0.01f)); break;
            case "animation": Animate(bad); break;
            case "drawing": bad.Add<FailingGraphic>().CatchesTouches = false; break;
            case "touch filter": Filter(bad); break;
            case "text check": Write(bad); break;
        }
        var good = new SceneObject("good", root) { Layer = Interface.Layer };
        good.MoveTo(Vector3.UnitX, 0);
        good.Add<Image>().CatchesTouches = false;
        var wasEnded = false;
        Runtime.MainLoop.AtFrameEnd(() => wasEnded = true);
        Runtime.Frame();

        Assert.True(wasEnded);
        Assert.Equal(1, good.LocalPosition.X);
        Assert.Equal(1, Runtime.Stage.Pictures[^1].List.Quads);
        Assert.NotEmpty(Complaints);
        Assert.All(Complaints, complaint => Assert.Contains("on purpose", complaint));
        Complaints.Clear();
    }

    /// <summary>Plays a clip that soon tints a picture which cannot be tinted.</summary>
    static void Animate(SceneObject thing)
    {
        var animator = thing.Add<Animator>();
        thing.Add<FailingPicture>();
        animator.Controller = new(new Clip("first", 0.001f) { Next = "glow" }, new Clip("glow", 1) { Tracks = [new("", TrackKind.Tint, new Key(0, Vector4.One))] });
    }

    void Filter(SceneObject thing)
    {
        thing.Add<TouchArea>();
        thing.Add<FailingFilter>();
        Runtime.Input.Press(Layout.Size / 2);
    }

    void Write(SceneObject thing)
    {
        var field = thing.Add<TextField>();
        field.Accepts = _ => throw new InvalidOperationException("on purpose");
        field.TakeKeys();
        Runtime.Input.Type("a");
    }

    static void Fail() => throw new InvalidOperationException("on purpose");

    sealed class Teller : Graphic
    {
        protected override void FixedUpdated() => story.Add("fixed");
        protected override void Updated() => story.Add("updated");
        protected override void LateUpdated() => story.Add("late");
        protected override void Destroyed() => story.Add("destroyed");
        protected override void Build(Shape shape) => story.Add("drawn");
    }

    sealed class Failing : Component
    {
        protected override void Updated() => Fail();
    }

    sealed class FailingGraphic : Graphic
    {
        protected override void Build(Shape shape) => Fail();
    }

    sealed class FailingFilter : Component, ITouchFilter
    {
        public bool Catches(Vector2 point) => throw new InvalidOperationException("on purpose");
    }

    sealed class FailingPicture : Component, ITinted
    {
        public Color Color
        {
            get => Color.White;
            set => Fail();
        }
    }
}
