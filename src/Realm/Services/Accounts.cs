using System.Security.Cryptography;

namespace Quarnel.Realm;

/// <summary>Who may play as whom. A name that comes for the first time becomes an account with the password it brings.</summary>
sealed class Accounts(Records records)
{
    const int SALT = 16, HASH = 32, ROUNDS = 600_000, FIRST_ID = 1001;

    /// <summary>The player's id, or null when the password is another one.</summary>
    public long? Enter(string name, string password)
    {
        if (records.Row("SELECT id, password FROM players WHERE account = $0", name) is [long id, string kept]) return Fits(password, kept) ? id : null;
        return (long)records.Row("INSERT INTO players(id, account, password) SELECT max($0, coalesce(max(id), 0) + 1), $1, $2 FROM players RETURNING id",
            FIRST_ID, name, Hash(password))![0];
    }

    /// <summary>Accounts of this machine have no password at all.</summary>
    static string Hash(string password)
    {
        if (password == "") return "";
        var salt = RandomNumberGenerator.GetBytes(SALT);
        return $"{Convert.ToHexString(salt)}:{Convert.ToHexString(Rfc2898DeriveBytes.Pbkdf2(password, salt, ROUNDS, HashAlgorithmName.SHA256, HASH))}";
    }

    static bool Fits(string password, string kept)
    {
        if (kept == "" || password == "") return kept == password;
        var (salt, hash) = (Convert.FromHexString(kept.Split(':')[0]), Convert.FromHexString(kept.Split(':')[1]));
        return CryptographicOperations.FixedTimeEquals(hash, Rfc2898DeriveBytes.Pbkdf2(password, salt, ROUNDS, HashAlgorithmName.SHA256, HASH));
    }
}
