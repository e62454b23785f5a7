namespace Willowmend.Stories;

/// <summary>An event that comes to visit, with the tables that ship with the game, on the clock of the story.</summary>
static class Visit
{
    /// <summary>Announces a run of an event to a player who was here before, and for whom every event is open.</summary>
    /// <param name="tables">Instead of those that ship with the game.</param>
    /// <param name="isEnded">Somebody has ended it before its time.</param>
    public static void Announce(EventConfigManager kind, string id, DateTimeOffset from, double days, string? tables = null, bool isEnded = false)
    {
        var home = Saved.Home;
        (home.Level, home.HasBeenHome) = (15, true);
        if (TaskModuleManager.Instance.CompleteTaskNum == 0)
            SampleGame.FillOrders(230);
        ActivityManager.Instance.ParseActivityServerData(new()
        {
            Activities =
            {
                new ResActivity
                {
                    ActivityId = id,
                    ActivityType = kind.Type,
                    StartTime = (ulong)from.AddMinutes(-1).ToUnixTimeMilliseconds(),
                    EndTime = (ulong)from.AddDays(days).ToUnixTimeMilliseconds(),
                    ManualEnd = isEnded,
                    Config = tables ?? File.ReadAllText(Path.Combine(Checkout.Folder, $"content/events/{kind.FileName}.json")),
                },
            },
        });
    }

    /// <summary>Waits for a window that comes up by itself, and sends others away that come before it.</summary>
    public static void Meet(Story game, string window) => game.WaitFor(() =>
    {
        if (UIManager.Instance.GetTopPopUp() is { IsClosing: false } top && !top.WindowName.EndsWith("/" + window, StringComparison.Ordinal))
            UIManager.Instance.CloseWindow(top.WindowName, destroy: true);
        return game.See(window) != null;
    }, window);

    /// <summary>Sends away whatever comes up by itself, until it is quiet, and names it.</summary>
    public static List<string> SendAway(Story game)
    {
        var seen = new List<string>();
        for (var quiet = 0; quiet < 3; quiet++)
        {
            game.Wait(1);
            if (UIManager.Instance.GetTopPopUp() is not { } window)
                continue;
            seen.Add(NameOf(window));
            UIManager.Instance.CloseWindow(window.WindowName, destroy: true);
            quiet = -1;
        }
        return seen;
    }

    /// <summary>Takes the present of the day, sends all other windows away until it is quiet, and names those that came up by themselves.</summary>
    /// <param name="isLedTo">Asked of each window: whether something else brought it, such as the answer to the one before.</param>
    public static List<string> AnswerAll(Story game, Func<string, bool> isLedTo)
    {
        var seen = new List<string>();
        for (var quiet = 0; quiet < 3; quiet++)
        {
            game.Wait(1);
            if (UIManager.Instance.GetTopPopUp() is not { IsClosing: false } window)
                continue;
            quiet = -1;
            var name = NameOf(window);
            if (!isLedTo(name) && name != "UIPopupReward" && !seen.Contains(name))
                seen.Add(name);
            if (game.CanTouch("UIPopupReward/Root/getRward"))
                game.Press("UIPopupReward/Root/getRward");
            else if (game.CanTouch("UIDailyBouns/Root/Button"))
                game.Press("UIDailyBouns/Root/Button");
            else if (name != "UIPopupReward")
                game.PressBack();
        }
        return seen;
    }

    /// <summary>Ends the program and starts it again at another time, with a player at the door.</summary>
    public static Story Again(Story before, DateTimeOffset now)
    {
        var game = before.StartAgain();
        game.WaitFor(() => game.Scene == StatusType.Login, "the login");
        game.Runtime.Clocks.Sleep(now - game.Runtime.Clocks.DeviceTime);
        return game;
    }

    static string NameOf(UIWindow window) => window.WindowName[(window.WindowName.LastIndexOf('/') + 1)..];
}
