namespace Quarnel;

/// <summary>Puts any encounter on either side of a running battle. For the console; it draws nothing itself.</summary>
public sealed class EncounterDevUI : Component
{
    public sealed record Info
    {
        public string m_encounter = "", m_playerConfig = "";
        public int m_tier = 1;
        public bool m_playerLogCombat, m_enemyLogCombat;
    }

    const string MARKER = "EncounterDevUI:";

    public Info m_info = new();
    Info m_savedInfo = new();

    public static void ClearArmies(Team side)
    {
        foreach (var ai in CombatObjMgr.Instance.GetAllAIs().Where(ai => ai.MyArmy.Team == side).ToList()) CombatObjMgr.Instance.Remove(ai.MyArmy.ArmyId);
    }

    public static void CreateArmies(string encounter, Team side, bool logCombat)
    {
        ClearArmies(side);
        foreach (var row in Encounters.Instance.GetEncounterData(encounter)) CombatMgr.Instance.Factory.CreateArmyFromEncounter(row, 0, side, logCombat);
    }

    public void CreateEncounters() => CreateArmies(m_info.m_encounter, Team.TEAM_ENEMY, m_info.m_enemyLogCombat);

    public void CreatePlayerArmies() => CreateArmies(m_info.m_playerConfig, Team.TEAM_FRIEND, m_info.m_playerLogCombat);

    public void LoadSavedData()
    {
        if (!Settings.Has(MARKER)) return;
        m_info = new()
        {
            m_encounter = Settings.Text(MARKER + "Encounter"),
            m_playerConfig = Settings.Text(MARKER + "PlayerConfig"),
            m_tier = Settings.Int(MARKER + "Difficulty"),
            m_playerLogCombat = Settings.Int(MARKER + "PlayerLogCombat") > 0,
            m_enemyLogCombat = Settings.Int(MARKER + "EnemyLogCombat") > 0,
        };
        m_savedInfo = m_info with { };
    }

    /// <summary>Writes nothing while nothing has changed.</summary>
    public void UpdateSaveData()
    {
        if (m_info == m_savedInfo) return;
        Settings.Set(MARKER, MARKER);
        Settings.Set(MARKER + "Encounter", m_info.m_encounter);
        Settings.Set(MARKER + "PlayerConfig", m_info.m_playerConfig);
        Settings.Set(MARKER + "Difficulty", m_info.m_tier);
        Settings.Set(MARKER + "PlayerLogCombat", m_info.m_playerLogCombat ? 1 : 0);
        Settings.Set(MARKER + "EnemyLogCombat", m_info.m_enemyLogCombat ? 1 : 0);
        m_savedInfo = m_info with { };
    }

    protected override void OnFirstFrame() => Node.Active = false;
}
