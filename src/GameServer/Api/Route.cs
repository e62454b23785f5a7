using Google.Protobuf;

namespace Willowmend.GameServer;

/// <summary>One kind of request and the feature that answers it.</summary>
/// <param name="Open">Answered without a login.</param>
/// <param name="Limit">Most bytes of a request, packed and unpacked.</param>
/// <param name="Pace">How often a player may ask, or an address where there is no login.</param>
sealed record Route(string Name, MessageParser Parser, Func<Caller, IMessage, IMessage> Answer, bool Open, int Limit, Pace Pace);
