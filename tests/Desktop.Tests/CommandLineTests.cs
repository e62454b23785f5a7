namespace Willowmend.Desktop.Tests;

public sealed class CommandLineTests
{
    [Fact]
    public void Options_take_their_values_and_screens_any_number_of_names()
    {
        var options = Options.Parse(["--screens", "out", "gallery", "sprites", "--data", "/tmp/player", "--server", "https://willowmend.example:8443/"]);
        Assert.Equal(("out", "/tmp/player", 8443), (options.Screens, options.Data, options.Server!.Port));
        Assert.Equal(["gallery", "sprites"], options.ScreenNames);
    }

    [Theory]
    [InlineData("--sceens", "\"--sceens\" is no option.")]
    [InlineData("--data", "--data needs a value.")]
    [InlineData("--server", "--server needs a value.")]
    [InlineData("--link BRIDGE", "--link needs a whole link, not \"BRIDGE\".")]
    [InlineData("--server file:///etc/passwd", "--server needs a http or https address, not \"file:///etc/passwd\".")]
    public void Mistakes_are_told_in_a_sentence(string line, string message) =>
        Assert.Equal(message, Assert.Throws<ArgumentException>(() => Options.Parse(line.Split(' '))).Message);

    [Theory]
    [InlineData("de_AT.UTF-8", "German")]
    [InlineData("pt-BR", "Portuguese")]
    [InlineData("zh_CN", "ChineseSimplified")]
    [InlineData("zh-Hant-HK", "ChineseTraditional")]
    [InlineData("C.UTF-8", "English")]
    [InlineData("", "English")]
    public void The_systems_language_has_an_english_name(string locale, string name) => Assert.Equal(name, SystemLanguage.NameOf(locale));

    [Fact]
    public void The_player_s_data_belong_to_one_copy_of_the_game_at_a_time()
    {
        var folder = Directory.CreateTempSubdirectory("claim").FullName;
        using (DataClaim.On(folder))
            Assert.Contains("running", Assert.Throws<IOException>(() => DataClaim.On(folder)).Message);
        DataClaim.On(folder).Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
