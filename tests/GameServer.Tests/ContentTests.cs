using System.Net;
using System.Net.Http.Headers;
using Willowmend.Engine;

namespace Willowmend.GameServer.Tests;

public class ContentTests
{
    [Theory]
    [InlineData(null, HttpStatusCode.OK, "0123456789")]
    [InlineData(4, HttpStatusCode.PartialContent, "456789")]
    [InlineData(10, HttpStatusCode.RequestedRangeNotSatisfiable, "")]
    public async Task Serves_files_whole_and_from_where_a_download_broke_off(int? from, HttpStatusCode status, string text)
    {
        await using var server = await TestServer.Start();
        Directory.CreateDirectory(Path.Combine(server.Content, "android/v1"));
        File.WriteAllText(Path.Combine(server.Content, "android/v1/ui.ab"), "0123456789");
        using var http = new HttpClient();

        var request = new HttpRequestMessage(HttpMethod.Get, server.Host.ContentAddress + "android/v1/ui.ab");
        if (from is not null)
            request.Headers.Range = new RangeHeaderValue(from, 10); // Clients name the length as the last byte.
        var answer = await http.SendAsync(request);

        Assert.Equal((status, text), (answer.StatusCode, await answer.Content.ReadAsStringAsync()));
    }

    [Fact]
    public async Task Shows_players_in_their_browser_what_it_keeps()
    {
        await using var server = await TestServer.Start();
        using var http = new HttpClient();

        var answer = await http.GetAsync(server.Host.Address + ServerHost.PrivacyPath);

        Assert.Equal((HttpStatusCode.OK, "text/html"), (answer.StatusCode, answer.Content.Headers.ContentType?.MediaType));
    }

    [Fact]
    public async Task Offers_the_content_build_for_download_behind_what_was_published()
    {
        var build = Directory.CreateTempSubdirectory("willowmend-build-").FullName;
        Write("assetpack/ui/common.ab", "bundle"u8.ToArray());
        Write("builtin/settings.ab", Bundle.Pack([("text", "AssetConfigController", """{"VersionCode":"3"}"""u8.ToArray())]));
        Write("builtin/versionfile.ab", Bundle.Pack([("text", "Version", "built"u8.ToArray())]));
        await using (var server = await ServerHost.StartAsync(new ServerOptions { DataFolder = Path.Combine(build, "data"), ContentFolder = build }))
        {
            using var http = new HttpClient { BaseAddress = new Uri(server.ContentAddress) };

            Assert.Equal("built", await http.GetStringAsync("android/Version.3.txt"));
            Assert.Equal("bundle", await http.GetStringAsync("android/v1_0_0/ui/common.ab"));
            Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync("android/Version.2.txt")).StatusCode);
            Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync("android/v1_0_0/%2e%2e/builtin/settings.ab")).StatusCode);

            Write("data/content/android/Version.3.txt", "published"u8.ToArray());
            Assert.Equal("published", await http.GetStringAsync("android/Version.3.txt"));
        }
        Directory.Delete(build, recursive: true);

        void Write(string path, byte[] bytes)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(build, path))!);
            File.WriteAllBytes(Path.Combine(build, path), bytes);
        }
    }

    [Fact]
    public async Task Tells_the_length_first_and_shows_nothing_outside_its_folder()
    {
        await using var server = await TestServer.Start();
        File.WriteAllText(Path.Combine(server.Content, "Version.1.txt"), "{}");
        using var http = new HttpClient();

        var head = await http.SendAsync(new HttpRequestMessage(HttpMethod.Head, server.Host.ContentAddress + "Version.1.txt"));

        Assert.Equal((HttpStatusCode.OK, 2), (head.StatusCode, head.Content.Headers.ContentLength));
        foreach (var path in new[] { "missing.ab", "../secret.txt", "%2e%2e/secret.txt", "..%2fsecret.txt" })
            Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync(server.Host.ContentAddress + path)).StatusCode);
    }
}
