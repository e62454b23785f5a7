namespace Willowmend.GameServer;

/// <summary>The tables of the database. A change appends a step, which ends by counting the version up; released steps stay as they are.</summary>
static class Schema
{
    static readonly FormattableString[][] steps =
    [
        [
            $"CREATE TABLE player (id INTEGER PRIMARY KEY AUTOINCREMENT, created INTEGER NOT NULL)",
            $"INSERT INTO sqlite_sequence (name, seq) VALUES ('player', 100000)",
            $"""
            CREATE TABLE identity (
                kind TEXT NOT NULL, subject TEXT NOT NULL,
                player INTEGER NOT NULL REFERENCES player ON DELETE CASCADE,
                name TEXT NOT NULL, email TEXT NOT NULL,
                PRIMARY KEY (kind, subject)) WITHOUT ROWID
            """,
            $"CREATE INDEX identity_player ON identity (player)",
            $"""
            CREATE TABLE session (
                id INTEGER PRIMARY KEY,
                player INTEGER NOT NULL REFERENCES player ON DELETE CASCADE, device TEXT NOT NULL,
                token BLOB NOT NULL UNIQUE, refresh_token BLOB NOT NULL UNIQUE, expires INTEGER NOT NULL)
            """,
            $"CREATE INDEX session_player ON session (player)",
            $"""
            CREATE TABLE profile (
                player INTEGER PRIMARY KEY REFERENCES player ON DELETE CASCADE,
                json TEXT NOT NULL, version INTEGER NOT NULL, force INTEGER NOT NULL DEFAULT 0)
            """,
            $"CREATE TABLE personas (player INTEGER PRIMARY KEY REFERENCES player ON DELETE CASCADE, data BLOB NOT NULL)",
            $"""
            CREATE TABLE claimed_mail (
                player INTEGER NOT NULL REFERENCES player ON DELETE CASCADE, mail TEXT NOT NULL,
                PRIMARY KEY (player, mail)) WITHOUT ROWID
            """,
            $"""
            CREATE TABLE claimed_coupon (
                coupon TEXT NOT NULL, player INTEGER NOT NULL REFERENCES player ON DELETE CASCADE,
                PRIMARY KEY (coupon, player)) WITHOUT ROWID
            """,
            $"CREATE INDEX claimed_coupon_player ON claimed_coupon (player)",
            $"""
            CREATE TABLE payment (
                number INTEGER PRIMARY KEY, id TEXT NOT NULL UNIQUE,
                player INTEGER NOT NULL REFERENCES player ON DELETE CASCADE,
                fulfilled INTEGER NOT NULL, data BLOB NOT NULL)
            """,
            $"CREATE INDEX payment_player ON payment (player, fulfilled)",
            $"""
            CREATE TABLE complaint (
                number INTEGER PRIMARY KEY,
                player INTEGER NOT NULL REFERENCES player ON DELETE CASCADE, sent INTEGER NOT NULL, data TEXT NOT NULL)
            """,
            $"CREATE INDEX complaint_player ON complaint (player)",
            $"CREATE TABLE stock_file (path TEXT PRIMARY KEY, hash BLOB NOT NULL) WITHOUT ROWID",
            $"PRAGMA user_version = 1",
        ],
        [
            $"ALTER TABLE session ADD COLUMN replaced INTEGER NOT NULL DEFAULT 0",
            $"CREATE TABLE coupon (id TEXT PRIMARY KEY, claims INTEGER NOT NULL) WITHOUT ROWID",
            $"INSERT INTO coupon SELECT coupon, count(*) FROM claimed_coupon GROUP BY coupon",
            $"PRAGMA user_version = 2",
        ],
    ];

    /// <summary>
    /// An operator's own tools do not heed the references, and half a player can neither log in nor begin anew. Older servers do well with
    /// it, so it is no step.
    /// </summary>
    static readonly FormattableString[] wholePlayers =
    [
        $"""
        CREATE TRIGGER IF NOT EXISTS player_gone AFTER DELETE ON player BEGIN
            DELETE FROM identity WHERE player = OLD.id;
            DELETE FROM session WHERE player = OLD.id;
            DELETE FROM profile WHERE player = OLD.id;
            DELETE FROM personas WHERE player = OLD.id;
            DELETE FROM claimed_mail WHERE player = OLD.id;
            DELETE FROM claimed_coupon WHERE player = OLD.id;
            DELETE FROM payment WHERE player = OLD.id;
            DELETE FROM complaint WHERE player = OLD.id;
        END
        """,
        $"DELETE FROM identity WHERE player NOT IN (SELECT id FROM player)",
        $"DELETE FROM session WHERE player NOT IN (SELECT id FROM player)",
    ];

    public static void Apply(Database database) => database.Together(() =>
    {
        var done = database.First($"PRAGMA user_version", row => row.GetInt32(0));
        if (done > steps.Length)
            throw new InvalidDataException($"The server's database has version {done}, but this server knows only {steps.Length}.");
        return steps.Skip(done).Append(wholePlayers).SelectMany(step => step).Sum(database.Run);
    });
}
