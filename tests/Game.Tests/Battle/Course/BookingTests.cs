/*
 * Feeds hand-made verdicts to Battle.HandleCombatResult and checks what reaches the player, the
 * report and the lent artifacts. No fight is needed: the verdict alone drives the booking, and the
 * report screen is called up after it.
 */
using static net.quarnel.proto.GameThing;

namespace Quarnel.Tests;

/// <summary>Verdicts that the realm's usual ones don't show.</summary>
public sealed class BookingTests : BattleTest
{
    static Player Player => PlayerMgr.GetLocalPlayer()!;

    [Theory]
    [InlineData(false, 1017)]
    [InlineData(true, 0)]
    public void A_rating_is_booked_against_a_namesake_but_not_against_oneself(bool isOwnDefence, int rating)
    {
        Player.rating = 0;
        // IsTestBattle is settled here from the opponent's user id. The verdict below carries the
        // player's own name in both cases, so a comparison by name would fail the first one.
        Battle.HandleLoadBattle(new() { mode = BattleMode.BATTLE_MODE_PVP, scene = "field_arena", opponentUserId = isOwnDefence ? Player.m_userId : "77" });
        Assert.Equal(isOwnDefence, Battle.IsTestBattle);
        // The new rating is 1000 + 17 = 1017. In a test battle it stays at the 0 set above.
        Battle.HandleCombatResult(new() { pvpOpponent = new() { userName = Player.name }, pvpSelfMini = new() { orgRating = 1000, ratingOffset = 17 } }, ErrorCode.NONE);
        Assert.Equal(rating, Player.rating);
    }

    [Fact]
    public void Gold_is_shown_as_one_heap_and_the_report_knows_the_level_before()
    {
        var gems = Player.gemCurrency;
        var verdict = new MsgCombatEndRsp();
        (GameThing Thing, int Count)[] rewards = [(GameGoldCurrency, 10), (GameGemCurrency, 3), (GameGoldCurrency, 10), (GameExp, PlayerMgr.GetLevelStaticInfo(1).exp)];
        verdict.rewards.AddRange(rewards.Select(reward => new GameThingInfo { thing = reward.Thing, count = reward.Count }));
        Battle.HandleCombatResult(verdict, ErrorCode.NONE);
        Battle.Report.CallReportScreen(playAnimation: true);

        var report = (CombatReportNormalSnapshot)Battle.Report.combatReportInfo!;
        // The two heaps of 10 become one of 20 in the place of the first, and the other rewards
        // keep their order.
        Assert.Equal([(GameGoldCurrency, 20), rewards[1], rewards[3]], report.rsp.rewards.Select(reward => (reward.thing, reward.count)));
        // lastPlayerInfo still holds level 1, while the player already has the 3 gems.
        Assert.Equal((1, 2, 1, gems + 3), (report.m_levelUpFrom, report.m_levelUpTo, report.lastPlayerInfo!.level, Player.gemCurrency));
    }

    [Fact]
    public void An_empty_reply_is_an_error_and_what_was_lent_for_the_battle_goes_back_all_the_same()
    {
        var artifact = new Artifact { id = 7, name = "Maul", star = 1, level = 1 };
        ArtifactMgr.AddArtifact(artifact);
        // Noted before the loan, which puts artifact 7 in the place of her own.
        var worn = HeroMgr.GetMemHero("Hero_Brann")!.artifact!.id;
        Battle.Loans.LendArtifact("Hero_Brann", artifact);

        Battle.HandleCombatResult(null, ErrorCode.NONE);
        // The code passed in is NONE, so the error can only come from the missing reply.
        Assert.NotEqual(ErrorCode.NONE, Battle.Report.Error);
        Assert.Equal(worn, HeroMgr.GetMemHero("Hero_Brann")!.artifact!.id);
        Assert.Equal([7], ArtifactMgr.GetAllFreeArtifact().Select(free => free.id));
    }
}
