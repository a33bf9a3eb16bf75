/*
 * Starts a battle in each of seven modes, lets a whole day pass while it is being fought, and
 * checks that the purse grows by exactly the gold in the verdict. The clock is first moved to a
 * chosen day, then the strays and the cart are called up and the managers brought up to date. That
 * order matters, because Ask takes the current challenge, mini boss and campaign from those
 * managers. A last comparison after a new login shows that game and realm still agree.
 */
using Quarnel.Realm;
using static net.quarnel.proto.BattleMode;

namespace Quarnel.Tests;

/// <summary>Whoever waited there has gone, and another day has come, before the fight is over.</summary>
public sealed class OvertakenTests : SideBattleTest
{
    static int Gold => Player.GetResource(ResourceType.ResGoldCurrency);

    [Theory]
    [InlineData(BATTLE_MODE_DAILY_CHALLENGE)]
    [InlineData(BATTLE_MODE_SPECIAL_CHALLENGE)]
    [InlineData(BATTLE_MODE_MINIBOSS)]
    [InlineData(BATTLE_MODE_DUNGEON)]
    [InlineData(BATTLE_MODE_RANDOM_DUNGEON)]
    [InlineData(BATTLE_MODE_EVENT)]
    [InlineData(BATTLE_MODE_WORLDBOSS)]
    public void A_battle_that_the_clock_overtakes_costs_and_pays_what_it_said(BattleMode mode)
    {
        Game.Given(static player => Company(player, 25, BattleTeamType.BattleTeam_Campaign).AtStop("C3_E8").AtLevel(25));
        Home();
        // Holds the target day at first; the next statement takes off today's place in the
        // fortnight, which leaves the days to wait. On day 4 that is 13 - 4 = 9, or 6 - 4 = 2 for
        // the event.
        var days = mode == BATTLE_MODE_EVENT ? 6 : 13;      // to the last one of the fair's guests, or of the strays
        Game.Realm.Change(Player.m_userId, turn => days -= Calendar.DayInFortnight(turn.Player.Today));
        Game.Pass(TimeSpan.FromDays(days));
        Game.Given(static player =>
        {
            Strays.Seek(player, 2);
            SpilledCart.MayAppear(player, 2);
        });
        RandomDungeonMgr.Instance.SendUpdateReq();
        WorldBossMgr.Instance.ReqUpdate();
        Game.UntilAnswered();

        Ask(mode);
        Game.Until(static () => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
        Game.StartBattle();
        Game.UntilAnswered();
        // Read after the battle has started and been answered, so a price paid on entry is already
        // gone and only the gains count.
        var before = Gold;
        Game.Pass(TimeSpan.FromDays(1));
        var verdict = Game.FinishBattle();
        Game.UntilAnswered();
        // The world boss pays for damage outside the ordinary rewards, so that thing is added. In
        // a mode without such a result an empty thing is added instead.
        List<GameThingInfo> gains = [.. verdict.rewards, verdict.worldBossCampaignResult?.damageReward ?? new()];
        var gold = gains.Where(static thing => thing.thing == GameThing.GameGoldCurrency).Sum(static thing => thing.count);
        // The event may pay no gold at all; the purse must then be unchanged.
        Assert.True(gold > 0 || mode == BATTLE_MODE_EVENT);
        Assert.Equal(before + gold, Gold);

        ClientContext.Instance.SwitchTo(ContextNodeType.Manor);
        UntilScreen("Manor");
        Game.AssertSameAfterLogin();
    }

    static void Ask(BattleMode mode)
    {
        switch (mode)
        {
            case BATTLE_MODE_DAILY_CHALLENGE: CombatMessage.SendDailyChallengeInitReq(Player.dailyChallengeMgr!.DailyChallenge!.challengeId, null); break;
            case BATTLE_MODE_SPECIAL_CHALLENGE: CombatMessage.SendSpecialChallengeInitReq(SpecialChallengeMgr.challenge!.id, SpecialChallengeDifficult.Normal); break;
            case BATTLE_MODE_MINIBOSS: CombatMessage.SendMiniBossCampaignInitReq(1, MiniBossMgr.Instance.currentMiniBoss!.miniBossId!); break;
            case BATTLE_MODE_DUNGEON: CombatMessage.SendDungeonCombatInitReq("goblins"); break;
            case BATTLE_MODE_RANDOM_DUNGEON: CombatMessage.SendRandomDungeonCombatInitReq("randomgoblins"); break;
            case BATTLE_MODE_EVENT: CombatMessage.SendEventBossInitReq(MgrResEventBoss.GetInfo("BOSS1")!, 1); break;
            // The world boss is the default, so a mode added to the theory without its own case
            // would end up here.
            default: CombatMessage.SendWorldBossCampaignCombatInitReq(MgrResWorldBossCampaign.GetWorldBossCampaign(WorldBossMgr.Instance.campaignId)!, 1); break;
        }
    }
}
