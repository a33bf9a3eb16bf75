using Microsoft.Data.Sqlite;

namespace Quarnel.Realm;

/// <summary>The realm's one file, or its memory in tests. Several programs may share a file: each change waits for the others.</summary>
sealed class Records : IDisposable
{
    readonly SqliteConnection m_database;
    readonly Dictionary<string, SqliteCommand> m_prepared = [];
    readonly Lock m_oneAtATime = new();

    /// <param name="file">Without one, nothing outlives this object.</param>
    /// <exception cref="IOException">The file is damaged or of a newer version, and stays as it is.</exception>
    public Records(string? file)
    {
        if (file is not null) SaveFile.Prepare(file);
        m_database = SaveFile.Open(file ?? ":memory:", SqliteOpenMode.ReadWriteCreate);
        Write("PRAGMA journal_mode = WAL");
        Change(() => Tables.BringUpToDate(this));
    }

    /// <summary>All that is written meanwhile is there when this returns, and nothing of it if the call throws or the program dies.</summary>
    public T Change<T>(Func<T> work)
    {
        lock (m_oneAtATime)
        {
            Write("BEGIN IMMEDIATE");
            try
            {
                var result = work();
                Write("COMMIT");
                return result;
            }
            finally
            {
                if (IsChanging) Write("ROLLBACK");
            }
        }
    }

    public void Change(Action work) => Change(() =>
    {
        work();
        return true;
    });

    /// <summary>A part of a change, of which nothing stays if it throws.</summary>
    public void Attempt(Action part)
    {
        Write("SAVEPOINT part");
        try { part(); }
        catch when (IsChanging)
        {
            Write("ROLLBACK TO part");
            throw;
        }
        finally
        {
            if (IsChanging) Write("RELEASE part");
        }
    }

    /// <summary>Values stand in the text as $0, $1 and so on. Answers how many rows it met.</summary>
    public int Write(string sql, params ReadOnlySpan<object> values) => Command(sql, values).ExecuteNonQuery();

    /// <summary>The first row, or null.</summary>
    public object[]? Row(string sql, params ReadOnlySpan<object> values)
    {
        using var reader = Command(sql, values).ExecuteReader();
        return reader.Read() ? ValuesOf(reader) : null;
    }

    public List<object[]> Rows(string sql, params ReadOnlySpan<object> values)
    {
        using var reader = Command(sql, values).ExecuteReader();
        var rows = new List<object[]>();
        while (reader.Read()) rows.Add(ValuesOf(reader));
        return rows;
    }

    public void Dispose()
    {
        lock (m_oneAtATime) m_database.Dispose();
    }

    /// <summary>A full disk ends a change by itself.</summary>
    public bool IsChanging => SQLitePCL.raw.sqlite3_get_autocommit(m_database.Handle) == 0;

    static object[] ValuesOf(SqliteDataReader reader)
    {
        var row = new object[reader.FieldCount];
        reader.GetValues(row);
        return row;
    }

    SqliteCommand Command(string sql, ReadOnlySpan<object> values)
    {
        if (!m_prepared.TryGetValue(sql, out var command)) m_prepared[sql] = command = new(sql, m_database);
        command.Parameters.Clear();
        for (var i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"${i}", values[i]);
        return command;
    }
}
