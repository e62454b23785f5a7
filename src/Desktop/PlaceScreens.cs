using Deco.Node;
using Decoration;
using Gameplay;

namespace Willowmend.Desktop;

/// <summary>What the player sees of a place: its price, its looks, and what a closed area says.</summary>
static class PlaceScreens
{
    const int Mailbox = 101001, Path = 101003, Bridge = 102001;

    public static readonly Screen[] All =
    [
        new("place-buy", () => Pick(Mailbox)),
        new("place-looks", () => Pick(Path, isOwned: true)),
        new("place-closed", () => Pick(Bridge)) { Settles = 3 },
        new("place-preview", Preview) { Settles = 3 },
        new("place-held", Hold) { Settles = 0.3 },
    ];

    /// <summary>Shows looks at their places, as an event does that gives them.</summary>
    static void Preview()
    {
        Screens.ShowHome();
        EventDispatcher.Instance.DispatchEvent(new LooksPreviewed([1010053, 1010083]));
    }

    /// <summary>Shows the arrow that fills while a finger rests on a place.</summary>
    static void Hold()
    {
        Screens.ShowHome();
        EventDispatcher.Instance.DispatchEvent(new LongPressArrowShown(new(186, 600)));
    }

    static void Pick(int place, bool isOwned = false)
    {
        Screens.ShowHome();
        UserData.Instance.SetRes((int)UserData.ResourceId.Coin, 96, default);
        var node = DecoManager.Instance.FindNode(place)!;
        if (isOwned)
            node.Buy();
        DecoManager.Instance.SelectNode(node);
    }
}
