/*
 * Drives the owner's commands, which are HTTP GET requests under /gm/ answered in process by
 * RealmService.Answer, and checks their effect through ordinary game clients. Command builds the
 * request and returns the body as text, where a refusal contains "error". The inherited Realm has
 * commands switched on by HasCommands, while the first test builds a realm of its own without them
 * and logs in through Client. The session header tells the realm who is asking, so a sender must
 * have logged in first.
 */
using System.Text;
using Quarnel.Engine;
using Quarnel.Realm;
using static net.quarnel.proto.ErrorCode;
using static net.quarnel.proto.GameThing;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class CommandTests : RealmTest
{
    const string OFF = "error: commands are off";

    protected override bool HasCommands => true;

    [Fact]
    public void Without_the_owners_word_nothing_is_commanded()
    {
        // This realm is built without switching commands on, so it does not follow the HasCommands
        // override.
        using var realm = new RealmService(seed: 1);
        var ada = Client(realm, "ada");
        var before = ada.Load();
        foreach (var word in CommandWords.ALL.Keys) Assert.Contains(OFF, Command(realm, ada, word, $"id={ada.Id}/100"));
        // Two ordinary messages that carry test or debug wishes are refused as well, so the switch
        // covers more than the /gm/ address.
        Assert.Equal(INCOMPLETE_REQUEST, ada.AskInVain(TEST_MSG_PVP_ROBOT_REQ, new MsgPvpRobotReq { userId = "900001" }));
        Assert.Equal(INCOMPLETE_REQUEST, ada.AskInVain(MSG_DAILY_REWARD_REQ, new MsgDailyRewardReq { debug = 1 }));
        var after = ada.Load();
        Assert.Equal((before.exp, 0, 0L), (after.exp, after.campaignHistory.Count, after.gmPassTime));
    }

    [Fact]
    public void Only_a_player_who_is_there_commands_and_only_his_own_town()
    {
        var (ada, bob) = (Player(), Player("bob"));
        Assert.Contains("error", Command(Realm, ada, "addplayerxp", $"id={bob.Id}/100"));
        // Without a sender the session header is empty, and the command fails even though it names
        // an existing player.
        Assert.Contains("error", Command(Realm, null, "addplayerxp", $"id={ada.Id}/100"));
        // The values cover empty, negative, zero, not a number, too large for a 32-bit integer,
        // and one slash too many. None may add experience, which the last assertion confirms with
        // 0 for both players.
        foreach (var value in (string[])["", "-5", "0", "ten", "99999999999", "1/1"]) Assert.Contains("error", Command(Realm, ada, "addplayerxp", $"id={ada.Id}/{value}"));
        // The word travels percent-encoded and comes back with its angle brackets escaped, so it
        // cannot turn into markup in the answer.
        Assert.Contains("error: unknown command &lt;b&gt;", Command(Realm, ada, "<b>", $"id={ada.Id}"));
        Assert.Equal((0, 0), (ada.Load().exp, bob.Load().exp));
    }

    [Fact]
    public void A_level_a_stop_and_a_day_come_by_command()
    {
        var ada = Player();
        var before = ada.Load();
        // ExpAfter(1) is just enough to finish level 1, hence level 2 below. The full name is
        // needed because Player alone means the inherited method here.
        Assert.DoesNotContain("error", Command(Realm, ada, "addplayerxp", $"id={ada.Id}/{Quarnel.Realm.Player.ExpAfter(1)}"));
        Assert.DoesNotContain("error", Command(Realm, ada, "campaign", $"id={ada.Id}/c1_e1"));
        Assert.DoesNotContain("error", Command(Realm, ada, "passtime", $"id={ada.Id}/86400"));
        var after = ada.Load();
        // The lower-case stop c1_e1 is recorded as C1_E1_Tier1. The passed day shows only in
        // gmPassTime; serverTime stays where it was.
        Assert.Equal((2, "C1_E1_Tier1", 86400L, before.serverTime), (after.level, after.campaignHistory.Single().name, after.gmPassTime, after.serverTime));

        // After the restart Player() logs in to the same default player, so the 86400 must have
        // come from the save.
        Restart();
        Assert.Equal(86400, Player().Load().gmPassTime);
        Assert.DoesNotContain("error", Command(Realm, Player(), "minieventstarted", $"id={ada.Id}"));
        Assert.InRange(Look(ada, Strays.Phase), 1, 4);
    }

    [Fact]
    public void A_reset_player_begins_a_new_town_under_his_name()
    {
        var ada = Player();
        var start = ada.Load();
        // Experience, gold and a house are given first, so that the reset has something to undo in
        // each of the values compared at the end.
        Change(ada, static player =>
        {
            player.Earn(GameExp, Quarnel.Realm.Player.ExpAfter(14));
            player.Earn(GameGoldCurrency, 5000);
            Houses.Admit(player.Turn, Houses.All(player.Turn)[0], player.Id);
        });
        Assert.Equal(15, ada.Load().level);
        Assert.DoesNotContain("error", Command(Realm, ada, "resetbyid", $"id={ada.Id}"));
        // The player logs in anew after the reset. The name is kept, while level 1, no alliance
        // and the starting amount of resources[1] are back.
        var after = Player().Load();
        Assert.Equal((start.name, 1, 0L, start.resources[1]), (after.name, after.level, after.allianceId, after.resources[1]));
    }

    static GameClient Client(RealmService realm, string name)
    {
        var client = new GameClient(realm.Answer);
        var (account, key) = realm.Admit(name);
        client.Login(account, key);
        return client;
    }

    /// <summary>
    /// Only the word is escaped. The parameter goes in as it is, so its slash still divides the id
    /// from the value, as in id=7/100.
    /// </summary>
    static string Command(RealmService realm, GameClient? sender, string word, string parameter)
    {
        var headers = new Dictionary<string, string> { ["SESSION"] = sender?.Session ?? "" };
        return Encoding.UTF8.GetString(realm.Answer(new HttpRequest("GET", $"http://realm/gm/{Uri.EscapeDataString(word)}/{parameter}", headers, [])).Body);
    }
}
