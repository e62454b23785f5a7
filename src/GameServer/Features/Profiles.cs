/*
 * Stores one save per player in the table profile and guards it with a version number. Create
 * makes the first row, Get tells whether the client's version is still current, and Update
 * replaces the save only if the sender names the stored version. When versions differ, Get and
 * Update throw a conflict that carries the stored profile, so the client has both sides at hand.
 */
using System.Text;
using Willowmend.Engine;

namespace Willowmend.GameServer;

/// <summary>The server's copy of each player's save game, packed. Nothing is stored over a version that the sender has not seen.</summary>
sealed class Profiles(Database database)
{
    /// <summary>A rich player's save has a tenth of this.</summary>
    const int MostPacked = 512 << 10;

    public SGetProfile Get(Caller caller, CGetProfile request)
    {
        // An empty answer means that the client is up to date. A row with Force set is sent as a
        // conflict even when the versions agree, until an Update clears the flag.
        var stored = Stored(caller.Player);
        if (stored.Version != request.OldVersion || stored.Force)
            throw Conflict(new SGetProfile { Profile = stored });
        return new SGetProfile();
    }

    public SCreateProfile Create(Caller caller, CCreateProfile request)
    {
        var profile = Sent(request.Profile);
        var created = database.Run(
            $"INSERT OR IGNORE INTO profile (player, json, version) VALUES ({caller.Player}, {Packed(profile)}, {(long)profile.Version})");
        if (created == 0)
            throw new ApiError(ErrorCode.ProfileExistsError, "the player has a profile");
        return new SCreateProfile();
    }

    public SUpdateProfile Update(Caller caller, CUpdateProfile request)
    {
        var profile = Sent(request.Profile);
        // Version check and write are one statement. If two devices both hold version 7 and the
        // first stores 8, the second still names 7, matches no row and gets the conflict with
        // version 8.
        var updated = database.Run($"""
            UPDATE profile SET json = {Packed(profile)}, version = {(long)profile.Version}, force = {false}
            WHERE player = {caller.Player} AND version = {(long)request.OldVersion}
            """);
        // No row matches when the player has no profile either; Stored then throws
        // ProfileNotExistsError instead of the conflict.
        if (updated == 0)
            throw Conflict(new SUpdateProfile { Profile = Stored(caller.Player) });
        return new SUpdateProfile { Profile = new Profile { Version = profile.Version } };
    }

    Profile Stored(long player) =>
        database.First($"SELECT json, version, force FROM profile WHERE player = {player}",
            row => new Profile { Json = Text(row.GetValue(0)), Version = (ulong)row.GetInt64(1), Force = row.GetBoolean(2) })
        ?? throw new ApiError(ErrorCode.ProfileNotExistsError, "the player has no profile");

    static byte[] Packed(Profile profile)
    {
        // The limit applies to the packed bytes, not to the length of the JSON.
        var packed = Envelope.Zip(Encoding.UTF8.GetBytes(profile.Json));
        return packed.Length <= MostPacked ? packed : throw new ApiError(ErrorCode.ParameterError, "the profile is too large");
    }

    /// <summary>What an operator has put there is a text as it stands.</summary>
    static string Text(object stored) => stored is not byte[] bytes ? (string)stored
        : Encoding.UTF8.GetString(Envelope.IsPacked(bytes) ? Gzip.Unpack(bytes, int.MaxValue)! : bytes);

    static Profile Sent(Profile? profile) => profile is { Json: not "" }
        ? profile
        : throw new ApiError(ErrorCode.ParameterError, "the profile is empty");

    static ApiError Conflict(Google.Protobuf.IMessage answer) =>
        new(ErrorCode.ProfileVersionConflictionError, "the server has another version of the profile", answer);
}
