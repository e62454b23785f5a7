using Willowmend.ContentBuilder.Notices;

namespace Willowmend.ContentBuilder.Tests;

/// <summary>What the published game says about the works of others that it carries.</summary>
public sealed class NoticesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("notices").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Packages_are_named_with_the_licence_that_they_bring_or_the_usual_text_of_theirs()
    {
        Write("content/package.json", """{ "dependencies": { "round-font": "2.0" } }""");
        Write("build/packages/node_modules/round-font/package.json", """{ "author": "Ann", "license": "OFL-1.1" }""");
        Write("build/packages/node_modules/round-font/LICENSE_FONT", "The font's own words");
        var library = Package("Plain", "<copyright>Copyright Bob</copyright><license type=\"expression\">Unlicense OR MIT</license>");

        NoticesFile.Write(Path.Combine(folder, "all"), folder, [library, Path.Combine(folder, "elsewhere.dll")]);

        var text = File.ReadAllText(Path.Combine(folder, "all"));
        Assert.Contains("Plain 1.0\n\nCopyright Bob\n\nPermission is hereby granted", text);
        Assert.Contains("round-font 2.0\n\nThe font's own words\n", text);
    }

    [Fact]
    public void A_package_whose_licence_nobody_knows_is_not_passed_over()
    {
        Write("content/package.json", """{ "dependencies": {} }""");
        var library = Package("Odd", "<license type=\"expression\">Odd-1.0</license>");

        var error = Assert.Throws<InvalidDataException>(() => NoticesFile.Write(Path.Combine(folder, "all"), folder, [library]));

        Assert.Contains("\"Odd-1.0\" of Odd", error.Message);
    }

    /// <summary>A package with one library in it, whose path comes back.</summary>
    string Package(string name, string facts)
    {
        Write($"{name}/{name}.nuspec", $"<package><metadata><id>{name}</id><version>1.0</version>{facts}</metadata></package>");
        return Write($"{name}/lib/{name}.dll", "");
    }

    string Write(string path, string text)
    {
        var file = Path.Combine(folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        return file;
    }
}
