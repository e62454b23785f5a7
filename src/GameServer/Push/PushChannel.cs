using System.Collections.Concurrent;
using Google.Protobuf;

namespace Willowmend.GameServer;

/// <summary>
/// The socket.io channel over which the server sends messages of its own accord. Clients may also send requests through it.
/// </summary>
sealed class PushChannel(ApiServer api, Envelope envelope, Sessions sessions)
{
    public const string Path = "/socket.io";

    readonly ConcurrentDictionary<PushConnection, long> players = [];

    /// <summary>Serves one connection until it closes.</summary>
    public async Task Accept(HttpContext http)
    {
        var token = http.Request.Query["x-token"].ToString();
        if (!http.WebSockets.IsWebSocketRequest || http.Request.Query["EIO"] != "4")
        {
            http.Response.StatusCode = StatusCodes.Status400BadRequest;
            return;
        }
        if (sessions.Find(token) is not var (player, _))
        {
            http.Response.StatusCode = StatusCodes.Status401Unauthorized;
            return;
        }

        using var socket = await http.WebSockets.AcceptWebSocketAsync();
        var connection = new PushConnection(socket, (name, body, gzipped) => Answer(name, body, gzipped, token, http));
        connection.Opened += () => players.TryAdd(connection, player);
        try
        {
            await connection.Run(http.RequestAborted);
        }
        finally
        {
            players.TryRemove(connection, out _);
        }
    }

    /// <summary>Sends a message to every open connection of a player, and returns how many there were.</summary>
    public async Task<int> Send(long player, IMessage message)
    {
        var body = envelope.Seal(message, mayGzip: false, out _);
        var connections = players.Where(open => open.Value == player).Select(open => open.Key).ToList();
        foreach (var connection in connections)
            await connection.Emit("/push", message.Descriptor.Name, body);
        return connections.Count;
    }

    async Task<PushAnswer> Answer(string request, byte[] body, bool gzipped, string token, HttpContext http)
    {
        var reply = await api.Answer(request, body, gzipped, token, http);
        return new PushAnswer((int)reply.Code, reply.Text, envelope.Seal(reply.Body, mayGzip: true, out var packed), packed);
    }
}
