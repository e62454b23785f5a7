using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;

namespace Willowmend.GameServer;

/// <summary>The tokens by which players are known. They outlive a restart; only their hashes are stored.</summary>
sealed class Sessions(Database database, TimeProvider clock)
{
    const int LongestToken = 100;
    const int KeptPerDevice = 4, KeptReplaced = 20;

    /// <summary>How long a login token is good for. Refresh tokens are good until another device takes over.</summary>
    public static readonly TimeSpan Lifetime = TimeSpan.FromDays(1);

    /// <summary>Begins a session and ends those that the player has on other devices.</summary>
    public (string Token, string RefreshToken) Begin(long player, string device)
    {
        var (token, refreshToken) = (NewToken(), NewToken());
        var expires = (clock.GetUtcNow() + Lifetime).Milliseconds();
        database.Run($"""
            INSERT INTO session (player, device, token, refresh_token, expires)
            VALUES ({player}, {device}, {Hash(token)}, {Hash(refreshToken)}, {expires})
            """);

        // An answer may be lost on its way, so a device's last few tokens stay good. Those of others are kept to say why they are not.
        database.Run($"UPDATE session SET replaced = 1 WHERE player = {player} AND device <> {device}");
        database.Run($"""
            DELETE FROM session WHERE player = {player} AND id NOT IN
                (SELECT id FROM session WHERE player = {player} AND NOT replaced ORDER BY id DESC LIMIT {KeptPerDevice}) AND id NOT IN
                (SELECT id FROM session WHERE player = {player} AND replaced ORDER BY id DESC LIMIT {KeptReplaced})
            """);
        return (token, refreshToken);
    }

    /// <summary>The player and device behind a login token, or nothing when it is unknown or expired.</summary>
    public (long Player, string Device)? Find(string token)
    {
        if (token.Length is 0 or > LongestToken)
            return null;
        var now = clock.Milliseconds();
        return database.First<(long, string)?>(
            $"SELECT player, device FROM session WHERE token = {Hash(token)} AND expires > {now} AND NOT replaced",
            row => (row.GetInt64(0), row.GetString(1)));
    }

    /// <summary>The player behind a refresh token, and whether another device has taken over; nothing when it is unknown.</summary>
    public (long Player, bool IsReplaced)? FindRefresh(string refreshToken) => refreshToken.Length > LongestToken
        ? null
        : database.First<(long, bool)?>($"SELECT player, replaced FROM session WHERE refresh_token = {Hash(refreshToken)}", row => (row.GetInt64(0), row.GetBoolean(1)));

    static string NewToken() => Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(32));

    static byte[] Hash(string token) => SHA256.HashData(Encoding.UTF8.GetBytes(token));
}
