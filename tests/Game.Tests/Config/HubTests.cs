namespace Willowmend.Game.Tests.Config;

/// <summary>The ad configuration, the hub and a real server.</summary>
public sealed class HubTests : ServerTest
{
    const string Shipped = """{"common":[{"Id":1,"UserGroup":[100]}],"rvad":[],"bonus":[],"interstitialad":[],"global":[],"rules":[{"GroupId":0},{"GroupId":5}]}""";

    readonly MemoryAssets assets = new();

    static ConfigHubManager Hub => ConfigHubManager.Instance;
    static AdConfigManager Ads => AdConfigManager.Instance;
    static int Id => Ads.GetConfig<Common>(CacheOperate.None, -1)!.Single().Id;

    public override async Task InitializeAsync()
    {
        await base.InitializeAsync();
        assets.Add("Configs/UserGroup/ad", Shipped);
        Runtime.Assets.Add(assets);
        Ads.Init();
    }

    [Fact]
    public void The_servers_document_counts_and_is_there_at_the_next_start()
    {
        Serve(group: 5, version: 21, Document(id: 7));
        Login();
        Hub.Init();
        Assert.Equal((1, false, 0), (Id, Ads.IsRemote, Ads.MetaData!.GroupId));
        Await(() => Ads.IsRemote, "the server's document");
        Assert.Equal((7, 5, 5, "5"), (Id, Ads.MetaData.GroupId, Hub.GetGroupIdSpecified("config_ad"), Hub.GetStatusInfo()["config_ad"]));
        Assert.Equal(5u, Saved.Common.RemoteGroupIdDatas["config_ad"]);

        Forget();
        Hub.LoadConfig("config_ad");
        Assert.Equal((7, true), (Id, Ads.IsRemote));
    }

    [Theory]
    [InlineData("""{"common":[{"Id":8}]}""", "It lacks one of the tables common, rvad, bonus, interstitialad, global.")]
    [InlineData("""{"common":[{"Id":"eight"}],"rvad":[],"bonus":[],"interstitialad":[],"global":[]}""", "Common, row 1: \"Id\" should be Int32.")]
    public void A_damaged_document_changes_nothing_and_is_named_in_the_log(string damaged, string message)
    {
        Serve(group: 5, version: 21, Document(id: 7));
        Login();
        Hub.Init();
        Await(() => Ads.IsRemote, "the server's document");

        Serve(group: 5, version: 22, damaged);
        foreach (var ask in (Action[])[() => Hub.UpdateRemoteConfig(false), Hub.Init])
        {
            var asked = 0.0;
            Await(() =>
            {
                if (Time.RealSeconds - asked > 1)
                {
                    asked = Time.RealSeconds;
                    ask();
                }
                // The server names the operator's file, too.
                Complaints.RemoveAll(complaint => complaint.Contains(Folder));
                return Complaints.Count > 0;
            }, "the damaged document");
            Assert.All(Complaints, complaint => Assert.Equal("ConfigHub -> a document for config_ad changes nothing: " + message, complaint));
            Complaints.Clear();
            Assert.Equal((7, 21, true), (Id, Ads.MetaData!.VersionAndroid, Ads.IsRemote));
        }
        Forget();
        Hub.LoadConfig("config_ad");
        Assert.Equal(7, Id);
        Frames(120);
        Complaints.Clear();
    }

    [Fact]
    public void A_pinned_group_stays_for_its_time_and_an_unreadable_cache_counts_as_none()
    {
        Runtime.Preferences.Set("ConfigHub_config_ad", "not what it was");
        Hub.LoadConfig("config_ad");
        Assert.Contains("cannot be read", Assert.Single(Complaints));
        Complaints.Clear();

        Assert.Equal(-1, Ads.GetCacheGroupId());
        Ads.GetConfig<Common>(CacheOperate.UseCache, 0);
        Assert.Equal(-1, Ads.GetCacheGroupId());
        Ads.GetConfig<Common>(CacheOperate.UseCache, 60_000);
        Runtime.Clocks.DeviceShift = TimeSpan.FromMinutes(1);
        Assert.Equal(0, Ads.GetCacheGroupId());
        Runtime.Clocks.DeviceShift += TimeSpan.FromMilliseconds(1);
        Assert.Equal(-1, Ads.GetCacheGroupId());
        Ads.GetConfig<Common>(CacheOperate.UseCache, -1);
        Assert.Contains("left<permanent>", Ads.getCacheString());

        var pins = Saved.Common.ConfigHub;
        foreach (var (group, version, stays) in new[] { (5, 20, true), (6, 20, false), (5, 19, false) })
        {
            pins["config_ad"] = new StorageConfigHub { Module = "config_ad", UserGroup = group, VersionAndroid = version, Duration = -1 };
            Ads.Init();
            Assert.Equal(stays, pins.ContainsKey("config_ad"));
        }
        Assert.Throws<ArgumentOutOfRangeException>(() => Ads.GetConfig<TableShop>(CacheOperate.None, -1));
    }

    static string Document(int id) => $$"""{"common":[{"id":{{id}}}],"rvad":[],"bonus":[],"interstitialad":[],"global":[]}""";

    void Serve(int group, int version, string document)
    {
        var file = Path.Combine(Folder, "live", "segments", "config_ad.json");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, $$"""{"group":{{group}},"version":{{version}},"document":{{document}}}""");
    }

    /// <summary>What a restart leaves: the preferences and the save.</summary>
    static void Forget()
    {
        Hub.Object.DestroyNow();
        Ads.Init();
        Ads.InitConfig(null, null);
        Assert.Equal(1, Id);
    }
}
