/*
 * Two lesson actions that change the local player's battle teams with save: false. Each reads its
 * row in LoadFrom and does all its work in Execute, which completes the action in the same call.
 * It completes even when the row names no team or there is no local player, so the lesson never
 * waits on either of them.
 */
namespace Quarnel;

/// <summary>Puts heroes and troops into one of the player's teams, on this side only.</summary>
public sealed class TActionSetBattleTeam : TutorialAction
{
    const int PLACES = 5;

    BattleTeamType m_teamType;
    List<string> m_team = [];

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_teamType = sheet.GetContainEnum(tabName, "Team Type", row, BattleTeamType.BattleTeam_None);
        m_team = [];
        // Blank cells are skipped and leave no gap: with only Hero Id 1 and Hero Id 3 filled, the
        // team gets a list of two units.
        for (var i = 1; i <= PLACES; i++)
            if (sheet.GetString(tabName, $"Hero Id {i}", row, "") is not "" and var unit) m_team.Add(unit);
    }

    public override void Execute()
    {
        if (m_teamType != BattleTeamType.BattleTeam_None)
        {
            var team = new TeamBaseInfo();
            team.AddUnits(m_team);
            PlayerMgr.GetLocalPlayer()?.Teams.UpdateBattleTeams(m_teamType, team, save: false, null);
        }
        ActionComplete();
    }
}

/// <summary>Empties one of the player's teams, or only forgets where its heroes stand, on this side only.</summary>
public sealed class TActionClearClientTeam : TutorialAction
{
    BattleTeamType m_type;
    string? m_secondryType;
    bool m_deployOnly;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_type = sheet.GetEnum(tabName, "Team Type", row, BattleTeamType.BattleTeam_None);
        // A blank cell becomes null, so UpdateBattleTeams is told of no secondary type rather than
        // of an empty one.
        m_secondryType = sheet.GetString(tabName, "Secondary Type", row, "") is not "" and var other ? other : null;
        m_deployOnly = SaysYes(sheet, tabName, "Deploy Only", row, "No");
    }

    public override void Execute()
    {
        if (m_type is not (BattleTeamType.BattleTeam_None or BattleTeamType.BattleTeam_Max) && PlayerMgr.GetLocalPlayer()?.Teams is { } teams)
        {
            // A full clear replaces the team with an empty one. Deploy-only keeps the heroes and
            // clears each one's position, and a team without settings gives an empty loop.
            if (!m_deployOnly) teams.UpdateBattleTeams(m_type, new TeamBaseInfo(), save: false, m_secondryType);
            else foreach (var hero in teams.GetTeamSettings(m_type, null)?.heroes ?? []) hero.ClearPos();
        }
        ActionComplete();
    }
}
