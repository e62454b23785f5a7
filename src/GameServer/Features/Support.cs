/*
 * Joins two sources into one conversation: players' notes, kept as JSON rows in the table
 * complaint, and the operator's answers, read from the live folder "replies". Send stores a note,
 * and List merges both by time.
 */
using Google.Protobuf;

namespace Willowmend.GameServer;

/// <summary>An answer to a player, as the operator writes it.</summary>
sealed record ReplyFile(long Player, DateTimeOffset Sent, string Message);

/// <summary>The conversations between players and support.</summary>
sealed class Support(Database database, LiveFolders live, TimeProvider clock)
{
    const int LongestMessage = 2000;
    const int MostListed = 200;

    readonly LiveFolder<ReplyFile> replies = live.Open("replies", LiveJson.Read<ReplyFile>, reply => live.DoubtPlayers([reply.Player]));

    public SSendUserComplainMessage Send(Caller caller, CSendUserComplainMessage request)
    {
        // A request without a message fails this pattern too.
        if (request.Message is not { Message.Length: > 0 and <= LongestMessage } message)
            throw new ApiError(ErrorCode.ParameterError, "the message is empty or too long");

        // Player, type and time are set here whatever the client sent, so nobody can write in
        // another's name or pose as support.
        message.PlayerId = (ulong)caller.Player;
        message.MessageType = UserComplainMessage.Types.MessageType.Complain;
        message.CreatedAt = clock.Milliseconds();
        database.Run($"""
            INSERT INTO complaint (player, sent, data)
            VALUES ({caller.Player}, {(long)message.CreatedAt}, {JsonFormatter.Default.Format(message)})
            """);
        return new SSendUserComplainMessage();
    }

    public SListUserComplainMessage List(Caller caller, CListUserComplainMessage request)
    {
        // Takes the newest 200, so of 250 notes the oldest 50 are left out. Replies do not count
        // towards the limit.
        var sent = database.All(
            $"SELECT data FROM complaint WHERE player = {caller.Player} ORDER BY number DESC LIMIT {MostListed}",
            row => UserComplainMessage.Parser.ParseJson(row.GetString(0)));
        // OrderBy below is stable: notes of the same millisecond keep the order in which they came
        // only because the list is turned round here.
        sent.Reverse();
        var answered = replies.Files.Values.Where(reply => reply.Player == caller.Player).Select(reply => new UserComplainMessage
        {
            PlayerId = (ulong)reply.Player,
            Message = reply.Message,
            MessageType = UserComplainMessage.Types.MessageType.Reply,
            CreatedAt = reply.Sent.Milliseconds(),
        });
        return new SListUserComplainMessage { Messages = { sent.Concat(answered).OrderBy(message => message.CreatedAt) } };
    }

    /// <summary>Takes back what was answered to a player who leaves for good. His own notes go with him.</summary>
    public void Forget(long player) => replies.Delete(reply => reply.Player == player);

    /// <summary>
    /// Only echoes the id; nothing is stored.
    /// </summary>
    public SAutoSendUserComplainMessage Ask(Caller caller, CAutoSendUserComplainMessage request) => new() { Id = request.Id };
}
