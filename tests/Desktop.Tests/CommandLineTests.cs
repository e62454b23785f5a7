namespace Willowmend.Desktop.Tests;

public sealed class CommandLineTests
{
    [Fact]
    public void Options_take_their_values_and_screens_any_number_of_names()
    {
        var options = Options.Parse(["--screens", "out", "gallery", "sprites", "--data", "/tmp/player", "--server", "https://willowmend.example:8443/", "--link"]);
        Assert.Equal(("out", "/tmp/player", 8443), (options.Screens, options.Data, options.Server!.Port));
        Assert.Null(options.Link);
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
            Assert.Contains("running", Assert.Throws<AlreadyRunningException>(() => DataClaim.On(folder)).Message);
        DataClaim.On(folder).Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task A_second_start_hands_its_link_to_the_copy_that_runs_or_takes_its_place()
    {
        var (folder, link) = (Directory.CreateTempSubdirectory("start").FullName, new Uri("willowmend://open?couponId=BRIDGE"));
        var (claim, starts) = (SecondStart.ClaimOrCall(folder, link), new SecondStart(folder));
        Assert.NotNull(claim);
        Assert.False(starts.HasCalled(out _));

        var second = Task.Run(() => SecondStart.ClaimOrCall(folder, link));
        Uri? heard = null;
        while (!starts.HasCalled(out heard))
            await Task.Delay(10);
        Assert.Equal((link, null), (heard, await second));

        var third = Task.Run(() => SecondStart.ClaimOrCall(folder, link));
        while (!File.Exists(Path.Combine(folder, "called")))
            await Task.Delay(10);
        claim.Dispose();
        using (await third)
            Assert.False(new SecondStart(folder).HasCalled(out _));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_second_start_is_heard_as_soon_as_a_virus_scanner_lets_go_of_it()
    {
        var (folder, link) = (Directory.CreateTempSubdirectory("call").FullName, new Uri("willowmend://open?couponId=BRIDGE"));
        var call = Path.Combine(folder, "called");
        File.WriteAllText(call, link.OriginalString);
        using (File.Open(call, FileMode.Open, FileAccess.Read, FileShare.None))
            Assert.False(new SecondStart(folder).HasCalled(out _));
        Assert.True(new SecondStart(folder).HasCalled(out var heard));
        Assert.Equal(link, heard);
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The game has just written a part of the save that its list does not name yet.</summary>
    [Fact]
    public void Services_are_packed_beside_a_running_game()
    {
        var folder = Directory.CreateTempSubdirectory("services").FullName;
        var (settings, packed, save) = (Path.Combine(folder, "settings.json"), Path.Combine(folder, "packed.txt"), Path.Combine(folder, "preferences", "StorageData.1.txt"));
        File.WriteAllText(settings, """{ "m_Map": {} }""");
        using (var game = new Preferences(Path.Combine(folder, "preferences")))
            game.Set("name", "Ann");
        File.WriteAllText(save, "the save");

        Assert.Equal(0, Start.With(["--data", folder, "--pack-services", settings, packed]));
        Assert.Equal((true, true), (File.Exists(packed), File.Exists(save)));
        Directory.Delete(folder, recursive: true);
    }
}
