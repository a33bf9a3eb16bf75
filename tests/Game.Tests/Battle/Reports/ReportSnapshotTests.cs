/*
 * Report objects are built straight from a made-up verdict and their answers checked, without
 * opening the report screen. The tests share m_verdict, a victory that they fill in first; the
 * test class is created anew for each test case, so nothing carries over. Home runs before them in
 * the constructor.
 */
using static net.quarnel.proto.BattleMode;
using static net.quarnel.proto.GameThing;

namespace Quarnel.Tests;

/// <summary>What reports make of verdicts.</summary>
public sealed class ReportSnapshotTests : TownTest
{
    readonly MsgCombatEndRsp m_verdict = new() { result = CombatResult.CombatResult_Victory };

    public ReportSnapshotTests() => Home();

    [Fact]
    public void The_best_rewards_come_first_and_experience_is_listed_by_stars()
    {
        // The order is deliberately mixed. The two kinds of experience must drop out, which leaves
        // four rewards with the gold last.
        m_verdict.rewards.AddRange(
        [
            Thing(GameGoldCurrency), Thing(GameExp), Thing(GameItem, "Minor_XP_Hero"), Thing(GameItem, "Stone_Hero_Maren"),
            Thing(GameHeroExp), Thing(GameItem, "ChestGoldKey"),
        ]);
        m_verdict.playerXp.AddRange([10, 0, 5]);
        var report = Report(BATTLE_MODE_CAMPAIGN);
        Assert.Equal(["ChestGoldKey", "Stone_Hero_Maren", "Minor_XP_Hero"], report.Rewards().SkipLast(1).Select(reward => reward.id));
        Assert.Equal(GameGoldCurrency, report.Rewards()[^1].thing);
        // The verdict holds what each star adds, and the report gives running totals: 10, then 10
        // + 0, then 10 + 0 + 5.
        Assert.Equal([10, 10, 15], report.ExperienceTotals());
        Assert.Null(report.GetRewards(RewardTag.FIRST_FULL_STAR));
    }

    /// <summary>
    /// Capped needs a victory without gain: a gain of 7 or a defeat rules it out. The last flag is
    /// raised just for the won daily challenge.
    /// </summary>
    [Theory]
    [InlineData(BATTLE_MODE_CAMPAIGN, true, 7, false, false)]
    [InlineData(BATTLE_MODE_CAMPAIGN, true, 0, true, false)]
    [InlineData(BATTLE_MODE_DAILY_CHALLENGE, true, 0, true, true)]
    [InlineData(BATTLE_MODE_DAILY_CHALLENGE, false, 0, false, false)]
    public void A_winner_who_gains_nothing_is_at_his_cap(BattleMode mode, bool isWon, int gain, bool capped, bool noExp)
    {
        if (!isWon) m_verdict.result = CombatResult.CombatResult_Defeat;
        // The total at which level 9 begins, so the bar starts at 0 and the gain alone decides how
        // far it is filled.
        var before = HeroMgr.GetTotalXpFromLevel(9);
        m_verdict.resultHeroes.Add(new() { lastExp = before, hero = new() { id = "Hero_Brann", level = 9, star = 1, exp = before + gain } });
        // A troop gets no row, which Assert.Single relies on.
        m_verdict.resultHeroes.Add(new() { hero = new() { id = "Troop_Boar", level = 1, star = 1 } });
        var row = Assert.IsType<UICombatReportHeroInfo>(Assert.Single(Report(mode).GetPlayerHeroes()));
        Assert.Equal((capped, noExp, gain, 0f), (row.capped, row.noExp, row.addExp, row.expLast));
        Assert.Equal((float)gain / HeroMgr.GetXpToNextLevel(9), row.expCurrent);
    }

    [Fact]
    public void Those_who_took_a_node_defend_it_without_spells_and_keep_their_cells_unless_two_share_one()
    {
        var defence = CombatReportAllianceWarSnapshot.DefenceOf(new()
        {
            heroes = [new("Hero_Brann", 1, 2), new("Hero_Maren", 1, 2)],
            troops = [new("Troop_Boar", 3, 4)],
            spellUnits = [new("Spell_0001", 0, 0)],
        });
        // Both heroes claimed column 1, row 2, and both lose it: -1 marks a unit without a cell,
        // and neither is preferred. The boar keeps its own cell, and the spell is left out.
        Assert.Equal([("Hero_Brann", -1, -1), ("Hero_Maren", -1, -1), ("Troop_Boar", 3, 4)], defence.units.Select(unit => (unit.id, unit.column, unit.row)));
    }

    [Fact]
    public void A_tournament_counts_the_beaten_and_a_war_tells_of_a_refund()
    {
        m_verdict.enemyDeadHeros.AddRange(["a", "b"]);
        m_verdict.rewards.Add(Thing(GameWarToken));
        Assert.Equal("Foes beaten 2", new CombatReportTournamentSnapshot(m_verdict, true, 0, 0, BATTLE_MODE_TOURNAMENT).RewardCustomisedText);
        var war = new CombatReportAllianceWarSnapshot(m_verdict, true, 0, 0, BATTLE_MODE_ALLIANCE_WAR);
        Assert.NotNull(war.RewardCustomisedText);
        // The same report object changes its answer when the verdict does, so the text is worked
        // out on reading. With gold ahead of the token it is no longer a refund.
        m_verdict.rewards.Insert(0, Thing(GameGoldCurrency));
        Assert.Null(war.RewardCustomisedText);
    }

    [Fact]
    public void Whatever_a_boss_offers_can_be_taken()
    {
        m_verdict.worldBossCampaignResult = new();
        m_verdict.worldBossCampaignResult.lootDrops.AddRange(
            [Thing(GameGemCurrency), Thing(GameItem, "Minor_XP_Hero"), Thing(GameRune, "Rune_Hearth3"), Thing(GameTactics, "Tactic_Wall3")]);
        for (var choice = 0; choice < 4; choice++)
        {
            // A fresh report for each of the four kinds, so an earlier choice can't make a later
            // one succeed.
            var report = new CombatReportWorldBossSnapshot(m_verdict, true, 0, 0);
            report.SetSelectedItem(report.GetRewards("")[choice]!);
            Assert.True(report.SaveSelectedThing(), $"He doesn't get number {choice + 1}.");
        }
    }

    static GameThingInfo Thing(GameThing kind, string key = "") => new() { thing = kind, key = key, count = 3 };

    CombatReportNormalSnapshot Report(BattleMode mode) => new(m_verdict, true, 0, 0, mode);
}
