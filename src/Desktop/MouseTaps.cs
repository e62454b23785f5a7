using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Willowmend.Desktop;

/// <summary>The left button went down or up.</summary>
readonly record struct Click(bool IsPress, Vector2 Place);

/// <summary>
/// Hears of each click at the moment it happens, and where the mouse was then. The graphics library only tells once in a frame
/// whether the button is down and where the mouse is by now. Where the screen cannot be asked, there is nothing to hear.
/// </summary>
sealed unsafe partial class MouseTaps
{
    const string Extension = "XInputExtension";
    const int AllMasters = 1;
    const int ExtensionEvent = 35;
    const int ButtonPress = 15;
    const int ButtonRelease = 16;
    const int LeftButton = 1;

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

    readonly ConcurrentQueue<Click> clicks = new();

    public MouseTaps()
    {
        if (OperatingSystem.IsLinux())
            new Thread(Listen) { IsBackground = true, Name = "Mouse" }.Start();
        else
            WindowMessages.Clicked = clicks.Enqueue;
    }

    /// <summary>The oldest click that nobody took yet, at its place on the whole screen.</summary>
    public bool TryTake(out Click click) => clicks.TryDequeue(out click);

    public void Forget() => clicks.Clear();

    void Listen()
    {
        try
        {
            var screen = OpenScreen(null);
            if (screen == 0 || FindExtension(screen, Extension, out var extension, out _, out _) == 0)
                return;
            var kinds = stackalloc byte[] { 0, 1 << (ButtonPress & 7), 1 << (ButtonRelease & 7), 0 };
            _ = AskFor(screen, RootOf(screen), new Wanted { Device = AllMasters, Length = 4, Kinds = kinds }, 1);
            while (true)
                Read(screen, extension);
        }
        catch (DllNotFoundException) { }
    }

    /// <summary>Waits for what happens next.</summary>
    void Read(nint screen, int extension)
    {
        ScreenEvent happened;
        _ = ReadNext(screen, &happened);
        var told = (ExtensionData*)&happened;
        if (told->Type != ExtensionEvent || told->Extension != extension || ReadData(screen, told) == 0)
            return;
        if (((ButtonData*)told->Data)->Button == LeftButton)
        {
            _ = FindMouse(screen, RootOf(screen), out _, out _, out var x, out var y, out _, out _, out _);
            clicks.Enqueue(new(told->Kind == ButtonPress, new(x, y)));
        }
        FreeData(screen, told);
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XOpenDisplay", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint OpenScreen(string? name);

    [LibraryImport("libX11.so.6", EntryPoint = "XDefaultRootWindow")]
    private static partial nuint RootOf(nint screen);

    [LibraryImport("libX11.so.6", EntryPoint = "XQueryExtension", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int FindExtension(nint screen, string name, out int number, out int firstEvent, out int firstError);

    [LibraryImport("libX11.so.6", EntryPoint = "XQueryPointer")]
    private static partial int FindMouse(nint screen, nuint window, out nuint root, out nuint child, out int x, out int y, out int xInWindow, out int yInWindow, out uint buttons);

    [LibraryImport("libXi.so.6", EntryPoint = "XISelectEvents")]
    private static partial int AskFor(nint screen, nuint window, in Wanted wanted, int count);

    [LibraryImport("libX11.so.6", EntryPoint = "XNextEvent")]
    private static partial int ReadNext(nint screen, ScreenEvent* into);

    [LibraryImport("libX11.so.6", EntryPoint = "XGetEventData")]
    private static partial int ReadData(nint screen, ExtensionData* of);

    [LibraryImport("libX11.so.6", EntryPoint = "XFreeEventData")]
    private static partial void FreeData(nint screen, ExtensionData* of);
}
