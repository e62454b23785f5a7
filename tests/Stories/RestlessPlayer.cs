using System.Diagnostics;

namespace Willowmend.Stories;

/// <summary>
/// Somebody who does what nobody thought of: touches, drags and goes back at any moment, also in the middle of flights, films and
/// lessons, loses the line, ends the program or has it killed, and goes on with another device. He notices when nothing can
/// be touched any more, when he owns something else than he was told, and when the log complains.
/// </summary>
sealed partial class RestlessPlayer : IDisposable
{
    const int Visits = 4, MovesPerVisit = 25, Told = 60;

    /// <summary>Seconds in the game, and on the wall, after which he calls it dead.</summary>
    const double Patience = 30, WallPatience = 20;

    readonly Random chance;
    readonly List<string> path = [];
    readonly Books books = new();
    readonly string who;
    Story game;
    string device = "";

    public RestlessPlayer(int seed)
    {
        chance = new(seed);
        who = $"Restless player {seed}";
        var morning = new DateTimeOffset(2026, 1, 5, 8, 30, 0, TimeSpan.Zero).AddDays(seed % 28);
        game = seed % 3 == 0 ? Story.Begin(withServer: true, morning) : Story.AtTheDoor(withServer: true, morning);
        if (seed % 3 == 0)
            return;
        Settle(areas: seed % 3 == 1 ? 2 : 99);
        game.EnterVillage();
    }

    DateTimeOffset Now => game.Runtime.Clocks.DeviceTime;

    static UIWindow? Top => UIManager.Instance.GetTopPopUp();

    public void Walk(int days)
    {
        for (var visit = 0; visit < days * Visits; visit++)
        {
            foreach (var resource in (ReadOnlySpan<UserData.ResourceId>)[UserData.ResourceId.Coin, UserData.ResourceId.RareDecoCoin, UserData.ResourceId.Energy])
                UserData.Instance.AddRes((int)resource, chance.Next(300), new(ItemChangeReason.Debug));
            EventDispatcher.Instance.DispatchEventImmediately(new WalletChanged());
            for (var i = 0; i < MovesPerVisit; i++)
            {
                Do(PickMove());
                Look();
            }
            Rest();
            game.Skip(TimeSpan.FromHours(24.0 / Visits));
        }
    }

    public void Dispose()
    {
        game.ForgetComplaints();
        game.Dispose();
    }

    /// <summary>He has lived here for a while.</summary>
    static void Settle(int areas)
    {
        SampleGame.RestoreVillage(areas);
        var home = Saved.Home;
        (home.Level, home.HasBeenHome) = (10 + 5 * Math.Min(areas, 10), true);
        SampleGame.FillOrders(230);
        Saved.TMatch.IsUnlock = true;
    }

    void Do((string Name, Action Act) move)
    {
        path.Add($"{Now:dd HH:mm:ss} {game.Scene} {Top?.GetType().Name}: {move.Name}");
        var isChoosingVillage = Top is UIPopupConfirmProgressController;
        try
        {
            move.Act();
            if (isChoosingVillage)
                books.Begin();
        }
        catch (TimeoutException error)
        {
            Fail(error.Message);
        }
    }

    /// <summary>Whatever he notices ends the walk.</summary>
    void Look()
    {
        if (game.Runtime.IsQuitting)
            StartAgain();
        if (game.Complaints.Count > 0)
            Fail($"The log complains: {game.Complaints[0]}");
        if (books.FindError() is { } error)
            Fail(error);
        var (latest, began) = (game.Runtime.Clocks.RealSeconds + Patience, Stopwatch.GetTimestamp());
        while (!CanDoSomething())
        {
            if (game.Runtime.Clocks.RealSeconds > latest && Stopwatch.GetElapsedTime(began).TotalSeconds > WallPatience)
                Fail("Nothing can be touched");
            game.Wait(0.1);
        }
    }

    void Fail(string what) => Assert.Fail($"{who}: {what}\n{string.Join('\n', path.TakeLast(Told))}\nNow he is in {game.Scene} at {Top}");
}
