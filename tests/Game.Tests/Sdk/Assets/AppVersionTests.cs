/*
 * Checks how VersionManager learns from minSupportAppVer.json on the server whether the program is
 * too old. The tests write or delete that file or stop the server, put an empty version file among
 * the assets, ask with a callback and then wait for the result. CheckAppVersion can go on without
 * the server and is guided by a waiting time in the preferences, while CheckAppVersionSync waits
 * for the answer in any case.
 */
namespace Willowmend.Game.Tests.Sdk.Assets;

public sealed class AppVersionTests : ServerTest
{
    /// <summary>
    /// Preference with the time that a check holds back its result for the server. After Force it
    /// becomes the time passed to CheckAppVersion, here 3, and otherwise 0.
    /// </summary>
    const string WaitTime = "CheckAppVersionWaitTime";

    /// <summary>
    /// Force counts only if the number is above the program's own version, so 1 with force is still
    /// Newest. The number may be written as text, and so may the whole "force" object.
    /// </summary>
    [Theory]
    [InlineData("{}", AppUpdateResult.Newest)]
    [InlineData("""{"google":1,"force":{"google":true}}""", AppUpdateResult.Newest)]
    [InlineData("""{"google":1000000}""", AppUpdateResult.Suggested)]
    [InlineData("""{"google":"1000000","force":{"google":false}}""", AppUpdateResult.Suggested)]
    [InlineData("""{"google":1000000,"force":{"google":true}}""", AppUpdateResult.Force)]
    [InlineData("""{"google":1000000,"force":"{\"google\":true}"}""", AppUpdateResult.Force)]
    public void The_server_says_whether_the_program_is_too_old(string answer, AppUpdateResult expected)
    {
        File.WriteAllText(Path.Combine(Folder, "live/configuration/minSupportAppVer.json"), answer);
        var assets = new MemoryAssets();
        assets.Add("versionfile/Version", "{}");
        Runtime.Assets.Add(assets);
        var results = new List<AppUpdateResult>();

        // Only who was forced before waits for the answer.
        Runtime.Preferences.Set(WaitTime, 60f);
        VersionManager.Instance.CheckAppVersion(results.Add, 3);
        Assert.Empty(results);
        Await(() => results.Count > 0, "the answer");
        // The answer is known by now, so this call gives its result at once and needs no Await.
        VersionManager.Instance.CheckAppVersion(results.Add, 3);

        Assert.Equal([expected, expected], results);
        Assert.Equal(expected == AppUpdateResult.Force ? 3 : 0, Runtime.Preferences.GetFloat(WaitTime));
    }

    [Fact]
    public void Who_wants_to_know_for_sure_waits_for_the_server()
    {
        File.WriteAllText(Path.Combine(Folder, "live/configuration/minSupportAppVer.json"), """{"google":1000000,"force":{"google":true}}""");
        var assets = new MemoryAssets();
        assets.Add("versionfile/Version", "{}");
        Runtime.Assets.Add(assets);
        var results = new List<AppUpdateResult>();

        // No waiting time was set here, and still the callback stays silent until the server has
        // answered.
        VersionManager.Instance.CheckAppVersionSync(results.Add);
        Assert.Empty(results);
        Await(() => results.Count > 0, "the answer");

        Assert.Equal([AppUpdateResult.Force], results);
    }

    [Fact]
    public void A_server_that_wants_no_version_keeps_nobody_waiting()
    {
        File.Delete(Path.Combine(Folder, "live/configuration/minSupportAppVer.json"));
        var assets = new MemoryAssets();
        assets.Add("versionfile/Version", "{}");
        Runtime.Assets.Add(assets);
        var results = new List<AppUpdateResult>();

        // With so long a wait set, the result has to come from the server's word that the file is
        // missing, not from the wait running out.
        Runtime.Preferences.Set(WaitTime, 1000f);
        VersionManager.Instance.CheckAppVersion(results.Add, 3);
        Await(() => results.Count > 0, "the answer");

        Assert.Equal([AppUpdateResult.Newest], results);
    }

    [Fact]
    public async Task Without_a_server_the_game_goes_on()
    {
        var assets = new MemoryAssets();
        assets.Add("versionfile/Version", "{}");
        Runtime.Assets.Add(assets);
        await Server.DisposeAsync();
        var results = new List<AppUpdateResult>();

        // A server that cannot be reached makes no demands, so the result is Newest and not an
        // error.
        VersionManager.Instance.CheckAppVersion(results.Add, 3);
        Await(() => results.Count > 0, "a result");

        Assert.Equal([AppUpdateResult.Newest], results);
    }
}
