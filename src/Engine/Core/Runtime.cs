namespace Willowmend.Engine;

/// <summary>
/// Owns all that lives: scene, clocks, routines, timers and whatever is kept once per game. The caller decides when a
/// frame runs and how much time it covers; no window is needed.
/// </summary>
public sealed class Runtime : IDisposable
{
    /// <summary>The preference by which the device is known.</summary>
    public const string DeviceIdKey = "device_id";

    /// <summary>The file of the data folder that knows it, too. Without both the next start makes a new one.</summary>
    public const string DeviceIdFile = "device.txt";

    const double SweepSeconds = 5;
    const int MostPhysicsSteps = 2;

    /// <summary>Seconds for which the player's leaving is held up at most.</summary>
    const double LongestFarewell = 3;

    readonly float fixedStep = Clocks.FixedStep;
    readonly List<(Task Work, double Began)> farewells = [];
    double fixedRest;
    Interface? ui;

    /// <summary>
    /// Starts a runtime and makes it the current one. The one before must have been disposed. Without a data folder
    /// preferences live in memory only.
    /// </summary>
    public Runtime(string? dataFolder = null)
    {
        var process = ProcessScope.Current;
        if (process.Runtime != null)
            throw new InvalidOperationException("A runtime is already running; dispose it before starting another.");
        // It may find files that nobody can read. Then there is no runtime, and whoever tells the player starts another one.
        Preferences = new Preferences(dataFolder == null ? null : Path.Combine(dataFolder, "preferences"));
        process.Runtime = this;
        Assets = new AssetLibrary(Clocks);
        Mixer = new Mixer(Clocks);
        Scene = new Scene(this);
        Stage = new Stage(Scene);
        Routines = new RoutineScheduler(Clocks);
        Timers = new TimerList(Clocks);
        Timers.Repeat(SweepSeconds, SweepSeconds, Assets.Sweep);
        Tweens = new TweenList(Clocks);
        DataFolder = dataFolder;
        Device = new DeviceFacts { Id = KnowDevice() };
    }

    /// <summary>The one runtime of this process.</summary>
    public static Runtime Current => CurrentOrNull ?? throw new InvalidOperationException("No runtime is running.");

    internal static Runtime? CurrentOrNull => ProcessScope.Current.Runtime;

    public Clocks Clocks { get; } = new();
    public MainLoop MainLoop { get; } = new();
    public Mixer Mixer { get; }
    public AssetLibrary Assets { get; }
    public Scene Scene { get; }
    public RoutineScheduler Routines { get; }
    public TimerList Timers { get; }
    public TweenList Tweens { get; }
    public PhysicsWorld Physics { get; } = new();
    public Stage Stage { get; }

    public Input Input { get; } = new();

    /// <summary>Made at its first use.</summary>
    public Interface Interface => ui ??= new Interface();

    /// <summary>Where the player's files lie; null in tests that keep none.</summary>
    public string? DataFolder { get; }

    public Preferences Preferences { get; }
    public Random Random { get; set; } = new();
    public DeviceFacts Device { get; set; }
    public Shell Shell { get; set; } = new();

    internal Belongings Belongings { get; } = new();
    internal LayoutQueue Layouts { get; } = new();
    internal MoverList Scrolling { get; } = new();
    internal MoverList Animators { get; } = new();
    internal MoverList Puppets { get; } = new();
    internal MoverList Effects { get; } = new();

    /// <summary>Called in every frame before any component updates, with the scaled seconds that the frame covers.</summary>
    public Listeners<float> EveryFrame { get; } = new();

    /// <summary>True from the moment the game is asked to end.</summary>
    public bool IsQuitting { get; private set; }

    /// <summary>
    /// Whether something is still to be done before the game may end or rest. Whoever owns the frame loop goes on with it until then.
    /// </summary>
    public bool IsSayingFarewell
    {
        get
        {
            farewells.RemoveAll(farewell => farewell.Work.IsCompleted || Clocks.UnscaledSeconds - farewell.Began > LongestFarewell);
            return farewells.Count > 0;
        }
    }

    /// <summary>Holds the end or the rest of the game until this is done, but not for long. It is for those who hear that the player leaves.</summary>
    public void SayFarewell(Task work) => farewells.Add((work, Clocks.UnscaledSeconds));

    /// <summary>Runs one frame that covers this many real seconds.</summary>
    public void Frame(double seconds = 1.0 / 60)
    {
        var outside = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(MainLoop);
        try
        {
            Clocks.Advance(seconds);
            MainLoop.Deliver();
            Input.Update();
            Input.Share(ui);
            RunFixedSteps();
            EveryFrame.Call(Clocks.Delta);
            Scene.Update();
            Routines.RunDue();
            Timers.RunDue();
            Tweens.Advance();
            Animators.Move(Clocks);
            Puppets.Move(Clocks);
            Effects.Move(Clocks);
            Routines.RunResumed();
            Layouts.Run();
            Scrolling.Move(Clocks);
            Scene.LateUpdate();
            Mixer.Advance();
            Layouts.Run();
            Stage.Draw();
            Routines.RunFrameEnd();
            MainLoop.EndFrame();
            Scene.Bury();
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(outside);
        }
    }

    /// <summary>
    /// Tells all components that the game was paused or goes on, and holds all sound. A minimised window is a pause, a
    /// lost focus is not.
    /// </summary>
    public void Pause(bool paused)
    {
        if (paused)
            Input.Cancel();
        Scene.Tell(component => component.CallPaused(paused));
        Mixer.IsPaused = paused;
    }

    /// <summary>Tells all components that the window gained or lost the keyboard's focus.</summary>
    public void Focus(bool focused)
    {
        if (!focused)
            Input.Cancel();
        Scene.Tell(component => component.CallFocused(focused));
    }

    /// <summary>Asks all components to let go of what they can load again.</summary>
    public void FreeMemory() => Scene.Tell(component => component.CallMemoryLow());

    /// <summary>
    /// Tells all components that the game ends, once. Whoever owns the frame loop stops it after this frame and what
    /// <see cref="IsSayingFarewell"/> asks for.
    /// </summary>
    public void Quit()
    {
        if (IsQuitting)
            return;
        IsQuitting = true;
        Scene.Tell(component => component.CallQuitting());
    }

    /// <summary>Destroys the scene and ends the runtime.</summary>
    public void Dispose()
    {
        if (CurrentOrNull != this)
            return;
        Scene.Clear();
        Physics.Dispose();
        Preferences.Dispose();
        ProcessScope.Current.Runtime = null;
    }

    /// <summary>Servers know by it whose village they have. So it stays when a power cut spoils all preferences at once.</summary>
    string KnowDevice()
    {
        var file = DataFolder is { } folder ? Path.Combine(folder, DeviceIdFile) : null;
        var id = Preferences.GetText(DeviceIdKey, Guid.NewGuid().ToString("N"));
        try
        {
            var kept = File.Exists(file) ? WholeFile.Read(file) : null;
            if (!Preferences.Has(DeviceIdKey) && Guid.TryParseExact(kept, "N", out var known))
                id = known.ToString("N");
            else if (file != null && kept != id)
                WholeFile.Write(file, id);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{file} cannot be used: {error.Message}");
        }
        Preferences.Set(DeviceIdKey, id);
        return id;
    }

    void RunFixedSteps()
    {
        fixedRest += Clocks.Delta;
        for (var steps = 0; fixedRest >= fixedStep; steps++)
        {
            fixedRest -= fixedStep;
            Scene.FixedUpdate();
            // What falls falls slower in a slow frame, so that the next one is not slow, too.
            if (steps < MostPhysicsSteps)
                Physics.StepByItself(fixedStep);
        }
    }
}
