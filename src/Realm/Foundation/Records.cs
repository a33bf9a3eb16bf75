using Microsoft.Data.Sqlite;

namespace Quarnel.Realm;

/// <summary>The realm's one file, or its memory in tests. Several programs may share a file: each change waits for the others.</summary>
sealed class Records : IDisposable
{
    const string LAYOUT = """
        CREATE TABLE IF NOT EXISTS players(id INTEGER PRIMARY KEY, account TEXT NOT NULL UNIQUE, password TEXT NOT NULL, made INTEGER NOT NULL DEFAULT 0);
        CREATE TABLE IF NOT EXISTS things(player INTEGER, name TEXT, value BLOB NOT NULL, PRIMARY KEY(player, name)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS sessions(key TEXT PRIMARY KEY, player INTEGER NOT NULL,
            requests INTEGER NOT NULL, replies INTEGER NOT NULL, seen INTEGER NOT NULL) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS replies(session TEXT, request INTEGER, body BLOB NOT NULL, PRIMARY KEY(session, request)) WITHOUT ROWID;
        """;

    readonly SqliteConnection m_database;
    readonly Lock m_oneAtATime = new();

    public Records(string file)
    {
        if (Path.GetDirectoryName(file) is { Length: > 0 } folder) Directory.CreateDirectory(folder);
        m_database = new(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        m_database.Open();
        Write("PRAGMA journal_mode = WAL");
        Write(LAYOUT);
    }

    /// <summary>All that is written meanwhile is there when this returns, and nothing of it if the call throws or the program dies.</summary>
    public T Change<T>(Func<T> work)
    {
        lock (m_oneAtATime)
        {
            using var change = m_database.BeginTransaction();
            var result = work();
            change.Commit();
            return result;
        }
    }

    /// <summary>A part of a change, of which nothing stays if it throws.</summary>
    public void Attempt(Action part)
    {
        Write("SAVEPOINT part");
        try { part(); }
        catch
        {
            Write("ROLLBACK TO part");
            throw;
        }
        finally { Write("RELEASE part"); }
    }

    /// <summary>Values stand in the text as $0, $1 and so on. Answers how many rows it met.</summary>
    public int Write(string sql, params ReadOnlySpan<object> values)
    {
        using var command = Command(sql, values);
        return command.ExecuteNonQuery();
    }

    /// <summary>The first row, or null.</summary>
    public object[]? Row(string sql, params ReadOnlySpan<object> values)
    {
        using var command = Command(sql, values);
        using var reader = command.ExecuteReader();
        if (!reader.Read()) return null;
        var row = new object[reader.FieldCount];
        reader.GetValues(row);
        return row;
    }

    public void Dispose() => m_database.Dispose();

    SqliteCommand Command(string sql, ReadOnlySpan<object> values)
    {
        var command = m_database.CreateCommand();
        command.CommandText = sql;
        for (var i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"${i}", values[i]);
        return command;
    }
}
