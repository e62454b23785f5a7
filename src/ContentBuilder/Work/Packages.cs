using System.ComponentModel;
using System.Diagnostics;

namespace Willowmend.ContentBuilder;

/// <summary>Art and fonts that others made: the npm packages that content/package.json names, restored into build/packages.</summary>
public sealed class Packages
{
    static readonly string[] lists = ["package.json", "package-lock.json", ".npmrc"];

    readonly string content;
    readonly string folder;

    internal Packages(string repository)
    {
        content = Path.Combine(repository, "content");
        folder = Path.Combine(repository, "build", "packages");
        var asked = lists.Select(list => Path.Combine(content, list)).Where(File.Exists).SelectMany(File.ReadAllBytes).ToArray();
        Version = asked.Length > 0 ? Digest.Of(asked) : "";
    }

    /// <summary>Changes whenever other packages, or other versions of them, are asked for. Empty when none are.</summary>
    public string Version { get; }

    string Mark => Path.Combine(folder, "restored");

    /// <summary>A file of a package, or null: <c>Get("@expo-google-fonts/jua", "400Regular/Jua_400Regular.ttf")</c>.</summary>
    public SourceFile? Get(string package, string path)
    {
        var full = Path.Combine(folder, "node_modules", package, path);
        return File.Exists(full) ? new($"{package}/{path}", full, () => Version + path) : null;
    }

    /// <summary>The names of all files in a folder of a package.</summary>
    public IEnumerable<string> List(string package, string path) =>
        Directory.EnumerateFiles(Path.Combine(folder, "node_modules", package, path)).Select(file => Path.GetFileName(file)).Order(StringComparer.Ordinal);

    /// <summary>Fetches the packages unless they are there already.</summary>
    internal void Restore()
    {
        if (Version == "" || File.Exists(Mark) && File.ReadAllText(Mark) == Version)
            return;
        Console.WriteLine("Restoring art and fonts with npm (once)...");
        Directory.CreateDirectory(folder);
        foreach (var list in lists)
            File.Copy(Path.Combine(content, list), Path.Combine(folder, list), overwrite: true);
        RunNpm();
        File.WriteAllText(Mark, Version);
    }

    void RunNpm()
    {
        var (program, prefix) = OperatingSystem.IsWindows() ? ("cmd", "/c npm ") : ("npm", "");
        var start = new ProcessStartInfo(program, prefix + "ci --ignore-scripts --no-audit --no-fund --loglevel=error")
        {
            WorkingDirectory = folder,
            RedirectStandardError = true,
            RedirectStandardOutput = true,
        };
        try
        {
            using var npm = Process.Start(start)!;
            var output = npm.StandardOutput.ReadToEndAsync();
            var errors = npm.StandardError.ReadToEnd();
            npm.WaitForExit();
            if (npm.ExitCode != 0)
                throw new ContentException(new("content/package.json", 1, $"npm could not restore the packages: {errors.Trim()} {output.Result.Trim()}"));
        }
        catch (Win32Exception)
        {
            throw new ContentException(new("content/package.json", 1,
                "Art and fonts come from npm packages, but npm is not installed. Install Node.js 20 or newer, which brings it, and build again."));
        }
    }
}
