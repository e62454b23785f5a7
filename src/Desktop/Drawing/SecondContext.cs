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
            return () => Begin(screen, number, config, first);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            return null;
        }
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
        var wanted = stackalloc[] { ConfigId, config, 0 };
        var configs = FindConfigs(screen, number, wanted, out var count);
        if (count == 0)
            return null;
        var like = stackalloc[] { MajorVersion, 3, MinorVersion, 3, Profile, CoreProfile, 0 };
        var made = Make(screen, *configs, first, 1, like);
        _ = Free(configs);
        return made != 0 && Use(screen, 0, 0, made) != 0 ? new(screen, made) : null;
    }

    [LibraryImport("libGL.so.1", EntryPoint = "glXGetCurrentDisplay")]
    private static partial nint CurrentScreen();

    [LibraryImport("libGL.so.1", EntryPoint = "glXGetCurrentContext")]
    private static partial nint CurrentContext();

    [LibraryImport("libGL.so.1", EntryPoint = "glXQueryContext")]
    private static partial int Ask(nint screen, nint context, int what, out int answer);

    [LibraryImport("libGL.so.1", EntryPoint = "glXChooseFBConfig")]
    private static partial nint* FindConfigs(nint screen, int number, int* wanted, out int count);

    [LibraryImport("libGL.so.1", EntryPoint = "glXCreateContextAttribsARB")]
    private static partial nint Make(nint screen, nint config, nint shared, int isDirect, int* like);

    [LibraryImport("libGL.so.1", EntryPoint = "glXMakeContextCurrent")]
    private static partial int Use(nint screen, nint drawnTo, nint readFrom, nint context);

    [LibraryImport("libGL.so.1", EntryPoint = "glXDestroyContext")]
    private static partial void Destroy(nint screen, nint context);

    [LibraryImport("libGL.so.1", EntryPoint = "glFinish")]
    private static partial void Finish();

    [LibraryImport("libX11.so.6", EntryPoint = "XFree")]
    private static partial int Free(nint* configs);
}
