using Framework.Motion;

namespace Willowmend.Game.Tests.Framework;

public sealed class MotionTests : RuntimeTest
{
    [Theory]
    [InlineData(0, 0, 0.25f, 0.5f, 1)]
    [InlineData(6, 0, 0.0625f, 0.5f, 1)]
    [InlineData(7, 0, -0.0641f, -0.0877f, 1)]
    [InlineData(12, 0.000488f, 0.015625f, 0.5f, 0.999512f)]
    [InlineData(17, 0, 0.9116f, 1.0156f, 1.000488f)]
    [InlineData(19, 0, 0, 0, 1)]
    [InlineData(20, 0, 0.25f, 0.5f, 1)]
    [InlineData(-1, 0, 0.25f, 0.5f, 1)]
    public void Curves_pass_their_points(int type, float start, float quarter, float half, float end)
    {
        Easer curve = (EaseType)type;
        Assert.Equal(start, curve.At(0), 0.0002f);
        Assert.Equal(quarter, curve.At(0.25f), 0.0002f);
        Assert.Equal(half, curve.At(0.5f), 0.0002f);
        Assert.Equal(end, curve.At(1), 0.0002f);
    }

    [Fact]
    public void Motions_end_exactly_and_only_some_go_beyond()
    {
        var (thing, goal) = (new SceneObject("thing"), new SceneObject("goal") { LocalPosition = new(10, 0, 0) });
        Assert.True(Farthest(AutoMotion.MoveTo(thing, new(10, 0, 0), 1, EaseType.BackOut)) > 10.5f);
        Assert.Equal(10, thing.LocalPosition.X);
        thing.LocalPosition = Vector3.Zero;
        Assert.Equal(10, Farthest(AutoMotion.MoveToTransform(thing, goal, 1, EaseType.BackOut)), 0.001f);

        // Coming from somewhere begins with the call, even if nobody runs it.
        var back = AutoMotion.MoveFrom(thing, new(3, 0, 0), 0);
        Assert.Equal(3, thing.LocalPosition.X);
        Assert.False(back.MoveNext());
        Assert.Equal(10, thing.LocalPosition.X);

        // A colour is taken when somebody runs it.
        var image = thing.Add<Image>();
        back = AutoMotion.ColorFrom(image, Color.Black, 0);
        image.Color = Color.White with { A = 0.5f };
        Assert.False(back.MoveNext());
        Assert.Equal(0.5f, image.Color.A);

        Runtime.Clocks.Scale = 0;
        var shake = AutoMotion.Shake(thing, 1, 0.1f);
        for (var frame = 0; shake.MoveNext(); frame++)
        {
            Assert.True(frame < 20);
            Runtime.Frame();
        }
        Assert.Equal(new(10, 0, 0), thing.LocalPosition);

        float Farthest(IEnumerator motion)
        {
            var farthest = 0f;
            while (motion.MoveNext())
            {
                farthest = MathF.Max(farthest, thing.LocalPosition.X);
                Runtime.Frame();
            }
            return farthest;
        }
    }

    [Fact]
    public void A_panel_closes_while_the_game_stands_still_and_is_ready_to_open_again()
    {
        var body = new SceneObject("body", new SceneObject("window")) { LocalScale = new(0.8f) };
        Runtime.Clocks.Scale = 0;
        var done = "";
        UITweenHelper.PopupClose2(body, () => done += "closed ");
        Wait(0.5);
        Assert.Equal((false, new Vector3(0.8f)), (body.ActiveSelf, body.LocalScale));
        UITweenHelper.PopupOpen(body, () => done += "open");
        Assert.Equal(0, body.Parent!.Get<Group>()!.Alpha);
        Wait(0.5);
        Assert.Equal((1, Vector3.One, "closed open"), (body.Parent.Get<Group>()!.Alpha, body.LocalScale, done));
    }

    [Fact]
    public void An_image_flies_in_an_arc_from_below()
    {
        var image = new SceneObject("image", Runtime.Interface.Root).Add<Image>();
        var lowest = 0f;
        UITweenHelper.DoLocalPathToTargetPos1(image.Object, new(100, 200, 0), Willowmend.Engine.Ease.Linear);
        for (var frame = 0; frame < 70; frame++)
        {
            Runtime.Frame();
            lowest = MathF.Min(lowest, image.Object.LocalPosition.Y);
        }
        Assert.Equal(new(100, 200, 0), image.Object.LocalPosition);
        Assert.InRange(lowest, -112, -100);
    }

    void Wait(double seconds)
    {
        for (var frame = 0; frame < seconds * 60; frame++)
            Runtime.Frame();
    }
}
