/*
 * Reads a line-up from one row of the sheet and, when run, puts it in place of the heroes in the
 * local player's team of that type, then saves the team. Without a player or such a team nothing
 * is written, but the action still completes, so its step can go on.
 */
namespace Quarnel;

/// <summary>Writes a line-up with its cells into one of the player's teams.</summary>
public sealed class TActionSetDeploySetting : TutorialAction
{
    readonly record struct SetDeploySettingHero(string heroId, int col, int row, UnitClass unitClass);

    BattleTeamType m_type;
    List<SetDeploySettingHero> m_heroes = [];

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_type = sheet.GetContainEnum(tabName, "Team Type", row, BattleTeamType.BattleTeam_None);
        m_heroes = [];
        // The numbers must run from 1 without a gap: with Id 1, Id 2 and Id 4 only two are read.
        // An empty cell skips just its own hero.
        for (var i = 1; sheet.ContainsHeading($"Id {i}"); i++)
        {
            var hero = new SetDeploySettingHero(sheet.GetString(tabName, $"Id {i}", row, ""), sheet.GetInt(tabName, $"Col {i}", row, 0),
                sheet.GetInt(tabName, $"Row {i}", row, 0), sheet.GetEnum(tabName, $"Class {i}", row, UnitClass.UC_NONE));
            if (hero.heroId != "" && hero.unitClass != UnitClass.UC_NONE) m_heroes.Add(hero);
        }
    }

    public override void Execute()
    {
        if (PlayerMgr.GetLocalPlayer()?.Teams is { } teams && teams.GetTeamSettings(m_type, null) is { } team)
        {
            // Rows of another class are loaded but left out here.
            team.heroes = [.. m_heroes.Where(static hero => hero.unitClass == UnitClass.HERO).Select(static hero => new BattleTeamUnitSettings(hero.heroId, hero.col, hero.row))];
            teams.SaveTeamDeploySettings(m_type, null);
        }
        ActionComplete();
    }
}
