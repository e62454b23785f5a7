namespace Willowmend.Engine;

/// <summary>What the game asks of the system around it. This one answers like a machine without a screen.</summary>
public class Shell
{
    public virtual string Clipboard { get; set; } = "";

    /// <summary>The link by which the system called the program, such as "willowmend://open"; null when the player started it.</summary>
    public Uri? StartLink { get; init; }

    /// <summary>Called with an address that no browser showed.</summary>
    public Listeners<string> NotOpened { get; } = new();

    /// <summary>The last address that was opened, for tests and logs.</summary>
    public string? LastAddress { get; private set; }

    /// <summary>Opens an absolute http or https address in the player's browser. Anything else is refused with a log line.</summary>
    public bool OpenAddress(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || (uri.Scheme != Uri.UriSchemeHttp && uri.Scheme != Uri.UriSchemeHttps))
        {
            Log.Warning($"\"{address}\" is no web address and was not opened.");
            return false;
        }
        LastAddress = uri.AbsoluteUri;
        Open(uri);
        return true;
    }

    /// <summary>The size that the game asked to be drawn in; null for the screen's own.</summary>
    public (int Width, int Height)? Resolution { get; private set; }

    /// <summary>Draws fewer points, where the system lets a game choose that. A window on a computer keeps its own.</summary>
    public virtual void SetResolution(int width, int height) => Resolution = (width, height);

    /// <summary>Lets the player pass a file on, with some words if the system asks for them. A computer shows it in its folder.</summary>
    public virtual void Share(string file, string title, string subject, string text)
    {
        var folder = new Uri(Path.GetDirectoryName(Path.GetFullPath(file))!);
        LastAddress = folder.AbsoluteUri;
        Open(folder);
    }

    /// <summary>How many bytes can still be written where a folder lies. Where the system does not tell, as many as anybody wants.</summary>
    public virtual long FreeSpaceAt(string folder)
    {
        try { return new DriveInfo(folder).AvailableFreeSpace; }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException) { return long.MaxValue; }
    }

    /// <summary>Clears memory, after much was let go at once. Here many games may run side by side, and .NET knows best when.</summary>
    public virtual void ClearMemory() { }

    protected virtual void Open(Uri address) { }
}
