/*
 * Runs the client against the real RealmService over a HostileNetwork. The player changes his
 * portrait to "0", "1", "2" and so on, one a frame, and the event that follows each change records
 * what he then has. The recorded list has to be the same sequence without gap, repeat or exchange.
 */
using Quarnel.Realm;

namespace Quarnel.Tests;

public sealed class HostileRealmTests : NetTest
{
    const int CHANGES = 1000;

    /// <summary>The player's state goes through every change once, in the order in which he made them.</summary>
    [Fact]
    public void Realm_and_player_agree_whatever_happens_between_them()
    {
        using var realm = new RealmService(seed: 1);
        var network = new HostileNetwork(realm.TryAnswer, seed: 4);
        QNetworkClient.Init(false, true, manualTimeout: 2, maxRetryCount: 1000, maxRetryTimeout: 1e6f, minRetryWindow: 1, retryWindowWait: 0.3f, false, 5, 0.1f, true, true, 200);
        Answer = realm.Answer;
        // The realm has to know the account before the login, which still runs over Answer without
        // disturbance.
        var (account, key) = realm.Admit("anna");
        Login(account, key);
        World.Http = network;
        PlayerMgr.Instance.UpdatePlayer(Client.UserId, "anna");
        var portraits = new List<string>();
        PlayerMgr.Instance.OnPlayerInfoChanged += () => portraits.Add(PlayerMgr.GetLocalPlayer()!.portrait);

        // A doubled change would fill the list too early and a lost one would run into the frame
        // limit; either way the comparison fails.
        for (var sent = 0; portraits.Count < CHANGES && World.Time.Frame < 100_000;)
        {
            if (sent < CHANGES) PlayerMgr.Instance.UpdatePlayerIcon($"{sent++}", "");
            network.Advance();
            Step();
        }

        Assert.Equal(Enumerable.Range(0, CHANGES).Select(i => $"{i}"), portraits);
        Assert.Empty(Errors);
        ForgetErrors("decompress");
    }
}
