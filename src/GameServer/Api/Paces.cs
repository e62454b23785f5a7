using System.Net;
using System.Net.Sockets;

namespace Willowmend.GameServer;

/// <summary>How much somebody may ask for: so much at once, and so much more in each minute.</summary>
readonly record struct Pace(int AtOnce, double PerMinute)
{
    /// <summary>Many players may sit behind one address.</summary>
    const int PlayersAtAddress = 20;

    public Pace ForAddress => new(AtOnce * PlayersAtAddress, PerMinute * PlayersAtAddress);
}

/// <summary>Keeps account of who asked for what, so that nobody takes the server from the others or fills its disk.</summary>
sealed class Paces(TimeProvider clock)
{
    /// <summary>What the log hears, too: behind a proxy that the settings do not name, all players have one address.</summary>
    public const string Crowded = "there were too many of these requests from one address; do the server's settings name its proxy?";

    /// <summary>Those who have asked for nothing lately are forgotten when there are more.</summary>
    const int MostKnown = 50_000;

    readonly Lock gate = new();
    readonly Dictionary<(string What, string Who), Account> accounts = [];

    readonly record struct Account(double Left, DateTimeOffset At, Pace Pace)
    {
        /// <summary>A clock that was set back takes nothing away.</summary>
        public double LeftAt(DateTimeOffset now) => Math.Min(Pace.AtOnce, Left + Math.Max(0, (now - At).TotalMinutes) * Pace.PerMinute);
    }

    /// <summary>Counts a request of a player, who is 0 before a login, from an address. Throws if there were too many.</summary>
    public void Count(string what, long player, IPAddress? address, Pace pace)
    {
        if (player != 0)
            Count(what, $"{player}", pace, "there were too many of these requests; later ones are answered again");
        // Who is on the server's own machine needs no bounds, and neither does a proxy that names nobody.
        if (address != null && !IPAddress.IsLoopback(address))
            Count(what, NameOf(address), player != 0 ? pace.ForAddress : pace, Crowded);
    }

    /// <summary>A household has one old address, or as many new ones as it likes that begin the same.</summary>
    static string NameOf(IPAddress address) => address is { AddressFamily: AddressFamily.InterNetworkV6, IsIPv4MappedToIPv6: false }
        ? Convert.ToHexString(address.GetAddressBytes().AsSpan(0, 8))
        : address.MapToIPv4().ToString();

    void Count(string what, string who, Pace pace, string refusal)
    {
        var now = clock.GetUtcNow();
        lock (gate)
        {
            var left = accounts.TryGetValue((what, who), out var account) ? account.LeftAt(now) : pace.AtOnce;
            accounts[(what, who)] = new(left < 1 ? left : left - 1, now, pace);
            if (left < 1)
                throw new ApiError(ErrorCode.UnknownError, refusal);
            if (accounts.Count > MostKnown)
                foreach (var (key, idle) in accounts.Where(known => known.Value.LeftAt(now) >= known.Value.Pace.AtOnce).ToList())
                    accounts.Remove(key);
        }
    }
}
