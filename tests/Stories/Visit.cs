namespace Willowmend.Stories;

/// <summary>An event that comes to visit, with the tables that ship with the game, on the clock of the story.</summary>
static class Visit
{
    /// <summary>Announces a run of an event to a player who was here before, and for whom every event is open.</summary>
    /// <param name="tables">Instead of those that ship with the game.</param>
    public static void Announce(EventConfigManager kind, string id, DateTimeOffset from, double days, string? tables = null)
    {
        var home = Story.Save<StorageHome>();
        (home.Level, home.IsFirstLogin) = (15, true);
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

    /// <summary>Sends away whatever comes up by itself, until it is quiet.</summary>
    public static void SendAway(Story game)
    {
        for (var quiet = 0; quiet < 3; quiet++)
        {
            game.Wait(1);
            if (UIManager.Instance.GetTopPopUp() is not { } window)
                continue;
            UIManager.Instance.CloseWindow(window.WindowName, destroy: true);
            quiet = -1;
        }
    }

    /// <summary>Ends the program and starts it again at another time, with a player at the door.</summary>
    public static Story Again(Story before, DateTimeOffset now)
    {
        var game = before.StartAgain();
        game.WaitFor(() => game.Scene == StatusType.Login, "the login");
        game.Runtime.Clocks.DeviceShift += now - game.Runtime.Clocks.DeviceTime;
        return game;
    }
}
