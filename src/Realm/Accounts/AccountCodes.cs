using System.Security.Cryptography;

namespace Quarnel.Realm;

/// <summary>A code that opens a town from another device.</summary>
/// <param name="Recovers">Its first login shuts everybody else out.</param>
/// <param name="SignIn">The only one that it still works for; empty until somebody has taken it.</param>
sealed record AccountCode(string Hash, long Player, bool Recovers, DateTimeOffset Until, string SignIn);

/// <summary>Codes for other devices and for lost keys. Only their hashes are kept.</summary>
static class AccountCodes
{
    /// <summary>None is mistaken for another.</summary>
    const string LETTERS = "23456789ABCDEFGHJKLMNPQRSTUVWXYZ";
    const int LENGTH = 12, GROUP = 4;

    static readonly TimeSpan TRANSFER_LIFE = TimeSpan.FromMinutes(15), RECOVERY_LIFE = TimeSpan.FromDays(1);

    /// <summary>Voids the player's code of the same kind before it.</summary>
    public static (string Code, DateTimeOffset Until) New(Records records, long player, bool recovers, DateTimeOffset now)
    {
        var code = RandomNumberGenerator.GetString(LETTERS, LENGTH);
        var until = now + (recovers ? RECOVERY_LIFE : TRANSFER_LIFE);
        foreach (var row in records.Rows("SELECT hash FROM codes WHERE player = $0 AND recovers = $1 OR until < $2", player, recovers ? 1 : 0, now.ToUnixTimeSeconds()))
            Drop(records, (string)row[0]);
        records.Write("INSERT INTO codes VALUES($0, $1, $2, $3, '')", Secret.Hash(code), player, recovers ? 1 : 0, until.ToUnixTimeSeconds());
        return (string.Join(' ', code.Chunk(GROUP).Select(static part => new string(part))), until);
    }

    /// <summary>Null for one that was never given, was replaced or has been used.</summary>
    public static AccountCode? Find(Records records, string typed, bool recovers)
    {
        var code = string.Concat(typed.Where(static letter => !char.IsWhiteSpace(letter))).ToUpperInvariant();
        var row = records.Row("SELECT hash, player, until, signin FROM codes WHERE hash = $0 AND recovers = $1", Secret.Hash(code), recovers ? 1 : 0);
        return row is [string hash, long player, long until, string signIn] ? new(hash, player, recovers, DateTimeOffset.FromUnixTimeSeconds(until), signIn) : null;
    }

    /// <summary>A key to the lost town of a code, which is good until one of its keys is used: a lost reply loses nothing.</summary>
    public static AccountKey? Recover(Records records, string typed, DateTimeOffset now) =>
        Find(records, typed, recovers: true) is { } code && code.Until > now ? Keys.New(records, code.Player, code.Hash) : null;

    public static void Tie(Records records, AccountCode code, string signIn) => records.Write("UPDATE codes SET signin = $1 WHERE hash = $0", code.Hash, signIn);

    /// <summary>At the first login with a key that a code has opened.</summary>
    public static void Use(Records records, string hash, long player, string keyHash)
    {
        if (records.Row("SELECT recovers FROM codes WHERE hash = $0", hash) is not [long recovers]) return;
        records.Write("DELETE FROM codes WHERE hash = $0", hash);
        if (recovers == 0) return;
        records.Write("DELETE FROM keys WHERE player = $0 AND hash != $1", player, keyHash);
        records.Write("DELETE FROM sessions WHERE player = $0", player);
        records.Write("DELETE FROM codes WHERE player = $0", player);
        SignIns.Unbind(records, player);
    }

    /// <summary>Keys that nobody has used go with their code, or the older code would live on in them.</summary>
    static void Drop(Records records, string hash)
    {
        Keys.ForgetUnused(records, hash);
        records.Write("DELETE FROM codes WHERE hash = $0", hash);
    }
}
