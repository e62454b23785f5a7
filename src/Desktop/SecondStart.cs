using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Willowmend.Desktop;

/// <summary>
/// Hands a second start of the program to the copy that runs with the same data already: that one comes forward, and takes the link
/// by which the second was started.
/// </summary>
sealed partial class SecondStart(string folder)
{
    const string FileName = "called";
    const int AnyProgram = -1;

    static readonly TimeSpan patience = TimeSpan.FromSeconds(5), pause = TimeSpan.FromSeconds(0.3);

    readonly string file = Path.Combine(folder, FileName);
    long lastLook;

    /// <summary>Claims the player's data as <see cref="DataClaim"/> does. Null if a running copy has them and has answered: then there is nothing left to do here.</summary>
    public static IDisposable? ClaimOrCall(string folder, Uri? link)
    {
        var (file, hasCalled) = (Path.Combine(folder, FileName), false);
        for (var start = Stopwatch.GetTimestamp(); ; Thread.Sleep(50))
            try
            {
                var claim = DataClaim.On(folder);
                // Nobody else is there to hear it.
                WholeFile.Delete(file);
                return claim;
            }
            catch (AlreadyRunningException) when (Stopwatch.GetElapsedTime(start) < patience)
            {
                if (hasCalled && !File.Exists(file))
                    return null;
                if (!hasCalled)
                {
                    if (OperatingSystem.IsWindows())
                        _ = LetComeForward(AnyProgram);
                    WholeFile.Write(file, link?.OriginalString ?? "");
                }
                hasCalled = true;
            }
    }

    /// <summary>Whether there was a second start since the last time.</summary>
    /// <param name="link">The link that it brought, or null.</param>
    public bool HasCalled(out Uri? link)
    {
        link = null;
        if (Stopwatch.GetElapsedTime(lastLook) < pause)
            return false;
        lastLook = Stopwatch.GetTimestamp();
        if (!File.Exists(file))
            return false;
        try
        {
            var text = File.ReadAllText(file);
            File.Delete(file);
            _ = Uri.TryCreate(text, UriKind.Absolute, out link);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A virus scanner has it. The next look finds it again.
            return false;
        }
    }

    /// <summary>Windows brings only the program forward that the player has just started, or one that this allows it to. Of others it lets the button in the taskbar blink.</summary>
    [LibraryImport("user32", EntryPoint = "AllowSetForegroundWindow")]
    private static partial int LetComeForward(int process);
}
