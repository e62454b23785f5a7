namespace Willowmend.Game.Tests.Sdk;

/// <summary>Files from beside the game: those of other servers, and those in its own folders.</summary>
public sealed class SideServerTests : RuntimeTest
{
    public SideServerTests()
    {
        var assets = new MemoryAssets();
        assets.Add(ConfigurationController.ConfigurationControllerPath, """{"version":0}""");
        assets.Add(HomeRoomConfigController.AssetConfigPath, """{"ResVersionCode":7,"Res_Server_URL_Release":"https://rooms/","Res_Server_URL_Beta":"https://try/"}""");
        Runtime.Assets.Add(assets);
    }

    [Fact]
    public void A_room_knows_where_it_comes_from_and_what_it_needs()
    {
        var room = new RoomResFakeInfo(new() { Path = "Kitchen" }, "Room");
        Assert.Equal(["dummymaterial.ab", "kitchen/item.ab"], room.DependenciesBundleNames);
        Assert.Equal(("https://rooms/android/7/kitchen/room.ab", "https://try/android/7/kitchen/room.ab"), (room.GetDownLoadUrl(), room.GetDownLoadUrlForInitial()));

        var settings = HomeRoomConfigController.Instance;
        settings.FakeVersionInfos = [room];
        settings.RefreshMd5(new Dictionary<string, BaseVersionFileItem> { ["old"] = new() { targetPath = room.TargetPath, md5 = "no" }, ["new"] = new() { targetPath = room.TargetPath.ToUpperInvariant(), versionCode = 7, md5 = "yes" } }, isIos: false);
        Assert.Equal("yes", settings.GetRoomResInfoByABPath("KITCHEN/ROOM.AB")?.GetPlatformMd5());
    }

    [Fact]
    public void Files_are_found_by_their_exact_name()
    {
        var folder = Directory.CreateTempSubdirectory("help").FullName;
        try
        {
            myHelp.CreateFile(folder, "Report.TXT", "all is well");
            myHelp.CreateFile($"{folder}/more", "b.png", "");
            myHelp.CreateFile(folder, "report.txt.meta", "");
            var picture = Path.Combine(folder, "more", "b.png");
            Assert.Equal([Path.Combine(folder, "report.txt"), picture], myHelp.GetAllFile(folder));
            Assert.Equal((picture, ""), (myHelp.FindAndGetFilePath("b.png", folder), myHelp.FindAndGetFilePath("B.png", folder)));
            Assert.Empty(myHelp.GetAllFile($"{folder}/none"));
            Complaints.Clear();
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
