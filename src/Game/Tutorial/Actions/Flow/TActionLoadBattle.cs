/*
 * Asks for a tutorial battle and waits until CombatMgr has reached one of its two battle states.
 * Execute sets LoadingBlock, and arrival, Abort and GoHome each lift it again. GoHome is reached
 * through the request's callback or when patience runs out, marks the step as failed and brings
 * the player back to the manor.
 */
namespace Quarnel;

/// <summary>Takes the player into a battle that belongs to the lesson, and waits until he is there.</summary>
public sealed class TActionLoadBattle : TutorialAction
{
    sealed class Shared { public int TutorialEnergy; }

    Patience m_patience;
    int m_tutorialEnergy;
    /// <summary>
    /// True from Execute until the first way out; it keeps a late callback from sending a player
    /// home who has arrived or whose lesson was aborted.
    /// </summary>
    bool m_isWaiting;
    string m_id = "", m_playerEncoutnerId = "";

    static Shared S => World.State<Shared>();

    /// <summary>With which the player's side begins.</summary>
    public static int TutorialEnergy => S.TutorialEnergy;

    public override void LoadFrom(Spreadsheet sheet, string tabName, int row)
    {
        m_id = sheet.GetString(tabName, "Name", row, "");
        m_tutorialEnergy = sheet.GetInt(tabName, "Init Energy", row, 0);
        m_playerEncoutnerId = sheet.GetString(tabName, "Player Encounter Id", row, "");
    }

    public override void Execute()
    {
        TutorialMgr.Instance.LoadingBlock = true;
        // Stored before the request goes out, so the value is in place when the battle begins.
        S.TutorialEnergy = m_tutorialEnergy;
        m_isWaiting = true;
        // Without an encounter id the player's current team is left as it is.
        if (m_playerEncoutnerId != "" && PlayerMgr.GetLocalPlayer()?.Teams is { } teams) PlaceTeam(teams);
        CombatMgr.Instance.Editor = null;
        CombatMessage.SendTutorialCombatInitReq(m_id, GoHome);
    }

    public override void UpdateAction()
    {
        if (Complete) return;
        if (CombatMgr.Instance.State is not (CombatMgr.k_tutorialBattleInitState or CombatMgr.k_battleState))
        {
            if (!m_patience.Wait()) GoHome();
            return;
        }
        TutorialMgr.Instance.LoadingBlock = false;
        m_isWaiting = false;
        ActionComplete();
    }

    public override void Abort()
    {
        m_isWaiting = false;
        TutorialMgr.Instance.LoadingBlock = false;
    }

    /// <summary>The server will not have this battle, or its field can't be loaded.</summary>
    void GoHome()
    {
        if (!m_isWaiting) return;
        m_isWaiting = false;
        TutorialMgr.Instance.LoadingBlock = false;
        // Set before ActionComplete, so that the failure can be seen when the completion is dealt
        // with.
        Step?.stepFail = true;
        ActionComplete();
        ClientContext.Instance.SwitchTo(ContextNodeType.Manor);
    }

    void PlaceTeam(BattleTeams teams)
    {
        // Only the tutorial team's places are written, and they are saved once, after the last
        // unit is set.
        const BattleTeamType TEAM = BattleTeamType.BattleTeam_Tutorial;
        teams.SetCurrent(TEAM);
        foreach (var unit in Encounters.Instance.GetEncounterData(Encounters.BuildName("Tutorial", m_playerEncoutnerId)))
            teams.UpdateTeamDeploySettings(TEAM, unit.UnitId, unit.Column, unit.Row, null);
        teams.SaveTeamDeploySettings(TEAM, null);
    }
}
