using Quarnel.Content;
using Quarnel.Realm;

namespace Quarnel.Cli;

/// <summary>The realm of this machine, kept in the data folder.</summary>
static class LocalRealm
{
    const string OWNER = "player";

    public static RealmService Open(Options options) =>
        new(Path.Combine(FolderOf(options), "players.db"), new BuiltFiles(Path.Combine(options.DataFolder, "content")),
            hasCommands: options.HasCommands);

    public static string FolderOf(Options options) => Path.Combine(options.DataFolder, "realm");

    /// <summary>Who has the folder owns his towns there, whatever has become of his key.</summary>
    public static void AdmitOwner(RealmService realm, bool isBeginner = false)
    {
        LocalAccount.Read(out var account, out var key);
        var held = new AccountKey(account, key);
        var good = realm.Admit(OWNER, held, isBeginner, OutsideServices.Google.UserId);
        if (good != held) LocalAccount.Write(good.Account, good.Key);
    }
}
