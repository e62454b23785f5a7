using System.Diagnostics;

namespace Willowmend.Desktop;

/// <summary>
/// Lets a second start of the program ring at the one that runs with the same data: that one comes forward, and takes the link by
/// which the second was called.
/// </summary>
sealed class Doorbell(string folder)
{
    const string FileName = "called";

    static readonly TimeSpan patience = TimeSpan.FromSeconds(5), pause = TimeSpan.FromSeconds(0.3);

    readonly string file = Path.Combine(folder, FileName);
    long lastLook;

    /// <summary>Claims the player's data as <see cref="DataClaim"/> does. Null if somebody has them who answers the bell: then there is nothing left to do here.</summary>
    public static IDisposable? ClaimOrRing(string folder, Uri? link)
    {
        var (file, hasRung) = (Path.Combine(folder, FileName), false);
        for (var start = Stopwatch.GetTimestamp(); ; Thread.Sleep(50))
            try
            {
                var claim = DataClaim.On(folder);
                // Nobody else is there to hear it.
                File.Delete(file);
                return claim;
            }
            catch (AlreadyRunningException) when (Stopwatch.GetElapsedTime(start) < patience)
            {
                if (hasRung && !File.Exists(file))
                    return null;
                if (!hasRung)
                    WholeFile.Write(file, link?.OriginalString ?? "");
                hasRung = true;
            }
    }

    /// <summary>Whether somebody has rung since the last time.</summary>
    /// <param name="link">The link that he brought, or null.</param>
    public bool HasRung(out Uri? link)
    {
        link = null;
        if (Stopwatch.GetElapsedTime(lastLook) < pause)
            return false;
        lastLook = Stopwatch.GetTimestamp();
        if (!File.Exists(file))
            return false;
        _ = Uri.TryCreate(File.ReadAllText(file), UriKind.Absolute, out link);
        File.Delete(file);
        return true;
    }
}
