/*
 * Tests what the server offers for download: plain files, the privacy page, and a content build
 * that nobody has published by hand. The simpler tests put files into the content folder of a
 * TestServer. The two about builds lay out a temporary folder with assetpack and builtin, start a
 * ServerHost on it and delete it at the end. Programs ask for the list of their release, such as
 * Version.111.txt, and find the bundles below the version that it names.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Willowmend.Engine;

namespace Willowmend.GameServer.Tests;

public class ContentTests
{
    /// <summary>
    /// The file has the bytes 0 to 9. From 4, the named end of 10 lies past the last byte and the
    /// answer stops at 9. From 10 there is nothing left to send, so the status is 416 and not an
    /// empty success.
    /// </summary>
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
        // The VersionCode in the settings decides the name of the list: 3 makes it Version.3.txt,
        // and its text comes from the Version entry of the versionfile bundle.
        Write("builtin/settings.ab", Bundle.Pack([("text", "AssetConfigController", """{"VersionCode":"3"}"""u8.ToArray())]));
        Write("builtin/versionfile.ab", Bundle.Pack([("text", "Version", "built"u8.ToArray())]));
        // The block closes the server before the folder is deleted, so that none of its files is
        // still in use.
        await using (var server = await ServerHost.StartAsync(new ServerOptions { DataFolder = Path.Combine(build, "data"), ContentFolder = build }))
        {
            using var http = new HttpClient { BaseAddress = new Uri(server.ContentAddress) };

            Assert.Equal("built", await http.GetStringAsync("android/Version.3.txt"));
            Assert.Equal("bundle", await http.GetStringAsync("android/v1_0_0/ui/common.ab"));
            // The builtin folder lies beside assetpack, and a path that climbs out of the
            // version's folder must not reach it.
            Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync("android/v1_0_0/%2e%2e/builtin/settings.ab")).StatusCode);

            // Written while the server runs: the published list takes the place of the built one
            // at the next request, without a restart.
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

    /// <summary>
    /// Release 111 is built twice and must keep its newer content after the build folder has gone
    /// on to 222.
    /// </summary>
    [Fact]
    public async Task Keeps_the_last_content_of_each_release_for_its_programs()
    {
        var build = Directory.CreateTempSubdirectory("willowmend-build-").FullName;
        Build("111", "first");
        await using (var server = await ServerHost.StartAsync(new ServerOptions { DataFolder = Path.Combine(build, "data"), ContentFolder = build, KeepContent = true }))
        {
            using var http = new HttpClient { BaseAddress = new Uri(server.ContentAddress) };
            await IsKept("first", "v1_0_0");
            Build("111", "better", "v1_0_1");
            // Has to be done before the next Build, which overwrites the very files that the kept
            // copy is made from.
            await IsKept("better", "v1_0_1");
            Build("222", "second");

            Assert.Equal(("better", "second"), (await OfferedTo("111"), await OfferedTo("222")));
            // A release that was not built gets a list without any groups, and no error.
            Assert.Equal("""{"Version":"v1_0_0","ResGroups":{}}""", await http.GetStringAsync("android/Version.1.txt"));

            async Task IsKept(string text, string version)
            {
                Assert.Equal(text, await OfferedTo("111"));
                var folder = Path.Combine(build, "data/kept/android");
                // Waits until the folder holds the list and one version and nothing else, so
                // v1_0_0_111 must go once v1_0_1_111 is there. It gives up after 1000 pauses of 20
                // ms, about 20 seconds.
                for (var waited = 0; !Directory.Exists(folder) || string.Join(' ', Directory.GetFileSystemEntries(folder).Select(Path.GetFileName).Order()) != $"Version.111.txt {version}_111"; waited++)
                {
                    Assert.True(waited < 1000, "This is not kept, or not alone.");
                    await Task.Delay(20);
                }
            }

            // Follows the version named in the list, as a program would, so the test need not know
            // under which path a kept build is served.
            async Task<string> OfferedTo(string code) =>
                await http.GetStringAsync($"android/{JsonNode.Parse(await http.GetStringAsync($"android/Version.{code}.txt"))!["Version"]}/ui/common.ab");
        }
        Directory.Delete(build, recursive: true);

        void Build(string code, string text, string version = "v1_0_0")
        {
            var bundle = Encoding.UTF8.GetBytes(text);
            // The MD5 is that of the bytes written below, so list and bundle agree once both are
            // in place. The spaces between the closing braces are needed, because in a string with
            // $$ two in a row belong to an interpolation.
            var list = $$"""{"Version":"{{version}}","ResGroups":{"UI":{"AssetBundles":{"ui/common.ab":{"FromOutside":false,"Md5":"{{Convert.ToHexStringLower(MD5.HashData(bundle))}}" } } } } }""";
            WholeFile.Write(Path.Combine(build, "assetpack/ui/common.ab"), bundle);
            WholeFile.Write(Path.Combine(build, "builtin/versionfile.ab"), Bundle.Pack([("text", "Version", Encoding.UTF8.GetBytes(list))]));
            WholeFile.Write(Path.Combine(build, "builtin/settings.ab"), Bundle.Pack([("text", "AssetConfigController", Encoding.UTF8.GetBytes($$"""{"VersionCode":"{{code}}"}"""))]));
        }
    }

    [Fact]
    public async Task Tells_the_length_first_and_shows_nothing_outside_its_folder()
    {
        await using var server = await TestServer.Start();
        File.WriteAllText(Path.Combine(server.Content, "Version.1.txt"), "{}");
        using var http = new HttpClient();

        // HEAD brings the headers without a body; the length of 2 is that of the text {}.
        var head = await http.SendAsync(new HttpRequestMessage(HttpMethod.Head, server.Host.ContentAddress + "Version.1.txt"));

        Assert.Equal((HttpStatusCode.OK, 2), (head.StatusCode, head.Content.Headers.ContentLength));
        // The client's Uri resolves a plain ../ before sending. In ..%2f the slash stays escaped,
        // so that path arrives as written and the server itself has to refuse it.
        foreach (var path in new[] { "missing.ab", "../secret.txt", "%2e%2e/secret.txt", "..%2fsecret.txt" })
            Assert.Equal(HttpStatusCode.NotFound, (await http.GetAsync(server.Host.ContentAddress + path)).StatusCode);
    }
}
