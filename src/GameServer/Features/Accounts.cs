/*
 * Logs players in and ties device, Facebook and Apple identities to them, as rows of the tables
 * player and identity. Login resolves a request to a player's number, creating the player if need
 * be, then opens a session for the device and fills in the answer. An identity is looked up by
 * kind and subject, and 0 stands for no owner all through the class. Binding and unbinding look up
 * owners and change rows within one call of database.Together, as login does.
 */
using System.Security.Cryptography;
using System.Text;

namespace Willowmend.GameServer;

/// <summary>Players and the ways in which they log in.</summary>
sealed class Accounts(Database database, Sessions sessions, SignIn signIn, Support support, Mails mails, Paces paces, string apiSecret, string country, TimeProvider clock)
{
    /// <summary>
    /// Counted in UTF-16 characters, not bytes. An id of exactly 128 passes.
    /// </summary>
    const int LongestDevice = 128;

    /// <summary>How many players an address may bring. Each takes room for good.</summary>
    static readonly Pace newcomers = new(50, 0.2);

    /// <summary>
    /// Numbers of players follow the seconds since then. So none is ever given twice, not even where a lost database begins anew or a copy
    /// is brought back: letters and answers name their player by it.
    /// </summary>
    static readonly DateTimeOffset firstNumber = new(2026, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>
    /// The device id is required even with a refresh token or an account, because the new session
    /// is opened for that device.
    /// </summary>
    public SLogin Login(Caller caller, CLogin request)
    {
        if (request.DeviceId.Length is 0 or > LongestDevice)
            throw new ApiError(ErrorCode.ParameterError, "the device id is missing or too long");

        // Finding may insert a player and an identity, so it shares one Together with the start of
        // the session.
        return database.Together(() => Begin(Find(request, caller), request.DeviceId));
    }

    public SBindFacebook BindFacebook(Caller caller, CBindFacebook request)
    {
        // The token is resolved before Bind, so if that throws, the player's present identity is
        // not touched.
        var identity = signIn.Facebook(request.FacebookToken);
        Bind(caller.Player, identity, ErrorCode.FacebookAlreadyBindedError);
        return new SBindFacebook { FacebookId = identity.Subject, FacebookName = identity.Name, FacebookEmail = identity.Email };
    }

    public SBindApple BindApple(Caller caller, CBindApple request)
    {
        var identity = signIn.Apple(request.AppleIdentityToken, request.AppleAuthorizationCode);
        Bind(caller.Player, identity, ErrorCode.AppleIdAlreadyBindedError);
        return new SBindApple { AppleAccountId = identity.Subject };
    }

    public SUnbindFacebook UnbindFacebook(Caller caller, CUnbindFacebook request)
    {
        Unbind(caller, Identity.Facebook);
        return new SUnbindFacebook();
    }

    public SUnbindApple UnbindApple(Caller caller, CUnbindApple request)
    {
        Unbind(caller, Identity.Apple);
        return new SUnbindApple();
    }

    /// <summary>Forgets the player. The next login from the same device makes a new one.</summary>
    public SDeleteAccount Delete(Caller caller, CDeleteAccount request)
    {
        if (!request.Confirm)
            throw new ApiError(ErrorCode.ParameterError, "the deletion is not confirmed");
        support.Forget(caller.Player);
        mails.Forget(caller.Player);
        database.Run($"DELETE FROM player WHERE id = {caller.Player}");
        database.ForgetDeleted();
        return new SDeleteAccount();
    }

    /// <summary>
    /// The first credential that is filled in decides, and a bad one ends the login instead of
    /// falling through to the next. A stale refresh token beside a good Facebook token therefore
    /// still fails, with one error for an unknown token and another for a replaced one.
    /// </summary>
    long Find(CLogin request, Caller caller)
    {
        if (request.RefreshToken != "")
            return sessions.FindRefresh(request.RefreshToken) switch
            {
                null => throw new ApiError(ErrorCode.TokenExpireError, "the refresh token is not known"),
                { IsReplaced: true } => throw new ApiError(ErrorCode.RefreshTokenExpireError, "another device has taken over"),
                var (player, _) => player,
            };
        // Only Facebook takes the overload that may fall back on the device's player.
        if (request.FacebookToken != "")
            return Find(signIn.Facebook(request.FacebookToken), request, caller);
        if (request.AppleIdentityToken != "")
            return FindOrCreate(signIn.Apple(request.AppleIdentityToken, request.AppleAuthorizationCode), caller);
        if (request.Checksum == "")
            throw new ApiError(ErrorCode.ParameterError, "the login names no account");

        CheckDevice(request.DeviceId, request.Checksum);
        return FindOrCreate(new Identity(Identity.Device, request.DeviceId), caller);
    }

    /// <summary>The player of an account. If it has none, and the client vouches for the device, that tells whose village was untied from the account.</summary>
    long Find(Identity account, CLogin request, Caller caller)
    {
        // An account with an owner wins over the device, whose checksum is then not looked at.
        if (request.Checksum == "" || Owner(account) != 0)
            return FindOrCreate(account, caller);
        CheckDevice(request.DeviceId, request.Checksum);
        // If the device belongs to player 42, the login continues as 42 and the account stays
        // unbound. Without such a player a new one is made for the account, not for the device.
        return Owner(new Identity(Identity.Device, request.DeviceId)) is not 0 and var player ? player : FindOrCreate(account, caller);
    }

    void CheckDevice(string device, string checksum)
    {
        // The client must send the 40 hex digits in lower case, since the comparison is byte by
        // byte and upper case would fail.
        var expected = Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes(device + apiSecret)));
        if (!CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(expected), Encoding.UTF8.GetBytes(checksum)))
            throw new ApiError(ErrorCode.ChecksumError, "the checksum does not fit the device id");
    }

    long FindOrCreate(Identity identity, Caller caller)
    {
        // Known players return here, before the pace is counted, so that only newcomers use up
        // what their address may bring.
        if (Owner(identity) is var owner and not 0)
            return owner;

        paces.Count("new player", 0, caller.Address, newcomers);
        // The larger of the next sequence number and the whole seconds since firstNumber wins.
        // With seq 40 after 100 seconds the id is 100, and a second player in that same second
        // gets 101. The SELECT needs a row for player in sqlite_sequence, or it inserts nothing.
        var player = database.First($"""
            INSERT INTO player (id, created)
            SELECT max(seq + 1, {(clock.GetUtcNow() - firstNumber).Ticks / TimeSpan.TicksPerSecond}), {clock.Milliseconds()} FROM sqlite_sequence WHERE name = 'player'
            RETURNING id
            """, row => row.GetInt64(0));
        Add(player, identity);
        return player;
    }

    /// <summary>
    /// Expire is a lifetime in milliseconds, while Timestamp is the present time.
    /// </summary>
    SLogin Begin(long player, string device)
    {
        var (token, refreshToken) = sessions.Begin(player, device);
        var answer = new SLogin
        {
            PlayerId = (ulong)player,
            Token = token,
            RefreshToken = refreshToken,
            Timestamp = clock.Milliseconds(),
            Expire = (ulong)Sessions.Lifetime.TotalMilliseconds,
        };
        if (country != "")
            answer.Region = new SLogin.Types.Region { CountryCode = country };

        // Device identities match neither test, so they are not told to the client.
        foreach (var identity in Identities(player))
        {
            if (identity.Kind == Identity.Facebook)
                (answer.FacebookId, answer.FacebookName, answer.FacebookEmail) = (identity.Subject, identity.Name, identity.Email);
            if (identity.Kind == Identity.Apple)
                answer.AppleAccountId = identity.Subject;
        }
        return answer;
    }

    void Bind(long player, Identity identity, ErrorCode takenError) => database.Together(() =>
    {
        var owner = Owner(identity);
        // The player's own account passes, so binding it again renews the stored name and email.
        if (owner != 0 && owner != player)
            throw new ApiError(takenError, "the account belongs to another player");
        // Removing the old one first leaves the player a single account of this kind.
        Remove(player, identity.Kind);
        return Add(player, identity);
    });

    // The device goes on as this player, unless it has one of its own, who must not lose it.
    void Unbind(Caller caller, string kind) => database.Together(() =>
    {
        var removed = Remove(caller.Player, kind);
        var device = new Identity(Identity.Device, caller.Device);
        if (Owner(device) == 0)
            Add(caller.Player, device);
        // Counted after both changes, so it sees what the player is left with. It is zero when the
        // last account is removed and the device belongs to someone else. The throw relies on
        // Together to take the removal back.
        return Identities(caller.Player).Count > 0
            ? removed
            : throw new ApiError(ErrorCode.ParameterError, "the player would have no way back in");
    });

    long Owner(Identity identity) => database.First(
        $"SELECT player FROM identity WHERE kind = {identity.Kind} AND subject = {identity.Subject}", row => row.GetInt64(0));

    List<Identity> Identities(long player) => database.All(
        $"SELECT kind, subject, name, email FROM identity WHERE player = {player}",
        row => new Identity(row.GetString(0), row.GetString(1), row.GetString(2), row.GetString(3)));

    /// <summary>
    /// REPLACE overwrites a conflicting row, whoever owns it, so callers look up the owner first.
    /// </summary>
    int Add(long player, Identity identity) => database.Run($"""
        INSERT OR REPLACE INTO identity (kind, subject, player, name, email)
        VALUES ({identity.Kind}, {identity.Subject}, {player}, {identity.Name}, {identity.Email})
        """);

    int Remove(long player, string kind) => database.Run($"DELETE FROM identity WHERE player = {player} AND kind = {kind}");
}
