/*
 * Keeps one Personas message per player as a blob: Update merges what was sent into the stored one
 * and writes it back within one database.Together call, and Get reads it.
 */
using Google.Protobuf;

namespace Willowmend.GameServer;

/// <summary>What the clients tell about their players: fields that were sent are kept, the others stay.</summary>
sealed class PlayerFacts(Database database)
{
    const int MostBytes = 64 << 10;

    public SGetPersonas Get(Caller caller, CGetPersonas request) => new() { Personas = Stored(caller.Player) };

    public SUpdatePersonas Update(Caller caller, CUpdatePersonas request) => database.Together(() =>
    {
        var personas = Stored(caller.Player);
        personas.MergeFrom(request.Personas ?? new Personas());
        // Set after the merge, so a PlayerId in the request cannot replace the caller's own.
        personas.PlayerId = (ulong)caller.Player;
        // Measures the merged whole, so many small updates cannot outgrow 65,536 bytes either.
        if (personas.CalculateSize() > MostBytes)
            throw new ApiError(ErrorCode.ParameterError, "there is too much to keep about the player");
        database.Run($"INSERT OR REPLACE INTO personas (player, data) VALUES ({caller.Player}, {personas.ToByteArray()})");
        return new SUpdatePersonas { Personas = personas };
    });

    Personas Stored(long player) =>
        database.First($"SELECT data FROM personas WHERE player = {player}", row => Personas.Parser.ParseFrom(row.GetFieldValue<byte[]>(0)))
        ?? new Personas { PlayerId = (ulong)player };
}
