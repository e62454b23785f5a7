using System.Text.Json;
using Prexel;
using Quelmar.Config;
using Willowmend.Desktop.Gallery;
using Willowmend.Desktop.Sound;

namespace Willowmend.Desktop;

/// <summary>The way from the command line into the game.</summary>
static class Start
{
    /// <param name="overlay">Makes what lies over the game, if anything does.</param>
    /// <returns>What the program answers to who called it.</returns>
    public static int With(string[] args, Func<Runtime, IOverlay>? overlay = null)
    {
        Options options;
        try
        {
            options = Options.Parse(args);
        }
        catch (ArgumentException error)
        {
            Console.Error.WriteLine($"{error.Message}\n\n{Options.Help}");
            return 2;
        }
        if (options.WantsHelp)
        {
            Console.WriteLine(Options.Help);
            return 0;
        }
        using var log = new LogFile();
        try
        {
            if (options.Services is var (from, to))
                return PackServices(options.Data, from, to);
            return options.Register ? MenuEntry.Write(args.Where(argument => argument != "--register")) ? 0 : 1 : Run(options, log, overlay);
        }
        catch (InvalidDataException error)
        {
            Log.Error($"Willowmend is not whole. {error.Message}");
            if (options.IsPlaying && options.Bench == null)
                StartErrorWindow.ShowDamage();
            return 1;
        }
        catch (Exception error) when (error is NoScreenException or UnknownScreenException)
        {
            Log.Error(error.Message);
            return 1;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Willowmend cannot work with its files. {error.Message}");
            if (options.IsPlaying && options.Bench == null)
                StartErrorWindow.Show(error switch
                {
                    AlreadyRunningException => "UI_running_text",
                    IOException full when ZorvanSDK.Utils.IsDiskFull(full) => "UI_storagefull_notice_text",
                    _ => "UI_save_refused_text",
                });
            return 1;
        }
    }

    /// <summary>Starts the game. It is made before the first frame is shown, so that the player sees it at once.</summary>
    public static void Launch(Runtime runtime)
    {
        MyMain.Launch();
        runtime.Frame();
        if (LoadingController.loadingController == null || !LocaleConfigManager.Instance.TryGetLocalString("UI_loading_damaged", "en", out _))
            throw new InvalidDataException("The loading screen or its texts are missing.");
    }

    static int PackServices(string data, string from, string to)
    {
        // The game may be running with the player's data: only the keys are taken from there.
        using var runtime = new Runtime();
        Secrets.Use(data, mayMake: true);
        try
        {
            File.WriteAllText(to, PluginsInfoManager.Pack(File.ReadAllText(from)));
            return 0;
        }
        catch (FormatException error)
        {
            Log.Error($"{from} cannot be used: {error.Message}");
            return 1;
        }
    }

    static int Run(Options options, LogFile log, Func<Runtime, IOverlay>? overlay)
    {
        ProgramMemory.ReturnLargeBlocks();
        if (options.IsPlaying)
            StartupProfile.Begin(options.Data);
        WholeGame.Join();
        // Only who really plays touches the player's own data.
        using var scratch = options.IsPlaying && options.Bench == null ? null : new ScratchFolder();
        var data = scratch?.Path ?? options.Data;
        using var claim = options.IsPlaying ? SecondStart.ClaimOrCall(data, options.Link) : null;
        if (options.IsPlaying && claim == null)
            return 0;
        if (scratch == null)
        {
            log.KeepIn(data);
            LibraryLog.WindowRefused = StartErrorWindow.ShowNoScreen;
        }
        if (options.IsPlaying && BuiltContent.Find() == null)
            throw new InvalidDataException("There is no built content beside the program or in build/content above it.");
        using var server = options.IsPlaying ? new HomeServer(options.Server, data) : null;
        var known = StartPreparation.Begin();
        using var window = new GameWindow(isHidden: options.Screens != null) { SecondStart = options.IsPlaying ? new(data) : null };
        known.GetAwaiter().GetResult();
        if (options.Screens is { } folder)
            return Screens.Draw(folder, options.ScreenNames) ? 0 : 1;
        using var runtime = new Runtime(data) { Shell = new DesktopShell { StartLink = options.Link } };
        window.AddContent(runtime);
        using var speaker = Speaker.Open();
        runtime.Mixer.Output = speaker ?? runtime.Mixer.Output;
        runtime.Device = Machine.Read(runtime.Device);
        runtime.Clocks.FollowDevice(() => DateTimeOffset.UtcNow, () => SystemClocks.Zone, () => SystemClocks.PassedSeconds);
        if (options.IsPlaying)
        {
            Secrets.Use(data, mayMake: true);
            server!.HandTo(runtime);
        }
        if (options.Bench is { } name)
            return Measure(name, window, runtime);
        using var live = LiveContent.Follow(runtime);
        if (options.Gallery)
            PageTurner.Open();
        else
            Launch(runtime);
        using var over = window.Overlay = overlay?.Invoke(runtime);
        window.Run(runtime);
        return 0;
    }

    static int Measure(string name, GameWindow window, Runtime runtime)
    {
        var player = new BenchPlayer(window, runtime);
        if (!player.GoTo(name))
        {
            if (Screens.Named(name).FirstOrDefault() is not { } screen)
            {
                Log.Error($"There is no screen \"{name}\" to measure.");
                return 1;
            }
            screen.Build();
        }
        Console.WriteLine(JsonSerializer.Serialize(new Bench(window, runtime).Run(player)));
        return 0;
    }
}
