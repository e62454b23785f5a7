using Decoration;
using Quelmar;
using Willowmend.Desktop.Drawing;
using Willowmend.Desktop.Gallery;

namespace Willowmend.Desktop;

/// <summary>All screens that can be asked for by name.</summary>
static class Screens
{
    /// <summary>Windows that go by themselves after a moment.</summary>
    static readonly string[] brief = ["CommonHint", "MergeBoardFull", "MermaidSlider", "UICoinRushTaskCompleted", "UIEnergyTorrentTips", "UIPopupTaskNewDay", "UIPublicTextFly"];

    static readonly List<Screen> all =
    [
        .. GalleryPage.All.Select(page => new Screen($"gallery-{page.Name}", page.Show) { Settles = page.Settles }),
        new("sprites", Swarm.Show),
        new("kit-buttons", () => ShowTemplate("Samples/KitButtons")),
        new("kit-widgets", () => ShowTemplate("Samples/KitWidgets")),
        new("kit-frames", () => ShowTemplate("Samples/KitFrames")),
        new("kit-popup", () => ShowTemplate("Samples/WellDone")),
        new("kit-page", () => ShowTemplate("Samples/KitPage")),
        .. ItemSheet.Pages,
        new("privacy", () => Start(isKnown: false)),
        new("loading", ShowLoading) { Settles = 0 },
        new("login", ShowLogin),
        new("home", ShowHome),
        .. Moments.Select(moment => new Screen(moment.Name, () => Show(moment)) { Settles = moment.Settles }),
        .. MatchScreens.All,
        new("board", () => ShowWindow(UINameConst.MergeMain)),
        .. VillageScreens.All(EnterVillage),
        new("lesson", ShowLesson) { Settles = 2.2 },
        .. ShopSheet.Screens(ShowHome),
        .. Scenes.Select(scene => new Screen($"scene-{scene}", () => ShowScene(scene)) { Settles = 3 }),
        new("opening-village", ShowOpening) { Settles = 2.2 },
        new("opening-lightning", ShowOpening) { Settles = 5.3 },
        new("opening-letter", ShowOpening) { Settles = 10 },
        new("opening-dog", ShowOpening) { Settles = 13 },
        .. from path in WindowSamples.Paths
           let name = path[(path.LastIndexOf('/') + 1)..]
           select new Screen($"window-{name}", () => ShowWindow(path)) { Settles = brief.Contains(name) ? 0.8 : 1.8 },
    ];

    /// <summary>The short scenes of the village, by the numbers of their first rows.</summary>
    internal static IEnumerable<int> Scenes => Enumerable.Range(40, 14).Select(static scene => scene * 10 + 1);

    /// <summary>What features know of themselves.</summary>
    static IEnumerable<Moment> Moments =>
        from assembly in new[] { typeof(SampleGame).Assembly, typeof(EventFeatures).Assembly, typeof(TripleMatchFeature).Assembly, typeof(MakeoverFeature).Assembly }
        from type in assembly.GetTypes()
        where type.IsAssignableTo(typeof(IPictured))
        from moment in (IEnumerable<Moment>)type.GetProperty(nameof(IPictured.Moments))!.GetValue(null)!
        select moment;

    /// <summary>Those of this name, or whose name goes on after it and a dash. A name with a "/" is the path of a window or another template.</summary>
    public static IEnumerable<Screen> Named(string name) => name.Contains('/')
        ? [new Screen(name.Replace('/', '-'), () => (WindowSamples.Paths.Contains(name, StringComparer.OrdinalIgnoreCase) ? ShowWindow : (Action<string>)ShowTemplate)(name))]
        : TidyingScreen.Find(name) is { } step ? [step]
        : all.Where(screen => screen.Name == name || screen.Name.StartsWith($"{name}-", StringComparison.Ordinal));

    /// <summary>Draws screens into PNG files of their names; all of them if none is named. False when a name is unknown.</summary>
    public static bool Draw(string folder, IReadOnlyCollection<string> names)
    {
        var isComplete = true;
        var wanted = names.Count == 0 ? all : [];
        foreach (var name in names)
        {
            var found = Named(name).ToList();
            wanted.AddRange(found);
            if (found.Count > 0)
                continue;
            var hint = Names.Hint(name, all.Select(static screen => screen.Name));
            Log.Error($"There is no screen \"{name}\".{(hint != "" ? hint : $" There are {string.Join(", ", all.Select(static screen => screen.Name))}.")}");
            isComplete = false;
        }
        Directory.CreateDirectory(folder);
        foreach (var screen in wanted)
        {
            try { File.WriteAllBytes(Path.Combine(folder, $"{screen.Name}.png"), Draw(screen)); }
            catch (UnknownScreenException error)
            {
                Log.Error(error.Message);
                isComplete = false;
            }
            // Each screen is a game of its own; without this their textures pile up on the card.
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
        return isComplete;
    }

    /// <summary>Shows a template by itself, with its texts in the player's language.</summary>
    static void ShowTemplate(string path)
    {
        if (!Runtime.Current.Assets.Has<Template>($"Prefabs/{path}"))
            throw new UnknownScreenException($"There is no template \"{path}\".{Names.Hint(path, WindowSamples.Paths)}");
        ShowLogin();
        DecoManager.Instance.CleanAll();
        Runtime.Current.Interface.Root.DestroyChildren();
        new SceneObject("Camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>().Background = Color.Parse("#8ED8F0");
        if (Runtime.Current.Assets.Load<Template>($"Prefabs/{path}")?.Make(Runtime.Current.Interface.Root) is { } made)
            LocalizeText.AddBelow(made);
    }

    /// <summary>Starts the real game, for a player who has agreed to the terms or for a new one.</summary>
    static void Start(bool isKnown)
    {
        Runtime.Current.Device.Network = NetworkState.None;
        Secrets.Use(null, mayMake: true);
        if (isKnown)
            Runtime.Current.Preferences.Set(PrivacyModel.GDPR, 1);
        MyMain.Launch();
    }

    /// <summary>The village, for a player who has been there for a while.</summary>
    internal static void ShowHome() => EnterVillage(SampleGame.FillPurse);

    static void Show(Moment moment)
    {
        EnterVillage(SampleGame.FillPurse + moment.Prepare);
        moment.Show();
    }

    /// <summary>Goes home from the login, after the save was changed.</summary>
    static void EnterVillage(Action prepare)
    {
        ShowLogin();
        prepare();
        SceneFsm.mInstance.EnterGame();
        WaitFor(() => SceneFsm.mInstance.GetCurrSceneType() == StatusType.Home);
    }

    /// <summary>The board, for somebody who has never seen it.</summary>
    static void ShowLesson()
    {
        ShowLogin();
        SceneFsm.mInstance.EnterGame();
        WaitFor(() => SceneFsm.mInstance.GetCurrSceneType() == StatusType.Home);
        CGVideoManager.Instance.StopVideo();
        SceneFsm.mInstance.TransitionGame();
        WaitFor(() => SceneFsm.mInstance.GetCurrSceneType() == StatusType.Game);
    }

    /// <summary>A short scene in the village, by the number of its first row.</summary>
    static void ShowScene(int id)
    {
        EnterVillage(() =>
        {
            SampleGame.FillPurse();
            SampleGame.RestoreVillage(areas: id < 461 ? (id - 381) / 20 : (id - 421) / 10, look: 0);
        });
        for (var i = 0; i < 90; i++)
            Runtime.Current.Frame();
        StoryMovieSubSystem.Instance.DEBUG_StartStory(id);
    }

    static void ShowOpening()
    {
        ShowLogin();
        CGVideoManager.Instance.DebugPlayCG();
        WaitFor(() => Runtime.Current.Scene.FindComponent<VideoPlayer>()?.Frame >= 0);
    }

    /// <summary>Opens a window over the village.</summary>
    static void ShowWindow(string path)
    {
        ShowHome();
        WindowSamples.Open(path);
    }

    static void ShowLogin()
    {
        Start(isKnown: true);
        WaitFor(() => SceneFsm.mInstance.GetCurrSceneType() == StatusType.Login);
    }

    static void ShowLoading()
    {
        Start(isKnown: true);
        WaitFor(() => Runtime.Current.Scene.FindComponent<Slider>()?.Value > 0.6f);
    }

    /// <summary>Lets time pass in the game and on the wall, for files take some.</summary>
    internal static void WaitFor(Func<bool> condition)
    {
        const int MostFrames = 5000;
        for (var i = 0; !condition() && i < MostFrames; i++)
        {
            Runtime.Current.Frame();
            Thread.Sleep(1);
        }
    }

    static byte[] Draw(Screen screen)
    {
        using var data = new ScratchFolder();
        using var runtime = new Runtime(data.Path);
        runtime.Device = Machine.Read(runtime.Device);
        BuiltContent.AddTo(runtime.Assets);
        using var target = new RenderTexture(screen.Name, (int)screen.Size.X, (int)screen.Size.Y);
        var painter = new StagePainter();
        runtime.Stage.Painter = painter;
        // Screens are built between frames. What waits for other threads there goes on in a frame all the same.
        SynchronizationContext.SetSynchronizationContext(runtime.MainLoop);
        screen.Build();
        for (var passed = 0.0; passed < screen.Settles; passed += 1.0 / 60)
            runtime.Frame();
        painter.Draw(runtime.Stage, target);
        return PictureFile.Png(target.Width, target.Height, target.Read());
    }
}
