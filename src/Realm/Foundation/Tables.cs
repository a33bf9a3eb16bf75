using System.Collections.Immutable;

namespace Quarnel.Realm;

/// <summary>How the realm's file is laid out. Its version is the number of steps that it has gone through.</summary>
static class Tables
{
    /// <summary>Players' saves have gone through these: add a step, never change one.</summary>
    static readonly ImmutableArray<string> STEPS =
    [
        // The first files had these tables, but no version.
        """
        CREATE TABLE IF NOT EXISTS players(id INTEGER PRIMARY KEY, account TEXT NOT NULL UNIQUE, password TEXT NOT NULL,
            made INTEGER NOT NULL DEFAULT 0);
        CREATE TABLE IF NOT EXISTS things(player INTEGER, name TEXT, value BLOB NOT NULL, PRIMARY KEY(player, name)) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS sessions(key TEXT PRIMARY KEY, player INTEGER NOT NULL,
            requests INTEGER NOT NULL, replies INTEGER NOT NULL, seen INTEGER NOT NULL) WITHOUT ROWID;
        CREATE TABLE IF NOT EXISTS replies(session TEXT, request INTEGER, body BLOB NOT NULL, PRIMARY KEY(session, request)) WITHOUT ROWID;
        """,
        """
        CREATE TABLE recordings(battle INTEGER PRIMARY KEY, player INTEGER NOT NULL, holds INTEGER NOT NULL, time INTEGER NOT NULL,
            result INTEGER NOT NULL, description TEXT NOT NULL, dungeon TEXT NOT NULL, stream BLOB NOT NULL);
        CREATE INDEX recordings_by_player ON recordings(player, holds);
        CREATE TABLE lines(id INTEGER PRIMARY KEY AUTOINCREMENT, room TEXT NOT NULL, sender TEXT NOT NULL, time INTEGER NOT NULL,
            text TEXT NOT NULL);
        CREATE INDEX lines_by_room ON lines(room);
        DELETE FROM things WHERE name LIKE 'MsgCombatInitRsp %';
        """,
        // Until now a name alone let anybody in. The robots get their rows, so that they are found like everybody.
        """
        CREATE TABLE keys(hash TEXT PRIMARY KEY, player INTEGER NOT NULL, device TEXT) WITHOUT ROWID;
        ALTER TABLE players DROP COLUMN password;
        DELETE FROM sessions;
        WITH RECURSIVE robot(id) AS (SELECT 900001 UNION ALL SELECT id + 1 FROM robot WHERE id < 900200)
            INSERT OR REPLACE INTO players(id, account) SELECT id, '#' || id FROM robot;
        """,
        "ALTER TABLE lines ADD COLUMN stanza TEXT NOT NULL DEFAULT ''",
        // Towns that move: codes for other devices, the sign-ins that know an account, and how a key came to its device.
        """
        CREATE TABLE codes(hash TEXT PRIMARY KEY, player INTEGER NOT NULL, recovers INTEGER NOT NULL, until INTEGER NOT NULL, signin TEXT NOT NULL) WITHOUT ROWID;
        CREATE TABLE signins(id TEXT PRIMARY KEY, player INTEGER NOT NULL) WITHOUT ROWID;
        ALTER TABLE keys ADD COLUMN origin TEXT;
        ALTER TABLE replies ADD COLUMN sealed INTEGER NOT NULL DEFAULT 0;
        """,
        // Sessions are forgotten after a while, but not when their player was last here.
        """
        ALTER TABLE players ADD COLUMN seen INTEGER NOT NULL DEFAULT 0;
        UPDATE players SET seen = coalesce((SELECT max(seen) FROM sessions WHERE player = players.id), 0);
        """,
    ];

    public static int Version => STEPS.Length;

    public static void BringUpToDate(Records records)
    {
        var version = (int)(long)records.Row("PRAGMA user_version")![0];
        if (version >= Version) return;
        foreach (var step in STEPS[version..]) records.Write(step);
        records.Write($"PRAGMA user_version = {Version}");
    }
}
