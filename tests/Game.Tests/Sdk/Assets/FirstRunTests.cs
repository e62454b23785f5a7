namespace Willowmend.Game.Tests.Sdk.Assets;

public sealed class FirstRunTests : ContentTest
{
    static readonly string[] all = ["same", "changed", "gone"];

    public FirstRunTests() => Ship("v1_0_0", "1.0.0", ("same", "1"), ("changed", "1"), ("gone", "1"));

    /// <summary>What the player did before the next version came, and which of its bundles were copied and not kept.</summary>
    public static TheoryData<string, string[]> Pasts => new()
    {
        { "played", ["changed"] },
        { "lost a file", ["same", "changed"] },
        { "damaged the version file", ["same", "changed"] },
        { "played a version with another engine", ["same", "changed"] },
    };

    [Theory]
    [MemberData(nameof(Pasts))]
    public void A_new_program_keeps_of_the_old_ones_bundles_what_is_the_same(string past, string[] copied)
    {
        if (past == "played a version with another engine")
            Ship("v1_0_0", "2.0.0", ("same", "1"), ("changed", "1"), ("gone", "1"));
        Start();
        Assert.All(all, name => Assert.Equal("1", Load($"UI/{name}/Text")));
        if (past == "lost a file")
            File.Delete(Downloaded("ui/same.ab"));
        if (past == "damaged the version file")
            File.WriteAllText(Downloaded("Version.txt"), "{\"Version\":");
        foreach (var file in Directory.GetFiles(Downloaded("ui")))
            File.SetLastWriteTimeUtc(file, DateTime.UnixEpoch);

        Ship("v1_1_0", "1.0.0", ("same", "1"), ("changed", "2"));
        Start();

        Assert.Equal("2", Load("UI/changed/Text"));
        Assert.Equal("1", Load("UI/same/Text"));
        Assert.False(Runtime.Assets.Has<TextFile>("UI/gone/Text"));
        Assert.Equal(copied.Order(), Directory.GetFiles(Downloaded("ui")).Where(file => File.GetLastWriteTimeUtc(file) > DateTime.UnixEpoch).Select(Path.GetFileNameWithoutExtension).Order());
        Assert.Empty(Versions.GetUpdateFilesDict("UI"));
        Complaints.Clear();
    }

    [Fact]
    public void A_new_program_shows_its_own_content_from_the_first_picture_on()
    {
        Start();
        Ship("v1_1_0", "1.0.0", ("changed", "2"));

        RestartRuntime();
        Begin(Runtime, Folder);

        Assert.Equal("2", Load("UI/changed/Text"));
    }

    [Fact]
    public void What_could_not_be_copied_is_copied_at_the_next_start_but_never_over_newer_bundles()
    {
        // Where a folder stands, no file can be put.
        Directory.CreateDirectory(Downloaded("ui/changed.ab/in the way"));
        File.WriteAllText(Downloaded("ui/gone.ab.7.new"), "as far as it came before the program was killed");
        Start();
        Directory.Delete(Downloaded("ui/changed.ab"), recursive: true);
        new SmallContent(At("newer"), "v1_0_1").Add("UI/same", "2").Finish();
        File.Copy(At("newer/assetpack/ui/same.ab"), Downloaded("ui/same.ab"), overwrite: true);
        var version = VersionInfo.Read(File.ReadAllText(Downloaded("Version.txt")))!;
        version.ResGroups["UI"].AssetBundles["ui/same.ab"] = version.Find("ui/same.ab") with { HashString = "newer" };
        File.WriteAllText(Downloaded("Version.txt"), Json.Write(version));

        Start();

        Assert.Equal([true, false], new[] { "ui/changed.ab", "ui/gone.ab.7.new" }.Select(file => File.Exists(Downloaded(file))));
        Assert.Equal("2", Load("UI/same/Text"));
        Complaints.Clear();
    }

    [Fact]
    public void A_disk_that_is_almost_full_keeps_its_last_room_for_saves()
    {
        FreeSpace = 10_000_000;
        Start();
        Assert.Equal("1", Load("UI/same/Text"));
        Assert.False(Directory.Exists(Downloaded("ui")));

        FreeSpace = long.MaxValue;
        StartAlone();
        Assert.True(File.Exists(Downloaded("ui/same.ab")));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    public void A_bundle_that_the_disk_damaged_makes_way_for_the_one_that_shipped_and_is_fetched_again(int left)
    {
        Start();
        Start();
        File.WriteAllBytes(Downloaded("ui/same.ab"), File.ReadAllBytes(Downloaded("ui/same.ab"))[..left]);

        Assert.True(Runtime.Assets.Has<TextFile>("UI/same/Text"));
        Assert.Equal("1", Load("UI/same/Text"));

        Assert.Equal(["ui/same.ab"], Versions.GetUpdateFilesDict("UI").Keys);
        Assert.Contains("same.ab is damaged", Complaints[^1]);
        Complaints.Clear();
    }

    [Fact]
    public void Groups_tell_their_bundles_and_take_in_those_that_another_version_downloaded()
    {
        Start();
        Assert.False(Versions.IsNeedCopyFilesToDownloadPath());
        Assert.Equal(all.Select(name => $"ui/{name}.ab"), Versions.GetFilesInGroup("UI"));
        Assert.Equal((0, null), (Versions.GetFilesInGroup("Scene").Count, Versions.GetGroupVersion("Scene")));

        var other = VersionManager.LoadVersionFileInDownloadPath()!;
        other.Version = "v1_0_1";
        other.ResGroups["UI"].AssetBundles["ui/new.ab"] = new() { AssetBundleName = "ui/new.ab", HashString = "new" };
        other.ResGroups["Scene"] = new() { Version = "v1_0_1" };
        File.WriteAllText(Downloaded("Version.txt"), Json.Write(other));
        Assert.True(Versions.IsNeedCopyFilesToDownloadPath());

        Versions.StartProtectAndMergeDownloadedVersions(other);
        Assert.Equal((true, "v1_0_1"), (Versions.ProtectMode, Versions.GetGroupVersion("Scene")?.Version));
        Assert.Equal(["ui/new.ab"], Versions.GetUpdateFilesDict("UI").Keys);
        Versions.GetGroupVersion("UI")!.AssetBundles.Remove("ui/new.ab");
        Versions.RefreshRemoteToLocal("UI", "ui/same.ab");
        Assert.Contains("ui/new.ab", Versions.GetFilesInGroup("UI"));

        File.Delete(Downloaded("Version.txt"));
        Assert.True(Versions.IsNeedCopyFilesToDownloadPath());
        VersionManager.SaveInitialVersionFileToDownloadPath();
        Assert.False(Versions.IsNeedCopyFilesToDownloadPath());
    }

    [Fact]
    public void Offline_the_game_asks_nobody_until_the_network_is_back()
    {
        Start();
        Versions.EndProtect();
        Runtime.Device.Network = NetworkState.None;
        Versions.StartOfflineMode();
        bool? isLoaded = null;

        Versions.LoadVersionFile(success => isLoaded = success);
        Assert.True(isLoaded);
        Pass(30);
        Assert.True(Versions.OfflineMode);
        Runtime.Device.Network = NetworkState.Local;
        Pass(2);
        Assert.False(Versions.OfflineMode);
    }

    void Pass(int seconds)
    {
        for (var i = 0; i < seconds * 4; i++)
            Runtime.Frame(0.25);
    }

    /// <summary>Replaces what the program ships with.</summary>
    void Ship(string version, string engine, params (string Name, string Text)[] bundles)
    {
        if (Directory.Exists(At("shipped")))
            Directory.Delete(At("shipped"), recursive: true);
        var content = new SmallContent(At("shipped"), version, "http://127.0.0.1:1/", engine);
        foreach (var (name, text) in bundles)
            content.Add($"UI/{name}", text);
        content.Finish();
    }
}
