namespace Quarnel.Realm;

/// <summary>How far one client has come: the number of its next request and of the next reply it waits for.</summary>
sealed record Session(string Key, long Player, int NextRequest, int NextReply);

/// <summary>The clients that are logged in. They outlive a restart of the realm, so a client only notices a pause.</summary>
sealed class Sessions(Records records)
{
    const int KEPT_REPLIES = 1000, KEPT_DAYS = 30, DAYS_OF_REPLIES = 1;

    /// <summary>Begins a session and answers its secret, of which only a hash is kept.</summary>
    public string Begin(long player, DateTimeOffset now)
    {
        ForgetOld(now);
        var secret = Secret.New();
        records.Write("INSERT INTO sessions VALUES($0, $1, 0, 0, $2)", Secret.Hash(secret), player, now.ToUnixTimeSeconds());
        return secret;
    }

    /// <summary>Null for a secret that is unknown, or another player's.</summary>
    public Session? Find(string secret, string player)
    {
        var row = records.Row("SELECT key, player, requests, replies FROM sessions WHERE key = $0", Secret.Hash(secret));
        return row is [string key, long owner, long requests, long replies] && owner.ToString() == player ? new(key, owner, (int)requests, (int)replies) : null;
    }

    /// <summary>What the client was told when it sent this before.</summary>
    /// <param name="secret">The session's own, which opens a sealed reply.</param>
    public byte[]? Earlier(Session session, int request, string secret) =>
        records.Row("SELECT body, sealed FROM replies WHERE session = $0 AND request = $1", session.Key, request) is [byte[] body, long isSealed]
            ? isSealed == 0 ? body : Secret.Open(body, secret) : null;

    /// <param name="secret">Seals the reply, if it is given.</param>
    public void Advance(Session session, int requests, byte[] reply, DateTimeOffset now, string? secret)
    {
        records.Write("UPDATE sessions SET requests = $1, replies = $2, seen = $3 WHERE key = $0",
            session.Key, session.NextRequest + requests, session.NextReply + 1, now.ToUnixTimeSeconds());
        records.Write("UPDATE players SET seen = $1 WHERE id = $0", session.Player, now.ToUnixTimeSeconds());
        records.Write("INSERT INTO replies VALUES($0, $1, $2, $3)", session.Key, session.NextRequest,
            secret is null ? reply : Secret.Seal(reply, secret), secret is null ? 0 : 1);
        records.Write("DELETE FROM replies WHERE session = $0 AND request < $1", session.Key, session.NextRequest - KEPT_REPLIES);
    }

    /// <summary>Every start leaves a session behind, and checks and copies the whole file: their replies must not pile up.</summary>
    void ForgetOld(DateTimeOffset now)
    {
        records.Write("DELETE FROM sessions WHERE seen < $0", now.AddDays(-KEPT_DAYS).ToUnixTimeSeconds());
        records.Write("DELETE FROM replies WHERE session NOT IN (SELECT key FROM sessions WHERE seen >= $0)",
            now.AddDays(-DAYS_OF_REPLIES).ToUnixTimeSeconds());
        records.Write("DELETE FROM keys WHERE origin IS NOT NULL AND origin NOT IN (SELECT key FROM sessions UNION SELECT hash FROM codes)");
    }
}
