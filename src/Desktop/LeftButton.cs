using System.Numerics;

namespace Willowmend.Desktop;

/// <summary>
/// Presses and lifts a finger as the left button goes down and up, each time where the mouse was then. The screen tells that
/// best; the graphics library is believed where the screen says nothing, as it does of some touch screens.
/// </summary>
sealed class LeftButton
{
    /// <summary>The screen and the library report the same press up to this many frames apart.</summary>
    const int Apart = 2;

    /// <summary>Frames in which a press from the library, or from the screen, is the one that the other has reported already.</summary>
    int libraryRepeats, screenRepeats;

    /// <summary>Whether only the library has reported the press that lasts now, and whether the screen's is none of ours or a repetition.</summary>
    bool isFromLibrary, isIgnored;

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
            else if (!isIgnored)
            {
                to.Move(click.Place);
                to.Lift();
            }
        if (isPressSeen && libraryRepeats == 0)
        {
            (isFromLibrary, screenRepeats) = (true, Apart + 1);
            to.Press(mouse);
        }
        if (isLiftSeen && isFromLibrary)
        {
            isFromLibrary = false;
            to.Lift();
        }
        (libraryRepeats, screenRepeats) = (Math.Max(0, libraryRepeats - 1), Math.Max(0, screenRepeats - 1));
    }

    void Press(Input to, Vector2 place, bool isHere)
    {
        isIgnored = !isHere || screenRepeats > 0;
        screenRepeats = 0;
        if (isIgnored)
            return;
        libraryRepeats = Apart + 1;
        to.Press(place);
    }
}
