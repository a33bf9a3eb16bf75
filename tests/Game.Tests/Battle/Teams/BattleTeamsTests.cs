/*
 * Two rules of BattleTeams are pinned down: a boss without a team of its own gets the very object
 * of the campaign team, and an edit of that team keeps known positions.
 */
namespace Quarnel.Tests;

public sealed class BattleTeamsTests : UnitTest
{
    [Fact]
    public void A_boss_is_met_with_the_campaigns_team_until_it_has_its_own()
    {
        var teams = new BattleTeams();
        teams.UpdateBattleTeams(BattleTeamType.BattleTeam_Campaign, [new() { unitId = "Knight", column = 3, row = 1, hasValidPos = true }, new() { unitId = "Spears" }], null);
        var boss = teams.GetTeamSettings(BattleTeamType.BattleTeam_CampaignBoss_3, null)!;
        Assert.Same(teams.GetTeamSettings(BattleTeamType.BattleTeam_Campaign, ""), boss);
        Assert.Null(teams.GetTeamSettings(BattleTeamType.BattleTeam_Max, null));

        var edited = new TeamBaseInfo();
        foreach (var id in new[] { "Squire", "Knight" }) edited.AddUnit(new(id, false));
        teams.UpdateBattleTeams(BattleTeamType.BattleTeam_Campaign, edited, false, null);
        // The boss team was fetched before the edit, yet shows it. Knight keeps column 3 and row
        // 1, the newcomer Squire has no position, and Spears is gone.
        Assert.Equal(["Squire,HasPos=False,X=0,Y=0", "Knight,HasPos=True,X=3,Y=1"], boss.heroes.Select(unit => unit.ToString()));
        Assert.Empty(boss.troops);
    }
}
