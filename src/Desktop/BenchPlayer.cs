using System.Diagnostics;
using System.Numerics;
using Decoration;
using ZorvanSDK.Storage;

namespace Willowmend.Desktop;

/// <summary>Plays the game as a player does who knows the way: from the icon to the village, and from there to the board or into the shop.</summary>
sealed class BenchPlayer
{
    const double MostSeconds = 60;

    readonly GameWindow window;
    readonly Runtime runtime;
    readonly Hand hand;
    readonly List<(double Whole, double Game)> frames = [];
    DateTime? arrival;
    PinchMapComponent? map;
    bool isStirring;
    double stirred;

    public BenchPlayer(GameWindow window, Runtime runtime)
    {
        (this.window, this.runtime) = (window, runtime);
        hand = new(runtime, Frame);
    }

    /// <summary>What each frame so far cost this thread, in milliseconds: all of it, and the part before the first call to the graphics card.</summary>
    public IReadOnlyList<(double Whole, double Game)> Frames => frames;

    /// <summary>From the start of the program to the village, or to now if it was not played; in milliseconds on the wall.</summary>
    public double StartMilliseconds => (arrival ?? DateTime.Now).Subtract(Process.GetCurrentProcess().StartTime).TotalMilliseconds;

    /// <summary>What it cost this thread to show the shop after the tap, in milliseconds; 0 if the way did not lead there.</summary>
    public double OpenMilliseconds { get; private set; }

    /// <summary>Goes to a place; false for one that no way leads to.</summary>
    public bool GoTo(string place)
    {
        if (place is not ("home" or "board" or "store" or "village" or "match" or "windmill"))
            return false;
        Runtime.Current.Preferences.Set(PrivacyModel.GDPR, 1);
        Start.Launch(runtime);
        WaitFor(() => SceneFsm.mInstance.GetCurrSceneType() == StatusType.Login, "the login");
        SampleGame.KnowTheWay();
        if (place == "village")
            SampleGame.RestoreVillage(areas: 9);
        Press(UINameConst.UILogin, "PlayButton", StatusType.Home);
        arrival = DateTime.Now;
        if (place == "village")
            map = DecoManager.Instance.CurrentWorld!.PinchMap;
        if (place == "board")
        {
            SampleGame.FillBoard();
            Press(UINameConst.UIMainHome, "Root/BottomGroup/Middle/Play", StatusType.Game);
        }
        if (place == "store")
            OpenStore();
        if (place is "match" or "windmill")
            EnterLevel();
        isStirring = place == "windmill";
        return true;
    }

    /// <summary>Turns the list of the shop as fast as a hand can, flies over the restored village from end to end and back, or keeps the heap of the ferry in motion.</summary>
    public void Scroll(double seconds)
    {
        if (isStirring && (seconds < stirred || seconds > stirred + 0.7))
        {
            stirred = seconds;
            foreach (var thing in TMatch.TMatchItemSystem.Instance.Items)
                thing.Shuffle();
        }
        else if (map != null)
        {
            var part = (float)(1 - Math.Cos(seconds * 1.5)) / 2;
            map.FocusTargetPosition(Vector2.Lerp(new(-5, -9), new(21, 28), part), map.MaxCameraSize / map.OriginCameraSize, clamp: true);
        }
        else if (UIStoreController.Instance is { } shop)
            shop.Object.GetBelow<ScrollArea>()!.VerticalPosition = (float)(Math.Cos(seconds * 2) + 1) / 2;
    }

    /// <summary>Opens the shop with all of its sections filled, for the first time since the start.</summary>
    void OpenStore()
    {
        SampleGame.FillPurse();
        Gallery.ShopSheet.Fill();
        // What was loaded for the village is on its way to the graphics card, while a player still looks around.
        hand.Wait(2);
        var start = SystemClocks.ThreadMilliseconds;
        Tap(UINameConst.UIMainHome, "Root/Views/MainGroup/RightGroup/ButtonShop");
        WaitFor(() => UIStoreController.Instance != null, "the shop");
        Frame();
        OpenMilliseconds = SystemClocks.ThreadMilliseconds - start;
    }

    /// <summary>Goes to the ferry, whose deck is full, and takes a thing.</summary>
    void EnterLevel()
    {
        const int Level = 60;
        var save = Saved.TMatch;
        (save.MainLevel, save.IsUnlock) = (Level, true);
        OutsideGuide.DecoGuideManager.Instance.OpenGuide = false;
        TMatch.TMatchModel.Instance.Enter();
        WaitFor(() => SceneFsm.mInstance.GetCurrSceneType() == StatusType.TripleMatchEntry, "the landing");
        hand.Wait(2);
        // By itself, for news may lie over the landing's button; in a frame, as all that a player opens.
        runtime.MainLoop.Post(static () => TMatch.UIViewSystem.Instance.Open<TMatch.UITMatchLevelPrepareView>());
        hand.Wait(2);
        hand.Tap(TMatch.UIViewSystem.Instance.Get<TMatch.UITMatchLevelPrepareView>()!.FindObj("Root/Root1/PlayButton")!);
        WaitFor(() => TMatch.UIViewSystem.Instance.Get<TMatch.UITMatchMainController>() is { Tasks.Count: > 0 }, "the heap");
        hand.Wait(2);
        hand.Tap(TMatch.TMatchEnvSystem.Instance.Camera.ToScreen(TMatch.TMatchItemSystem.Instance.Items[^1].Obj.Position).AsVector2());
        hand.Wait(2);
    }

    void Frame()
    {
        var start = SystemClocks.ThreadMilliseconds;
        var isShown = window.Play(runtime);
        var played = SystemClocks.ThreadMilliseconds;
        if (isShown)
            window.Show(runtime);
        frames.Add((SystemClocks.ThreadMilliseconds - start, played - start));
    }

    /// <summary>Presses a button as soon as it can be touched, and waits until the player has arrived where it leads.</summary>
    void Press(string window, string button, StatusType to)
    {
        Tap(window, button);
        WaitFor(() => SceneFsm.mInstance.GetCurrSceneType() == to, to.ToString());
    }

    void Tap(string window, string button)
    {
        WaitFor(() => ButtonOf() is { IsActive: true } found && runtime.Input.Switch.IsOn && Reaches(found), button);
        hand.Tap(ButtonOf()!);

        SceneObject? ButtonOf() => UIManager.Instance.GetOpenedWindowByPath(window)?.Object.Find(button);
    }

    static bool Reaches(SceneObject button) =>
        Runtime.Current.Interface.ElementAt(Interface.ToScreen(button.Position))?.IsBelow(button) == true;

    void WaitFor(Func<bool> condition, string what)
    {
        for (var start = Stopwatch.GetTimestamp(); !condition(); Frame())
            if (Stopwatch.GetElapsedTime(start).TotalSeconds > MostSeconds)
                throw new TimeoutException($"Waited in vain for {what}.");
    }
}
