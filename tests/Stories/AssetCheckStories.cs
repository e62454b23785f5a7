using Willowmend.Testers;

namespace Willowmend.Stories;

/// <summary>Testers let the whole way of the content be checked, and play on.</summary>
public class AssetCheckStories
{
    [Fact]
    public void All_content_of_the_installation_and_the_server_is_whole()
    {
        using var story = Story.AtHome(withServer: true, withCopies: true);
        // A newer one was fetched for one that ships with the game.
        var bundles = VersionManager.Instance.localVersionFile.ResGroups.Values.First(static group => group.AssetBundles.ContainsKey(Shipped)).AssetBundles;
        bundles[Shipped] = bundles[Shipped] with { Md5 = "newer" };
        Check(story);
        Assert.Equal([], Faults);
        Assert.Equal("success!!!", AssetCheck.Instance.Lines[^1].Text);
        story.EnterBoard();
    }

    [Fact]
    public void A_server_that_has_nothing_newer_is_asked_for_nothing()
    {
        using var story = Story.AtHome(withServer: true, withCopies: true);
        var settings = ConfigurationController.Instance;
        settings.UseServer(settings.APIServerURL, settings.ResServerURL + "nowhere/");
        // What ships with the program is looked at in another story.
        AssetConfigController.Instance.Groups = [];
        Check(story);
        Assert.Equal([], Faults);
        story.ForgetComplaints();
    }

    [Fact]
    public void Without_a_server_the_check_says_so_and_ends()
    {
        using var story = Story.AtHome(withCopies: true);
        Check(story);
        Assert.Contains("Server unreachable?", Assert.Single(Faults), StringComparison.Ordinal);
        story.EnterBoard();
    }

    [Fact]
    public void What_is_not_the_builds_own_or_cannot_be_made_is_named()
    {
        using var story = Story.AtHome(withCopies: true);
        AssetConfigController.Instance.Groups = [new() { GroupName = "UI", Paths = [new() { Path = "UI/Small", InInitialPacket = true }] }];
        var folder = Directory.CreateTempSubdirectory("shipped").FullName;
        var bare = AssetWriter.ToBytes(new Template(new("Bare") { Components = [new("Nothing", [])] }), out _);
        WholeFile.Write(Path.Combine(folder, Shipped), Bundle.Pack([("template", "Bare", bare), ("template", "Torn", [1, 2, 3]), ("text", "Fine", "fine"u8.ToArray())]));
        story.Runtime.Assets.PackedFolder = folder;
        Check(story);
        Assert.Collection(Faults.Where(static text => text.Contains(Shipped)),
            static text => Assert.Equal($"{Shipped} md5 not equal version record", text),
            static text => Assert.StartsWith($"null in bundle load : {Shipped} Bare", text),
            static text => Assert.StartsWith($"null in bundle load : {Shipped} Torn", text));
        story.ForgetComplaints();
        Directory.Delete(folder, recursive: true);
    }

    static string Shipped => AssetConfigController.Instance.Groups.SelectMany(static group => group.InInitialPacket).First();

    static IEnumerable<string> Faults => AssetCheck.Instance.Lines.Where(static line => line.IsFault).Select(static line => line.Text);

    static void Check(Story story)
    {
        AssetCheck.Instance.CheckStart();
        // All content is fetched, which a busy machine takes its time for.
        for (var looks = 0; AssetCheck.Instance.IsRunning && looks < 30_000; looks++)
        {
            story.Wait(0.05);
            Thread.Sleep(2);
        }
        Assert.False(AssetCheck.Instance.IsRunning);
    }
}
