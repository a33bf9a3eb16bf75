namespace Quarnel.Realm;

/// <summary>Who may play as whom. An account has a key for each of its devices; robots have none.</summary>
sealed class Accounts(Records records, Random dice, TimeProvider time)
{
    const int FIRST_ID = 1001;

    /// <summary>The player, if this is one of his keys. Nothing follows from it.</summary>
    public long? Find(AccountKey key) =>
        records.Row("SELECT player FROM keys WHERE hash = $0", Secret.Hash(key.Key)) is [long player] && player.ToString() == key.Account ? player : null;

    /// <summary>The player, if this is one of his keys. From now on nothing but a key lets him in.</summary>
    public long? Enter(AccountKey key)
    {
        var hash = Secret.Hash(key.Key);
        if (records.Row("SELECT player, origin FROM keys WHERE hash = $0", hash) is not [long player, var origin]) return null;
        if (player.ToString() != key.Account) return null;
        if (origin is string code) AccountCodes.Use(records, code, player, hash);
        records.Write("UPDATE keys SET device = NULL, origin = NULL WHERE player = $0 AND (device IS NOT NULL OR hash = $1 AND origin IS NOT NULL)", player, hash);
        return player;
    }

    /// <summary>The account of a device that has none yet: the same again if it asks twice, as it does after a lost reply.</summary>
    public AccountKey Register(string device)
    {
        var hash = Secret.Hash(device);
        var player = records.Row("SELECT player FROM keys WHERE device = $0", hash) is [long known] ? known : Make(name: null, isBeginner: true);
        var key = Keys.New(records, player);
        records.Write("UPDATE keys SET device = $1 WHERE hash = $0", Secret.Hash(key.Key), hash);
        return key;
    }

    /// <summary>
    /// For whoever holds the realm itself. A key that is still good stays, and its account is the one of this name from now on;
    /// otherwise he gets a new key to that account, and his computer's sign-in knows his other towns again.
    /// </summary>
    public AccountKey Admit(string name, AccountKey? held, bool isBeginner, string? signIn)
    {
        if (held is not null && Enter(held) is { } player)
        {
            records.Write("UPDATE players SET account = '#' || id WHERE account = $0 AND id != $1", name, player);
            records.Write("UPDATE players SET account = $0 WHERE id = $1 AND account != $0", name, player);
            return held;
        }
        var owner = records.Row("SELECT id FROM players WHERE account = $0", name) is [long known] ? known : Make(name, isBeginner);
        if (signIn is not null) SignIns.Inherit(records, signIn, owner);
        return Keys.New(records, owner);
    }

    /// <summary>Null if nobody plays under this number.</summary>
    public string? Recover(string account)
    {
        if (!long.TryParse(account, out var player) || player >= Robots.FIRST_ID) return null;
        return records.Row("SELECT id FROM players WHERE id = $0", player) is null ? null : AccountCodes.New(records, player, recovers: true, time.GetUtcNow()).Code;
    }

    long Make(string? name, bool isBeginner)
    {
        var player = (long)records.Row("SELECT coalesce(max(id) + 1, $0) FROM players WHERE id < $1", FIRST_ID, Robots.FIRST_ID)![0];
        records.Write("INSERT INTO players(id, account) VALUES($0, $1)", player, name ?? $"#{player}");
        var turn = new Turn(records, player, time.GetUtcNow(), dice);
        StartKit.Give(turn.Player, name ?? Names.OfNewcomer(player), isBeginner);
        turn.Save();
        return player;
    }
}
