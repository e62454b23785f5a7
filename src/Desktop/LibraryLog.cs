using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Willowmend.Desktop;

/// <summary>Brings what the graphics library has to complain about into the log.</summary>
static unsafe class LibraryLog
{
    /// <summary>
    /// How lines begin that say that no window comes: the library found no screen, no OpenGL, not the version or no fitting
    /// picture format. Once the window is open, they tell of lesser things, as of a clipboard without text.
    /// </summary>
    static readonly string[] refusals = ["GLFW: Failed to initialize", "GLFW: Error: 65542 ", "GLFW: Error: 65543 ", "GLFW: Error: 65544 Description: WGL: ", "GLFW: Error: 65545 "];

    /// <summary>Tells a player who waits for the window that none comes.</summary>
    public static Action? WindowRefused { get; set; }

    public static void Follow()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Write);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Write(int level, sbyte* format, sbyte* arguments)
    {
        var text = Logging.GetLogMessage((nint)format, (nint)arguments);
        if (level >= (int)TraceLogLevel.Error)
            Log.Error(text);
        else
            Log.Warning(text);
        if (!Raylib.IsWindowReady() && refusals.Any(text.StartsWith))
            End();
    }

    /// <summary>Ends the program here, for the library crashes when it goes on without a window, and no exception may pass through it.</summary>
    static void End()
    {
        Log.Error(new NoScreenException().Message);
        WindowRefused?.Invoke();
        Environment.Exit(1);
    }
}
