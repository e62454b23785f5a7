namespace Willowmend.GameServer;

/// <summary>The server's copy of each player's save game. Nothing is stored over a version that the sender has not seen.</summary>
sealed class Profiles(Database database)
{
    public SGetProfile Get(Caller caller, CGetProfile request)
    {
        var stored = Stored(caller.Player);
        if (stored.Version != request.OldVersion || stored.Force)
            throw Conflict(new SGetProfile { Profile = stored });
        return new SGetProfile();
    }

    public SCreateProfile Create(Caller caller, CCreateProfile request)
    {
        var profile = Sent(request.Profile);
        var created = database.Run(
            $"INSERT OR IGNORE INTO profile (player, json, version) VALUES ({caller.Player}, {profile.Json}, {(long)profile.Version})");
        if (created == 0)
            throw new ApiError(ErrorCode.ProfileExistsError, "the player has a profile");
        return new SCreateProfile();
    }

    public SUpdateProfile Update(Caller caller, CUpdateProfile request)
    {
        var profile = Sent(request.Profile);
        var updated = database.Run($"""
            UPDATE profile SET json = {profile.Json}, version = {(long)profile.Version}, force = {false}
            WHERE player = {caller.Player} AND version = {(long)request.OldVersion}
            """);
        if (updated == 0)
            throw Conflict(new SUpdateProfile { Profile = Stored(caller.Player) });
        return new SUpdateProfile { Profile = new Profile { Version = profile.Version } };
    }

    Profile Stored(long player) =>
        database.First($"SELECT json, version, force FROM profile WHERE player = {player}",
            row => new Profile { Json = row.GetString(0), Version = (ulong)row.GetInt64(1), Force = row.GetBoolean(2) })
        ?? throw new ApiError(ErrorCode.ProfileNotExistsError, "the player has no profile");

    static Profile Sent(Profile? profile) => profile is { Json: not "" }
        ? profile
        : throw new ApiError(ErrorCode.ParameterError, "the profile is empty");

    static ApiError Conflict(Google.Protobuf.IMessage answer) =>
        new(ErrorCode.ProfileVersionConflictionError, "the server has another version of the profile", answer);
}
