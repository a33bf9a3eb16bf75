using static net.quarnel.proto.MessageId;

namespace Quarnel.Tests;

/// <summary>In Stray Week a boss comes to the player's house.</summary>
public sealed class HouseStrayJourneys : SideBattleTest
{
    [Fact]
    public void The_houses_boss_stands_on_the_map_ranks_damage_and_leaves_in_time()
    {
        Game.Given(player => Company(player, 20, BattleTeamType.BattleTeam_AllianceMiniBoss).AtStop("C3_E1").InHouse("Hedge Wardens"));
        Home();
        while (!MiniBossMgr.Instance.MiniEventActived)
        {
            Game.Pass(TimeSpan.FromDays(1));
            PlayerMessage.SendPlayerDataReq(PlayerMgr.DATA_ALL);
            Game.UntilAnswered();
        }
        var boss = AllianceMiniBossMgr.Instance;
        boss.ReqUpdate();
        Game.UntilAnswered();
        while (!boss.GetMiniBossActive())
        {
            Game.Pass(TimeSpan.FromMinutes(30));
            boss.ReqUpdate();
            Game.UntilAnswered();
        }
        Assert.Equal("StrayHedge", boss.CampaignId);
        Assert.NotNull(CampaignMgr.Instance.GetRegionEntranceItemInfo(UIEntranceType.AllianceMiniBoss, 1));

        boss.OpenSetup();
        UntilScreen("BattlePveSetup");
        Game.UntilAnswered();
        Settle();
        Assert.Equal("5", SetUp.labelOtherFoodCost!.Text);
        Press(SetUp.btnEnterBattle);
        ToDeploy();
        Game.StartBattle();
        Game.Step(1200);
        boss.EndBattle();       // as the chat tells
        var result = Game.FinishBattle();
        Assert.Equal(CombatResult.CombatResult_Retreat, result.result);
        Assert.True(result.allianceMiniBossResult!.damageDealt > 0);

        boss.ReqUpdate();
        Game.UntilAnswered();
        Assert.Equal(1, Game.Line.Count(MSG_COMBAT_START_REQ));
        Assert.False(boss.IsFristBattle);
        boss.ReqRecord();
        Game.UntilAnswered();
        Assert.Contains(boss.GetRankList(totalDamage: false), row => row is { isOwn: true, canShowReplay: true });

        Game.Pass(TimeSpan.FromHours(2));
        boss.ReqUpdate();
        Game.UntilAnswered();
        Assert.False(boss.GetMiniBossActive());
    }
}
