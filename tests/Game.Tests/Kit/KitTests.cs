/*
 * Provokes failures on purpose and checks that they show: missing content, a client that disagrees
 * with the realm, and replies that go astray. Each test first calls Home, then acts through the
 * client's own managers and steps frames so that the answers can come in. Expect names the errors
 * that a test has caused, while AssertSameAfterLogin compares the player's state before and after
 * a login.
 */
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>Every journey leans on these tools, so each has to be able to fail.</summary>
public sealed class KitTests : TownTest
{
    [Fact]
    public void What_is_needed_and_missing_is_an_error_and_what_is_only_probed_for_is_not()
    {
        Home();
        Assert.False(UIUtility.HasLocal("NO/PROBE") || UIUtility.IsTextureIconExist("no_probe"));
        Assert.Equal("<NO/TEXT>", UIUtility.GetLocal("NO/TEXT"));
        UIUtility.SetTexture(new Node("picture").Add<Picture>(), "no_picture");
        SoundMgr.Play("no_sound", null, loop: false);
        FXMgr.PlayFX("no_effect", default, default);
        CharacterLoader.BeginLoad("RIG_nobody", CharacterDef.LoadType.Viewer, null);
        QNetworkClient.Ask(MSG_EXCEPTION_RSP);
        Game.Step(30);
        // One name for each failing call above; the two names that were only probed for are left
        // out.
        foreach (var name in (string[])["NO/TEXT", "no_picture", "no_sound", "no_effect", "RIG_nobody", "MSG_EXCEPTION_RSP"]) Expect($"\"{name}\"");
        ForgetErrors("add_char_nobody");
    }

    [Fact]
    public void A_player_begins_where_he_is_put_and_the_login_finds_what_only_the_client_booked()
    {
        // The currency form of With sets an exact amount, so it follows AtStop, whose level
        // rewards could change it. The item form adds: these 3 make up only part of the 5 found
        // below.
        Game.Given(player => player.AtStop("C2_E3").With(GameThing.GameGoldCurrency, 77).With("Minor_XP_Hero", 3));
        Home();
        Assert.Equal((7, 77, 5), (Player.level, Player.GetResource(ResourceType.ResGoldCurrency), Player.GetItem("Minor_XP_Hero")!.number));
        Assert.True(CampaignMgr.IsCampaignFinished("C2_E2_Tier1", checkStar: true));
        Assert.False(CampaignMgr.IsCampaignFinished("C2_E3_Tier1", checkStar: false));
        Game.AssertSameAfterLogin();

        // Both changes bypass the realm, so the login brings back its own values: 4 becomes 5
        // again, and level 2 becomes 1.
        Player.ModItem("Minor_XP_Hero", -1);
        HeroMgr.GetMemHero("Hero_Brann")!.level++;
        var failure = Assert.ThrowsAny<Exception>(Game.AssertSameAfterLogin).Message;
        Assert.Contains("[Minor_XP_Hero].number: 4 before, 5 after", failure);
        Assert.Contains("[Hero_Brann].level: 2 before, 1 after", failure);
    }

    [Fact]
    public void Time_passes_for_the_realm_and_both_players_alike()
    {
        Home();
        var bert = Game.Meet("bert");
        foreach (var game in (Game[])[Game, bert])
            game.Do(() => game.Given(player => player.With(GameThing.GameFoodCurrency, 0)));
        var level = PlayerMgr.GetLevelStaticInfo(1);

        // Three and a half intervals give three whole payments; the spare half keeps a little
        // extra time from adding a fourth.
        Game.Pass(TimeSpan.FromSeconds(level.foodRate * 3.5));
        Game.AssertSameAfterLogin();
        bert.Do(bert.AssertSameAfterLogin);
        Assert.Equal(3 * level.foodAmount, Player.GetFood());
        Assert.Equal((3 * level.foodAmount, "bert"), bert.Read(() => (Player.GetFood(), Player.name)));
    }

    [Fact]
    public void A_reply_can_be_refused_lost_and_held()
    {
        Home();
        Game.Line.Refuse(MSG_PLAYER_SET_NAME_REQ, ErrorCode.PLAYER_NAME_TOO_LONG);
        Rename("Refused");
        Assert.Equal("anna", Player.name);

        // The realm has already renamed him, but the client learns it only when it posts again and
        // Line hands out the stored reply.
        Game.Line.LoseReplyTo(MSG_PLAYER_SET_NAME_REQ);
        Rename("Lost");
        Assert.Equal("anna", Player.name);
        Game.UntilAnswered();
        Assert.Equal("Lost", Player.name);

        Game.Line.Hold(MSG_PLAYER_SET_NAME_REQ);
        Rename("Held");
        Assert.Equal("Lost", Player.name);
        Game.Line.Release();
        Game.UntilAnswered();
        // Refused, lost and held make 3: the repeated post is answered from the stored replies
        // before it would be counted.
        Assert.Equal(("Held", 3), (Player.name, Game.Line.Count(MSG_PLAYER_SET_NAME_REQ)));
        Game.AssertSameAfterLogin();
    }

    [Fact]
    public void A_request_that_can_not_be_written_costs_no_other()
    {
        Home();
        var broken = new MsgIdNameMappingReq();
        broken.userIds.Add(null!);
        QNetworkClient.Ask(MSG_ID_NAME_MAPPING_REQ, broken);
        Rename("Wenna");
        Expect("can't be written");
        Assert.Equal("Wenna", Player.name);
    }

    /// <summary>
    /// Fifteen frames suffice for a prompt reply, yet must stay too few for a lost one to be asked
    /// again, or the check for the old name fails.
    /// </summary>
    void Rename(string name)
    {
        PlayerMgr.Instance.UpdatePlayerName(name);
        Game.Step(15);
    }
}
