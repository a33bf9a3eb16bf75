namespace Quarnel.Realm;

/// <summary>What a device logs in with.</summary>
public sealed record AccountKey(string Account, string Key);

/// <summary>The keys of all devices. Only their hashes are kept.</summary>
static class Keys
{
    /// <param name="origin">The code or session by which it came to the device. Until it is used, it goes with that.</param>
    public static AccountKey New(Records records, long player, string? origin = null)
    {
        var key = Secret.New();
        records.Write("INSERT INTO keys(hash, player, origin) VALUES($0, $1, $2)", Secret.Hash(key), player, (object?)origin ?? DBNull.Value);
        return new(player.ToString(), key);
    }

    public static bool Fits(Records records, long player, string account, string key) =>
        account == player.ToString() && records.Row("SELECT player FROM keys WHERE hash = $0", Secret.Hash(key)) is [long owner] && owner == player;

    public static void ForgetUnused(Records records, string origin) => records.Write("DELETE FROM keys WHERE origin = $0", origin);
}
