using System.Security.Cryptography;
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
        var shipped = VersionInfo.Read(game.Runtime.Assets.Load<TextFile>("versionfile/Version")!.Text)!;
        var old = Bundle.Open(Path.Combine(game.Runtime.Assets.PackedFolder!, Area));
        var newer = Bundle.Pack([.. old.Entries.Select(entry => (entry.Kind, entry.Name, old.Find(entry.Kind, entry.Name)!.Value.ToArray())), ("text", "News", [1])]);

        using var later = game.StartAgain(folder => Publish(Path.Combine(folder, "server/content/android"), shipped, newer));
        later.EnterVillage();
        CanMend(later);

        using var alone = later.StartAgain(folder => Assert.Equal(newer, File.ReadAllBytes(Path.Combine(folder, "DownLoad/android", Area))));
        ConfigurationController.Instance.UseServer(ConfigurationController.Instance.APIServerURL, "http://127.0.0.1:1/");
        alone.Press("UIPopupNotice/Root/ButtonGroup/ButtonReturn");
        alone.EnterVillage();
        CanMend(alone);
        alone.ForgetComplaints();
    }

    static void CanMend(Story game)
    {
        game.WaitFor(() => NodeBubbleManager.Instance.GetBubble(NodeBubbleManager.BubbleType.Normal, DecoWorld.NodeLib[101001]) != null, "the bubble over the mailbox");
        Assert.True(DecoWorld.AreaLib[101].Graphic.IsResReady);
    }

    /// <summary>Offers a new version of the content in which one bundle is another.</summary>
    static void Publish(string folder, VersionInfo version, byte[] newer)
    {
        version.Version = "v1_0_1";
        foreach (var group in version.ResGroups.Values)
            if (group.AssetBundles.TryGetValue(Area, out var bundle))
                group.AssetBundles[Area] = bundle with { HashString = "newer", Md5 = Convert.ToHexStringLower(MD5.HashData(newer)) };
        WholeFile.Write(Path.Combine(folder, "Version.1.txt"), Json.Write(version));
        WholeFile.Write(Path.Combine(folder, version.Version, Area), newer);
    }
}
