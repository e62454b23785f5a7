using Microsoft.Data.Sqlite;

namespace Willowmend.GameServer;

/// <summary>
/// The server's state. Statements are interpolated strings whose holes become parameters, so no value can ever be read as SQL.
/// </summary>
sealed class Database : IDisposable
{
    readonly Lock gate = new();
    readonly SqliteConnection connection;
    readonly Dictionary<string, SqliteCommand> prepared = [];

    public Database(string file)
    {
        connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        connection.Open();
        Run($"PRAGMA journal_mode = WAL");
        Run($"PRAGMA synchronous = NORMAL");
        Run($"PRAGMA foreign_keys = ON");
        Schema.Apply(this);
    }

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
                Run($"ROLLBACK");
                throw;
            }
        }
    }

    public void Dispose()
    {
        lock (gate)
        {
            foreach (var command in prepared.Values)
                command.Dispose();
            connection.Dispose();
        }
    }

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
