using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Willowmend.Desktop;

/// <summary>
/// Finds taps that begin and end between two frames, as a touch pad makes them. The graphics library only tells whether the
/// button is down now, so the screen itself is asked for what happened. Where it cannot tell, there is nothing to find.
/// </summary>
sealed unsafe partial class MouseTaps : IDisposable
{
    const string Extension = "XInputExtension";
    const int AllMasters = 1;
    const int ExtensionEvent = 35;
    const int ButtonPress = 15;
    const int ButtonRelease = 16;
    const int LeftButton = 1;

    /// <summary>The library may learn of a press one frame later than this does.</summary>
    const int FramesOfGrace = 1;

    [InlineArray(24)]
    struct ScreenEvent
    {
        long first;
    }

    record struct ExtensionData(int Type, nuint Serial, int IsSent, nint Screen, int Extension, int Kind, uint Cookie, nint Data);
    record struct ButtonData(int Type, nuint Serial, int IsSent, nint Screen, int Extension, int Kind, nuint Time, int Device, int Source, int Button);

    struct Wanted
    {
        internal int Device;
        internal int Length;
        internal byte* Kinds;
    }

    readonly nint screen;
    readonly int extension;
    bool isDown;
    int? framesSincePress;

    public MouseTaps()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            screen = OpenScreen(null);
            if (screen == 0 || FindExtension(screen, Extension, out extension, out _, out _) == 0)
                return;
            var kinds = stackalloc byte[] { 0, 1 << (ButtonPress & 7), 1 << (ButtonRelease & 7), 0 };
            _ = AskFor(screen, RootOf(screen), new Wanted { Device = AllMasters, Length = 4, Kinds = kinds }, 1);
            _ = Flush(screen);
        }
        catch (DllNotFoundException) { }
    }

    /// <summary>True once for each tap that the library missed. Ask in every frame.</summary>
    /// <param name="isPressSeen">The library has told of a press in this frame.</param>
    public bool Missed(bool isPressSeen)
    {
        framesSincePress++;
        if (screen != 0)
            while (CountWaiting(screen) > 0)
                Read();
        if (isPressSeen)
            framesSincePress = null;
        if (isDown || !(framesSincePress > FramesOfGrace))
            return false;
        framesSincePress = null;
        return true;
    }

    public void Dispose()
    {
        if (screen != 0)
            _ = CloseScreen(screen);
    }

    void Read()
    {
        ScreenEvent happened;
        _ = ReadNext(screen, &happened);
        var told = (ExtensionData*)&happened;
        if (told->Type != ExtensionEvent || told->Extension != extension || ReadData(screen, told) == 0)
            return;
        if (((ButtonData*)told->Data)->Button == LeftButton)
        {
            isDown = told->Kind == ButtonPress;
            if (isDown)
                framesSincePress = 0;
        }
        FreeData(screen, told);
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint OpenScreen(string? name);

    [LibraryImport("libX11.so.6", EntryPoint = "XCloseDisplay")]
    private static partial int CloseScreen(nint screen);

    [LibraryImport("libX11.so.6", EntryPoint = "XDefaultRootWindow")]
    private static partial nuint RootOf(nint screen);

    [LibraryImport("libX11.so.6", EntryPoint = "XQueryExtension", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int FindExtension(nint screen, string name, out int number, out int firstEvent, out int firstError);

    [LibraryImport("libXi.so.6", EntryPoint = "XISelectEvents")]
    private static partial int AskFor(nint screen, nuint window, in Wanted wanted, int count);

    [LibraryImport("libX11.so.6", EntryPoint = "XFlush")]
    private static partial int Flush(nint screen);

    [LibraryImport("libX11.so.6", EntryPoint = "XPending")]
    private static partial int CountWaiting(nint screen);

    [LibraryImport("libX11.so.6", EntryPoint = "XNextEvent")]
    private static partial int ReadNext(nint screen, ScreenEvent* into);

    [LibraryImport("libX11.so.6", EntryPoint = "XGetEventData")]
    private static partial int ReadData(nint screen, ExtensionData* of);

    [LibraryImport("libX11.so.6", EntryPoint = "XFreeEventData")]
    private static partial void FreeData(nint screen, ExtensionData* of);
}
