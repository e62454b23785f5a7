/*
 * Types, taps and drags on a `TextField` and checks its text, selection and reports. `PutField`
 * builds a field with label and placeholder and writes its events into `told`, a changed text
 * followed by a bar and a submitted one after an exclamation mark. The field takes typing only
 * while it has the keys, so each test gives them by a tap, a press or `TakeKeys` first.
 */
using System.Numerics;

namespace Willowmend.Engine.Tests.Ui;

public sealed class TextFieldTests : InterfaceTest
{
    string told = "";

    TextField PutField(float width = 400)
    {
        var field = Put<Image>("field", width: width, height: 60).Object.Add<TextField>();
        field.Label = Put<Label>("text", field.Object, width: width, height: 60);
        field.Label.Align = new(0, 0.5f);
        field.Placeholder = Put<Label>("placeholder", field.Object).Object;
        field.Changed += text => told += $"{text}|";
        field.Submitted += text => told += $"!{text}";
        return field;
    }

    [Fact]
    public void A_tap_gives_the_keys_and_enter_hands_the_text_over()
    {
        var field = PutField();
        field.SetSilently("Ann");
        Hand.Type("lost");
        Hand.Tap(field.Object);
        Assert.True(field.HasKeys);
        // The tap may have set the caret anywhere in the text, so it is moved to the end before
        // typing.
        Hand.Strike(KeyCode.End);
        Hand.Type("a");
        Hand.Type(" 李");
        Hand.Strike(KeyCode.Enter);
        Hand.Type("lost");
        Assert.Equal("Anna|Anna 李|!Anna 李", told);
        // Setting `Text` is reported, unlike `SetSilently`, and adds the lone bar that the last
        // check finds before "back".
        field.Text = "";
        Assert.True(field.Placeholder!.ActiveSelf);

        // The back key leaves the field first and the window only then.
        Runtime.Input.BackPressed.Add(() => told += "back");
        field.TakeKeys();
        Hand.Strike(KeyCode.Back);
        Assert.False(field.HasKeys);
        Hand.Strike(KeyCode.Back);
        Assert.EndsWith("李|back", told);
    }

    /// <summary>
    /// `Accepts` is asked for one `char` at a time and here turns away both halves of the emoji. It
    /// would let line break and tab through; the field itself drops those.
    /// </summary>
    [Theory]
    [InlineData("abcdefgh", "abcde")]
    [InlineData("a😀b", "ab")]
    [InlineData("a\nb\tc", "abc")]
    public void Only_what_is_allowed_gets_in(string typed, string kept)
    {
        var field = PutField();
        field.Limit = 5;
        field.Accepts = sign => !char.IsSurrogate(sign);
        field.TakeKeys();
        Hand.Type(typed);
        Assert.Equal(kept, field.Text);
    }

    [Fact]
    public void A_sign_of_two_halves_is_never_cut_in_half()
    {
        var field = PutField();
        field.Limit = 4;
        field.TakeKeys();
        // Five `char`s for a limit of 4: a plain cut would keep half of the second emoji, so the
        // field stops at 3.
        Hand.Type("a😀😀");
        Assert.Equal("a😀", field.Text);
        Hand.Strike(KeyCode.Left);
        Hand.Strike(KeyCode.Backspace);
        Hand.Strike(KeyCode.Delete);
        // Nothing is left to delete, so this stroke must not be reported: the last bar in `told`
        // comes from the one before.
        Hand.Strike(KeyCode.Delete);
        Assert.Equal("", field.Text);
        Assert.Equal("a😀|😀||", told);
    }

    [Fact]
    public void Parts_are_selected_copied_and_replaced()
    {
        var field = PutField();
        field.SetSilently("one two three");
        Hand.Press(PlaceOf(field, 4));
        Hand.MoveTo(PlaceOf(field, 7), frames: 2);
        Hand.Release();
        // The end is exclusive: 4..7 covers "two".
        Assert.Equal(4..7, field.Selection);
        Hand.Strike(KeyCode.Copy);
        Hand.Type("2");
        Assert.Equal("one 2 three", field.Text);
        Hand.Strike(KeyCode.Home);
        Hand.Strike(KeyCode.Right, isSelecting: true);
        Hand.Strike(KeyCode.Right, isSelecting: true);
        Hand.Strike(KeyCode.Right, isSelecting: true);
        Hand.Strike(KeyCode.Paste);
        Assert.Equal("two 2 three", field.Text);
        Hand.Strike(KeyCode.SelectAll);
        Hand.Strike(KeyCode.Cut);
        Assert.Equal(("", "two 2 three"), (field.Text, Runtime.Shell.Clipboard));
    }

    [Fact]
    public void The_caret_stays_in_sight_in_a_long_text()
    {
        var field = PutField(width: 200);
        field.TakeKeys();
        Hand.Type(new string('m', 60));
        AssertInSight(60);
        Hand.Strike(KeyCode.Home);
        AssertInSight(0);
        Hand.Strike(KeyCode.End);
        // Two signs remain and fit into the field, so the label must have slid back to 0.
        for (var i = 0; i < 58; i++)
            Hand.Strike(KeyCode.Backspace);
        Assert.Equal(0, field.Label!.Rect.AnchoredPosition.X);

        void AssertInSight(int index)
        {
            // Measured from the middle of the field, whose half width is 100; the extra 0.1 allows
            // for the offset in `PlaceOf`.
            var x = PlaceOf(field, index).X - Layout.Size.X / 2;
            Assert.InRange(x, -100.1f, 100.1f);
        }
    }

    /// <summary>
    /// Goes through the label's own space to the world and the screen, so the result follows the
    /// label when a long text shifts it.
    /// </summary>
    static Vector2 PlaceOf(TextField field, int index) =>
        Interface.ToScreen(field.Label!.Object.PointToWorld(new(field.Label.CaretAt(index).At + new Vector2(0.1f, 5), 0)));
}
