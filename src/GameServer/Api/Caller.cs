using System.Net;

namespace Willowmend.GameServer;

/// <summary>Who sent a request. The player is 0 on routes that need no login.</summary>
/// <param name="Origin">The server's address as the caller sees it, for links back to it.</param>
readonly record struct Caller(long Player, string Device, string Origin, IPAddress? Address);
