/*
 * Checks the lending of heroes between members of a house: the lender's pay, the borrower's use of
 * the hero in battle and the limits on both. Member puts a player of a chosen level into the
 * house, Lend offers a hero, Hireable lists what can be borrowed and Save puts heroes into the
 * campaign team. A battle then goes through init, start and end in that order, each step using the
 * battleId that init gave.
 */
using Quarnel.Realm;
using static net.quarnel.proto.ErrorCode;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class GuardianTests : RealmTest
{
    [Fact]
    public void A_hero_lent_for_three_hours_earns_three_hundred_gold()
    {
        var ada = Member("ada", 12);
        var lent = Lend(ada, 0, "Hero_Sorrel").guardian!;
        // A lent hero's id is his own id, an @ and the lender's id. The recall below needs this
        // long form, while the list of busy units uses the short one.
        Assert.Equal($"Hero_Sorrel@{ada.Id}", lent.hero!.id);
        var busy = Assert.Single(ada.Ask<MsgGetUnitOnUseInfoRsp>(MSG_GET_UNIT_ONUSE_INFO_REQ, new MsgGetUnitOnUseInfoReq()).infoList);
        Assert.Equal((UnitOnUseState.UnitState_OnGuardian, "Hero_Sorrel"), (busy.state, Assert.Single(busy.ids)));
        Assert.Equal(ALLIANCE_GUARDIAN_NUM_LIMIT, ada.AskInVain(MSG_ALLIANCE_GUARDIAN_DISPATCH_REQ, new MsgAllianceGuardianDispatchReq { index = 5, heroId = "Hero_Brann" }));
        // Pay is for full hours at 100 gold each: 3.9 hours count as 3 and bring 300, where pay by
        // the minute would bring 390.
        Wait(TimeSpan.FromHours(3.9));
        // Gold is read after the wait and just before the recall, so the difference is what the
        // recall alone pays.
        var gold = Look(ada, player => player[GameThing.GameGoldCurrency]);
        ada.Ask<MsgAllianceGuardianRecallRsp>(MSG_ALLIANCE_GUARDIAN_RECALL_REQ, new MsgAllianceGuardianRecallReq { heroId = lent.hero.id });
        Assert.Equal(gold + 300, Look(ada, player => player[GameThing.GameGoldCurrency]));
        // A second recall finds no guardian, so the same hours cannot be paid twice.
        Assert.Equal(ALLIANCE_GUARDIAN_NOT_FOUND, ada.AskInVain(MSG_ALLIANCE_GUARDIAN_RECALL_REQ, new MsgAllianceGuardianRecallReq { heroId = lent.hero.id }));
    }

    [Fact]
    public void A_borrowed_hero_fights_at_the_borrowers_level_once_a_day_and_learns_nothing()
    {
        var ada = Member("ada", 40);
        // The hero is raised above the borrower's level of 20 before he is lent, or the lowering
        // to 20 below would not show.
        Change(ada, player => player.FindUnit("Hero_Sorrel")!.level = 35);
        Lend(ada, 0, "Hero_Sorrel");
        var bert = Member("bert", 20);
        var id = $"Hero_Sorrel@{ada.Id}";
        // The list shows the lender's level, 35; only the battle brings the hero down to the
        // borrower's 20.
        Assert.Equal(35, Hireable(bert).Single(guardian => guardian.hero!.id == id).hero!.level);

        Save(bert, "Hero_Brann", id);
        var battle = bert.Ask<MsgCombatInitRsp>(MSG_COMBAT_INIT_REQ, Road());
        var guest = battle.playerHeroes.Single(fighter => fighter.memHero!.id == id);
        Assert.Equal(20, guest.memHero!.level);
        bert.Ask<MsgCombatStartRsp>(MSG_COMBAT_START_REQ, new MsgCombatStartReq { battleId = battle.battleId });
        var report = bert.Ask<MsgCombatEndRsp>(MSG_COMBAT_END_REQ, new MsgCombatEndReq { battleId = battle.battleId, result = CombatResult.CombatResult_Victory, score = 100 });
        // The guest is missing from the heroes who are rewarded, and the lender's own hero stays
        // at 35.
        Assert.DoesNotContain(report.resultHeroes, result => result.hero!.id == id);
        Assert.Equal(35, Look(ada, player => player.FindUnit("Hero_Sorrel")!.level));

        Assert.DoesNotContain(Hireable(bert), guardian => guardian.hero!.id == id);
        // The saved team still names the guest. Today that stops the battle from being set up; a
        // day later the same team is accepted unchanged.
        Assert.Equal(ALLIANCE_GURADIAN_CANT_HIRE, bert.AskInVain(MSG_COMBAT_INIT_REQ, Road()));
        Wait(TimeSpan.FromDays(1));
        Assert.Equal(NONE, bert.AskInVain(MSG_COMBAT_INIT_REQ, Road()));
    }

    [Fact]
    public void Two_guests_in_one_team_are_refused_and_each_of_the_townsfolk_lends_one()
    {
        var ada = Member("ada", 12);
        var guests = Hireable(ada);
        // Ada has lent nobody and no other player has joined, so these twelve come from the
        // townsfolk.
        Assert.Equal(12, guests.Count);
        var team = new BattleTeam { type = BattleTeamType.BattleTeam_Campaign, secondaryType = "" };
        team.heroes.AddRange(guests.Take(2).Select(guest => new BattleTeamUnit { unitId = guest.hero!.id }));
        // The second guest is refused when the team is saved, before any battle is asked for.
        Assert.Equal(BATTLE_UNIT_NOT_UNIQUE, ada.AskInVain(MSG_SAVE_BATTLE_TEAM_REQ, new MsgSaveBattleTeamReq { team = team }));
    }

    static MsgCombatInitReq Road() => new() { mode = BattleMode.BATTLE_MODE_CAMPAIGN, campaignName = "C1_E1", encounterName = "C1_E1", campaignTier = 1 };

    static List<AllianceGuardianInfo> Hireable(GameClient client) =>
        client.Ask<MsgAllianceGuardiansHireableRsp>(MSG_ALLIANCE_GUARDIANS_HIREABLE_REQ, new MsgAllianceGuardiansHireableReq { mode = BattleMode.BATTLE_MODE_CAMPAIGN }).guardians;

    static MsgAllianceGuardianDispatchRsp Lend(GameClient client, int slot, string hero) =>
        client.Ask<MsgAllianceGuardianDispatchRsp>(MSG_ALLIANCE_GUARDIAN_DISPATCH_REQ, new MsgAllianceGuardianDispatchReq { index = slot, heroId = hero });

    static void Save(GameClient client, params string[] units)
    {
        var team = new BattleTeam { type = BattleTeamType.BattleTeam_Campaign, secondaryType = "" };
        team.heroes.AddRange(units.Select(unit => new BattleTeamUnit { unitId = unit }));
        Assert.Equal(NONE, client.AskInVain(MSG_SAVE_BATTLE_TEAM_REQ, new MsgSaveBattleTeamReq { team = team }));
    }

    GameClient Member(string name, int level)
    {
        var client = Player(name);
        Change(client, player =>
        {
            // Level 1 needs no experience, so level 20 asks for what 19 levels take.
            player.Earn(GameThing.GameExp, Quarnel.Realm.Player.ExpAfter(level - 1));
            player.Earn(GameThing.GameFoodCurrency, 200);
            // Every member enters the same house, which is how ada's hero comes to stand in bert's
            // list. The house must exist under this name, or the admission fails.
            Houses.Admit(player.Turn, Houses.All(player.Turn).Find(house => house.Name == "Weir Folk")!, player.Id);
        });
        return client;
    }
}
