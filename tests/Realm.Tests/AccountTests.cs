/*
 * Tests who gets into which account of the realm, and what names and portraits a player may take.
 * Realm.Admit lets the owner in by name and returns an account with its key, while GameClient
 * sends its requests straight to Realm.Answer, as a device would. Several tests depend on their
 * order of calls, because a login, a recovery code or a sign-in changes what later calls may do.
 * AskInVain gives the error code of a reply, which is NONE when the request succeeded.
 */
using System.Text;
using System.Text.Json;
using Quarnel.Realm;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class AccountTests : RealmTest
{
    const string DEVICE = "0c5e1a52-7d0b-4d53-9c57-5b0f7a3d6e11";

    [Theory]
    [InlineData("player", "")]
    [InlineData("player", "his key")]
    [InlineData("1001", "")]
    [InlineData("1001", "00000000000000000000000000000000")]
    [InlineData("1001", "another's key")]
    [InlineData("900001", "")]
    [InlineData("900001", "another's key")]
    [InlineData("%23900001", "")]
    [InlineData("", "his key")]
    public void Only_his_own_key_lets_a_player_in_and_none_a_robot(string account, string key)
    {
        // Keys are made on admission, so the data can only name them; the switch puts in the real
        // ones and sends other texts as they are.
        var (his, another) = (Realm.Admit("player"), Realm.Admit("bob"));
        var client = new GameClient(Realm.Answer);
        Assert.NotEqual("success", client.Login(account, key switch { "his key" => his.Key, "another's key" => another.Key, _ => key }));
        Assert.Equal("", client.Session);
    }

    [Fact]
    public void A_device_gets_its_account_again_only_until_it_has_used_a_key()
    {
        var client = new GameClient(Realm.Answer);
        client.Register(DEVICE);
        var (account, lostKey) = (client.Id, client.Key);
        // Until a key has been used, registering the same device leads to the same account, and
        // the keys from both answers work. The logins below end that, so the third registration
        // opens another account.
        client.Register(DEVICE);
        Assert.Equal(account, client.Id);
        Assert.All([client.Key, lostKey], key => Assert.Equal("success", client.Login(account, key)));

        client.Register(DEVICE);
        Assert.NotEqual(account, client.Id);
        // The realm is closed before its file is read. Keys, session and device number must not
        // stand there in plain text.
        Realm.Dispose();
        // Written in full because File alone is the path that the test's base class supplies.
        var file = System.IO.File.ReadAllText(File);
        Assert.All([lostKey, client.Key, client.Session, DEVICE], secret => Assert.DoesNotContain(secret, file, StringComparison.Ordinal));
    }

    [Fact]
    public void The_owner_comes_back_to_the_town_that_he_played_last_whatever_has_become_of_his_key()
    {
        var first = Realm.Admit("player");
        // A valid key comes back unchanged. With an empty key the account is still found, so only
        // the account is compared.
        Assert.Equal(first, Realm.Admit("player", first));
        Assert.Equal(first.Account, Realm.Admit("player", first with { Key = "" }).Account);

        var client = new GameClient(Realm.Answer);
        client.Register();
        // Admitting the owner with another account's key ties his name to that account, and the
        // next admission, with nothing in hand, must lead there.
        Realm.Admit("player", new AccountKey(client.Id, client.Key));
        Assert.Equal(client.Id, Realm.Admit("player", new AccountKey("", "")).Account);
    }

    [Fact]
    public void A_code_for_a_lost_town_opens_it_without_a_key_until_somebody_is_in()
    {
        var lost = Realm.Admit("player");
        var code = Realm.Recover(lost.Account)!;
        var client = new GameClient(Realm.Answer);
        // A code that lacks its first character finds nothing, and issuing one does not yet lock
        // out the old key.
        Assert.Empty(Find(code[1..]));
        Assert.Equal("success", client.Login(lost.Account, lost.Key));
        // Somebody with the old key takes a transfer code of his own, which must become void when
        // the owner returns.
        var intruders = client.Ask<MsgTransferCodeRsp>(MSG_TRANSFER_ACCOUNT_CODE_REQ, new MsgTransferCodeReq { puid = lost.Account, pass = lost.Key }).code;

        // The code may be sent again if the first answer was lost. Each answer here carries a
        // password, and the login with the later one uses up the code, the old key, the earlier
        // password and the intruder's code.
        var (unheard, found) = (Find(code), Find(code));
        Assert.Equal("success", client.Login(found["uid"], found["password"]));
        Assert.Empty(Find(code));
        Assert.Equal(ErrorCode.TRANSFER_CODE_INFO_NOT_FOUND, Player("bob").AskInVain(MSG_TRANSFER_ACCOUNT_INFO_REQ, new MsgTransferInfoReq { code = intruders }));
        Assert.All([lost.Key, unheard["password"]], key => Assert.NotEqual("success", client.Login(lost.Account, key)));

        code = Realm.Recover(lost.Account)!;
        // An unused code is gone after a day.
        Wait(TimeSpan.FromDays(1));
        Assert.Empty(Find(code));

        // Posts the code as the plain body; an empty dictionary means that no town was found.
        Dictionary<string, string> Find(string typed) =>
            JsonSerializer.Deserialize<Dictionary<string, string>>(Realm.Answer(new("POST", "http://realm/game/recover", new Dictionary<string, string>(), Encoding.UTF8.GetBytes(typed))).Body)!;
    }

    /// <summary>Earlier versions know one for each computer, and find it in newer files too.</summary>
    [Fact]
    public void A_computer_leads_on_to_every_town_that_was_played_there()
    {
        var secret = "its secret";
        string[] names = ["ada", "ben", "carl", "dora"];
        var towns = names.Select(Player).ToArray();
        // Dora alone earns no experience, so her town counts as not played and is never offered
        // below.
        foreach (var town in towns[..3]) Change(town, static player => player.Earn(GameThing.GameExp, 5));
        Assert.Null(NextAfter(0));
        Restart(() =>
        {
            using var records = new Records(File);
            // Exactly one other row must go, which leaves only the sign-in made with this secret.
            Assert.Equal(1, records.Write("DELETE FROM signins WHERE id != $0", Secret.Hash(secret)));
        });
        // The calls run in this order, and each adds its town to those known for the secret. Each
        // leads to the town before it, and from 0 round to 2: 1 gives 0, 2 gives 1, 3 gives 2.
        // Town 3 finds others but is not found itself.
        Assert.Equal([0, 1, 2, 1, 0, 2], new[] { 1, 2, 3, 2, 1, 0 }.Select(NextAfter));

        secret = "that of the owner's next computer";
        // One admission of ben with the new secret is enough for it to lead to all three played
        // towns. NextAfter reads the variable at each call, so it sends the new secret from here
        // on.
        Realm.Admit("ben", signIn: Secret.Hash(secret));
        Assert.Equal([0, 2, 1], new[] { 1, 0, 2 }.Select(NextAfter));

        int? NextAfter(int town)
        {
            var (account, key) = Realm.Admit(names[town]);
            var request = new MsgBindAccountReq { puid = account, password = key, authProvider = "GOOGLE_PLAY", authData = secret, snsId = Secret.Hash(secret) };
            var other = Player(names[town]).Ask<MsgBindAccountRsp>(MSG_BIND_ACCOUNT_REQ, request).otherAccount;
            return other is null ? null : Array.FindIndex(towns, client => client.Id == other.puid);
        }
    }

    /// <summary>
    /// Case and invisible characters (U+200D, U+FE0E) don't make a taken name a new one. A name is
    /// invalid if nothing visible is left of it, as with U+3164 alone, or if it turns the direction
    /// of writing with U+202E. The too long one has 25 characters.
    /// </summary>
    [Theory]
    [InlineData("odda cooper", ErrorCode.PLAYER_NAME_EXISTS)]
    [InlineData("Odda\u200D Cooper", ErrorCode.PLAYER_NAME_EXISTS)]
    [InlineData("Odda Cooper\uFE0E", ErrorCode.PLAYER_NAME_EXISTS)]
    [InlineData("Player 9999", ErrorCode.PLAYER_NAME_EXISTS)]
    [InlineData("[b]Ada", ErrorCode.PLAYER_NAME_VALUE_INVAILD)]
    [InlineData("LOC_CONFIRM", ErrorCode.PLAYER_NAME_VALUE_INVAILD)]
    [InlineData("\u202EadA", ErrorCode.PLAYER_NAME_VALUE_INVAILD)]
    [InlineData("\u3164", ErrorCode.PLAYER_NAME_VALUE_INVAILD)]
    [InlineData("\u200D\uFE0F", ErrorCode.PLAYER_NAME_VALUE_INVAILD)]
    [InlineData("Adelheid of the Long Weir", ErrorCode.PLAYER_NAME_TOO_LONG)]
    public void A_name_is_plain_short_and_no_robots(string name, ErrorCode verdict) =>
        Assert.Equal(verdict, Player().AskInVain(MSG_PLAYER_SET_NAME_REQ, new MsgPlayerSetNameReq { name = name }));

    [Fact]
    public void Two_players_never_have_one_name()
    {
        var (ada, bert) = (Player("ada"), Player("bert"));
        Assert.Equal(ErrorCode.NONE, ada.AskInVain(MSG_PLAYER_SET_NAME_REQ, new MsgPlayerSetNameReq { name = "Brannoch" }));
        Assert.Equal(ErrorCode.PLAYER_NAME_EXISTS, bert.AskInVain(MSG_PLAYER_SET_NAME_REQ, new MsgPlayerSetNameReq { name = "brannoch" }));
        // A player's own name is no obstacle to her, so she may change its case.
        Assert.Equal(ErrorCode.NONE, ada.AskInVain(MSG_PLAYER_SET_NAME_REQ, new MsgPlayerSetNameReq { name = "BRANNOCH" }));
    }

    [Fact]
    public void Nobody_wears_the_frame_of_the_townsfolk() => Assert.Equal(ErrorCode.INCOMPLETE_REQUEST,
        Player().AskInVain(MSG_PLAYER_UPDATE_ICON_REQ, new MsgPlayerUpdateIconReq { iconStr = "portrait_maren", frameIconStr = Robots.FRAME }));
}
