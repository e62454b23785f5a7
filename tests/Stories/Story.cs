using System.Diagnostics;
using Willowmend.GameServer;

namespace Willowmend.Stories;

/// <summary>
/// The real game with its real content, played without a window: presses what the player would press, lets time pass, and
/// looks at what there is to see. The clock is the story's own, so that an hour takes a moment. Whatever the game logs as a
/// warning or an error fails the story at its end.
/// </summary>
public sealed class Story : IDisposable
{
    /// <summary>Seconds in the game, and on the wall.</summary>
    const double Patience = 120, WallPatience = 20;

    /// <summary>While a story waits, one frame of so many is drawn: enough to find what cannot be, for a small part of the work.</summary>
    const int Glimpse = 10;

    readonly SynchronizationContext? outside = SynchronizationContext.Current;
    readonly ProcessScope process = new();
    readonly string folder;
    readonly bool withCopies;
    readonly List<string> complaints = [];
    readonly QuietDay serverClock = new();
    readonly ServerHost? server;
    readonly Hand hand;
    int waited;
    LossyRoad? road;
    bool hasEnded;

    /// <param name="at">The time on both clocks, which then run side by side.</param>
    Story(string folder, bool withServer, string device, DateTimeOffset? at, bool withCopies)
    {
        (this.folder, this.withCopies) = (folder, withCopies);
        process.Enter();
        SynchronizationContext.SetSynchronizationContext(null);
        Log.Written += Collect;
        Runtime = new Runtime(Path.Combine(folder, device)) { Random = new Random(1), Shell = withCopies ? new Shell() : new SmallDisk() };
        if (at is { } now)
        {
            Runtime.Clocks.DeviceShift += now - Runtime.Clocks.DeviceTime;
            serverClock.Follow(Runtime.Clocks);
        }
        hand = new Hand(Runtime);
        var content = Directory.Exists(ShippedContent.In(folder)) ? ShippedContent.In(folder) : BuiltContent.Find()!;
        BuiltContent.AddTo(Runtime.Assets, content);
        Features.RegisterComponents();
        Secrets.Use(folder, mayMake: true);
        if (withServer)
        {
            server = ServerHost.StartAsync(new()
            {
                DataFolder = Path.Combine(folder, "server"),
                ContentFolder = Directory.Exists(ServerContent.BuildOf(folder)) ? ServerContent.BuildOf(folder) : content,
                ApiSecret = ConfigurationController.Instance.APIServerSecret,
                TestServices = true,
                RenewDamaged = true,
                KeepEvents = true,
            }, serverClock).GetAwaiter().GetResult();
            ConfigurationController.Instance.UseServer(server.Address, server.ContentAddress);
        }
        else
            Runtime.Device.Network = NetworkState.None;
        // What a story begins between two frames goes on in one, not beside them.
        SynchronizationContext.SetSynchronizationContext(Runtime.MainLoop);
    }

    public Runtime Runtime { get; }

    /// <summary>Warnings and errors so far. A story that means to cause some clears them.</summary>
    public IReadOnlyList<string> Complaints => complaints;

    public StatusType Scene => SceneFsm.mInstance.GetCurrSceneType();

    /// <summary>A new player has just started the program, offline unless a server is wanted.</summary>
    /// <param name="withCopies">Whether the disk has room for copies of all content that ships with the program.</param>
    public static Story Begin(bool withServer = false, DateTimeOffset? at = null, bool withCopies = false)
    {
        var story = new Story(Directory.CreateTempSubdirectory("story").FullName, withServer, device: "", at, withCopies);
        MyMain.Launch();
        return story;
    }

    /// <summary>A player who agreed to the terms long ago, and to whom nobody has to show anything, stands at the door.</summary>
    public static Story AtTheDoor(bool withServer = false, DateTimeOffset? at = null, bool withCopies = false)
    {
        var story = Begin(withServer, at, withCopies);
        PrivacyModel.Instance.SetPrivacyAgreed(true);
        story.WaitFor(() => story.Scene == StatusType.Login, "the login");
        SampleGame.KnowTheWay();
        return story;
    }

    /// <summary>The player is home for the first time.</summary>
    public static Story AtHome(bool withServer = false, bool withCopies = false)
    {
        var story = AtTheDoor(withServer, withCopies: withCopies);
        story.EnterVillage();
        return story;
    }

    /// <summary>Goes through the door into the village.</summary>
    public void EnterVillage()
    {
        Press("UILogin/PlayButton");
        WaitFor(() => Scene == StatusType.Home, "the village");
    }

    /// <summary>Goes from the village to the board.</summary>
    public void EnterBoard()
    {
        Press("UIHomeMain/Root/BottomGroup/Middle/Play");
        WaitFor(() => Scene == StatusType.Game, "the board");
    }

    /// <summary>An element of the interface by the names from its window down, such as "UILogin/PlayButton"; null when there is none to be seen.</summary>
    public SceneObject? See(string path)
    {
        var (name, rest) = path.Split('/', 2) is [var first, var below] ? (first, below) : (path, "");
        var window = UIRoot.Instance.mUIRoot.Children.LastOrDefault(child => child.IsActive && NameOf(child) == name);
        return (rest == "" ? window : window?.Find(rest)) is { IsActive: true } found ? found : null;
    }

    /// <summary>What an element says.</summary>
    public string Read(string path) => (See(path) ?? throw new InvalidOperationException(Missing(path))).GetBelow<Label>()?.Text ?? "";

    /// <summary>Taps an element as soon as it can be touched.</summary>
    public void Press(string path) => hand.Tap(Touchable(path));

    /// <summary>Whether a tap would reach an element now.</summary>
    public bool CanTouch(string path) => See(path) is { } element && CanTouch(element);

    public bool CanTouch(SceneObject element) => element.IsActive && Runtime.Input.Switch.IsOn && Reaches(element) && Hears(element);

    /// <summary>Taps one of several elements that are called the same.</summary>
    public void Press(SceneObject element)
    {
        WaitFor(() => CanTouch(element), $"\"{element.Name}\" to be touched");
        hand.Tap(element);
    }

    /// <summary>Taps twice where an element is, whatever has come there meanwhile.</summary>
    /// <param name="gap">The seconds between the two.</param>
    public void PressTwice(string path, double gap)
    {
        var place = MiddleOf(Touchable(path));
        hand.Tap(place);
        hand.Wait(gap);
        hand.Tap(place);
    }

    /// <summary>Taps an element that may be deaf now.</summary>
    public void Tap(string path) => hand.Tap(MiddleOf(See(path) ?? throw new InvalidOperationException(Missing(path))));

    /// <summary>Taps a point of the layout, counted from its lower left corner.</summary>
    public void Tap(Vector2 place) => hand.Tap(place);

    /// <summary>Drags from one point of the layout to another, counted from its lower left corner.</summary>
    public void Drag(Vector2 from, Vector2 to) => hand.Drag(from, to);

    /// <summary>Rests a finger on a point of the layout.</summary>
    public void Hold(Vector2 place, double seconds)
    {
        hand.Press(place);
        hand.Wait(seconds);
        hand.Release();
    }

    public void PressBack() => hand.Strike(KeyCode.Back);

    /// <summary>Does something in the next frame, as the game would: what it awaits then goes on in a later one, not beside them.</summary>
    public void Do(Action action)
    {
        Runtime.MainLoop.Post(action);
        hand.WaitFrames();
    }

    /// <summary>Lets time pass in the game, and looks at what has become of it.</summary>
    public void Wait(double seconds)
    {
        const double LastFrame = 1.5 / 60;
        for (var end = Runtime.Clocks.RealSeconds + seconds - LastFrame; Runtime.Clocks.RealSeconds < end;)
            PassFrame();
        hand.WaitFrames();
    }

    /// <summary>Lets time pass until something is so, also time on the wall, for files and servers take some. Fails when both have been enough.</summary>
    public void WaitFor(Func<bool> condition, string what)
    {
        var (began, start) = (Runtime.Clocks.RealSeconds, Stopwatch.GetTimestamp());
        while (!condition())
        {
            if (Runtime.Clocks.RealSeconds - began > Patience && Stopwatch.GetElapsedTime(start).TotalSeconds > WallPatience)
                throw GiveUp($"Waited in vain for {what}. The scene is {Scene}; there is {Windows()}.");
            PassFrame();
            Thread.Sleep(1);
        }
    }

    /// <summary>Lets days pass, on the server too, while the program stays as it is.</summary>
    public void Skip(TimeSpan time)
    {
        serverClock.Skip(time);
        Runtime.Clocks.Sleep(time);
    }

    /// <summary>Sets both clocks, that of the device and that of the server.</summary>
    public void SetClocks(DateTimeOffset now)
    {
        serverClock.Skip(now - serverClock.GetUtcNow());
        Runtime.Clocks.Sleep(now - Runtime.Clocks.DeviceTime);
    }

    /// <summary>Sends the save to the server, after what is on its way there.</summary>
    public void Upload()
    {
        WaitFor(() => !StorageManager.Instance.syncLock, "an earlier save to arrive");
        StorageManager.Instance.UploadProfile();
        WaitFor(() => !StorageManager.Instance.syncLock, "the save to arrive");
    }

    /// <summary>Lets what the game sends from now on take a way on which it can get lost.</summary>
    public LossyRoad TakeRoad(string path, string method = "")
    {
        road = new(server!.Address, request => request.Path == path && (method == "" || request.Headers["x-method"] == method));
        ConfigurationController.Instance.UseServer(road.Address, server.ContentAddress);
        APIManager.Instance.init();
        return road;
    }

    public void ForgetComplaints() => complaints.Clear();

    /// <summary>How much the player has of a resource, or how many of a thing wait in the reward box.</summary>
    public static int Owned(int id) =>
        UserData.Instance.IsResource(id) ? UserData.Instance.GetRes(id) : MergeManager.Instance.storageBoard.Rewards.Count(item => item.Id == id);

    /// <summary>Fails unless a step gives just these things.</summary>
    public static void Gives(IEnumerable<int> ids, IEnumerable<int> counts, Func<bool> step, string what)
    {
        var goods = ids.Zip(counts).GroupBy(static good => good.First, static good => good.Second).ToDictionary(static good => good.Key, static good => good.Sum());
        var before = goods.Keys.ToDictionary(static id => id, Owned);
        Assert.True(step(), what);
        Assert.All(goods, good => Assert.True(before[good.Key] + good.Value == Owned(good.Key), $"{what} gives something else than it shows"));
    }

    /// <summary>
    /// Ends the program and starts it again with what it left on the disk, after something happened to that; or on another device,
    /// which has a folder of its own and the same server.
    /// </summary>
    /// <param name="isKilled">The program has no time to write or send anything more.</param>
    /// <param name="isOffline">It finds no line.</param>
    public Story StartAgain(Action<string>? meanwhile = null, string device = "", bool isKilled = false, bool isOffline = false)
    {
        var left = isKilled ? Disk.Read(Path.Combine(Runtime.DataFolder!, "preferences"), Path.Combine(Runtime.DataFolder!, "saves")) : null;
        End(isKilled);
        left?.PutBack();
        meanwhile?.Invoke(folder);
        var story = new Story(folder, server != null, device, serverClock.IsDevices ? Runtime.Clocks.DeviceTime : null, withCopies);
        if (isOffline)
            story.Runtime.Device.Network = NetworkState.None;
        MyMain.Launch();
        return story;
    }

    public void Dispose()
    {
        if (!hasEnded)
        {
            End();
            Directory.Delete(folder, recursive: true);
        }
        Assert.True(complaints.Count == 0, string.Join('\n', complaints.Take(5)));
    }

    void End(bool isKilled = false)
    {
        hasEnded = true;
        process.Enter();
        if (!isKilled)
            Runtime.Quit();
        while (Runtime.IsSayingFarewell)
        {
            hand.WaitFrames();
            Thread.Sleep(1);
        }
        Runtime.Dispose();
        // What it had begun may still write into the folder.
        SpinWait.SpinUntil(() => !Runtime.MainLoop.HasErrands, millisecondsTimeout: 1000);
        SynchronizationContext.SetSynchronizationContext(null);
        road?.Dispose();
        server?.DisposeAsync().AsTask().Wait();
        SynchronizationContext.SetSynchronizationContext(outside);
        Log.Written -= Collect;
    }

    void PassFrame()
    {
        Runtime.Stage.IsDrawing = ++waited % Glimpse == 0;
        hand.WaitFrames();
        Runtime.Stage.IsDrawing = true;
    }

    SceneObject Touchable(string path)
    {
        WaitFor(() => CanTouch(path), $"\"{path}\" to be touched");
        return See(path)!;
    }

    /// <summary>Tells with the failure what was logged, which else would hide it.</summary>
    TimeoutException GiveUp(string text)
    {
        var said = string.Join('\n', complaints);
        complaints.Clear();
        return new($"{text}\n{said}");
    }

    /// <summary>An element can be touched if its middle is on the screen and nothing lies over it there.</summary>
    static bool Reaches(SceneObject element)
    {
        var middle = MiddleOf(element);
        return new Box(Vector2.Zero, Layout.Size).Contains(middle) && Runtime.Current.Interface.ElementAt(middle)?.IsBelow(element) == true;
    }

    static Vector2 MiddleOf(SceneObject element) => Interface.ToScreen(element.PointToWorld(new(element.Rect!.Local.Centre, 0)));

    /// <summary>Windows are deaf while they close, and some when they open.</summary>
    static bool Hears(SceneObject element)
    {
        for (SceneObject? around = element; around != null; around = around.Parent)
            if (around.Get<Group>() is { Interactable: false })
                return false;
        return true;
    }

    string Missing(string path) => $"There is no \"{path}\" to be seen. There is {Windows()}.";

    static string Windows() => string.Join(", ", UIRoot.Instance.mUIRoot.Children.Where(child => child.IsActive).Select(NameOf));

    /// <summary>Windows are copies of their templates, and called so.</summary>
    static string NameOf(SceneObject window) => window.Name.Replace("(Clone)", "");

    void Collect(LogLevel level, string text)
    {
        if (level >= LogLevel.Warning)
            lock (complaints)
                complaints.Add(text);
    }

    /// <summary>Room for all that a player does and fetches. Hundreds of stories would write 220 MB of copies each, and never read them.</summary>
    sealed class SmallDisk : Shell
    {
        public override long FreeSpaceAt(string folder) => 200 << 20;
    }
}
