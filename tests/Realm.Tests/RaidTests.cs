/*
 * Takes members of one house through the raids: paying into a chapter, fighting its boss, sharing
 * the loot and watching the hours pass. Member prepares a player and puts him into the house "Weir
 * Folk", so all members in a test share one set of chapters and one boss. Give must come before a
 * fight, as it pays the fee or helps to open the chapter; Lead chooses the hero, Start opens a
 * battle and End reports its damage, while Hit does both. The tests then read the shared state
 * through Chapter and Detail, and each player's purse and mail through Look.
 */
using Quarnel.Realm;
using static net.quarnel.proto.AllianceRaidsState;
using static net.quarnel.proto.ErrorCode;
using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

public sealed class RaidTests : RealmTest
{
    const string THORNBACK = "Boss_0001";

    /// <summary>
    /// The row is found by the boss's name, such as "Thornback", and not by the id Boss_0001 that
    /// stands in battle reports.
    /// </summary>
    static int Health(string boss) => Design.Row("AllianceCampaign", boss, "Name").Int("Health");

    [Fact]
    public void The_fee_of_an_open_chapter_is_paid_once_and_lets_him_in()
    {
        var ada = Member("ada");
        Assert.Equal(AllianceRaidsInProcess, Chapter(ada, 1).state);
        // The chapter is in process for the house, yet its details stay closed to a member who has
        // not paid.
        Assert.Equal(ALLIANCE_RAIDS_NOT_STARTED, ada.AskInVain(MSG_ALLIANCE_RAIDS_CHAPTER_DETAIL_REQ, new MsgAllianceRaidsChapterDetailReq { chapter = 1 }));
        Assert.Equal(ALLIANCE_RAIDS_CONTRIBUTE_TOO_MUCH, GiveInVain(ada, 1, 21));
        var paid = Give(ada, 1, 20);
        Assert.Equal(1, paid.notify);
        Assert.Equal(ALLIANCE_RAIDS_STILL_IN_PROCESS, GiveInVain(ada, 1, 20));
        // 500 less the one fee of 20. The refused gifts of 21 and of a second 20 have taken
        // nothing.
        Assert.Equal(480, Look(ada, player => player[GameThing.GameEarthCurrency]));
        var boss = Assert.Single(Detail(ada).chapter.records).heroes.Single();
        // Health is split between what is left and what is lost, so the sum is the full health
        // whatever the townsfolk may have struck off already.
        Assert.Equal((THORNBACK, Health("Thornback")), (boss.id, boss.hp + boss.casualty));
    }

    [Fact]
    public void Gifts_have_their_limits_and_the_townsfolk_match_them_until_the_chapter_opens()
    {
        var ada = Member("ada");
        // Chapter 2 takes gifts from 40 to 200: 39 and 201 fall just outside. Chapter 3 is refused
        // for the level of the house, which Member sets to 2, and none of the three refusals costs
        // a mark.
        Assert.Equal(ALLIANCE_RAIDS_CONTRIBUTE_NOT_ENOUGH, GiveInVain(ada, 2, 39));
        Assert.Equal(ALLIANCE_RAIDS_CONTRIBUTE_TOO_MUCH, GiveInVain(ada, 2, 201));
        Assert.Equal(NOT_ENOUGH_ALLIANCE_LEVEL, GiveInVain(ada, 3, 60));
        Assert.Equal(500, Look(ada, player => player[GameThing.GameWaterCurrency]));

        var first = Give(ada, 2, 100).chapter;
        // Ada's 100 and a matching 100 from the townsfolk make 200, which is not yet enough; her
        // second 100 opens the chapter.
        Assert.Equal((AllianceRaidsLocked, 200), (first.state, first.contributions.Sum(gift => gift.contribution)));
        var opened = Give(ada, 2, 100);
        Assert.Equal((AllianceRaidsInProcess, 0), (opened.chapter.state, opened.notify));
        Assert.Contains(opened.chapter.contributions, gift => gift.userId == ada.Id);       // who has helped to open it pays no fee
        Assert.Equal("Sluice", Detail(ada, 2).chapter.records.Single().campaign);

        Wait(TimeSpan.FromDays(1));
        Assert.Equal(AllianceRaidsFailed, Chapter(ada, 2).state);
        Assert.Equal(ALLIANCE_RAIDS_CHAPTER_IN_CD, GiveInVain(ada, 2, 100));
        // A day after opening the chapter has failed and rests. An hour later it takes gifts
        // again, and the sum of 200 shows that it starts from nothing, with only the new gift and
        // its match.
        Wait(TimeSpan.FromHours(1));
        Assert.Equal(200, Give(ada, 2, 100).chapter.contributions.Sum(gift => gift.contribution));
    }

    [Fact]
    public void Tries_get_dearer_and_heroes_rest_until_midnight()
    {
        var ada = Member("ada");
        Give(ada, 1, 20);
        Assert.Equal(6, FoodFor(ada, () => Hit(ada, 1000)));
        // Hero_Sorrel has just fought and may not fight again today, so another hero must lead
        // before the next try.
        Assert.Equal(UNIT_USED_ALREADY, ada.AskInVain(MSG_COMBAT_INIT_REQ, Request()));
        Lead(ada, "Hero_Maren");
        Assert.Equal(12, FoodFor(ada, () => Hit(ada, 1000)));
        var detail = Detail(ada);
        Assert.Equal(2, detail.campaignRecords.Single().tryCount);
        Assert.Equal(["Hero_Maren", "Hero_Sorrel"], Tired(detail));
        // Opening the chapter anew clears its state, but the heroes who fought today must stay
        // tired, or a reopened chapter would let them fight twice in a day.
        Change(ada, static player =>
        {
            var house = Houses.Of(player)!;
            Raids.Open(player.Turn, house, Raids.Of(player.Turn, house).Find(1)!, player.Turn.Now);
        });
        Assert.Equal(["Hero_Maren", "Hero_Sorrel"], Tired(Detail(ada)));

        Lead(ada, "Hero_Brann");
        Assert.Equal(24, FoodFor(ada, () => Hit(ada, 1000)));
        Wait(TimeSpan.FromHours(12));       // past midnight; the chapter is still open
        // Six again instead of 48: midnight resets the price, which had doubled from 6 to 12 to
        // 24. Hero_Brann fights twice without a new Lead, so the heroes are rested too.
        Assert.Equal(6, FoodFor(ada, () => Hit(ada, 1000)));

        IEnumerable<string> Tired(MsgAllianceRaidsChapterDetailRsp detail) => detail.chapter.records[0].tries.Single(own => own.userId == ada.Id).usedUnits.Order();
    }

    [Fact]
    public void Two_who_fight_at_once_both_count_and_one_of_them_ends_him()
    {
        var ada = Member("ada");
        var bert = Member("bert");
        Give(ada, 1, 20);
        Give(bert, 1, 20);
        // Ada, Bert and then Cora all start before anyone ends, so each battle begins from the
        // boss as he stood then. The restart that follows shows that open battles are kept in the
        // file.
        var (adas, berts, cora) = (Start(ada), Start(bert), Member("cora"));
        Give(cora, 1, 20);
        var coras = Start(cora);
        Restart();
        // What is left when Ada starts. She takes all but 1000 of it, so the boss survives her
        // report by exactly that much.
        var left = Health("Thornback") - adas.state[0].casualty;
        var first = End(ada, adas, left - 1000).allianceCampaignResult!;
        Assert.Equal((left - 1000, false), (first.damageDealt, first.progress == BossFight.WHOLE));
        var last = End(bert, berts, 50_000);
        // A negative cost is food gained: the 6 paid for her start come back, because Bert has
        // already ended the boss.
        Assert.Equal(-6, FoodFor(cora, () => End(cora, coras, 50_000)));        // there was nothing left for her
        // Bert reports 50,000 but is credited with the 1000 that were left. End reports a defeat,
        // and still he gets a victory, so the realm judges by the boss's remaining health and not
        // by the client's word.
        Assert.Equal((1000, BossFight.WHOLE, CombatResult.CombatResult_Victory), (last.allianceCampaignResult!.damageDealt, last.allianceCampaignResult.progress, last.result));

        var chapter = Chapter(ada, 1);
        Assert.Equal((AllianceRaidsFinished, true), (chapter.state, chapter.everFinished));
        Assert.Equal(ALLIANCE_RAIDS_NOT_STARTED, ada.AskInVain(MSG_COMBAT_INIT_REQ, Request()));
        foreach (var player in new[] { ada, bert })
            Assert.NotEmpty(Assert.Single(Look(player, one => Post.BoxOf(one).mails.FindAll(mail => mail.title == "ALLIANCE/RAID_MAIL_TITLE"))).attachments);
    }

    [Fact]
    public void One_drop_is_taken_once_and_one_that_nobody_took_comes_with_the_next_start()
    {
        var ada = Member("ada");
        Give(ada, 1, 20);
        var drops = Hit(ada, 1000).lootDrops;
        Assert.Equal(3, drops.Count);
        // A drop that was not among the three is refused without using up his choice, since the
        // next request still succeeds.
        Assert.Equal(ALLIANCE_RAIDS_ITEM_NOT_IN_CHAPTER_LOOT, Take(new() { thing = GameThing.GameGemCurrency, count = 99_999 }));
        Assert.Equal(NONE, Take(drops[2]));
        Assert.Equal(ALLIANCE_RAIDS_CANT_REQUEST_MORE_LOOT, Take(drops[2]));

        Lead(ada, "Hero_Maren");
        Hit(ada, 1000);
        ada.Load();
        // Nothing was asked for after the second fight, yet after Load it is too late to choose:
        // the start has settled it.
        Assert.Equal(ALLIANCE_RAIDS_CANT_REQUEST_MORE_LOOT, Take(drops[0]));

        ErrorCode Take(GameThingInfo loot) =>
            ada.AskInVain(MSG_ALLIANCE_RAIDS_LOOT_REQUEST_REQ, new MsgAllianceRaidsLootRequestReq { campaign = "Thornback", loot = loot });
    }

    [Fact]
    public void The_townsfolk_strike_every_hour_but_leave_the_last_quarter()
    {
        var ada = Member("ada");
        Give(ada, 1, 20);
        Wait(TimeSpan.FromHours(2));
        // Two hours at 800 each.
        Assert.Equal(1600, Chapter(ada, 1).progress);
        Wait(TimeSpan.FromSeconds(-30));        // a clock is put right, and the hour strikes no second time
        Assert.Equal(1600, Chapter(ada, 1).progress);
        Wait(TimeSpan.FromSeconds(30));
        Assert.Equal(1600, Chapter(ada, 1).progress);
        Wait(TimeSpan.FromHours(18));
        // At 800 an hour the tenth strike would bring 8000, so after twenty hours the progress
        // stands at the limit of 7500 and the last quarter is left to the players.
        Assert.Equal(7500, Chapter(ada, 1).progress);
    }

    static AllianceRaidsChapterBrief Chapter(GameClient client, int number) =>
        client.Ask<MsgAllianceRaidsBriefRsp>(MSG_ALLIANCE_RAIDS_BRIEF_REQ).chapters.Single(chapter => chapter.chapter == number);

    static MsgAllianceRaidsChapterDetailRsp Detail(GameClient client, int chapter = 1) =>
        client.Ask<MsgAllianceRaidsChapterDetailRsp>(MSG_ALLIANCE_RAIDS_CHAPTER_DETAIL_REQ, new MsgAllianceRaidsChapterDetailReq { chapter = chapter });

    static MsgAllianceRaidsChapterResetRsp Give(GameClient client, int chapter, int amount) =>
        client.Ask<MsgAllianceRaidsChapterResetRsp>(MSG_ALLIANCE_RAIDS_CHAPTER_RESET_REQ, new MsgAllianceRaidsChapterResetReq { chapter = chapter, contribution = amount });

    static ErrorCode GiveInVain(GameClient client, int chapter, int amount) =>
        client.AskInVain(MSG_ALLIANCE_RAIDS_CHAPTER_RESET_REQ, new MsgAllianceRaidsChapterResetReq { chapter = chapter, contribution = amount });

    static MsgCombatInitReq Request() => new() { mode = BattleMode.BATTLE_MODE_ALLIANCE_CAMPAIGN, campaignName = "Thornback", encounterName = "Alliance_Thornback" };

    /// <summary>
    /// Returns the answer to the first request, not the second, because End needs its battle id and
    /// the casualty the boss had when the battle began.
    /// </summary>
    static MsgCombatInitRsp Start(GameClient client)
    {
        var battle = client.Ask<MsgCombatInitRsp>(MSG_COMBAT_INIT_REQ, Request());
        client.Ask<MsgCombatStartRsp>(MSG_COMBAT_START_REQ, new MsgCombatStartReq { battleId = battle.battleId });
        return battle;
    }

    static AllianceCampaignResult Hit(GameClient client, int damage) => End(client, Start(client), damage).allianceCampaignResult!;

    static MsgCombatEndRsp End(GameClient client, MsgCombatInitRsp battle, int damage)
    {
        var outcome = new MsgCombatEndReq { battleId = battle.battleId, result = CombatResult.CombatResult_Defeat };
        // Casualty is reported as a total, not as this battle's share: a battle that began at 1000
        // and deals 1000 reports 2000. The hp of 1 is the same in every report and means nothing
        // here.
        outcome.heroStatus.Add(new() { heroId = THORNBACK, hp = 1, causalty = battle.state[0].casualty + damage, ownedBy = Team.TEAM_ENEMY });
        return client.Ask<MsgCombatEndRsp>(MSG_COMBAT_END_REQ, outcome);
    }

    /// <summary>
    /// What the deed has cost, positive if food was spent and negative if some came back.
    /// </summary>
    int FoodFor(GameClient client, Action deed)
    {
        int Food() => Look(client, player => player[GameThing.GameFoodCurrency]);
        var before = Food();
        deed();
        return before - Food();
    }

    /// <summary>Of a house of the townsfolk that has grown a little. He has come through the first chapters himself.</summary>
    GameClient Member(string name)
    {
        var client = Player(name);
        Change(client, player =>
        {
            player.Earn(GameThing.GameExp, Quarnel.Realm.Player.ExpAfter(14));
            player.Earn(GameThing.GameFoodCurrency, 200);
            // Earns only the difference, so he holds exactly 500 of each mark and the sums in the
            // tests are certain.
            foreach (var mark in new[] { GameThing.GameEarthCurrency, GameThing.GameWaterCurrency, GameThing.GameFireCurrency })
                player.Earn(mark, 500 - player[mark]);
            player.Give(GameThing.GameHero, 1, "Hero_Maren");
            foreach (var stop in Road.Stops.Where(stop => stop.Int("Chapter") <= 3))
                player.Data.campaignHistory.Add(new() { name = Road.NameOf(stop["Name"], 1), score = 100 });
            var house = Houses.All(player.Turn).Find(house => house.Name == "Weir Folk")!;
            // The level decides which chapters the house may give to; at 2 the second is allowed
            // and the third is not.
            house.Level = 2;
            Houses.Admit(player.Turn, house, player.Id);
        });
        Lead(client, "Hero_Sorrel");
        return client;
    }

    void Lead(GameClient client, string hero) => Change(client, player =>
    {
        // The old team has to go first, so that one team of this type remains and its hero is the
        // one who fights.
        player.Data.battleTeam.RemoveAll(team => team.type == BattleTeamType.BattleTeam_AllianceCampaign);
        var team = new BattleTeam { type = BattleTeamType.BattleTeam_AllianceCampaign, secondaryType = "Thornback" };
        team.heroes.Add(new() { unitId = hero });
        player.Data.battleTeam.Add(team);
    });
}
