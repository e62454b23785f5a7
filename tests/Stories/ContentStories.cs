using System.Security.Cryptography;
using System.Text;
using Decoration.Bubble;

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
        using var game = Story.AtHome(withServer);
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
        using var game = Story.AtHome(withServer: true);
        using var later = game.StartAgain(folder => Publish(folder, Area));
        later.EnterVillage();
        CanMend(later);

        using var alone = later.StartAgain(folder => Assert.Equal(Newer(Area), Fetched(folder, Area)));
        ConfigurationController.Instance.UseServer(ConfigurationController.Instance.APIServerURL, "http://127.0.0.1:1/");
        alone.Press("UIPopupNotice/Root/ButtonGroup/ButtonReturn");
        alone.EnterVillage();
        CanMend(alone);
        alone.ForgetComplaints();
    }

    [Fact]
    public void Of_a_new_version_the_player_gets_all_that_belongs_together_or_nothing()
    {
        string[] files = ["configs/global.ab", "spriteatlas/willowatlas/hd.ab"];
        using var game = Story.AtHome(withServer: true);
        var old = files.Select(Shipped).ToList();

        using var half = game.StartAgain(folder =>
        {
            Publish(folder, files);
            File.Delete(Served(folder, files[1]));
        });
        half.Press("UIPopupNotice/Root/ButtonGroup/ButtonReturn");
        half.EnterVillage();
        half.ForgetComplaints();

        using var whole = half.StartAgain(folder =>
        {
            Assert.Equal(old, files.Select(file => Fetched(folder, file)));
            Publish(folder, files);
        });
        whole.EnterVillage();
        Assert.Equal(files.Select(Newer), files.Select(file => File.ReadAllBytes(FilePathTools.GetBundleLoadPath(file))));
    }

    [Fact]
    public void A_faulty_version_keeps_nobody_out_and_the_next_good_one_is_taken()
    {
        const string tables = "configs/global.ab";
        using var game = Story.AtHome(withServer: true);
        using var faulty = game.StartAgain(folder => Publish(folder, new Dictionary<string, byte[]> { [tables] = Bundle.Pack([("text", "item", "[{"u8.ToArray())]) }));
        faulty.EnterVillage();
        Assert.Contains(faulty.Complaints, line => line.Contains("goes back to its own"));
        faulty.ForgetComplaints();

        using var good = faulty.StartAgain(folder => Publish(folder, tables));
        good.EnterVillage();
        Assert.Equal(Newer(tables), File.ReadAllBytes(FilePathTools.GetBundleLoadPath(tables)));
    }

    static void CanMend(Story game)
    {
        game.WaitFor(() => NodeBubbleManager.Instance.GetBubble(NodeBubbleManager.BubbleType.Normal, DecoWorld.NodeLib[101001]) != null, "the bubble over the mailbox");
        Assert.True(DecoWorld.AreaLib[101].Graphic.IsResReady);
    }

    static string Served(string folder, string file) => Path.Combine(folder, "server/content/android/v1_0_1", file);
    static byte[] Fetched(string folder, string file) => File.ReadAllBytes(Path.Combine(folder, "DownLoad/android", file));
    static byte[] Shipped(string file) => File.ReadAllBytes(Path.Combine(BuiltContent.Find()!, "assetpack", file));

    /// <summary>The bundle that the program ships with, and one more thing in it.</summary>
    static byte[] Newer(string file)
    {
        var old = new Bundle(Shipped(file));
        return Bundle.Pack([.. old.Entries.Select(entry => (entry.Kind, entry.Name, old.Find(entry.Kind, entry.Name)!.Value.ToArray())), ("text", "News", [1])]);
    }

    /// <summary>Lets the server offer a new version of the content, in which some bundles are others.</summary>
    static void Publish(string folder, params string[] changed) => Publish(folder, changed.ToDictionary(static file => file, Newer));

    static void Publish(string folder, Dictionary<string, byte[]> changed)
    {
        var text = Bundle.Open(Path.Combine(BuiltContent.Find()!, "builtin/versionfile.ab")).Find("text", "Version")!.Value;
        var version = VersionInfo.Read(Encoding.UTF8.GetString(text.Span))!;
        version.Version = "v1_0_1";
        foreach (var (file, bytes) in changed)
        {
            var md5 = Convert.ToHexStringLower(MD5.HashData(bytes));
            WholeFile.Write(Served(folder, file), bytes);
            foreach (var group in version.ResGroups.Values)
                if (group.AssetBundles.TryGetValue(file, out var bundle))
                    group.AssetBundles[file] = bundle with { HashString = md5, Md5 = md5 };
        }
        WholeFile.Write(Path.Combine(folder, "server/content/android/Version.1.txt"), Json.Write(version));
    }
}
