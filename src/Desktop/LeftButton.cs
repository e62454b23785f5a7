using System.Numerics;

namespace Willowmend.Desktop;

/// <summary>
/// Presses and lifts a finger as the left button goes down and up, each time where the mouse was then. The screen tells that
/// best; the graphics library is believed where the screen says nothing, as it does of some touch screens.
/// </summary>
sealed class LeftButton
{
    /// <summary>What both tell of reaches one of them up to so many frames after the other.</summary>
    const int Apart = 2;

    /// <summary>For so many frames more a press that the one told of may come from the other.</summary>
    int fromLibrary, fromScreen;

    /// <summary>The button that is down now is the library's word alone, or somebody else's click.</summary>
    bool isLibrarys, isForeign;

    /// <param name="heard">What the screen told of since the last frame, at places of the layout.</param>
    /// <param name="isPressSeen">The library tells of a press.</param>
    /// <param name="isLiftSeen">The library tells that the button is up again.</param>
    /// <param name="isHere">The mouse is over the window, so that clicks are meant for it.</param>
    /// <param name="mouse">Where the mouse is by now.</param>
    public void Report(Input to, IEnumerable<Click> heard, bool isPressSeen, bool isLiftSeen, bool isHere, Vector2 mouse)
    {
        foreach (var click in heard)
            if (click.IsPress)
                Press(to, click.Place, isHere || isPressSeen);
            else if (!isForeign)
            {
                to.Move(click.Place);
                to.Lift();
            }
        if (isPressSeen && fromLibrary == 0)
        {
            (isLibrarys, fromScreen) = (true, Apart + 1);
            to.Press(mouse);
        }
        if (isLiftSeen && isLibrarys)
        {
            isLibrarys = false;
            to.Lift();
        }
        (fromLibrary, fromScreen) = (Math.Max(0, fromLibrary - 1), Math.Max(0, fromScreen - 1));
    }

    void Press(Input to, Vector2 place, bool isHere)
    {
        isForeign = !isHere || fromScreen > 0;
        fromScreen = 0;
        if (isForeign)
            return;
        fromLibrary = Apart + 1;
        to.Press(place);
    }
}
