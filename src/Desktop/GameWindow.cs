using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using Prexel;
using Raylib_cs;
using Willowmend.Desktop.Drawing;

namespace Willowmend.Desktop;

/// <summary>The window: shows the stage, keeps the time and hands over what the player does.</summary>
sealed class GameWindow : IDisposable
{
    /// <summary>Pictures of half size look as good while a unit of the layout is no more than so many pixels.</summary>
    const float MostForHalfSize = 1.3f;

    /// <summary>How often a window that nobody sees looks whether it is wanted again.</summary>
    static readonly TimeSpan nap = TimeSpan.FromMilliseconds(50);

    readonly PlayerInput input = new();
    readonly Surround surround = new();
    readonly TextureUploads uploads;
    readonly MemoryWatch memoryWatch = new();
    readonly FramePace pace = new();
    long lastFrame = Stopwatch.GetTimestamp();
    long lastShown;
    bool isPaused, isInFrame;
    bool hasFocus = true;
    volatile bool isEnding;

    public GameWindow(bool isHidden)
    {
        using var screen = new LinuxScreen();
        if (screen.IsMissing)
            throw new NoScreenException();
        LibraryLog.Follow();
        var (start, memory) = (Stopwatch.GetTimestamp(), ProgramMemory.Taken);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.HighDpiWindow | ConfigFlags.AlwaysRunWindow | (isHidden ? ConfigFlags.HiddenWindow : 0));
        Raylib.InitWindow((int)Layout.Width, (int)Layout.Height, "Willowmend");
        if (!Raylib.IsWindowReady())
            throw new NoScreenException();
        (OpeningMilliseconds, LibraryBytes) = (Stopwatch.GetElapsedTime(start).TotalMilliseconds, ProgramMemory.Taken - memory);
        Leftovers.Current = new();
        (Painter, uploads) = (new(), new());
        Raylib.SetExitKey(KeyboardKey.Null);
        if (isHidden)
            return;
        FitOnMonitor();
        AppIcon.Show();
        if (OperatingSystem.IsWindows())
            WindowMessages.Follow();
    }

    public StagePainter Painter { get; }

    /// <summary>Tells of further starts, at which the window comes forward.</summary>
    public SecondStart? SecondStart { get; init; }

    /// <summary>What lies over the game. Players have nothing there.</summary>
    public IOverlay? Overlay { get; set; }

    /// <summary>How long the graphics library and its driver took to open the window.</summary>
    public double OpeningMilliseconds { get; }

    /// <summary>The memory that they took for it.</summary>
    public long LibraryBytes { get; }

    /// <summary>The window's size in the units that the mouse is told in. They are pixels, but on some systems larger ones.</summary>
    internal static Vector2 Size => OperatingSystem.IsMacOS()
        ? new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight())
        : new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight());

    /// <summary>Minimised, or made so small that nothing is left of it.</summary>
    static bool IsOutOfSight => Raylib.IsWindowMinimized() || Raylib.GetRenderWidth() <= 0 || Raylib.GetRenderHeight() <= 0;

    /// <summary>Loads what a window on this screen can show: the content in half size where pixels are large, and sent to the card before it is seen.</summary>
    public void AddContent(Runtime runtime)
    {
        // Whoever reads pictures back may do so before the first frame.
        runtime.Stage.Painter = Painter;
        var assets = runtime.Assets;
        BuiltContent.AddTo(assets);
        assets.TakesHalfSize = Enumerable.Range(0, Raylib.GetMonitorCount()).All(monitor => PixelsDown(monitor) <= Layout.Height * MostForHalfSize);
        assets.TextureWanted = uploads.Add;
        assets.AreTexturesComing = () => uploads.Left > 0;
    }

    /// <summary>Runs frames until the player closes the window, the system asks the program to end or the game quits.</summary>
    public void Run(Runtime runtime)
    {
        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndSoon);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, EndSoon);
        using var hungUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, EndSoon);
        WindowMessages.SessionEnding = () => EndNow(runtime);
        // The library and the driver hear of the window's new size as a picture is shown. They would cut off the first one, which stays for a while.
        Present(frameRate: 0);
        // What the start took is no time that the game has waited for anybody.
        lastFrame = Stopwatch.GetTimestamp();
        while (!runtime.IsQuitting)
        {
            FollowScreen();
            Frame(runtime);
        }
        Leave(runtime);
    }

    /// <summary>Runs and shows one frame.</summary>
    public void Frame(Runtime runtime)
    {
        if (Play(runtime))
            Show(runtime);
    }

    /// <summary>
    /// Runs one frame. While nobody sees the window the game rests, what other threads have posted waits for the next one, and
    /// there is nothing to show.
    /// </summary>
    public bool Play(Runtime runtime)
    {
        if (isEnding || Raylib.WindowShouldClose())
            runtime.Quit();
        if (SecondStart?.HasCalled(out var link) == true)
            ComeForward(runtime, link);
        TellChanges(runtime);
        if (isPaused)
        {
            input.ForgetClicks();
            if (runtime.IsSayingFarewell)
                PlayUnseen(runtime);
            else
                Thread.Sleep(nap);
            Raylib.PollInputEvents();
            return false;
        }
        input.Report(runtime.Input, LayoutArea(), Overlay);
        memoryWatch.Look(runtime);
        Advance(runtime);
        return true;
    }

    /// <summary>Lets frames wait for the screen's beat, but not while textures are on their way: a frame that waits keeps the card from them.</summary>
    void FollowScreen()
    {
        if (uploads.Left == 0)
            Raylib.SetWindowState(ConfigFlags.VSyncHint);
        else
            Raylib.ClearWindowState(ConfigFlags.VSyncHint);
    }

    /// <summary>Ends the game and has all on the disk when it returns, for the program may be ended then. Called in the middle of a frame, it leaves that to the end of it.</summary>
    void EndNow(Runtime runtime)
    {
        isEnding = true;
        if (isInFrame)
            return;
        Leave(runtime);
        runtime.Preferences.SaveNow();
    }

    /// <summary>Hides the window and lets the game say its farewell. Once that is said, it does nothing more.</summary>
    void Leave(Runtime runtime)
    {
        runtime.Quit();
        Raylib.SetWindowState(ConfigFlags.HiddenWindow);
        while (runtime.IsSayingFarewell)
            PlayUnseen(runtime);
    }

    /// <summary>Runs a frame of a game whose window is gone or out of sight.</summary>
    void PlayUnseen(Runtime runtime)
    {
        Advance(runtime);
        Thread.Sleep(1);
    }

    void Advance(Runtime runtime)
    {
        var now = Stopwatch.GetTimestamp();
        isInFrame = true;
        runtime.Frame(Stopwatch.GetElapsedTime(lastFrame, now).TotalSeconds);
        isInFrame = false;
        lastFrame = now;
    }

    /// <summary>Shows the last frame, and sends to the card what is needed soon. While one place follows another, the frame before it stays.</summary>
    public void Show(Runtime runtime)
    {
        if (!runtime.Stage.IsWhole)
        {
            Raylib.PollInputEvents();
            return;
        }
        Draw(runtime.Stage);
        Overlay?.Draw();
        uploads.Send();
        Present(runtime.Clocks.TargetFrameRate);
    }

    /// <summary>Brings what was drawn to the screen, waits until it is time for the next frame, and takes in what the player did.</summary>
    /// <param name="frameRate">Frames in a second, or 0 to go on at once.</param>
    public void Present(int frameRate)
    {
        using (CardTurn.Take())
        {
            Rlgl.DrawRenderBatchActive();
            Raylib.SwapScreenBuffer();
        }
        Painter.FrameMilliseconds = Stopwatch.GetElapsedTime(lastShown).TotalMilliseconds;
        if (frameRate > 0 && pace.Rest(Stopwatch.GetElapsedTime(0).TotalSeconds, frameRate) is > 0 and var rest)
            Raylib.WaitTime(rest);
        lastShown = Stopwatch.GetTimestamp();
        Raylib.PollInputEvents();
    }

    public void Dispose()
    {
        uploads.Dispose();
        Raylib.CloseWindow();
    }

    /// <summary>Some systems tell the height of a fine screen in points.</summary>
    static float PixelsDown(int monitor) => Raylib.GetMonitorHeight(monitor) * (OperatingSystem.IsMacOS() ? Raylib.GetWindowScaleDPI().Y : 1);

    /// <summary>Makes a window that is taller than the screen as small as the screen asks.</summary>
    static void FitOnMonitor()
    {
        const float Usable = 0.9f;
        var room = Raylib.GetMonitorHeight(Raylib.GetCurrentMonitor()) * Usable;
        if (room <= 0 || room >= Math.Max(Layout.Height, Size.Y))
            return;
        Raylib.SetWindowSize((int)(room * Layout.Aspect), (int)room);
        Raylib.SetWindowPosition((Raylib.GetMonitorWidth(Raylib.GetCurrentMonitor()) - (int)(room * Layout.Aspect)) / 2, (int)(room * (1 / Usable - 1) / 2));
    }

    /// <summary>Lets the game save before the program ends.</summary>
    void EndSoon(PosixSignalContext signal)
    {
        signal.Cancel = true;
        isEnding = true;
    }

    static void ComeForward(Runtime runtime, Uri? link)
    {
        if (Raylib.IsWindowMinimized())
            Raylib.RestoreWindow();
        Raylib.SetWindowFocused();
        if (link != null)
            runtime.MainLoop.Post(() => DeepLinkPlugin.Instance.Open(link));
    }

    void TellChanges(Runtime runtime)
    {
        if (isPaused != IsOutOfSight)
            runtime.Pause(isPaused = !isPaused);
        if (hasFocus != Raylib.IsWindowFocused())
            runtime.Focus(hasFocus = !hasFocus);
    }

    /// <summary>Draws the stage; the frame is shown when drawing ends.</summary>
    public void Draw(Stage stage, StagePainter? painter = null)
    {
        using var turn = CardTurn.Take();
        Raylib.BeginDrawing();
        var area = LayoutArea();
        surround.Draw(area);
        (painter ?? Painter).Draw(stage, area);
    }

    /// <summary>The largest part of the window that has the layout's shape, in its middle.</summary>
    static Area LayoutArea()
    {
        var (width, height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        var scale = Math.Min(width / Layout.Width, height / Layout.Height);
        var (usedWidth, usedHeight) = ((int)MathF.Round(Layout.Width * scale), (int)MathF.Round(Layout.Height * scale));
        (usedWidth, usedHeight) = (Fill(usedWidth, width), Fill(usedHeight, height));
        return new((width - usedWidth) / 2, (height - usedHeight) / 2, usedWidth, usedHeight);

        // A line of a single pixel would be left where the sizes were rounded.
        static int Fill(int used, int whole) => whole - used < 2 ? whole : used;
    }
}

/// <summary>There is nothing to open a window on.</summary>
sealed class NoScreenException() : Exception("No window can be opened: there is no screen, or its driver does not know OpenGL 3.3.");
