using SkiaSharp;
using Willowmend.ContentBuilder.Fonts;
using Willowmend.ContentBuilder.Fonts.Faces;

namespace Willowmend.ContentBuilder.Tests;

public sealed class FontTests : IDisposable
{
    const string Package = "node_modules/@expo-google-fonts/fredoka/600SemiBold/Fredoka_600SemiBold.ttf";
    const string Columns = "key,en,de,fr,jp,zh,kr,es,pt,ru,tr\n";

    static readonly string fontFile = Path.Combine(BuiltContent.Find()!, "../packages", Package);

    readonly TestContent content = new("""
        <Bundles engine="1.0.0">
          <BuiltIn folders="Export versionfile Settings" />
        </Bundles>
        """);

    public FontTests()
    {
        var copy = content.Built("../packages/" + Package);
        Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
        File.Copy(fontFile, copy);
        content.Write("fonts/fonts.xml", """
            <Fonts>
              <Face name="Latin" package="@expo-google-fonts/fredoka" file="600SemiBold/Fredoka_600SemiBold.ttf" pixels="32" signs="20-17F"/>
              <Font name="Regular" faces="Latin+2" languages="En De Fr Jp Zh Kr Es Pt Ru Tr"/>
              <Style name="OnGreen" outline="#2F7F1C" width="0.06"/>
            </Fonts>
            """);
    }

    public void Dispose() => content.Dispose();

    [Fact]
    public void Fields_hold_the_distance_to_the_letters_edge()
    {
        content.Build(new FaceStep());
        var face = content.Load().Load<FontFace>("Export/Fonts/Faces/Latin/Latin")!;
        using var typeface = SKTypeface.FromFile(fontFile);
        using var font = new SKFont(typeface, 32) { Hinting = SKFontHinting.None, Subpixel = true };

        foreach (var letter in "g&%@ä")
        {
            var index = face.Find(letter);
            var sign = face.Signs[index];
            var field = new byte[sign.Width * sign.Height];
            face.ReadField(index, field);
            using var outline = font.GetGlyphPath(font.GetGlyph(letter)).Simplify();
            var step = GlyphField.Encode(1f / 32) - GlyphField.Encode(0) + 1;
            for (var i = 0; i < field.Length; i++)
            {
                var (x, y) = (i % sign.Width, i / sign.Width);
                // Only the pixels whose centre lies on the edge itself may fall to either side.
                if (Math.Abs(field[i] - GlyphField.Encode(0)) > 1)
                    Assert.Equal(outline.Contains(sign.Left + x + 0.5f, y - sign.Top + 0.5f), field[i] > GlyphField.Encode(0));
                if (x > 0)
                    Assert.InRange(Math.Abs(field[i] - field[i - 1]), 0, step);
            }
            Assert.Equal(0, field[0]);
        }
    }

    [Fact]
    public void A_font_knows_letters_that_its_file_can_put_together_and_which_ones_stand_closer()
    {
        content.Build(new FaceStep(), new FontStep());
        var library = content.Load();
        var font = library.Load<Font>("Export/Fonts/Tr/LocaleFont_Tr SDF")!;
        var face = library.Load<FontFace>("Export/Fonts/Faces/Latin/Latin")!;

        Assert.All("aZß ğşİ", sign => Assert.True(font.Has(sign)));
        Assert.False(font.Has('Ж'));
        Assert.True(font['ğ'].Bounds.Max.Y > font['g'].Bounds.Max.Y + 0.1f);
        Assert.InRange(font['ş'].Bounds.Max.X, font['s'].Bounds.Max.X - 0.01f, font['s'].Bounds.Max.X + 0.01f);
        Assert.InRange(face.Kern(face.Find('T'), 'o'), -0.2f, -0.02f);
        Assert.Equal(0.06f, library.Load<TextStyle>("Export/Fonts/Tr/LocaleFont_Tr SDF OnGreen")!.OutlineWidth);
    }

    [Fact]
    public void A_text_with_a_sign_that_no_font_has_stops_the_build()
    {
        content.Write("texts/windows.csv", Columns + "ok,Yes,Ja,Oui,a,b,c,Sí,Sim,d,Evet\nno,No,Nein,Non,いや,b,c,No,Não,d,Hayır\n");

        var report = content.TryBuild(new FontStep());

        Assert.Equal(
            ["No font shows \"い\" (U+3044) in the jp text of \"no\".", "No font shows \"や\" (U+3084) in the jp text of \"no\"."],
            report.Errors.Select(error => error.Message).Order(StringComparer.Ordinal));
        Assert.Equal(("content/texts/windows.csv", 3), (report.Errors[0].File, report.Errors[0].Line));
    }

    [Theory]
    [InlineData("""<Font name="A" faces="Latim"/>""", "There is no face \"Latim\". Did you mean \"Latin\"?")]
    [InlineData("""<Font name="A" faces="Latin+9"/>""", "\"Latin+9\" asks for more than 7 steps of weight.")]
    [InlineData("""<Style name="A" width="0.2" drop="0.1"/>""", "Outline and shadow reach further than 0.25.")]
    [InlineData("""<Style name="A" outline="greenish"/>""", "\"greenish\" is no colour.")]
    public void A_fault_in_the_list_of_fonts_is_told_with_its_line(string element, string message)
    {
        content.Write("fonts/fonts.xml", $"""
            <Fonts>
              <Face name="Latin" package="@expo-google-fonts/fredoka" file="600SemiBold/Fredoka_600SemiBold.ttf" pixels="32" signs="20-17F"/>
              {element}
            </Fonts>
            """);

        Assert.Equal("content/fonts/fonts.xml(3): error: " + message, Assert.Single(content.TryBuild(new FontStep()).Errors).ToString());
    }
}
