using System.Numerics;

namespace Willowmend.Engine.Tests.Ui;

public sealed class ButtonTests : InterfaceTest
{
    string clicks = "";

    [Fact]
    public void Listeners_run_in_order_and_those_of_the_template_stay()
    {
        var button = PutButton("button");
        button.Clicked += () => clicks += "a";
        button.KeepListeners();
        button.Clicked += () => clicks += "b";
        button.Clicked += () => { clicks += "c"; button.RemoveListeners(); };
        Hand.Tap(button.Object);
        Assert.Equal("abc", clicks);
        Hand.Tap(button.Object);
        Assert.Equal("abca", clicks);
        button.Interactable = false;
        Hand.Tap(button.Object);
        Assert.Equal("abca", clicks);
        button.Click();
        Assert.Equal("abcaa", clicks);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(5)]
    public void A_button_is_clicked_at_its_edge_though_it_shrinks(int frames)
    {
        var button = PutButton("button", width: 600);
        button.Clicked += () => clicks += "x";
        Runtime.Input.Press(Layout.Size / 2 + new Vector2(299, 0));
        Hand.WaitFrames(frames);
        Runtime.Input.Lift();
        Hand.WaitFrames(2);
        Assert.Equal("x", clicks);
    }

    [Fact]
    public void The_shield_lets_a_double_tap_act_once()
    {
        var button = PutButton("button");
        button.Clicked += () => clicks += "x";
        var shield = button.Object.Add<ClickShield>();
        Runtime.Clocks.Scale = 0;
        Hand.Wait(0.1);
        Hand.Tap(button.Object);
        Hand.Wait(0.3);
        Hand.Tap(button.Object);
        Assert.Equal("x", clicks);
        Hand.Wait(0.7);
        Hand.Tap(button.Object);
        Assert.Equal("xx", clicks);
        shield.Seconds = 0;
        Hand.Wait(1);
        Hand.Tap(button.Object);
        Hand.Tap(button.Object);
        Assert.Equal("xxxx", clicks);
    }

    [Fact]
    public void The_shared_lock_lets_one_click_of_one_finger_through()
    {
        foreach (var name in new[] { "a", "b" })
            PutButton(name, x: name == "a" ? -100 : 100).Clicked += () => clicks += Runtime.Input.ClickLock.Pass() ? name : "-";
        Hand.Tap(Root.Find("a")!);
        Hand.Tap(Root.Find("b")!);
        Hand.Wait(0.5);
        Hand.Tap(Root.Find("b")!);
        Hand.Wait(0.5);
        Runtime.Input.Press(Vector2.Zero, id: 3);
        Hand.Tap(Root.Find("a")!);
        Assert.Equal("a-b-", clicks);
    }

    [Fact]
    public void States_show_on_the_face_and_leave_no_trace()
    {
        var button = PutButton("button");
        var image = button.Object.Get<Image>()!;
        image.Sprite = SpriteOf("usual");
        button.PressedSprite = SpriteOf("pressed");
        button.DisabledSprite = SpriteOf("disabled");
        Assert.Equal("usual", Drawn());
        Hand.Press(button.Object);
        Assert.Equal("pressed", Drawn());
        Assert.Equal(0.95f, button.Object.LocalScale.X);
        Hand.MoveTo(Vector2.Zero, frames: 1);
        Assert.Equal("usual", Drawn());
        Hand.MoveTo(Layout.Size / 2, frames: 1);
        button.Interactable = false;
        Assert.Equal("disabled", Drawn());
        Assert.Equal(button.DisabledTint.R, Picture.Vertices[0].Color.X);
        Assert.Equal("usual", image.Sprite.Name);
        button.Interactable = true;
        Assert.Equal("pressed", Drawn());
        // A tween that moves the scale meanwhile is not undone.
        button.Object.LocalScale = new(0.5f);
        Hand.Release();
        Assert.Equal(new Vector3(0.5f), button.Object.LocalScale);
        Assert.Equal("usual", Drawn());
    }
}
