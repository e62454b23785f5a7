using System.Diagnostics;

namespace Willowmend.Game.Tests.Sdk;

/// <summary>Ends the program at any moment while it saves, and looks at what is left.</summary>
public sealed class KillTests
{
    const int Kills = 40;

    public KillTests() => new ProcessScope().Enter();

    /// <summary>What the killed process does: changes and saves as fast as it can, and says after each write what is safe.</summary>
    internal static void Save(string folder)
    {
        using var runtime = new Runtime(folder);
        Start(folder);
        var home = Saved.Home;
        while (true)
        {
            home.Level++;
            home.Exp = home.Level * 3;
            home.AbTestConfig["filler"] = new string((char)('a' + home.Level % 26), 5000);
            StorageManager.Instance.SaveToLocal();
            runtime.Preferences.SaveNow();
            Console.WriteLine(home.Level.ToString(CultureInfo.InvariantCulture));
        }
    }

    [Fact]
    public async Task The_next_start_has_a_whole_save_no_older_than_the_last_finished_write()
    {
        var left = new List<(string Folder, int Safe)>();
        await Parallel.ForEachAsync(Enumerable.Range(0, Kills), new ParallelOptions { MaxDegreeOfParallelism = 4 }, async (_, _) =>
        {
            var folder = Directory.CreateTempSubdirectory("killed").FullName;
            var safe = await SaveAndDie(folder, Random.Shared.Next(1, 60));
            lock (left)
                left.Add((folder, safe));
        });
        foreach (var (folder, safe) in left)
        {
            using (new Runtime(folder))
            {
                Start(folder);
                var home = Saved.Home;
                Assert.True(home.Level >= safe, $"level {home.Level} is older than {safe}");
                Assert.Equal(home.Level * 3, home.Exp);
                Assert.Equal(new string((char)('a' + home.Level % 26), 5000), home.AbTestConfig["filler"]);
            }
            Directory.Delete(folder, recursive: true);
        }
    }

    static async Task<int> SaveAndDie(string folder, int milliseconds)
    {
        using var process = Process.Start(new ProcessStartInfo("dotnet", [typeof(KillTests).Assembly.Location, nameof(Save), folder]) { RedirectStandardOutput = true })!;
        var safe = int.Parse((await process.StandardOutput.ReadLineAsync())!, CultureInfo.InvariantCulture);
        await Task.Delay(milliseconds);
        process.Kill();
        while (await process.StandardOutput.ReadLineAsync() is { } line)
            if (int.TryParse(line, out var level) && level == safe + 1)
                safe = level;
        return safe;
    }

    static void Start(string folder)
    {
        Secrets.Use(folder, mayMake: true);
        new StorageSubSystem().Init();
    }
}
