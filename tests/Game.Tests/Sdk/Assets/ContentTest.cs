using System.Diagnostics;

namespace Willowmend.Game.Tests.Sdk.Assets;

/// <summary>A game with a data folder, that ships with some content in the folder "shipped".</summary>
public abstract class ContentTest : RuntimeTest
{
    protected ContentTest() : this(Directory.CreateTempSubdirectory("content").FullName) { }

    ContentTest(string folder) : base(Path.Combine(folder, "player")) => Folder = folder;

    protected string Folder { get; }
    protected static VersionManager Versions => VersionManager.Instance;

    /// <summary>What the disk can still take.</summary>
    protected long FreeSpace { get; set; } = long.MaxValue;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    protected string At(string path) => Path.Combine(Folder, path);
    protected string Downloaded(string path) => At($"player/DownLoad/android/{path}");

    protected static string? Load(string path) => ResourcesManager.Instance.LoadResource<TextFile>(path)?.Text;

    /// <summary>What the program does before its first picture.</summary>
    protected static void Begin(Runtime runtime, string folder)
    {
        Secrets.Use(runtime.DataFolder, mayMake: true);
        BuiltContent.AddTo(runtime.Assets, Path.Combine(folder, "shipped"));
        new StorageSubSystem().Init();
    }

    /// <summary>Starts the program anew, up to where the loading screen knows what to download.</summary>
    protected void Start()
    {
        StartAlone();
        bool? isLoaded = null;
        Versions.LoadVersionFile(success => isLoaded = success);
        Await(() => isLoaded != null);
    }

    /// <summary>Starts the program anew, and nobody asks the server.</summary>
    protected void StartAlone()
    {
        RestartRuntime();
        Runtime.Shell = new SmallDisk(this);
        Begin(Runtime, Folder);
        Run(FirstSteps());
    }

    protected void Run(IEnumerator steps)
    {
        var routine = Versions.StartRoutine(steps);
        Await(() => !routine.IsRunning);
    }

    protected void Await(Func<bool> condition)
    {
        var start = Stopwatch.GetTimestamp();
        while (!condition())
        {
            Runtime.Frame();
            Thread.Sleep(1);
            Assert.True(Stopwatch.GetElapsedTime(start).TotalSeconds < 20, "waited in vain");
        }
    }

    static IEnumerator FirstSteps()
    {
        if (!Versions.IsNeedPatchVersionAfterOverLayInstall())
            return Versions.CheckInInitialPacketExport(false);
        if (Versions.IsFirstInstall())
            Versions.StartProtect();
        return Versions.PatchVersionAfterOverLayInstall();
    }

    sealed class SmallDisk(ContentTest test) : Shell
    {
        public override long FreeSpaceAt(string folder) => test.FreeSpace;
    }
}
