using Microsoft.Data.Sqlite;

namespace Quarnel.Realm;

/// <summary>Looks at the realm's file before anything is written to it, and keeps a copy of it as long as it is good.</summary>
static class SaveFile
{
    /// <exception cref="IOException">The file is damaged or of a newer version.</exception>
    public static void Prepare(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        if (!File.Exists(file)) return;
        if (new FileInfo(file).Length == 0)
        {
            // Without a copy, another program is making the file just now.
            if (File.Exists(CopyOf(file))) throw Damaged(file);
            return;
        }
        try
        {
            using var database = Open(file, SqliteOpenMode.ReadOnly);
            if ((long)Ask(database, "PRAGMA user_version") > Tables.Version)
                throw new IOException($"The save {file} was made by a newer Quarnel: play it with that one, or name another folder with --data.");
            if (Ask(database, "PRAGMA quick_check(1)") is not "ok") throw Damaged(file);
            Copy(database, CopyOf(file));
        }
        catch (SqliteException e) when (e.SqliteErrorCode is SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB)
        {
            throw Damaged(file);
        }
    }

    public static SqliteConnection Open(string file, SqliteOpenMode mode)
    {
        var database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Mode = mode, Pooling = false }.ToString());
        database.Open();
        return database;
    }

    static string CopyOf(string file) => Path.ChangeExtension(file, "last-good.db");

    static IOException Damaged(string file)
    {
        var name = Path.GetFileName(file);
        var remedy = File.Exists(CopyOf(file)) ? $"rename {CopyOf(file)}, the copy from the last good start, to {name}" : "begin a new town";
        return new($"The save {file} is damaged: move it and any {name}-wal and {name}-shm beside it to another folder, then {remedy}.");
    }

    /// <summary>Whoever is killed meanwhile leaves the copy before.</summary>
    static void Copy(SqliteConnection database, string copy)
    {
        var draft = $"{copy}.{Path.GetRandomFileName()}";
        try
        {
            using (var target = Open(draft, SqliteOpenMode.ReadWriteCreate)) database.BackupDatabase(target);
            File.Move(draft, copy, overwrite: true);
        }
        finally { File.Delete(draft); }
    }

    static object Ask(SqliteConnection database, string question)
    {
        using var command = new SqliteCommand(question, database);
        return command.ExecuteScalar()!;
    }
}
