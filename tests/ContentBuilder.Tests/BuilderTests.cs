using System.Security.Cryptography;
using System.Text.Json;
using Willowmend.ContentBuilder.Files;
using ZorvanSDK.Asset;

namespace Willowmend.ContentBuilder.Tests;

public sealed class BuilderTests : IDisposable
{
    readonly NoteStep step = new();
    readonly TestContent content = new("""
        <Bundles engine="1.0.0">
          <BuiltIn folders="Settings versionfile" />
          <Group name="UI" update="whole" folders="UI" />
          <Group name="Data" update="single" folders="Configs" deep="Configs/Levels" />
        </Bundles>
        """);

    public BuilderTests()
    {
        content.Write("notes/Configs/One.txt", "one");
        content.Write("notes/Configs/Two.txt", "two");
        content.Write("notes/UI/Three.txt", "needs Configs/One");
    }

    public void Dispose() => content.Dispose();

    [Fact]
    public void Only_what_changed_is_made_again()
    {
        Assert.Equal((3, 4), Counts(content.Build(step)));
        Assert.Equal((0, 0), Counts(content.Build(step)));

        content.Write("notes/Configs/Two.txt", "changed");

        Assert.Equal((1, 2), Counts(content.Build(step)));
        Assert.Equal("changed", content.Load().Load<TextFile>("Configs/Two")?.Text);
        Assert.Equal("one", content.Load().Load<TextFile>("Configs/One")?.Text);

        static (int Jobs, int Bundles) Counts(BuildReport report) => (report.JobsRun, report.BundlesWritten);
    }

    [Fact]
    public void Built_twice_from_the_same_sources_every_file_is_the_same()
    {
        content.Build(step);
        var first = content.Bundles();
        content.Forget();
        content.Build(step);

        Assert.Equal(first, content.Bundles());
    }

    [Fact]
    public void The_version_file_describes_the_bundles_that_lie_beside_it()
    {
        content.Write("notes/Configs/Levels/Deep/Four.txt", "four");
        content.Build(step);

        var version = JsonDocument.Parse(content.Load().Load<TextFile>("versionfile/Version")!.Text).RootElement;
        var groups = version.GetProperty("ResGroups");
        var ui = groups.GetProperty("UI").GetProperty("AssetBundles").GetProperty("ui.ab");

        Assert.True(groups.GetProperty("UI").GetProperty("UpdateWholeGroup").GetBoolean());
        Assert.Equal("configs.ab", Assert.Single(ui.GetProperty("DependenciesBundleNames").EnumerateArray()).GetString());
        Assert.Equal(["configs.ab", "configs/levels.ab"],
            groups.GetProperty("Data").GetProperty("AssetBundles").EnumerateObject().Select(bundle => bundle.Name));
        Assert.Equal(Convert.ToHexStringLower(MD5.HashData(File.ReadAllBytes(content.Built("assetpack/ui.ab")))), ui.GetProperty("Md5").GetString());
        Assert.NotEqual("", version.GetProperty("UniqueID").GetString());
    }

    [Fact]
    public void Bundles_of_a_public_library_are_listed_as_its_own()
    {
        const string Plan = """
            <Bundles engine="1.0.0">
              <BuiltIn folders="Settings versionfile" />
              <Group name="UI" update="whole" folders="UI Configs" />
              <Library name="Shared" release="https://library.example" beta="https://beta.library.example" commit="42" group="UI" folders="Common/Flags" />
            </Bundles>
            """;
        content.Write("bundles.xml", Plan);
        Assert.Contains("Save https://beta.library.example/android/42/Version.10000.txt as content/libraries/Shared.txt.", Assert.Single(content.TryBuild(step).Errors).ToString());

        content.Write("libraries/Shared.txt", """{"ResGroups":{"Pictures":{"AssetBundles":{"common/flags.ab":{"AssetBundleName":"common/flags.ab","HashString":"h","Md5":"m"}}}}}""");
        content.Build(step);
        var version = VersionInfo.Read(content.Load().Load<TextFile>("versionfile/Version")!.Text)!;
        var flags = version.Find("common/flags.ab");
        Assert.Equal((true, "m", "Shared", "Pictures", "common/flags.ab"), (flags.FromOutside, flags.Md5, flags.AssetBundleNameOutside, flags.AssetBundleGroupOutside, flags.AssetBundlePathOutside));
        Assert.Equal("https://library.example", Assert.Single(version.ResPublicLibraryCommits).Res_Server_URL_Release);
        Assert.False(version.Find("ui.ab").FromOutside);

        content.Write("bundles.xml", Plan.Replace("Common/Flags", "Common/Flag"));
        Assert.Contains("Did you mean \"common/flags.ab\"?", Assert.Single(content.TryBuild(step).Errors).ToString());
    }

    [Fact]
    public void A_deleted_source_takes_its_bundle_with_it()
    {
        content.Build(step);
        content.Delete("notes/UI/Three.txt");
        content.Build(step);

        Assert.False(File.Exists(content.Built("assetpack/ui.ab")));
    }

    [Theory]
    [InlineData("notes/UI/Three.txt", "\nneeds Configs/Oen", "content/notes/UI/Three.txt(2): error: There is no note \"Configs/Oen\". Did you mean \"Configs/One\"?")]
    [InlineData("notes/Elsewhere/Four.txt", "", "content/bundles.xml(1): error: No group takes in the folder \"Elsewhere\".")]
    [InlineData("bundles.xml", "<Bundles>\n<oops</Bundles>", "content/bundles.xml(2): error: ")]
    [InlineData("bundles.xml", "<Bundles engine='1.0.0'>\n<Group name='UI' update='hole'/></Bundles>", "content/bundles.xml(2): error: update: \"hole\" is neither")]
    [InlineData("settings/ConfigurationController.json", "{\n\"Socket_IO_Enalbed\": true }", "content/settings/ConfigurationController.json(2): error: There is no setting \"Socket_IO_Enalbed\". Did you mean \"Socket_IO_Enabled\"?")]
    public void A_fault_stops_the_build_with_file_and_line_and_leaves_the_old_output(string file, string text, string message)
    {
        content.Build(step);
        var before = content.Bundles();
        content.Write(file, text);

        var report = content.TryBuild(step, new SettingsStep());

        Assert.StartsWith(message, Assert.Single(report.Errors).ToString());
        Assert.Equal(before, content.Bundles());
    }

    [Fact]
    public void What_cannot_be_written_is_told_like_any_other_fault()
    {
        Directory.CreateDirectory(content.Built("assetpack/ui.ab/in the way"));

        Assert.StartsWith("content(1): error: The build cannot go on: ", Assert.Single(content.TryBuild(step).Errors).ToString());
    }

    /// <summary>A text a file; a line "needs X" in the folder UI must name another one, and refers to it.</summary>
    sealed class NoteStep : Step
    {
        public override IEnumerable<Job> Plan(Sources sources)
        {
            foreach (var file in sources.Find("notes"))
                if (file.PathBelow("notes") is var path && path.StartsWith("UI", StringComparison.Ordinal))
                    yield return new(path, [file], output => Refer(file, path, output)) { Uses = ["note"] };
                else
                    yield return new(path, [file], output =>
                    {
                        output.AddName("note", path);
                        output.Add(path, new TextFile(file.ReadBytes()));
                    });
        }

        static SpriteAtlas AtlasWithTextureAt(string path) =>
            new("Notes", [new() { Name = "Note", Texture = new(path, 1, 1, [1, 2, 3, 4]), Pixels = default }]);

        static void Refer(SourceFile file, string path, JobOutput output)
        {
            var line = 0;
            foreach (var text in file.ReadText().Split('\n'))
                if (line++ >= 0 && text.StartsWith("needs ", StringComparison.Ordinal) && output.Check("note", text[6..], file, line))
                    output.Add(path, AtlasWithTextureAt(text[6..]));
        }
    }
}
