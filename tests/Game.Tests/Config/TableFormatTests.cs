namespace Willowmend.Game.Tests.Config;

public sealed class TableFormatTests
{
    [Fact]
    public void Rows_are_filled_by_the_exact_names_of_their_fields()
    {
        const string rows = """[{"id":7,"unknown":{"id":8,"deep":[1]},"Key":"no","text":"a","values":[1,-2],"names":["x;y",""],"rate":0.5,"isOn":true},{"id":9,"text":null}]""";

        foreach (var text in (string[])[rows, $$"""{"version":1,"v":{{rows}}}"""])
        {
            var read = TableManager.DeSerialize<Row>(text);

            Assert.Equal([7, 9], read.Select(row => row.id));
            Assert.Equal(("", "a", 0.5f, true), (read[0].key, read[0].text, read[0].rate, read[0].isOn));
            Assert.Equal([1, -2], read[0].values);
            Assert.Equal(["x;y", ""], read[0].names);
            Assert.Equal(("default", 0), (read[1].text, read[1].values.Length));
        }
        Assert.Empty(TableManager.DeSerialize<Row>("[]"));
    }

    [Theory]
    [InlineData("""[{"id":7},{"id":1.5}]""", "Row, row 2: \"id\" should be Int32.")]
    [InlineData("""[{"values":[1,"2"]}]""", "Row, row 1: \"values\" should be a list of Int32.")]
    [InlineData("""[{"id":7}""", "The table of Row is damaged")]
    [InlineData("""{"v":[{"id":7}]""", "The document of tables is damaged")]
    [InlineData("""{"v":[]} and more""", "The document of tables is damaged")]
    [InlineData("""[7]""", "Row, row 1: There is Number instead of StartObject.")]
    [InlineData("", "The table of Row is damaged")]
    public void Damage_is_named(string text, string message) =>
        Assert.StartsWith(message, Assert.ThrowsAny<FormatException>(() => TableManager.DeSerialize<Row>(text)).Message);

    sealed class Row
    {
        public int id = 0;
        public string key = "";
        public string text = "default";
        public int[] values = [];
        public string[] names = [];
        public float rate = 0;
        public bool isOn = false;
    }
}
