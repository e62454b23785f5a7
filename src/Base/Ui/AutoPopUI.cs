using System.Reflection;

/// <summary>One turn in the queues of windows that come up by themselves.</summary>
/// <param name="Show">Opens something if there is reason to, and says whether it did.</param>
/// <param name="Windows">All that it may open; the queue waits until none of them is open.</param>
public sealed record AutoPopUI(Func<bool> Show, params string[] Windows)
{
    /// <summary>If it opens something, nothing else comes after it.</summary>
    public bool IsSingle { get; init; }

    /// <summary>It asks for money, and shares its pause with all others that do.</summary>
    public bool IsOffer { get; init; }

    /// <summary>
    /// It gives something, or tells what the player has to know. Anything else stays away on a day on which he has looked there already,
    /// and for some minutes once enough has come up.
    /// </summary>
    public bool IsOwed { get; init; }

    /// <summary>It tells now what the player has not heard of, such as an event that has begun. It does not matter what he saw there before.</summary>
    public Func<bool> IsNew { get; init; } = static () => false;

    /// <summary>What is owed comes first, then what is new, then the rest.</summary>
    public int Rank => IsOwed ? 0 : IsNew() ? 1 : 2;

    /// <summary>It may come up several times a day.</summary>
    public bool ComesOften { get; init; }

    /// <summary>It tells how something ended. One of these is enough for a visit; the others wait for the next one.</summary>
    public bool TellsOfEnd { get; init; }

    /// <summary>Its place when the player comes home from the board or another game. Nothing comes up without one; of the same rank, the lowest come first.</summary>
    public int? BackHome { get; init; }

    /// <summary>Its place when he comes home for the first time in this run.</summary>
    public int? FirstHome { get; init; }

    /// <summary>Its place when there is reason to while he stands in the village.</summary>
    public int? Staying { get; init; }

    /// <summary>Its place when he comes to the board.</summary>
    public int? EnterGame { get; init; }

    /// <summary>Its place at the board, between two orders.</summary>
    public int? BetweenOrders { get; init; }

    /// <summary>Its place after a new level.</summary>
    public int? LevelUp { get; init; }

    /// <summary>Its place among what the player earned before the game could thank for it.</summary>
    public int? DayRetrieve { get; init; }

    public bool IsOpen => Array.Exists(Windows, static path => UIManager.Instance.GetOpenedWindowByPath(path) is { IsActive: true });

    /// <summary>The turn of a window that knows its time. One that is still to come lets it pass.</summary>
    public static AutoPopUI Of(string window, params string[] others) => new(Finder(window, typeof(IPopsUp), nameof(IPopsUp.CanShowUI)), [window, .. others]);

    /// <summary>The turn of a window after a new level.</summary>
    public static AutoPopUI AtNewLevel(string window, params string[] others) =>
        new(Finder(window, typeof(IPopsUpAtNewLevel), nameof(IPopsUpAtNewLevel.CanShowUILevelUp)), [window, .. others]);

    static Func<bool> Finder(string window, Type kind, string name) =>
        UIManager.ControllerOf(window)?.Type is { } type && type.IsAssignableTo(kind)
            ? type.GetMethod(name, BindingFlags.Public | BindingFlags.Static)!.CreateDelegate<Func<bool>>()
            : static () => false;
}
