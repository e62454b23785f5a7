/// <summary>What the player sees of a place: its price, its looks, and what a closed area says.</summary>
sealed class PlaceMoments : IPictured
{
    const int Mailbox = 101001, Path = 101003, Bridge = 102001;

    public static IEnumerable<Moment> Moments =>
    [
        new("place-buy", () => Pick(Mailbox)),
        new("place-looks", () => Pick(Path, isOwned: true)),
        new("place-closed", () => Pick(Bridge)) { Settles = 3 },
        new("place-preview", Preview) { Settles = 3 },
        new("place-held", Hold) { Settles = 0.3 },
    ];

    /// <summary>Shows looks at their places, as an event does that gives them.</summary>
    static void Preview() => EventDispatcher.Instance.DispatchEvent(new LooksPreviewed([1010053, 1010083]));

    /// <summary>Shows the arrow that fills while a finger rests on a place.</summary>
    static void Hold() => EventDispatcher.Instance.DispatchEvent(new LongPressArrowShown(new(186, 600)));

    static void Pick(int place, bool isOwned = false)
    {
        UserData.Instance.SetRes((int)UserData.ResourceId.Coin, 96, default);
        var node = DecoManager.Instance.FindNode(place)!;
        if (isOwned)
            node.Buy();
        DecoManager.Instance.SelectNode(node);
    }
}
