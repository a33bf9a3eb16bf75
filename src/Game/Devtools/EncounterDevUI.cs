/*
 * Replaces the armies of one side with those of a named encounter, adds up the targets an army
 * hits, and keeps the chosen options in Settings. CreateEncounters and CreatePlayerArmies take
 * their names from m_info and share CreateArmies, which clears the side first. Hits come in
 * through onAbilityHit, subscribed from OnCreated until OnDestroyed, and LastHit turns them into
 * text. LoadSavedData and UpdateSaveData compare and copy between m_info and m_savedInfo.
 */
namespace Quarnel;

/// <summary>Puts any encounter on either side of a running battle, and counts what an army hits. The console uses it and <see cref="BattleDevBoards"/>, which draws it.</summary>
public sealed class EncounterDevUI : Component
{
    /// <summary>
    /// Being a record, it compares by the values of its fields, on which UpdateSaveData relies to
    /// find changes.
    /// </summary>
    public sealed record Info
    {
        public string m_encounter = "", m_playerConfig = "";
        public int m_tier = 1;
        public bool m_maximize, m_playerLogCombat, m_enemyLogCombat;
    }

    /// <summary>
    /// Begins the name of each setting, and alone is the key that tells whether anything was ever
    /// saved.
    /// </summary>
    const string MARKER = "EncounterDevUI:";
    const float HIT_SHOWN = 3;

    public int m_buttonWidth = 40, m_buttonWidthBig = 90, m_buttonHeight = 18, m_buttonHSpacing = 10, m_buttonVSpacing = 2, m_buttonVMargin = 40;

    public Info m_info = new();
    Info m_savedInfo = new();
    ICombatInfoProvider? m_infoProvider;
    int m_currentTargetsHit, m_lastArmyToHit;
    float m_lastHitTime;

    /// <summary>Nothing when the last hit is a while ago.</summary>
    public string LastHit => m_currentTargetsHit > 0 && QUtility.realtimeSinceStartup - m_lastHitTime < HIT_SHOWN ? $"Army {m_lastArmyToHit} hits {m_currentTargetsHit}" : "";

    public static void ClearArmies(Team side)
    {
        // ToList takes a snapshot first, so that removing armies cannot disturb the enumeration
        // they come from.
        foreach (var ai in CombatObjMgr.Instance.GetAllAIs().Where(ai => ai.MyArmy.Team == side).ToList()) CombatObjMgr.Instance.Remove(ai.MyArmy.ArmyId);
    }

    public static void CreateArmies(string encounter, Team side, bool logCombat)
    {
        ClearArmies(side);
        foreach (var row in Encounters.Instance.GetEncounterData(encounter)) CombatMgr.Instance.Factory.CreateArmyFromEncounter(row, 0, side, logCombat);
    }

    /// <summary>What one army hits adds up until another one does.</summary>
    public void HandleAbilityHit(int armyId, int targets)
    {
        // If army 4 hits 2 targets and then 3, the count is 5; if army 7 then hits 1, it starts
        // again at 1. Time alone only hides the text and does not reset the sum.
        m_currentTargetsHit = armyId == m_lastArmyToHit ? m_currentTargetsHit + targets : targets;
        m_lastArmyToHit = armyId;
        m_lastHitTime = QUtility.realtimeSinceStartup;
    }

    public void CreateEncounters() => CreateArmies(m_info.m_encounter, Team.TEAM_ENEMY, m_info.m_enemyLogCombat);

    public void CreatePlayerArmies() => CreateArmies(m_info.m_playerConfig, Team.TEAM_FRIEND, m_info.m_playerLogCombat);

    public void LoadSavedData()
    {
        // Without the marker the defaults stay, such as tier 1.
        if (!Settings.Has(MARKER)) return;
        m_info = new()
        {
            m_maximize = Settings.Int(MARKER + "Maximize") > 0,
            m_encounter = Settings.Text(MARKER + "Encounter"),
            m_playerConfig = Settings.Text(MARKER + "PlayerConfig"),
            m_tier = Settings.Int(MARKER + "Difficulty"),
            m_playerLogCombat = Settings.Int(MARKER + "PlayerLogCombat") > 0,
            m_enemyLogCombat = Settings.Int(MARKER + "EnemyLogCombat") > 0,
        };
        // The copy must be an object of its own: with a shared one, each edit of m_info would
        // change both and UpdateSaveData would never see a difference.
        m_savedInfo = m_info with { };
    }

    /// <summary>Writes nothing while nothing has changed.</summary>
    public void UpdateSaveData()
    {
        if (m_info == m_savedInfo) return;
        Settings.Set(MARKER, MARKER);
        Settings.Set(MARKER + "Maximize", m_info.m_maximize ? 1 : 0);
        Settings.Set(MARKER + "Encounter", m_info.m_encounter);
        Settings.Set(MARKER + "PlayerConfig", m_info.m_playerConfig);
        Settings.Set(MARKER + "Difficulty", m_info.m_tier);
        Settings.Set(MARKER + "PlayerLogCombat", m_info.m_playerLogCombat ? 1 : 0);
        Settings.Set(MARKER + "EnemyLogCombat", m_info.m_enemyLogCombat ? 1 : 0);
        m_savedInfo = m_info with { };
    }

    protected override void OnCreated()
    {
        m_infoProvider = CombatMgr.Instance;
        m_infoProvider.onAbilityHit += HandleAbilityHit;
    }

    /// <summary>
    /// The node starts hidden, yet the subscription made in OnCreated stays in place.
    /// </summary>
    protected override void OnFirstFrame() => Node.Active = false;

    protected override void OnDestroyed() => m_infoProvider?.onAbilityHit -= HandleAbilityHit;
}
