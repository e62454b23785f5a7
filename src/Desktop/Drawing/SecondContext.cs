using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Willowmend.Desktop.Drawing;

/// <summary>
/// A way to the graphics card for another thread, which shares all textures with the window. Only Linux has one so far;
/// elsewhere the window has to send everything itself.
/// </summary>
sealed unsafe partial class SecondContext : IDisposable
{
    const int ConfigId = 0x8013, ScreenNumber = 0x800C;
    const int MajorVersion = 0x2091, MinorVersion = 0x2092, Profile = 0x9126, CoreProfile = 1;
    const int Flat = 0x0DE1, LastLevel = 0x813D, FourBytes = 0x8058, Colours = 0x1908, Bytes = 0x1401;

    record struct Refusal(int Type, nint Screen, nuint Thing, nuint Serial, byte Reason, byte Request, byte Part);

    readonly nint screen;
    readonly nint context;

    SecondContext(nint screen, nint context) => (this.screen, this.context) = (screen, context);

    /// <summary>Prepares one for another thread. Call it on the window's thread; null where there can be none.</summary>
    public static Func<SecondContext?>? Plan()
    {
        if (!OperatingSystem.IsLinux())
            return null;
        try
        {
            var (screen, first) = (CurrentScreen(), CurrentContext());
            if (screen == 0
                || first == 0
                || Ask(screen, first, ConfigId, out var config) != 0
                || Ask(screen, first, ScreenNumber, out var number) != 0)
                return null;
            // Left to itself, the screen's library ends the program when a driver refuses.
            _ = HandleRefusals(&Note);
            return () => Begin(screen, number, config, first);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            return null;
        }
    }

    /// <summary>
    /// Makes a texture of a picture and the smaller copies behind it, and answers its number. It says first how many levels come:
    /// drivers that draw on the processor otherwise keep the picture twice until it is seen.
    /// </summary>
    public uint Load(byte* pixels, int width, int height, int levels)
    {
        MakeTextures(1, out var made);
        Choose(Flat, made);
        Set(Flat, LastLevel, levels - 1);
        for (var level = 0; level < levels; level++)
        {
            Send(Flat, level, FourBytes, width, height, 0, Colours, Bytes, pixels);
            pixels += width * height * 4;
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        }
        return made;
    }

    /// <summary>Returns once the card has all that this thread sent, so that the window may use it.</summary>
    public void Settle() => Finish();

    public void Dispose()
    {
        _ = Use(screen, 0, 0, 0);
        Destroy(screen, context);
    }

    /// <summary>Makes a context like the window's and uses it on this thread from now on.</summary>
    static SecondContext? Begin(nint screen, int number, int config, nint first)
    {
        // This came late to the screen's library. Not every one shows it, but all find it by its name.
        var make = (delegate* unmanaged[Cdecl]<nint, nint, nint, int, int*, nint>)Find("glXCreateContextAttribsARB");
        if (make == null)
            return null;
        var wanted = stackalloc[] { ConfigId, config, 0 };
        var configs = FindConfigs(screen, number, wanted, out var count);
        if (count == 0)
            return null;
        var like = stackalloc[] { MajorVersion, 3, MinorVersion, 3, Profile, CoreProfile, 0 };
        var made = make(screen, *configs, first, 1, like);
        _ = Free(configs);
        return made != 0 && Use(screen, 0, 0, made) != 0 ? new(screen, made) : null;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Note(nint screen, Refusal* refusal)
    {
        Log.Warning($"The screen refused request {refusal->Request}.{refusal->Part} with error {refusal->Reason}");
        return 0;
    }

    [LibraryImport("libGL.so.1", EntryPoint = "glXGetCurrentDisplay")]
    private static partial nint CurrentScreen();

    [LibraryImport("libGL.so.1", EntryPoint = "glXGetCurrentContext")]
    private static partial nint CurrentContext();

    [LibraryImport("libGL.so.1", EntryPoint = "glXQueryContext")]
    private static partial int Ask(nint screen, nint context, int what, out int answer);

    [LibraryImport("libGL.so.1", EntryPoint = "glXChooseFBConfig")]
    private static partial nint* FindConfigs(nint screen, int number, int* wanted, out int count);

    [LibraryImport("libGL.so.1", EntryPoint = "glXGetProcAddressARB", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Find(string function);

    [LibraryImport("libGL.so.1", EntryPoint = "glXMakeContextCurrent")]
    private static partial int Use(nint screen, nint drawnTo, nint readFrom, nint context);

    [LibraryImport("libGL.so.1", EntryPoint = "glXDestroyContext")]
    private static partial void Destroy(nint screen, nint context);

    [LibraryImport("libGL.so.1", EntryPoint = "glGenTextures")]
    private static partial void MakeTextures(int count, out uint made);

    [LibraryImport("libGL.so.1", EntryPoint = "glBindTexture")]
    private static partial void Choose(int kind, uint texture);

    [LibraryImport("libGL.so.1", EntryPoint = "glTexParameteri")]
    private static partial void Set(int kind, int what, int value);

    [LibraryImport("libGL.so.1", EntryPoint = "glTexImage2D")]
    private static partial void Send(int kind, int level, int kept, int width, int height, int border, int given, int type, byte* pixels);

    [LibraryImport("libGL.so.1", EntryPoint = "glFinish")]
    private static partial void Finish();

    [LibraryImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    private static partial nint HandleRefusals(delegate* unmanaged[Cdecl]<nint, Refusal*, int> by);

    [LibraryImport("libX11.so.6", EntryPoint = "XFree")]
    private static partial int Free(nint* configs);
}
