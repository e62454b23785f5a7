namespace Willowmend.Stories;

/// <summary>What the player sees of content that was fetched, could not be copied, or cannot be compared with the server's.</summary>
public class ContentStories
{
    const string Area = "decoration/worlds/world1/spriteatlas/build101/hd.ab";

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Where_no_bundle_can_be_copied_the_village_is_mended_with_what_the_program_brought(bool withServer)
    {
        using var game = Story.AtHome(withServer, withCopies: true);
        using var later = game.StartAgain(folder =>
        {
            Directory.Delete(Path.Combine(folder, "DownLoad"), recursive: true);
            File.WriteAllText(Path.Combine(folder, "DownLoad"), "");
        });
        later.EnterVillage();

        CanMend(later);
        later.ForgetComplaints();
    }

    [Fact]
    public void A_newer_part_of_the_open_village_is_fetched_before_the_player_arrives_and_stays_when_the_server_is_gone()
    {
        using var game = Story.AtHome(withServer: true, withCopies: true);
        using var later = game.StartAgain(folder => ServerContent.Renew(folder, Area));
        later.EnterVillage();
        CanMend(later);

        using var alone = later.StartAgain(folder => Assert.Equal(ServerContent.Newer(Area), Fetched(folder, Area)));
        ConfigurationController.Instance.UseServer(ConfigurationController.Instance.APIServerURL, "http://127.0.0.1:1/");
        alone.Press("UIPopupNotice/Root/ButtonGroup/ButtonReturn");
        alone.EnterVillage();
        CanMend(alone);
        alone.ForgetComplaints();
    }

    [Fact]
    public void Of_a_new_version_the_player_gets_all_that_belongs_together_or_nothing()
    {
        string[] files = ["configs/global.ab", "spriteatlas/willowatlas/hd.ab", Area];
        using var game = Story.AtHome(withServer: true, withCopies: true);
        var old = files.Select(ServerContent.Shipped).ToList();

        using var half = game.StartAgain(folder =>
        {
            ServerContent.Renew(folder, files);
            File.Delete(ServerContent.FileOf(folder, files[1]));
        });
        half.Press("UIPopupNotice/Root/ButtonGroup/ButtonReturn");
        half.EnterVillage();
        half.Wait(15);
        CanMend(half);
        half.ForgetComplaints();

        using var whole = half.StartAgain(folder =>
        {
            Assert.Equal(old, files.Select(file => Fetched(folder, file)));
            ServerContent.Renew(folder, files);
        });
        whole.EnterVillage();
        Assert.Equal(files.Select(ServerContent.Newer), files.Select(file => File.ReadAllBytes(FilePathTools.GetBundleLoadPath(file))));
    }

    [Fact]
    public void A_faulty_version_keeps_nobody_out_and_the_next_good_one_is_taken()
    {
        const string tables = "configs/global.ab";
        using var game = Story.AtHome(withServer: true, withCopies: true);
        using var faulty = game.StartAgain(folder => ServerContent.Offer(folder, new() { [tables] = Bundle.Pack([("text", "item", "[{"u8.ToArray())]) }));
        faulty.EnterVillage();
        Assert.Contains(faulty.Complaints, line => line.Contains("goes back to its own"));
        Assert.Equal("v1.0.0", VersionManager.Instance.GetResDesplayVersion());
        faulty.ForgetComplaints();

        using var good = faulty.StartAgain(folder => ServerContent.Renew(folder, tables));
        good.EnterVillage();
        Assert.Equal(ServerContent.Newer(tables), File.ReadAllBytes(FilePathTools.GetBundleLoadPath(tables)));
    }

    [Fact]
    public void With_damaged_tables_nobody_goes_home_and_all_is_there_once_the_program_is_whole()
    {
        var game = Story.AtHome();
        var belongings = Books.Belongings;
        foreach (var (tables, damage) in new[] { ("merge", "missing"), ("merge", "cut short"), ("decoration", "zeroed"), ("merge", "with half of its rows") })
        {
            using var before = game;
            game = before.StartAgain(folder => ShippedContent.Damage(folder, $"configs/{tables}.ab", damage));
            game.WaitFor(() => game.See("UIPopupNotice") != null, "a word");
            Assert.StartsWith("Some files of Willowmend are missing or damaged.", game.Read("UIPopupNotice/Root/MiddleGroup/TextHint"));
            game.ForgetComplaints();
        }

        using var damaged = game;
        using var whole = damaged.StartAgain(ShippedContent.Mend);
        whole.EnterVillage();
        whole.EnterBoard();
        Assert.Equal(belongings, Books.Belongings);
    }

    [Theory]
    [InlineData("configs/merge.ab", "with half of its rows")]
    [InlineData("configs/merge.ab", "cut short")]
    [InlineData("prefabs/home.ab", "zeroed")]
    public void A_damaged_file_of_the_program_comes_from_a_server_elsewhere_without_a_word(string file, string how)
    {
        using var game = Story.AtHome(withServer: true, withCopies: true);
        var belongings = Books.Belongings;
        using var later = game.StartAgain(folder =>
        {
            Directory.Delete(Path.Combine(folder, "DownLoad"), recursive: true);
            ShippedContent.Damage(folder, file, how);
            Directory.CreateSymbolicLink(ServerContent.BuildOf(folder), BuiltContent.Find()!);
        });
        later.EnterVillage();
        later.ForgetComplaints();
        Assert.Equal(belongings, Books.Belongings);
        Assert.Equal(ServerContent.Shipped(file), File.ReadAllBytes(FilePathTools.GetBundleLoadPath(file)));
    }

    /// <summary>One program and the content of another release, which it cannot start with.</summary>
    [Theory]
    [InlineData("v2_0_0", "1")]
    [InlineData("v0_9_0", null)]
    [InlineData("v0_9_0", "1")]
    public void Who_meets_a_server_of_another_release_plays_on_with_his_own_content(string version, string? code)
    {
        const string tables = "configs/global.ab";
        using var game = Story.AtHome(withServer: true, withCopies: true);
        using var later = game.StartAgain(folder => ServerContent.Release(folder, version, code, tables, Bundle.Pack([("text", "item", "[{"u8.ToArray())])));
        later.EnterVillage();
        CanMend(later);
        Assert.Equal(ServerContent.Shipped(tables), File.ReadAllBytes(FilePathTools.GetBundleLoadPath(tables)));
    }

    static void CanMend(Story game)
    {
        game.WaitFor(() => NodeBubbleManager.Instance.GetBubble(NodeBubbleManager.BubbleType.Normal, DecoWorld.NodeLib[101001]) != null, "the bubble over the mailbox");
        Assert.True(DecoWorld.AreaLib[101].Graphic.IsResReady);
    }

    static byte[] Fetched(string folder, string file) => File.ReadAllBytes(Path.Combine(folder, "DownLoad/android", file));
}
