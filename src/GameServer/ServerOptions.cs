namespace Willowmend.GameServer;

/// <summary>What a server needs to know before it starts.</summary>
public sealed record ServerOptions
{
    /// <summary>Where the server keeps its database and the files that an operator edits.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The content build that clients download from. Empty stands for the one that the program itself runs with.</summary>
    public string ContentFolder { get; init; } = "";

    /// <summary>Where to listen. Port 0 takes a free one.</summary>
    public string Address { get; init; } = "http://127.0.0.1:0";

    /// <summary>The address by which players reach the server, such as "https://play.example.org". Empty takes the one they asked for.</summary>
    public string PublicAddress { get; init; } = "";

    /// <summary>The address of a proxy on another machine. Empty stands for this one.</summary>
    public string Proxy { get; init; } = "";

    /// <summary>The secret that server and clients share. Empty lets the server make one and keep it in its data folder.</summary>
    public string ApiSecret { get; init; } = "";

    /// <summary>Code of the country that new players are told they play from. Empty tells them none.</summary>
    public string Country { get; init; } = "";

    /// <summary>Accepts stand-in tokens for Facebook and Apple, and marks payments as tests. Not for a server that strangers reach.</summary>
    public bool TestServices { get; init; }

    /// <summary>Begins a new database where the old one is damaged. For a server whose players hold their own saves.</summary>
    public bool RenewDamaged { get; init; }

    /// <summary>Keeps the last content of each release for players who still have that.</summary>
    public bool KeepContent { get; init; }

    /// <summary>Writes the analytics events into one file a day.</summary>
    public bool KeepEvents { get; init; }
}
