/*
 * Checks a Label inside a running interface: measuring, drawing, fitting, links and carets. The
 * label is 200 by 100, and each test sets its text and style. What is drawn can be read from
 * Picture after a frame, while measures and carets are asked of the label directly. Taps go
 * through Hand in places on the screen, so points on the label are converted first.
 */
using System.Numerics;
using Willowmend.Engine.Tests.Ui;

namespace Willowmend.Engine.Tests.Text;

/// <summary>Without content, labels show every letter as a box: enough to measure, draw and touch them.</summary>
public sealed class LabelTests : InterfaceTest
{
    readonly Label label;

    public LabelTests() => label = Put<Label>("Label", width: 200, height: 100);

    [Fact]
    public void A_text_can_be_measured_before_it_was_drawn()
    {
        label.Text = "Four words, two lines";
        var one = label.WantedHeight(1000);

        Assert.True(label.WantedWidth > 200);
        // At six tenths of its full width the text needs a second line, hence twice the height of
        // one.
        Assert.Equal(2 * one, label.WantedHeight(label.WantedWidth * 0.6f), 1f);
        // WantedWidth ignores the label's own width, but TextSize is that of the text as wrapped
        // into it.
        Assert.True(label.TextSize.X <= 200);
    }

    [Fact]
    public void A_caret_finds_its_place_where_no_letter_has_room()
    {
        (label.IsCut, label.Wraps, label.Rect.Width) = (true, false, 1);
        label.Text = "name";
        // With a width of 1 and no wrapping not even the first letter fits, and the caret still
        // gets a valid index.
        Assert.Equal(0, label.IndexAt(default));
    }

    [Fact]
    public void A_damaged_letter_is_seen_as_a_box_and_reported_once()
    {
        var builder = new FontFaceBuilder(64, 0.8f, 0.2f);
        builder.Add('a', 0.5f, new GlyphField(0, 8, 8, 8, new byte[8 * 8]));
        var bytes = AssetWriter.ToBytes(builder.Build(), out _);
        // The letter's field comes last.
        bytes.AsSpan(^4..).Fill(byte.MaxValue);
        var face = (FontFace)AssetKinds.Of(typeof(FontFace)).Read(new(AssetPath.Parse("face"), bytes, Runtime.Assets));
        // One face serves the whole range from 0 to 0xFFFFF, so the damaged letter is looked up
        // there.
        label.Font = new([new(new(AssetPath.Parse("face"), () => face), [0, 0xFFFFF])]);
        // The letter appears three times over two texts and frames, yet may be reported once.
        foreach (var text in (ReadOnlySpan<string>)["a", "aa"])
        {
            label.Text = text;
            Runtime.Frame();
            // The box takes the letter's place, so the number of quads stays that of the letters.
            Assert.Equal(text.Length, Picture.Quads);
        }
        Assert.Contains("U+0061", Assert.Single(Complaints));
        Complaints.Clear();
    }

    [Fact]
    public void A_fitter_follows_the_text_as_far_as_it_may()
    {
        var fitter = label.Object.Add<SizeFitter>();
        fitter.Width = true;
        label.Text = "ab";
        // The fitter does its work during a frame, so the width is read after one.
        Runtime.Frame();
        var narrow = label.Rect.Width;
        label.Text = "abcd";
        Runtime.Frame();

        Assert.Equal(2 * narrow, label.Rect.Width, 1f);
        // The text still wants twice as much, so the limit decides, and exactly.
        fitter.MostWidth = narrow;
        Runtime.Frame();
        Assert.Equal(narrow, label.Rect.Width);
    }

    [Fact]
    public void Outlines_lie_behind_all_letters_in_one_call()
    {
        label.Style = new() { Face = new(1, 1, 0), Outline = new(1, 0, 0), OutlineWidth = 0.1f };
        label.Text = "ab<color=#0000FF>c</color>";

        Assert.Equal("letters", Drawn());
        // The four corners of a quad share a colour, so one of each is enough.
        Vector4[] colours = [.. Picture.Vertices.ToArray().Where((_, i) => i % 4 == 0).Select(corner => corner.Color)];
        // Three outlines come first, then three letters. If each letter followed its own outline,
        // the next outline would cover part of it. The tag recolours the letter c but not its
        // outline.
        Assert.Equal([new(1, 0, 0, 1), new(1, 0, 0, 1), new(1, 0, 0, 1), new(1, 1, 0, 1), new(1, 1, 0, 1), new(0, 0, 1, 1)], colours);
    }

    [Fact]
    public void The_colour_tints_the_letters_and_fades_all()
    {
        label.Style = new() { Outline = new(1, 0, 0), OutlineWidth = 0.1f };
        label.Text = "a";
        label.Color = new(0, 1, 0, 0.5f);
        Runtime.Frame();

        // The outline keeps its red and takes only the alpha from the label's colour. The letter,
        // in the second quad, takes both.
        Assert.Equal(new(1, 0, 0, 0.5f), Picture.Vertices[0].Color);
        Assert.Equal(new(0, 1, 0, 0.5f), Picture.Vertices[4].Color);
    }

    [Fact]
    public void A_number_that_changes_in_every_frame_costs_no_memory()
    {
        Garbage.IsNotMadeBy(() =>
        {
            for (var i = 0; i < 200; i++)
            {
                // The number is passed as it is, since formatting it here would make a new string
                // in each round.
                label.SetText(1_000_000 + i, "N0");
                Runtime.Frame();
            }
        });

        // Text is read outside the measured part, as a string may be made for it.
        Assert.Equal("1,000,199", label.Text);
    }

    [Fact]
    public void A_tapped_link_tells_its_address()
    {
        var addresses = new List<string>();
        label.LinkClicked += addresses.Add;
        label.Align = new(0, 1);
        label.Text = "<a href=https://a.example>aa</a> bb";

        // With the origin in the label's middle, this is 10 from its left and upper edges, on the
        // link. The second tap lands to the right of it and adds nothing.
        Hand.Tap(Interface.ToScreen(label.Object.PointToWorld(new(-90, 40, 0))));
        Hand.Tap(Interface.ToScreen(label.Object.PointToWorld(new(-30, 40, 0))));

        Assert.Equal(["https://a.example"], addresses);
    }

    [Fact]
    public void Carets_stand_between_the_letters_and_are_found_again()
    {
        // The letters of <b> are then plain text and count in the indices.
        label.IsRich = false;
        label.Align = new(0, 1);
        label.Text = "one <b> line\nand a 😀 second";

        // 12 and 13 lie on both sides of the line break, 19 and 21 on both sides of the emoji, and
        // 28 is the end. The emoji takes two chars, so 20 would be inside it.
        foreach (var index in new[] { 0, 5, 12, 13, 19, 21, 28 })
        {
            var (at, height) = label.CaretAt(index);
            // A little to the right and at half height, the point lies clearly within the caret's
            // own line.
            Assert.Equal(index, label.IndexAt(at + new Vector2(0.1f, height / 2)));
        }
        // Both carets stand at the start of a line.
        Assert.Equal(label.CaretAt(0).At.X, label.CaretAt(13).At.X);
    }
}
