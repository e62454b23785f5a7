using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Willowmend.Desktop;

/// <summary>
/// Hears what Windows tells the window, on the window's thread while that takes in what the player did. The graphics library keeps
/// two things to itself: a finger's tap, whose down and up come together, and that the player signs out.
/// </summary>
static unsafe partial class WindowMessages
{
    const int Procedure = -4;
    const uint SessionEnds = 0x16, LeftDown = 0x201, LeftUp = 0x202;

    /// <summary>Who was told before.</summary>
    static nint library;

    /// <summary>Takes each click, at its place on the whole screen.</summary>
    public static Action<Click>? Clicked { get; set; }

    /// <summary>Does what is left to do. Windows may end the program as soon as it returns.</summary>
    public static Action? SessionEnding { get; set; }

    /// <summary>Begins to listen. The window is open.</summary>
    public static void Follow() => library = SetProcedure((nint)Raylib.GetWindowHandle(), Procedure, &Hear);

    [UnmanagedCallersOnly]
    static nint Hear(nint window, uint message, nint detail, nint place)
    {
        try
        {
            if (message is LeftDown or LeftUp)
                Clicked?.Invoke(new(message == LeftDown, Raylib.GetWindowPosition() + new Vector2((short)place, (short)(place >> 16))));
            else if (message == SessionEnds && detail != 0)
                SessionEnding?.Invoke();
        }
        catch (Exception error)
        {
            // None may pass through the system.
            Log.Error("Something went wrong with what Windows told the window", error);
        }
        return Tell(library, window, message, detail, place);
    }

    [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint SetProcedure(nint window, int what, delegate* unmanaged<nint, uint, nint, nint, nint> to);

    [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
    private static partial nint Tell(nint procedure, nint window, uint message, nint detail, nint place);
}
