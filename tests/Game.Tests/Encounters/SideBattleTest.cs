using Quarnel.Realm;
using RealmPlayer = Quarnel.Realm.Player;

namespace Quarnel.Tests;

/// <summary>Battles beside the road: from their set-up screen to the report.</summary>
public abstract class SideBattleTest : RoadTest
{
    /// <summary>A grown company that leads this kind of team already.</summary>
    private protected static RealmPlayer Company(RealmPlayer player, int level, BattleTeamType type, string secondaryType = "")
    {
        player.AtLevel(level).With(GameThing.GameFoodCurrency, 100);
        var team = new BattleTeam { type = type, secondaryType = secondaryType };
        player.Data.battleTeam.Add(team);
        foreach (var hero in new[] { "Hero_Brann", "Hero_Maren", "Hero_Vesper", "Hero_Sorrel" })
            if (player.FindUnit(hero) is null) player.AddUnit(hero);
        foreach (var unit in player.Company)
        {
            unit.star = 3;
            unit.level = level;
            unit.exp = Growth.ExpOf(level);
        }
        team.heroes.AddRange(Growth.BestTeam(player.Company, player.Data.level).Select(unit => new BattleTeamUnit { unitId = unit.id }));
        return player;
    }

    protected void ToDeploy()
    {
        UntilScreen("BattlePveEditTeam");
        Settle();
        Game.Click("btnFight");
        Game.Until(() => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
    }

    /// <summary>Past whatever the report celebrates.</summary>
    protected void LeaveReport(string screen)
    {
        for (var tries = 0; tries < 60 && GameUI.CurrentScreen != screen; tries++)
        {
            Settle();
            if (!GameUI.IsIdle) continue;
            if (GameUI.IsAnyDialogOpened) Game.Hand.Back();
            else if (GameUI.CurrentScreen == "CombatReport" && Game.Hand.Find("buttonConfirm").ActiveInScene) Game.Click("buttonConfirm");
        }
        Assert.Equal(screen, GameUI.CurrentScreen);
        Settle();
    }
}
