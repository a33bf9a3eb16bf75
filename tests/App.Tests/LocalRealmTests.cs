/*
 * Checks that the owner of a local realm gets the same town again after his stored key was deleted
 * or made unusable. Another player registers first, so the town must be found among several.
 */
using Quarnel.Cli;
using Quarnel.Realm;

namespace Quarnel.Tests;

public sealed class LocalRealmTests : WorldTest
{
    [Theory]
    [InlineData("deleted")]
    [InlineData("sealed for another machine")]
    public void The_owner_is_back_in_his_town_when_his_key_is(string fate)
    {
        using var realm = new RealmService();
        var client = new GameClient(realm.Answer);
        client.Register();
        var town = Enter();
        Assert.Equal("1002", town);

        if (fate == "deleted") LocalAccount.Forget();
        else Settings.Set("GameAccount_Password.sealed", Convert.ToBase64String(new byte[60]));
        Assert.Equal(town, Enter());

        // The key is read after AdmitOwner has run, so the login tries whatever account and key
        // that call left behind.
        string Enter()
        {
            LocalRealm.AdmitOwner(realm);
            LocalAccount.Read(out var account, out var key);
            Assert.Equal("success", client.Login(account, key));
            return client.Id;
        }
    }
}
