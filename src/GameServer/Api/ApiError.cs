using Google.Protobuf;

namespace Willowmend.GameServer;

/// <summary>Ends a request with an error code, and with a body where the client reads one.</summary>
sealed class ApiError(ErrorCode code, string message, IMessage? body = null) : Exception(message)
{
    public ErrorCode Code => code;
    public IMessage? Body => body;
}
