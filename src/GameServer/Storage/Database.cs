using Microsoft.Data.Sqlite;
using Willowmend.Engine;

namespace Willowmend.GameServer;

/// <summary>
/// The server's state. Statements are interpolated strings whose holes become parameters, so no value can ever be read as SQL.
/// </summary>
sealed class Database : IDisposable
{
    readonly Lock gate = new();
    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> prepared = [];

    Database(string file)
    {
        // SQLite gives the files that it puts beside this one the same rights.
        OwnersFile.Make(file);
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        try
        {
            connection.Open();
            Run($"PRAGMA journal_mode = WAL");
            Run($"PRAGMA synchronous = NORMAL");
            Run($"PRAGMA foreign_keys = ON");
            // Who leaves for good leaves no trace in the file either.
            Run($"PRAGMA secure_delete = ON");
            Schema.Apply(this);
            // A file may be read and yet take nothing. Better that is known now than at the first login.
            Run($"UPDATE player SET id = id WHERE false");
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>Opens the database of a file, which is made when missing. One that is damaged is not opened.</summary>
    /// <param name="file">Where it lies.</param>
    /// <param name="renewDamaged">Puts a damaged one aside for a new one.</param>
    public static Database Open(string file, bool renewDamaged)
    {
        try
        {
            var database = new Database(file);
            if (database.First($"PRAGMA quick_check(1)", row => row.GetString(0)) == "ok")
                return database;
            database.Dispose();
        }
        catch (Exception error) when (renewDamaged ? IsDamage(error) : error is SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB }) { }
        if (!renewDamaged)
            throw new InvalidDataException($"{file} is damaged. Move it away, with {Path.GetFileName(file)}-wal and {Path.GetFileName(file)}-shm, and bring your copy back: sqlite3 {file} \".restore file:copy.db?mode=rw\"");
        var aside = $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}";
        foreach (var part in (string[])["", "-wal", "-shm"])
            if (File.Exists(file + part))
                File.Move(file + part, aside + part, overwrite: true);
        Log.Error($"{file} is damaged and was kept as {aside}; a new one takes its place.");
        return new(file);
    }

    /// <summary>Whether a statement failed because there is no room for what it writes.</summary>
    public static bool IsDiskFull(Exception error) => error is SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_FULL };

    /// <summary>Runs a statement and returns how many rows it changed.</summary>
    public int Run(FormattableString sql)
    {
        lock (gate)
            return Prepare(sql).ExecuteNonQuery();
    }

    /// <summary>The first row, or the default when there is none.</summary>
    public T? First<T>(FormattableString sql, Func<SqliteDataReader, T> read)
    {
        lock (gate)
        {
            using var reader = Prepare(sql).ExecuteReader();
            return reader.Read() ? read(reader) : default;
        }
    }

    public List<T> All<T>(FormattableString sql, Func<SqliteDataReader, T> read)
    {
        lock (gate)
        {
            using var reader = Prepare(sql).ExecuteReader();
            var rows = new List<T>();
            while (reader.Read())
                rows.Add(read(reader));
            return rows;
        }
    }

    /// <summary>Runs several statements as one: all of them count, or none when the work throws.</summary>
    public T Together<T>(Func<T> work)
    {
        lock (gate)
        {
            Run($"BEGIN IMMEDIATE");
            try
            {
                var result = work();
                Run($"COMMIT");
                return result;
            }
            catch
            {
                // A full disk has ended the transaction already.
                if (SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0)
                    Run($"ROLLBACK");
                throw;
            }
        }
    }

    /// <summary>What was deleted is still in the journal beside the file until that is begun anew.</summary>
    public void ForgetDeleted() => Run($"PRAGMA wal_checkpoint(TRUNCATE)");

    public void Dispose()
    {
        lock (gate)
        {
            foreach (var command in prepared.Values)
                command.Dispose();
            connection.Dispose();
        }
    }

    /// <summary>One wrong bit may make a file one of another format, or of another server. A disk that refuses says something else.</summary>
    static bool IsDamage(Exception error) => error is InvalidDataException
        or SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB or SQLitePCL.raw.SQLITE_ERROR or SQLitePCL.raw.SQLITE_READONLY };

    SqliteCommand Prepare(FormattableString sql)
    {
        if (!prepared.TryGetValue(sql.Format, out var command))
        {
            command = connection.CreateCommand();
            for (var n = 0; n < sql.ArgumentCount; n++)
                command.Parameters.Add(new SqliteParameter { ParameterName = "@" + n });
            command.CommandText = string.Format(sql.Format, [.. command.Parameters.Cast<SqliteParameter>().Select(p => p.ParameterName)]);
            prepared.Add(sql.Format, command);
        }
        for (var n = 0; n < sql.ArgumentCount; n++)
            command.Parameters[n].Value = sql.GetArgument(n) ?? DBNull.Value;
        return command;
    }
}
