using System.Text.Json;
using Willowmend.Engine;

namespace Willowmend.ContentBuilder.Tests;

public sealed class BuilderTests : IDisposable
{
    const string Bundles = """
        <Bundles version="v1_0_0" code="1" engine="1.0.0">
          <BuiltIn folders="Settings versionfile" />
          <Group name="UI" update="whole" folders="UI" />
          <Group name="Data" update="single" folders="Configs" deep="Configs/Levels" />
        </Bundles>
        """;

    readonly string folder = Directory.CreateTempSubdirectory("builder").FullName;

    public BuilderTests()
    {
        Write("bundles.xml", Bundles);
        Write("notes/Configs/One.txt", "one");
        Write("notes/Configs/Two.txt", "two");
        Write("notes/UI/Three.txt", "needs Configs/One");
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Only_what_changed_is_made_again()
    {
        Assert.Equal((3, 4), Counts(Build()));
        Assert.Equal((0, 0), Counts(Build()));

        Write("notes/Configs/Two.txt", "changed");

        Assert.Equal((1, 2), Counts(Build()));
        Assert.Equal("changed", Built("assetpack").Load<TextFile>(AssetPath.Parse("Configs/Two"))?.Text);
        Assert.Equal("one", Built("assetpack").Load<TextFile>(AssetPath.Parse("Configs/One"))?.Text);
    }

    [Fact]
    public void Built_twice_from_the_same_sources_every_file_is_the_same()
    {
        Build();
        var first = Files();
        Directory.Delete(Path.Combine(folder, "build"), recursive: true);
        Build();

        Assert.Equal(first, Files());
    }

    [Fact]
    public void The_version_file_describes_the_bundles_that_lie_beside_it()
    {
        Write("notes/Configs/Levels/Deep/Four.txt", "four");
        Build();

        var version = JsonDocument.Parse(Built("builtin").Load<TextFile>(AssetPath.Parse("versionfile/Version"))!.Text).RootElement;
        var groups = version.GetProperty("ResGroups");
        var ui = groups.GetProperty("UI").GetProperty("AssetBundles").GetProperty("ui.ab");

        Assert.True(groups.GetProperty("UI").GetProperty("UpdateWholeGroup").GetBoolean());
        Assert.Equal("configs.ab", Assert.Single(ui.GetProperty("DependenciesBundleNames").EnumerateArray()).GetString());
        Assert.Equal(["configs.ab", "configs/levels.ab"],
            groups.GetProperty("Data").GetProperty("AssetBundles").EnumerateObject().Select(bundle => bundle.Name));
        var file = File.ReadAllBytes(Path.Combine(folder, "build/content/assetpack/ui.ab"));
        Assert.Equal(Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(file)), ui.GetProperty("Md5").GetString());
        Assert.NotEqual("", version.GetProperty("UniqueID").GetString());
    }

    [Fact]
    public void A_deleted_source_takes_its_bundle_with_it()
    {
        Build();
        File.Delete(Path.Combine(folder, "content/notes/UI/Three.txt"));
        Build();

        Assert.False(File.Exists(Path.Combine(folder, "build/content/assetpack/ui.ab")));
    }

    [Theory]
    [InlineData("notes/UI/Three.txt", "\nneeds Configs/Oen", "content/notes/UI/Three.txt(2): error: There is no note \"Configs/Oen\". Did you mean \"Configs/One\"?")]
    [InlineData("notes/Elsewhere/Four.txt", "", "content/bundles.xml(1): error: No group takes in the folder \"Elsewhere\".")]
    [InlineData("bundles.xml", "<Bundles>\n<oops</Bundles>", "content/bundles.xml(2): error: ")]
    public void A_fault_stops_the_build_with_file_and_line_and_leaves_the_old_output(string file, string text, string message)
    {
        Build();
        var before = Files();
        Write(file, text);

        var report = new Builder(folder, [new NoteStep()]).Run();

        Assert.StartsWith(message, Assert.Single(report.Errors).ToString());
        Assert.Equal(before, Files());
    }

    static (int Jobs, int Bundles) Counts(BuildReport report) => (report.JobsRun, report.BundlesWritten);

    BuildReport Build()
    {
        var report = new Builder(folder, [new NoteStep()]).Run();
        Assert.Empty(report.Errors);
        return report;
    }

    BundleFolder Built(string part) => new(Path.Combine(folder, "build/content", part));

    Dictionary<string, string> Files() => Directory.GetFiles(Path.Combine(folder, "build/content"), "*.ab", SearchOption.AllDirectories)
        .ToDictionary(file => file, file => Convert.ToHexString(File.ReadAllBytes(file)));

    void Write(string path, string text)
    {
        var file = Path.Combine(folder, "content", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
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
