/*
 * Tests downloads of content from start to finish: a game ships with version 1.0.0, a real server
 * offers 1.0.1, and a BadRoad between them spoils answers and notes where each attempt began. A
 * test usually calls Start twice, takes the files that VersionManager wants, and has Fetch
 * download them through DownloadManager and note each success in the local versions. It then looks
 * at the result, the loaded text and what is still wanted. The rule behind most tests is that a
 * bundle is either the whole old one or the whole new one.
 */
using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;
using Willowmend.GameServer;

namespace Willowmend.Game.Tests.Sdk.Assets;

/// <summary>A game that ships with some content, beside a real server that offers newer.</summary>
public sealed class DownloadTests : ContentTest, IAsyncLifetime
{
    /// <summary>
    /// The bundle that differs between the shipped and the newer content, and on which most faults
    /// are tried.
    /// </summary>
    const string Changed = "ui/common.ab";

    /// <summary>
    /// The fixed seed gives the same bytes in every run, and the size leaves room to cut, hold up
    /// and resume a download midway.
    /// </summary>
    static readonly byte[] large = new byte[300_000];

    ServerHost server = null!;
    BadRoad road = null!;

    static DownloadTests() => new Random(1).NextBytes(large);

    static DownloadManager Downloads => DownloadManager.Instance;

    public async Task InitializeAsync()
    {
        // The order matters: the server needs the newer content, the road needs the server's
        // address, and the shipped content has the road's address written into it, which is how
        // the game finds its way there. Same is alike in both versions, New and Area1 exist only
        // in the newer one, and Area1 belongs to another group.
        new SmallContent(At("newer"), "v1_0_1").Add("UI/Common", large).Add("UI/Same", "same").Add("UI/New", "new").Add("Decoration/Area1", "area").Finish();
        server = await ServerHost.StartAsync(new ServerOptions { DataFolder = At("server"), ContentFolder = At("newer") });
        road = new BadRoad(server.ContentAddress);
        new SmallContent(At("shipped"), "v1_0_0", road.Address).Add("UI/Common", "old").Add("UI/Same", "same").Finish();
    }

    public async Task DisposeAsync()
    {
        road.Dispose();
        await server.DisposeAsync();
    }

    [Fact]
    public void The_first_start_needs_no_server()
    {
        // With the road closed before the program starts, everything below has to come from the
        // shipped content.
        road.Dispose();

        Start();

        Assert.Equal("old", Load("UI/Common/Text"));
        Assert.Empty(Versions.GetUpdateFilesDict("UI"));
        Assert.True(File.Exists(Downloaded("ui/same.ab")));
        Assert.Equal("v1.0.0", Versions.GetResDesplayVersion());
    }

    /// <summary>
    /// The rows stand for an older version, a newer one meant for another program code, and an
    /// address where the server has nothing. In the last case the version is not used.
    /// </summary>
    [Theory]
    [InlineData("v0_9_9", "1")]
    [InlineData("v1_0_1", "7")]
    [InlineData("v1_0_1", null)]
    public void A_server_with_older_content_or_none_for_this_program_has_nothing_newer(string version, string? code)
    {
        Start();
        if (code == null)
            new SmallContent(At("shipped"), "v1_0_0", road.Address + "nowhere/").Add("UI/Common", "old").Add("UI/Same", "same").Finish();
        else
            new SmallContent(At("newer"), version, code: code).Add("UI/Common", "other").Finish();
        // Start would drop the success value, so the version file is loaded here by hand. Having
        // nothing newer must count as success, not as failure.
        StartAlone();
        bool? isAnswered = null;
        Versions.LoadVersionFile(success => isAnswered = success);
        Await(() => isAnswered != null);
        Assert.True(isAnswered);
        Assert.Empty(Versions.GetUpdateFilesDict("UI"));
    }

    [Fact]
    public void A_newer_version_is_fetched_as_far_as_it_is_new_and_stays()
    {
        // The first start is the one after installing, which puts the shipped files into the
        // download folder. The second is that of a player who already has them, and it learns what
        // the server offers.
        Start();
        Start();
        Assert.Equal("old", Load("UI/Common/Text"));

        var wanted = Versions.GetUpdateFilesDict("UI");
        var loaded = new List<string?>();
        // The text is loaded inside the callback, right after the new version was noted, so an old
        // bundle still held in memory would show up as "old". "ui/common.ab" becomes
        // "ui/common/Text".
        var downloads = Fetch(wanted, download => loaded.Add(Load(Path.ChangeExtension(download.fileName, null) + "/Text")));

        Assert.DoesNotContain("old", loaded);
        Assert.Equal([Changed, "ui/new.ab"], wanted.Keys);
        Assert.All(downloads, download => Assert.Equal((DownloadResult.Success, 1, download.downloadSize), (download.result, download.currProgress, download.downloadedSize)));
        Assert.Equal("new", Load("UI/New/Text"));
        Assert.Empty(Versions.GetUpdateFilesDict("UI"));
        // The other group was not fetched, so its file is still wanted.
        Assert.Equal(["decoration/area1.ab"], Versions.GetUpdateFilesDict("Decoration", "decoration/area1.ab").Keys);
        Start();
        Assert.Empty(Versions.GetUpdateFilesDict("UI"));
        Assert.Equal("new", Load("UI/New/Text"));

        // Asks for the server's versions once more by the direct way, which must not bring back
        // files that are already there.
        StartAlone();
        Run(Versions.LoadRemoteVersionFile(_ => { }));
        Assert.Empty(Versions.GetUpdateFilesDict("UI"));
    }

    [Fact]
    public void What_a_public_library_has_is_fetched_from_there()
    {
        // This replaces the server's content before the first start. The library's address is
        // written into the version file with the bundle, and here it leads over the same road.
        new SmallContent(At("newer"), "v1_0_2").Add("UI/Common", "newest").AddFromLibrary("UI/Flags", "flags", road.Address.TrimEnd('/')).Finish();
        Start();
        Start();
        Fetch(Versions.GetUpdateFilesDict("UI"), _ => { });
        Assert.Equal(("newest", "flags"), (Load("UI/Common/Text"), Load("UI/Flags/Text")));
    }

    [Fact]
    public void What_a_level_needs_is_found_and_comes_together_or_not_at_all()
    {
        Start();
        Start();
        new SubSystemManager().AddSubSystem<AssetCheckManager>("Framework");
        // ui/same.ab is up to date and therefore drops out of the list.
        var (missing, listener) = (LevelResVisiter.CheckNeedUpdateFile(new Dictionary<string, string> { [Changed] = "UI", ["ui/same.ab"] = "UI", ["decoration/area1.ab"] = "Decoration" }), new Listener());
        Assert.Equal([Changed, "decoration/area1.ab"], missing.Select(static file => file.key));

        // The added file does not exist on the server, so the whole set fails, and the old bundle
        // stays in use even though the server has the new one. Without that file the same set
        // succeeds.
        Run(DownloadUtils.DownloadRes(listener, [.. missing, new("UI", "ui/nowhere.ab", "0")]));
        Assert.Equal("old", Load("UI/Common/Text"));
        Run(DownloadUtils.DownloadRes(listener, missing));

        Assert.Equal(["failed", "finished"], listener.Heard);
        Assert.Equal(Encoding.UTF8.GetString(large), Load("UI/Common/Text"));
        Complaints.Clear();
    }

    /// <summary>What goes wrong, how the download ends, and whether each attempt begins at 0 or goes on (+).</summary>
    public static TheoryData<string, DownloadResult, string> Faults => new()
    {
        { "connection cut twice", DownloadResult.Success, "0++" },
        { "connection always cut", DownloadResult.ServerUnreachable, "0+++" },
        { "one wrong byte", DownloadResult.Success, "00" },
        { "file differs from the version file", DownloadResult.Md5Error, "0000" },
        { "half of another file is there", DownloadResult.Success, "+0" },
        { "more than the file is there", DownloadResult.Success, "0" },
        { "the program ended before the last step", DownloadResult.Success, "" },
        { "file missing on the server", DownloadResult.Failed, "" },
        { "server gone", DownloadResult.ServerUnreachable, "" },
        { "disk full", DownloadResult.Failed, "0000" },
        { "only room for saves", DownloadResult.Failed, "" },
        { "stopped", DownloadResult.ForceAbort, "" },
    };

    /// <summary>
    /// A download gets four attempts, as "0+++" and "0000" show. After a cut it goes on from what
    /// it has, but content that fails the check is thrown away and fetched from 0. No starts at all
    /// means that it ended before asking for any bytes, as when the partial file was already whole.
    /// </summary>
    [Theory]
    [MemberData(nameof(Faults))]
    public void Whatever_fails_the_old_bundle_or_the_whole_new_one_is_there(string fault, DownloadResult end, string starts)
    {
        Start();
        Start();
        // Bytes that have arrived wait in the ".temp" file beside the bundle's place, so writing
        // that file beforehand plays an earlier, broken download.
        var (served, partial) = (At("newer/assetpack/" + Changed), Downloaded($"{Changed}.temp"));
        var whole = File.ReadAllBytes(served);
        // Writing to /dev/full fails as on a full disk. The 10,000,000 free bytes would hold the
        // bundle many times over and are still refused, because some room is kept back.
        Action act = fault switch
        {
            "connection cut twice" => () => Cut(90_000, 90_000),
            "connection always cut" => () => Cut(20_000, 20_000, 20_000, 20_000),
            "one wrong byte" => () => road.Faults.Enqueue((Fault.WrongByte, 50_000)),
            "file differs from the version file" => () => File.WriteAllBytes(served, new byte[100_000]),
            "half of another file is there" => () => File.WriteAllBytes(partial, new byte[150_000]),
            "more than the file is there" => () => File.WriteAllBytes(partial, new byte[999_999]),
            "the program ended before the last step" => () => File.WriteAllBytes(partial, whole),
            "file missing on the server" => () => File.Delete(served),
            "server gone" => road.Dispose,
            "disk full" => () => File.CreateSymbolicLink(partial, "/dev/full"),
            "only room for saves" => () => FreeSpace = 10_000_000,
            _ => () => Runtime.Timers.After(0, Downloads.AbortAllDownloadTask),
        };
        act();

        // Just the one bundle is fetched, so that no other download takes a fault or adds to the
        // road's starts.
        var download = Fetch(Versions.GetUpdateFilesDict("UI").Where(file => file.Key == Changed).ToDictionary(), _ => { })[0];

        Assert.Equal((end, true), (download.result, download.isFinished));
        Assert.Equal(starts, string.Concat(road.Starts.Select(start => start == 0 ? '0' : '+')));
        // Each resumed attempt must begin further on than the one before, or nothing was gained in
        // between.
        Assert.Equal(road.Starts.Where(start => start > 0).Order().Distinct(), road.Starts.Where(start => start > 0));
        var isNew = end == DownloadResult.Success;
        Assert.Equal(isNew ? Encoding.UTF8.GetString(large) : "old", Load("UI/Common/Text"));
        Assert.Equal(!isNew, Versions.GetUpdateFilesDict("UI").ContainsKey(Changed));
        Complaints.Clear();
    }

    [Fact]
    public void A_killed_program_goes_on_from_its_last_byte()
    {
        Start();
        // The other process works on the same player folder, so this runtime has to let go of it
        // first.
        Runtime.Dispose();
        // Held up after 200,000 bytes, the download cannot finish before the kill, while more than
        // 150,000 bytes can still reach the disk.
        road.Faults.Enqueue((Fault.Silence, 200_000));
        var partial = new FileInfo(Downloaded($"{Changed}.temp"));
        // Program passes the last argument, the folder, to FetchAndHang, because the one before it
        // does not name KillTests.Save.
        using (var program = Process.Start("dotnet", [GetType().Assembly.Location, nameof(FetchAndHang), Folder]))
        {
            Assert.True(SpinWait.SpinUntil(() => { partial.Refresh(); return partial.Exists && partial.Length > 150_000; }, 20_000));
            program.Kill();
            program.WaitForExit();
        }
        // FileInfo remembers the length it read last, so it is read once more after the process
        // has ended.
        partial.Refresh();
        Start();
        Assert.Equal("old", Load("UI/Common/Text"));

        Fetch(Versions.GetUpdateFilesDict("UI"), _ => { });

        // The new attempt must ask for exactly the byte after those found on the disk.
        Assert.Contains((int)partial.Length, road.Starts);
        Assert.Equal(large.Length, ResourcesManager.Instance.LoadResource<TextFile>("UI/Common/Text")!.Bytes.Length);
    }

    [Fact]
    public void A_new_bundle_that_was_not_noted_does_not_pass_for_the_old_one()
    {
        Start();
        Start();
        DownloadResult? result = null;
        // Called directly and not through Fetch, so the bundle arrives but the local versions
        // still describe the old one.
        Downloads.DownloadInSeconds(Changed, Versions.GetUpdateFilesDict("UI")[Changed], download => result = download.result);
        Await(() => result == DownloadResult.Success);

        road.Dispose();
        Start();

        // Without the server ui/new.ab is not on offer. The changed bundle is wanted because what
        // lies on the disk does not match the local versions.
        Assert.Equal([Changed], Versions.GetUpdateFilesDict("UI").Keys);
        Complaints.Clear();
    }

    /// <summary>Runs in a process of its own until that is killed.</summary>
    internal static void FetchAndHang(string folder)
    {
        using var runtime = new Runtime(Path.Combine(folder, "player"));
        Begin(runtime, folder);
        // Begin is enough here, since the test's own Start has already installed the shipped files
        // into this folder.
        Versions.LoadVersionFile(_ => Downloads.DownloadInSeconds(Changed, Versions.GetUpdateFilesDict("UI")[Changed], null));
        while (true)
        {
            runtime.Frame();
            Thread.Sleep(1);
        }
    }

    [Fact]
    public void Progress_is_seen_and_a_stopped_download_goes_on_later()
    {
        Start();
        Start();
        road.Faults.Enqueue((Fault.Silence, 150_000));
        var wanted = Versions.GetUpdateFilesDict("UI");
        var results = new List<DownloadResult>();
        var download = Downloads.DownloadInSeconds(Changed, wanted[Changed], ended => results.Add(ended.result));
        // The silence after 150,000 bytes stops the download about halfway, so the progress stays
        // in this range until the test sees it.
        Await(() => download.currProgress is > 0.4f and < 0.6f);

        Downloads.AbortDownloadTask(Changed);
        Downloads.DownloadInSeconds(Changed, wanted[Changed], ended => results.Add(ended.result));
        Await(() => results.Count == 2);

        Assert.Equal([DownloadResult.ForceAbort, DownloadResult.Success], results);
        // The first download's record keeps the size it had when stopped, and the second must go
        // on from there.
        Assert.Equal([0, download.downloadedSize], road.Starts);
        // Writes the waiting events to the preferences, where they can be read back as Base64
        // text; the stop must have been reported once.
        BIManager.Instance.LocalBackupImmediately();
        var told = CSendEvents.Parser.ParseFrom(Convert.FromBase64String(Runtime.Preferences.GetText("local_bi"))).BiEvents.Select(static one => BiEventCommon.Parser.ParseFrom(one.Payload).CommonGameEvent);
        Assert.Single(told, static one => one?.CommonGameEventType == BiEventCommon.Types.CommonGameEventType.HeadFileAbort);
    }

    [Fact]
    public void Two_who_want_one_file_share_its_download()
    {
        Start();
        Start();
        var (key, md5) = Versions.GetUpdateFilesDict("UI").First();
        var told = new List<DownloadInfo>();

        var first = Downloads.DownloadInSeconds(key, md5, told.Add);
        // One frame passes so that the second request meets a download already under way.
        Runtime.Frame();
        var second = Downloads.DownloadInSeconds(key, md5, told.Add);
        Await(() => told.Count == 2);

        Assert.Same(first, second);
        Assert.Equal([0], road.Starts);
    }

    [Fact]
    public void A_file_of_an_event_that_was_lost_is_fetched_again()
    {
        Start();
        var bundle = Bundle.Pack([("text", "Text", [1])]);
        // The underscores become folders while the number and the hash fall away, so this name is
        // stored as act/party/cake.ab.
        var name = $"act_party_cake_3_{Convert.ToHexStringLower(MD5.HashData(bundle))}.ab";
        WholeFile.Write(At($"server/content/android/activities/7/{name}"), bundle);
        FetchForEvent(name);
        File.Delete(Downloaded("act/party/cake.ab"));

        // The file was fetched before and is now gone; a mere memory of that download must not
        // count as having it.
        FetchForEvent(name);

        Assert.Equal(bundle, File.ReadAllBytes(Downloaded("act/party/cake.ab")));
    }

    [Theory]
    [InlineData("../../secrets.json")]
    [InlineData("/etc/passwd")]
    [InlineData(@"ui\..\..\x.ab")]
    [InlineData("C:/x.ab")]
    [InlineData("")]
    public void No_name_leads_out_of_the_download_folder(string name)
    {
        Start();
        var results = new List<DownloadResult>();

        // The name is tried by each of three ways in: as a key, within a group and as an
        // activity's file. All must fail through the callback rather than throw.
        Downloads.DownloadInSeconds(name, "0", download => results.Add(download.result));
        Downloads.DownloadInSeconds("DynRes", name, "0", download => results.Add(download.result), null);
        Downloads.DownloadInSeconds("7", $"..{name}_7_0.ab", ActivityResType.Activity, download => results.Add(download.result));
        Await(() => results.Count == 3);

        Assert.All(results, result => Assert.Equal(DownloadResult.Failed, result));
        Assert.False(FilePathTools.IsFileExists(name));
        // A version file that lists such a name must not yield a bundle for it either. Backslashes
        // are doubled because the name is put into JSON.
        Assert.Null(VersionInfo.Read($$"""{"ResGroups":{"UI":{"AssetBundles":{"{{name.Replace(@"\", @"\\")}}":{} } } } }""")!.Find(name).AssetBundleName);
        Complaints.Clear();
    }

    /// <summary>
    /// Names the file for activity 7, whose folder on the server has the same number, and waits
    /// until it counts as downloaded.
    /// </summary>
    void FetchForEvent(string name)
    {
        ActivityResHotUpdate.Instance.SetActivityRes("7", [name]);
        ActivityResHotUpdate.Instance.TryPullActivityRes();
        Await(() => ActivityResHotUpdate.Instance.IsActivityResourcesDownloaded("7"));
    }

    /// <summary>
    /// Queues one cut for each number, to be used up by one attempt after another.
    /// </summary>
    void Cut(params int[] after)
    {
        foreach (var bytes in after)
            road.Faults.Enqueue((Fault.Cut, bytes));
    }

    /// <summary>Downloads bundles as the loading screen does.</summary>
    List<DownloadInfo> Fetch(Dictionary<string, string> wanted, Action<DownloadInfo> whenDone)
    {
        var ended = 0;
        var downloads = wanted.Select(file => Downloads.DownloadInSeconds(file.Key, file.Value, download =>
        {
            // Noted before whenDone runs, so that the callback already loads the new bundle.
            if (download.result == DownloadResult.Success)
                Versions.RefreshRemoteToLocal([download.fileName]);
            whenDone(download);
            ended++;
        })).ToList();
        Await(() => ended == downloads.Count);
        // Some further frames give a callback that comes twice the chance to show itself in the
        // count.
        Frames(20);
        Assert.Equal(downloads.Count, ended);
        return downloads;
    }

    /// <summary>
    /// Keeps just the closing reports, so a test can see that each run ends with exactly one.
    /// </summary>
    sealed class Listener : DownloadingListener
    {
        public List<string> Heard { get; } = [];

        public void Prepare2Download() { }
        public void OnDownloading(float progress) => Assert.InRange(progress, 0, 1);
        public void OnDownloadVersionFileFailed() => Heard.Add("no versions");
        public void OnDownloadResFailed() => Heard.Add("failed");
        public void OnDownloadFinished() => Heard.Add("finished");
    }
}
