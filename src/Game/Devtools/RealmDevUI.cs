/*
 * Holds the name of a realm and the config of the player's armies, and applies them to the battle.
 * CreatePlayerArmies fills the friendly side; RunRealm clears the enemies and installs the realm.
 * LoadSavedData and UpdateSaveData carry the choice over through Settings.
 */
namespace Quarnel;

/// <summary>Gives a running battle the objective of any dungeon. The console uses it and <see cref="BattleDevBoards"/>, which draws it.</summary>
public sealed class RealmDevUI : Component
{
    /// <summary>
    /// Being a record, it is compared by its fields and copied by "with", and saving relies on
    /// both.
    /// </summary>
    public sealed record Info
    {
        public bool m_maximize;
        public string m_realm = "", m_playerConfig = "";
    }

    const string MARKER = "RealmDevUI:";

    public int m_buttonVMargin = 30;

    public Info m_info = new();
    Info m_savedInfo = new();

    public void CreatePlayerArmies() => EncounterDevUI.CreateArmies(m_info.m_playerConfig, Team.TEAM_FRIEND, logCombat: false);

    public void RunRealm()
    {
        EncounterDevUI.ClearArmies(Team.TEAM_ENEMY);
        CombatMgr.Instance.SetDebugRealm(m_info.m_realm);
        RealmMgr.Instance.InstallRealm(m_info.m_realm, null);
    }

    public void LoadSavedData()
    {
        // The marker is written with every save. Without it nothing was stored, and m_info keeps
        // what it has.
        if (!Settings.Has(MARKER)) return;
        m_info = new() { m_maximize = Settings.Int(MARKER + "Maximize") > 0, m_realm = Settings.Text(MARKER + "Realm"), m_playerConfig = Settings.Text(MARKER + "PlayerConfig") };
        // A copy, because with a shared object every edit would change both sides and none would
        // look unsaved.
        m_savedInfo = m_info with { };
    }

    /// <summary>Writes nothing while nothing has changed.</summary>
    public void UpdateSaveData()
    {
        if (m_info == m_savedInfo) return;
        Settings.Set(MARKER, MARKER);
        Settings.Set(MARKER + "Maximize", m_info.m_maximize ? 1 : 0);
        Settings.Set(MARKER + "Realm", m_info.m_realm);
        Settings.Set(MARKER + "PlayerConfig", m_info.m_playerConfig);
        m_savedInfo = m_info with { };
    }

    protected override void OnFirstFrame() => Node.Active = false;
}
