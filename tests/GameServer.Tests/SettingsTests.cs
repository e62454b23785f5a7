using System.Text.RegularExpressions;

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

    [Theory]
    [InlineData("{}", true)]
    [InlineData("""{ "keepContent": false }""", false)]
    public void A_file_from_before_a_setting_keeps_the_content_for_older_programs(string file, bool isKept)
    {
        var options = Read(file, "");
        Assert.Equal(("", isKept), (options.DataFolder, options.KeepContent));
    }

    [Fact]
    public void The_environment_may_hold_all_that_anybody_here_reads_and_nothing_misspelt()
    {
        var known = ((string[])["src", "tests", "docs"]).SelectMany(static folder => Directory.EnumerateFiles(Path.Combine(Checkout.Folder, folder), "*.*", SearchOption.AllDirectories))
            .Where(static file => Path.GetExtension(file) is ".cs" or ".md")
            .SelectMany(static file => Regex.Matches(File.ReadAllText(file), "WILLOWMEND_[A-Z_]+")).Select(static name => name.Value).Distinct().ToList();
        Assert.Contains("WILLOWMEND_DAYS", known);

        // Also an address is among them.
        Assert.All(known, static name => ReadWith(name, "http://127.0.0.1:7420"));
        Assert.Contains("DATAFOLDR", Assert.Throws<ArgumentException>(static () => ReadWith("WILLOWMEND_" + "DATAFOLDR", "/srv/willowmend")).Message);
    }

    static ServerOptions ReadWith(string variable, string value)
    {
        Environment.SetEnvironmentVariable(variable, value);
        try { return Read(Usual, ""); }
        finally { Environment.SetEnvironmentVariable(variable, null); }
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
