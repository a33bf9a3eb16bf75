/*
 * Grows a realm player's units into a team for a battle beside the road, then drives the screens
 * up to the fight and reads the reward afterwards. Company adds a team of the wanted type, and
 * Lead later refills such a team without the heroes who must rest. ToDeploy takes over once the
 * team screen is on its way and ends in an idle deploy phase. ClaimGoldFrom relies on
 * OpenLetterFrom to have the letter open.
 */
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
        // Runs after the missing heroes are added, so they grow too. Level and exp are set
        // together, since exp must be the amount that belongs to the level.
        foreach (var unit in player.Company)
        {
            unit.star = 3;
            unit.level = level;
            unit.exp = Growth.ExpOf(level);
        }
        // Picked after the growth, because BestTeam is given the units themselves; the team then
        // keeps just their ids.
        team.heroes.AddRange(Growth.BestTeam(player.Company, player.Data.level).Select(unit => new BattleTeamUnit { unitId = unit.id }));
        return player;
    }

    /// <summary>Others than those who have to rest, grown enough to win.</summary>
    private protected static void Lead(RealmPlayer player, BattleTeamType type, int level, List<string> without)
    {
        foreach (var hero in Design.Rows("HeroDef").Where(static row => row.Tab == "Heroes").Select(static row => row["Identifier"]).Take(12))
            if (player.FindUnit(hero) is null) player.AddUnit(hero);
        var rested = player.Company.Where(unit => !without.Contains(unit.id)).ToList();
        foreach (var unit in rested)
        {
            unit.star = 4;
            unit.level = level;
            unit.exp = Growth.ExpOf(level);
        }
        // A team of this type must exist already, for instance from Company; otherwise the next
        // line fails on null.
        var team = player.Data.battleTeam.Find(team => team.type == type)!;
        team.heroes.Clear();
        team.heroes.AddRange(Growth.BestTeam(rested, player.Data.level).Select(unit => new BattleTeamUnit { unitId = unit.id }));
    }

    protected void ToDeploy()
    {
        UntilScreen("BattlePveEditTeam");
        Settle();
        Game.Click("btnFight");
        Game.Until(() => CombatMgr.Instance.IsInDeploy && DeployMgr.Instance.IsIdle && GameUI.IsIdle);
    }

    /// <summary>What the newest letter in the box holds, which names this helper.</summary>
    protected int ClaimGoldFrom(string helper)
    {
        OpenLetterFrom(helper);
        // Read with the letter open but not yet claimed, so the difference is what the claim
        // itself brought.
        var gold = Player.GetResource(ResourceType.ResGoldCurrency);
        Game.Click("btnClaim");
        Game.UntilAnswered();
        Settle();
        return Player.GetResource(ResourceType.ResGoldCurrency) - gold;
    }

    protected void OpenLetterFrom(string helper)
    {
        OpenLetterbox(Game);
        // Index 0 is taken as the newest letter; the title check fails if another one lies on top.
        var letter = GameUI.Objects!.Node.GetAllDown<UIMailListItem>()[0];
        Assert.Contains(helper, letter.title!.Text);
        Game.Click(letter.Node.Name);
        Settle();
    }
}
