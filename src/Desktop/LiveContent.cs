using System.ComponentModel;
using System.Diagnostics;

namespace Willowmend.Desktop;

/// <summary>
/// Shows within a moment what somebody changes in the content of the checkout that the game runs from: the content builder
/// watches the sources beside the game, and what it writes is taken over.
/// </summary>
sealed class LiveContent : IDisposable
{
    readonly Runtime runtime;
    readonly string state;
    readonly Process builder;
    readonly FileSystemWatcher watcher;
    HashSet<string> known;

    LiveContent(Runtime runtime, string output, Process builder)
    {
        (this.runtime, this.builder) = (runtime, builder);
        state = Path.Combine(output, "bundles");
        known = ReadState();
        watcher = new(output, "built");
        watcher.Changed += (_, _) => runtime.MainLoop.Post(TakeOver);
        watcher.EnableRaisingEvents = true;
        builder.OutputDataReceived += (_, line) => Tell(line.Data, Log.Info);
        builder.ErrorDataReceived += (_, line) => Tell(line.Data, Log.Error);
        builder.BeginOutputReadLine();
        builder.BeginErrorReadLine();
    }

    /// <summary>Null when the program does not run from a checkout, or from one that it may only read.</summary>
    public static LiveContent? Follow(Runtime runtime)
    {
        if (BuiltContent.Find() is not { } output)
            return null;
        var repository = Path.GetFullPath(Path.Combine(output, "..", ".."));
        // The builder lies where this program does, but in the folder of its own project. Below "bin/Release/net10.0" this one has a folder for its system.
        var program = Path.GetRelativePath(Path.Combine(repository, "src"), AppContext.BaseDirectory).Split(Path.DirectorySeparatorChar);
        var builder = Path.Combine([repository, "src", "ContentBuilder", .. program.Skip(1).Take(3), "Willowmend.ContentBuilder.dll"]);
        if (!File.Exists(Path.Combine(repository, "content", "bundles.xml")) || !File.Exists(builder) || !MayWrite(Path.Combine(repository, "build")))
            return null;
        try
        {
            return new(runtime, output, StartBuilder(builder, repository));
        }
        catch (Exception error) when (error is Win32Exception or IOException)
        {
            Log.Warning($"What changes in the content shows only after the next build: {error.Message}");
            return null;
        }
    }

    static bool MayWrite(string folder)
    {
        try
        {
            File.Create(Path.Combine(folder, Path.GetRandomFileName()), bufferSize: 1, FileOptions.DeleteOnClose).Dispose();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public void Dispose()
    {
        watcher.Dispose();
        builder.StandardInput.Close();
        builder.Dispose();
    }

    /// <summary>The builder stops when its input ends, and so even when this program is killed.</summary>
    static Process StartBuilder(string file, string repository) => Process.Start(new ProcessStartInfo("dotnet", [file, repository, "--watch", "--attached"])
    {
        RedirectStandardInput = true,
        RedirectStandardOutput = true,
        RedirectStandardError = true,
    })!;

    static void Tell(string? line, Action<string> log)
    {
        if (!string.IsNullOrEmpty(line))
            log(line);
    }

    void TakeOver()
    {
        var now = ReadState();
        var changed = now.Except(known).Select(BundleOf).ToList();
        if (changed.Count == 0)
            return;
        // What was downloaded or copied earlier is now older.
        if (runtime.Assets.PackedFolder is { } folder)
            runtime.Assets.Bundles.Add(folder, first: true);
        ContentRefresh.Run(runtime, changed, now.Select(BundleOf));
        known = now;
    }

    /// <summary>A line for each bundle with its digests. While a build is writing them, the last ones stand.</summary>
    HashSet<string> ReadState()
    {
        try { return [.. File.ReadLines(state)]; }
        catch (FileNotFoundException) { return known ?? []; }
    }

    /// <summary>"assetpack/prefabs/shop.ab" and its digests is the bundle "prefabs/shop.ab".</summary>
    static string BundleOf(string line) => line[(line.IndexOf('/') + 1)..line.IndexOf('\t')];
}
