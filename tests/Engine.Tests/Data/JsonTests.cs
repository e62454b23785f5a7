namespace Willowmend.Engine.Tests.Data;

public sealed class JsonTests
{
    [Fact]
    public void Private_fields_are_written_in_order_of_declaration_and_read_into_what_exists()
    {
        var saved = new Save();
        saved.Fill();
        var text = Json.Write(saved, JsonStyle.SkipNull);
        Assert.Equal("""{"_big":18446744073709551615,"rVShop":0.1,"items":{"7":{"id":1},"3":{"id":2}},"list":["a",null],"inner":{"id":5}}""", text);

        var target = new Save();
        var inner = target.Inner;
        Json.ReadInto(text, target, JsonStyle.SkipNull);
        Assert.Same(inner, target.Inner);
        Assert.Equal(text, Json.Write(target, JsonStyle.SkipNull));
        Json.ReadInto("""{"inner":null,"unknown":1,"list":["b"]}""", target);
        Assert.Same(inner, target.Inner);
        Assert.Contains("""["a",null,"b"]""", Json.Write(target));
    }

    [Theory]
    [InlineData("""{"id":3,"ID":4}""", JsonStyle.Exact, 3)]
    [InlineData("""{"ID":4}""", JsonStyle.Exact, 0)]
    [InlineData("""{"ID":4}""", JsonStyle.AnyCase, 4)]
    [InlineData("""{"id":"5"}""", JsonStyle.NumbersAsText, 5)]
    public void Letter_case_and_numbers_as_text_are_a_choice(string text, JsonStyle style, int expected) =>
        Assert.Equal(expected, Json.Read<Row>(text, style).id);

    [Fact]
    public void A_damaged_text_says_where()
    {
        var error = Assert.Throws<FormatException>(() => Json.Read<Row>("{\n\"id\": oops }"));
        Assert.Contains("line 2", error.Message);
        Assert.Throws<FormatException>(() => Json.ReadInto(" null\n", new Row()));
    }

    public sealed class Row
    {
        public int id;
    }

    [JsonFields]
    sealed class Save
    {
#pragma warning disable CS0414, IDE0052 // read by Json
        ulong _big;
        float rVShop;
        OrderedDictionary<int, Row> items = [];
        List<string?> list = [];
        string? nothing = null;
        Row inner = new();
#pragma warning restore CS0414, IDE0052
        public Row Inner => inner;
        public int NotWritten => 1;

        public void Fill()
        {
            (_big, rVShop) = (ulong.MaxValue, 0.1f);
            items[7] = new Row { id = 1 };
            items[5] = new Row();
            items[3] = new Row { id = 2 };
            items.Remove(5);
            list = ["a", null];
            inner.id = 5;
            nothing = null;
        }
    }
}
