using System.Numerics;

namespace Willowmend.Engine.Tests.Text;

/// <summary>All letters of the test font are half an em wide and one em high, so that places can be counted off.</summary>
public sealed class TextLayoutTests
{
    static readonly Font font = MakeFont(0.5f);
    /// <summary>
    /// Serves as the bold face of the other font, so a bold letter is known by its glyph and double
    /// width.
    /// </summary>
    static readonly Font wide = MakeFont(1);

    /// <summary>
    /// Used again for each text within a test, so nothing of the last text may remain after Read.
    /// </summary>
    readonly TextLayout layout = new();

    /// <summary>
    /// The number is how many letters fit in a line. Blanks at a line's end take no room, a
    /// no-break space holds its words together, and a word longer than the line is cut. Closing
    /// signs and small kana may not begin a line.
    /// </summary>
    [Theory]
    [InlineData("one two three", 5, "one/two/three")]
    [InlineData("one two  ", 7, "one two")]
    [InlineData("so no\u00A0break", 8, "so/no break")]
    [InlineData("first\r\nsecond\n\nlast", 99, "first/second//last")]
    [InlineData("a<br>b", 99, "a/b")]
    [InlineData("unbreakable", 4, "unbr/eaka/ble")]
    [InlineData("Vraiment ? Oui !", 9, "Vraiment/? Oui !")]
    [InlineData("Est-ce vrai ?", 12, "Est-ce/vrai ?")]
    [InlineData("well-known", 7, "well-/known")]
    [InlineData("from -5 to 5", 6, "from/-5 to/5")]
    [InlineData("修理获得。屋", 4, "修理获/得。屋")]
    [InlineData("これは「庭」だ", 4, "これは/「庭」だ")]
    [InlineData("ちょっと", 3, "ちょっ/と")]
    [InlineData("これは庭を直そう", 7, "これは庭を/直そう")]
    [InlineData("获得100金币！", 5, "获得100/金币！")]
    [InlineData("정원을 고쳐요", 5, "정원을/고쳐요")]
    [InlineData("修理 Biscuit 的屋", 9, "修理/Biscuit/的屋")]
    [InlineData("修理修理修理修理修", 8, "修理修理修理修/理修")]
    [InlineData("one two three four a", 18, "one two three/four a")]
    public void Lines_end_where_each_script_allows(string text, int letters, string lines)
    {
        Place(text, letters * 5);

        Assert.Equal(lines, Lines());
    }

    /// <summary>
    /// Filling each line as far as it goes would often leave a short last one. With room for 14
    /// letters, "one two three" would fit and leave "four" alone, but 7 and 10 letters are more
    /// alike.
    /// </summary>
    [Theory]
    [InlineData("one two three four", 14, "one two/three four")]
    [InlineData("one two three four", 12, "one two/three four")]
    [InlineData("one two\nthree", 14, "one two/three")]
    [InlineData("some self-made jam", 13, "some/self-made jam")]
    [InlineData("One. Two three four", 16, "One./Two three four")]
    [InlineData("これは庭を直そう", 7, "これは/庭を直そう")]
    [InlineData("庭でテーブルを直しましょう。", 9, "庭でテーブルを/直しましょう。")]
    [InlineData("道があります。庭では直しません。", 12, "道があります。/庭では直しません。")]
    [InlineData("庭がのびて道になる", 8, "庭がのびて/道になる")]
    [InlineData("修理获得的屋", 5, "修理获/得的屋")]
    [InlineData("修理、获得的屋", 5, "修理、/获得的屋")]
    public void Centred_lines_end_well_and_are_about_equally_long(string text, int letters, string lines)
    {
        layout.Read(text, Options(10));
        layout.Fit(new(letters * 5, 1000));
        layout.Place(new(Vector2.Zero, new(letters * 5, 1000)));

        Assert.Equal(lines, Lines());
    }

    /// <summary>
    /// Four letters of size 10 fit into 24, but the first phrases need five. At size 9.6 they take
    /// just 24, so two lines do. With a least size of 0 nothing shrinks, and the text takes three
    /// lines.
    /// </summary>
    [Theory]
    [InlineData(5, "これは庭を/直しました")]
    [InlineData(0, "これは/庭を直し/ました")]
    public void Letters_that_may_shrink_do_so_a_little_to_keep_phrases_together(float least, string lines)
    {
        layout.Read("これは庭を直しました", Options(10) with { LeastSize = least, Align = new(0, 1) });
        layout.Fit(new(24, 1000));
        layout.Place(new(Vector2.Zero, new(24, 1000)));

        Assert.Equal(lines, Lines());
    }

    [Fact]
    public void Text_is_measured_without_being_placed()
    {
        layout.Read("abcd\nab", Options(10) with { LineSpacing = 50, ParagraphSpacing = 100 });
        layout.Fit(new(1000, 1000));

        // Four letters make 20. Spacings are hundredths of the letter size, and a line break in
        // the text adds both: 50 + 100 makes 15 between two lines of 10.
        Assert.Equal(new(20, 10 + 15 + 10), layout.Extent);
    }

    /// <summary>
    /// In turn: two lines must share a height of 10, so 5 each. Nine letters of 5 just fill 45, so
    /// nothing shrinks. Eight letters in 20 leave 2.5 each, since a word shrinks rather than
    /// breaks, though there is height to spare. The last would need size 5 but may not go below 8.
    /// </summary>
    [Theory]
    [InlineData("abcd abcd", 20, 10, true, 2, 5)]
    [InlineData("abcd abcd", 45, 10, true, 5, 10)]
    [InlineData("abcdefgh", 20, 40, true, 2, 5)]
    [InlineData("abcd", 10, 40, false, 8, 8)]
    public void Text_shrinks_until_it_fits_whole_words(string text, float width, float height, bool wraps, float least, float size)
    {
        layout.Read(text, Options(10) with { Wraps = wraps, LeastSize = least });
        layout.Fit(new(width, height));

        // The size is compared loosely, as it need not be met exactly.
        Assert.Equal(size, layout.Size, 0.1f);
    }

    /// <summary>
    /// Room for five letters means four and the dots, which are a single sign. With wrapping, just
    /// the last line that has room is cut, and a text that fits gets no dots.
    /// </summary>
    [Theory]
    [InlineData("abcdefgh", 25, 10, false, "abcd…")]
    [InlineData("abcd efgh", 25, 10, false, "abcd…")]
    [InlineData("ab cd ef gh ij", 25, 20, true, "ab cd/ef g…")]
    [InlineData("ab cd", 25, 10, true, "ab cd")]
    public void What_does_not_fit_ends_in_three_dots(string text, float width, float height, bool wraps, string lines)
    {
        layout.Read(text, Options(10) with { Wraps = wraps, IsCut = true });
        layout.Fit(new(width, height));
        layout.Place(new(Vector2.Zero, new(width, height)));

        Assert.Equal(lines, Lines());
    }

    /// <summary>
    /// The text is 20 by 10 in a space of 100 by 100, so 80 is left beside it and 90 below or
    /// above. A sign's place is on its baseline, 2 above the bottom of the line: 90 + 2, 45 + 2 and
    /// 0 + 2.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0, 92)]
    [InlineData(0.5f, 0.5f, 40, 47)]
    [InlineData(1, 0, 80, 2)]
    public void Text_stands_where_it_is_told_to(float right, float up, float x, float y)
    {
        layout.Read("abcd", Options(10) with { Align = new(right, up) });
        layout.Fit(new(100, 100));
        layout.Place(new(Vector2.Zero, new(100, 100)));

        Assert.Equal(new(x, y), layout.Signs[0].At);
    }

    [Fact]
    public void Tags_change_what_they_enclose()
    {
        Place("a<color=#FF0000>b<size=200%>c</size></color><b>d</b><i>e</i>");

        var signs = layout.Signs;
        // Tags leave no signs of their own.
        Assert.Equal(5, signs.Length);
        // Null stands for a letter without a colour of its own, and the inner size tag does not
        // end the colour around it.
        Assert.Equal([null, new Color(1, 0, 0), new Color(1, 0, 0), null], [signs[0].Color, signs[1].Color, signs[2].Color, signs[3].Color]);
        Assert.Equal([10, 10, 20, 10], [signs[0].Size, signs[1].Size, signs[2].Size, signs[3].Size]);
        // The bold letter comes from the other font, while the slanted one is only marked as such.
        Assert.Same(wide['d'], signs[3].Glyph);
        Assert.True(signs[4].IsSlanted);
    }

    /// <summary>
    /// Signs that merely look like tags, unknown colours, sizes out of range and tags left open
    /// must all reach the reader as written.
    /// </summary>
    [Theory]
    [InlineData("a < b > c")]
    [InlineData("<3 you")]
    [InlineData("<color=pinkish>a</colour>")]
    [InlineData("<size=-200%>a")]
    [InlineData("<size=999999>a<mspace=1e38>b")]
    [InlineData("<b")]
    public void What_is_no_tag_is_shown(string text)
    {
        Place(text);

        // Blanks are left out on both sides, since Lines only infers them from gaps.
        Assert.Equal(text.Replace(" ", ""), Lines().Replace(" ", ""));
    }

    [Theory]
    [InlineData("<mspace=8>11:4</mspace>")]
    [InlineData("<mspace=mspace=8>11:4</mspace>")]
    [InlineData("<mspace=0.8em>11:4</mspace>")]
    public void Signs_of_fixed_width_stand_in_the_middle_of_their_cells(string text)
    {
        Place(text);

        // A letter of 5 in a cell of 8 leaves 1.5 on each side, and each next one stands 8 further
        // on. At size 10, 0.8em is the same 8.
        Assert.Equal([1.5f, 9.5f, 17.5f, 25.5f], [.. layout.Signs.ToArray().Select(sign => sign.At.X)]);
    }

    [Fact]
    public void A_link_is_hit_on_each_of_its_lines()
    {
        Place("see <a href=https://a.example/x>the long page</a> now", width: 50);

        Assert.Equal("see the/long page/now", Lines());
        // Lines fill the space from 1000 downwards, so 995 is the middle of the first and 985 of
        // the second. At x = 25 the first line is within "the", at x = 5 still within "see".
        Assert.Equal("https://a.example/x", layout.LinkAt(new(25, 995)));
        Assert.Equal("https://a.example/x", layout.LinkAt(new(25, 985)));
        Assert.Null(layout.LinkAt(new(5, 995)));
        Assert.Null(layout.LinkAt(new(5, 975)));
    }

    [Fact]
    public void Pictures_stand_among_the_letters()
    {
        var coin = new Sprite { Name = "coin", Texture = new("coin", 1, 1, null), Pixels = default, Size = new(40, 40) };
        // The layout gets its pictures by name from this function, and null means that there is
        // none.
        var withPictures = new TextLayout(name => name == "coin" ? coin : null);
        withPictures.Read("a<sprite=coin>b<sprite=none>", Options(10) with { Align = new(0, 1) });
        withPictures.Fit(new(1000, 1000));
        withPictures.Place(new(Vector2.Zero, new(1000, 1000)));

        Assert.Same(coin, withPictures.Signs[1].Picture);
        Assert.Equal('b', withPictures.Signs[2].Glyph!.Sign);
        // A picture's Length is the room it takes, and the next letter starts right after it.
        Assert.Equal(5 + withPictures.Signs[1].Length, withPictures.Signs[2].At.X);
        // A picture that is not found leaves its tag to be read as text.
        Assert.Equal('<', withPictures.Signs[3].Glyph!.Sign);
    }

    [Fact]
    public void Underlines_run_below_blanks_too()
    {
        Place("a <u>b c</u> d");

        // The underline is a sign too, and here the only one with a length.
        var line = Assert.Single(layout.Signs.ToArray(), sign => sign.Length > 0);
        // It starts after "a" and a blank, at 10, and runs below three signs of 5, the blank
        // between them included.
        Assert.Equal((10, 15), (line.At.X, line.Length));
    }

    [Fact]
    public void Laying_out_again_allocates_nothing()
    {
        // Two texts take turns, so that each round has to lay out anew, tags included.
        string[] texts = ["<color=green>12,480</color> coins", "<b>99</b> of 100, or so"];

        Garbage.IsNotMadeBy(() =>
        {
            for (var i = 0; i < 100; i++)
                Place(texts[i % 2], 60);
        });
    }

    void Place(string text, float width = 1000)
    {
        // To the left and at the top, so that x counts from 0 and the first line lies between 990
        // and 1000.
        layout.Read(text, Options(10) with { Align = new(0, 1) });
        layout.Fit(new(width, 1000));
        layout.Place(new(Vector2.Zero, new(width, 1000)));
    }

    /// <summary>The placed letters, with "/" between lines and blanks where the letters leave room for them.</summary>
    string Lines()
    {
        var text = "";
        PlacedSign? last = null;
        foreach (var sign in layout.Signs)
        {
            // Lines are 10 apart at size 10, so a step down of 20 gives two slashes, for an empty
            // line. Within a line the next letter starts 5 further on, or 10 with a blank between,
            // and the limit of 6 tells them apart. In the wide font each letter would seem to have
            // a blank after it.
            if (last is { } before)
                text += before.At.Y > sign.At.Y ? new('/', (int)MathF.Round((before.At.Y - sign.At.Y) / 10))
                    : sign.At.X - before.At.X > before.Size * 0.6f ? " " : "";
            // Fits signs with a glyph only: a text with pictures or underlines has to be checked
            // through Signs.
            text += char.ConvertFromUtf32(sign.Glyph!.Sign);
            last = sign;
        }
        return text;
    }

    static TextOptions Options(float size) => new(font, size);

    static Font MakeFont(float width)
    {
        var builder = new FontFaceBuilder(64, 0.8f, 0.2f);
        var box = new GlyphField(0, 32, 32, 32, new byte[32 * 32]);
        // Holds printable ASCII, the no-break space, the dots, CJK punctuation, kana and the
        // letters listed here. A test with other letters has to add them to the list, or they have
        // no glyph in this face. Blanks get a width but no box.
        foreach (var sign in Enumerable.Range(' ', 95).Concat([0xA0, '…']).Concat(Enumerable.Range(0x3000, 256)).Concat("庭直道获得金币！修理的屋정원을고쳐요".Select(letter => (int)letter)))
            builder.Add(sign, width, sign is ' ' or 0xA0 or 0x3000 ? GlyphField.Empty : box);
        var face = builder.Build();
        // The wide font is set up after this one, so the link has to fetch it later, when it is
        // used. The wide font itself gets no bold, or it would link to itself.
        var bold = width < 1 ? new AssetLink<Font>(AssetPath.Parse("bold"), () => wide) : null;
        return new([new(new(AssetPath.Parse("face"), () => face), [0, 0xFFFFF])], bold);
    }
}
