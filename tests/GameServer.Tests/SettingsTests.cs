namespace Willowmend.GameServer.Tests;

public sealed class SettingsTests
{
    const string Usual = """{ "address": "http://127.0.0.1:7420", "dataFolder": "" }""";

    [Theory]
    [InlineData(Usual, "--address nonsense", "nonsense")]
    [InlineData(Usual, "--address https://0.0.0.0:7420", "HTTP")]
    [InlineData(Usual, "--dataFoldr /srv/willowmend", "--dataFoldr")]
    [InlineData(Usual, "dataFolder /srv/willowmend", "dataFolder")]
    [InlineData(Usual, "--testServices true --dataFolder", "--dataFolder")]
    [InlineData(Usual, "--testServices maybe", "maybe")]
    [InlineData("""{ "dataFoldr": "/srv/willowmend" }""", "", "dataFoldr")]
    public void A_setting_that_nobody_would_hear_is_named(string file, string arguments, string named) =>
        Assert.Contains(named, Assert.Throws<ArgumentException>(() => Read(file, arguments)).Message);

    [Fact]
    public void The_command_line_goes_before_the_file()
    {
        var options = Read(Usual, "--DATAFOLDER=/srv/willowmend --keepEvents true");
        Assert.Equal(("http://127.0.0.1:7420", "/srv/willowmend", true), (options.Address, options.DataFolder, options.KeepEvents));
        Assert.Equal("", Read(Usual, "").DataFolder);
    }

    static ServerOptions Read(string text, string arguments)
    {
        var file = Path.GetTempFileName();
        try
        {
            File.WriteAllText(file, text);
            return ServerSettings.Read(file, arguments.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        }
        finally
        {
            File.Delete(file);
        }
    }
}
