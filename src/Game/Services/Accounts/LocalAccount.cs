namespace Quarnel;

/// <summary>The account that the game server has given this device, kept between two runs. Its key lies in the vault.</summary>
public static class LocalAccount
{
    const string GAME_ACCOUNT_TYPE_KEY = "GameAccount_Type", GAME_ACCOUNT_ID_KEY = "GameAccount_PUID", GAME_ACCOUNT_PASSWORD_KEY = "GameAccount_Password";

    /// <summary>A line for each account that the realm at this address did not know: its number and its key as it is sealed.</summary>
    const string REFUSED = "GameAccount_Refused";

    sealed class Shared : IOutlivesRestart { public string? Realm; }

    /// <summary>Each realm outside the program has an account of its own, and never sees the key of another.</summary>
    public static void BelongTo(string realmAddress) => World.State<Shared>().Realm = realmAddress;

    /// <summary>Unknown when nothing is stored.</summary>
    public static QAccount.Type Read(out string puid, out string password)
    {
        (puid, password) = ("", "");
        var text = Settings.Text(Here(GAME_ACCOUNT_TYPE_KEY), nameof(QAccount.Type.Unknown));
        if (!Enum.TryParse<QAccount.Type>(text, out var type) || !Enum.IsDefined(type))
        {
            Log.Error($"Unknown AccountType \"{text}\".");
            return QAccount.Type.Unknown;
        }
        if (type != QAccount.Type.Unknown) (puid, password) = (Settings.Text(Here(GAME_ACCOUNT_ID_KEY)), ReadKey());
        return type;
    }

    public static void Write(string puid, string password)
    {
        Clear();
        Settings.Set(Here(GAME_ACCOUNT_TYPE_KEY), nameof(QAccount.Type.Express));
        Settings.Set(Here(GAME_ACCOUNT_ID_KEY), puid);
        Vault.Set(Here(GAME_ACCOUNT_PASSWORD_KEY), password);
        Settings.Save();
    }

    /// <summary>Keeps an account that the realm does not know. Its realm may come back to this address, or the folder to its computer.</summary>
    public static void PutAside()
    {
        LayAside();
        Settings.Save();
    }

    /// <summary>Puts this account aside for the one that has lain there longest. Answers how many there are; 0 if this is the only one.</summary>
    public static int TakeNext()
    {
        if (Settings.Text(Here(REFUSED)) == "") return 0;
        LayAside();
        var accounts = Settings.Text(Here(REFUSED)).Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Settings.Set(Here(REFUSED), string.Concat(accounts.Skip(1).Select(static account => account + "\n")));
        var (puid, key) = accounts[0].Split(' ') is [var first, var second] ? (first, second) : ("", "");
        Settings.Set(Here(GAME_ACCOUNT_TYPE_KEY), nameof(QAccount.Type.Express));
        Settings.Set(Here(GAME_ACCOUNT_ID_KEY), puid);
        Vault.Restore(Here(GAME_ACCOUNT_PASSWORD_KEY), key);
        Settings.Save();
        return accounts.Length;
    }

    public static void Forget()
    {
        Clear();
        Settings.Save();
    }

    /// <summary>A setting without which this computer does not find back to its town.</summary>
    public static bool Needs(string setting) =>
        setting.StartsWith("GameAccount_", StringComparison.Ordinal) || setting.StartsWith(ThisComputer.SECRET, StringComparison.Ordinal);

    static void LayAside()
    {
        if (Settings.Text(Here(GAME_ACCOUNT_ID_KEY)) is { Length: > 0 } puid)
            Settings.Set(Here(REFUSED), $"{Settings.Text(Here(REFUSED))}{puid} {Vault.Sealed(Here(GAME_ACCOUNT_PASSWORD_KEY))}\n");
        Clear();
    }

    /// <summary>All of it, before another is set: then no half of an account that another window has written stays beside the new one.</summary>
    static void Clear()
    {
        Settings.Delete(Here(GAME_ACCOUNT_TYPE_KEY));
        Settings.Delete(Here(GAME_ACCOUNT_ID_KEY));
        Settings.Delete(Here(GAME_ACCOUNT_PASSWORD_KEY));
        Vault.Delete(Here(GAME_ACCOUNT_PASSWORD_KEY));
    }

    /// <summary>Earlier installations wrote the key as it is; such a one moves into the vault.</summary>
    static string ReadKey()
    {
        if (Settings.Text(Here(GAME_ACCOUNT_PASSWORD_KEY)) is not { Length: > 0 } plain) return Vault.Text(Here(GAME_ACCOUNT_PASSWORD_KEY));
        Vault.Set(Here(GAME_ACCOUNT_PASSWORD_KEY), plain);
        Settings.Delete(Here(GAME_ACCOUNT_PASSWORD_KEY));
        Settings.Save();
        return plain;
    }

    /// <summary>Under which a setting lies that only the realm in play may learn of.</summary>
    public static string Here(string setting) => World.State<Shared>().Realm is { } address ? $"{setting} {address}" : setting;
}
