namespace Quarnel;

/// <summary>Words that change the battle on the field. Their choices are kept for the next time.</summary>
public sealed partial class DebugConsoleMgr
{
    EncounterDevUI? m_encounters;
    RealmDevUI? m_realms;

    EncounterDevUI EncounterTool => m_encounters.OrNone() ?? (m_encounters = AddTool<EncounterDevUI>(static tool => tool.LoadSavedData()));
    RealmDevUI RealmTool => m_realms.OrNone() ?? (m_realms = AddTool<RealmDevUI>(static tool => tool.LoadSavedData()));

    void InitBattleCommands()
    {
        m_clientCmdDict["enemies"] = text => InBattle(() =>
        {
            EncounterTool.m_info.m_encounter = NamedOr(text, EncounterTool.m_info.m_encounter);
            EncounterTool.UpdateSaveData();
            EncounterTool.CreateEncounters();
        });
        m_clientCmdDict["friends"] = text => InBattle(() =>
        {
            EncounterTool.m_info.m_playerConfig = NamedOr(text, EncounterTool.m_info.m_playerConfig);
            EncounterTool.UpdateSaveData();
            EncounterTool.CreatePlayerArmies();
        });
        m_clientCmdDict["objective"] = text => InBattle(() =>
        {
            RealmTool.m_info.m_realm = NamedOr(text, RealmTool.m_info.m_realm);
            RealmTool.UpdateSaveData();
            RealmTool.RunRealm();
        });
    }

    /// <summary>Without a name the last choice counts.</summary>
    static string NamedOr(string? text, string last) => string.IsNullOrWhiteSpace(text) ? last : text.Trim();

    static void InBattle(Action change)
    {
        if (!CombatMgr.Instance.IsInCombat)
        {
            AppendText("[FF0000]There is no battle.");
            return;
        }
        change();
        AppendText("[00FF00]Done.");
    }

    T AddTool<T>(Action<T> load) where T : Component, new()
    {
        var tool = new Node(typeof(T).Name, Node).Add<T>();
        load(tool);
        return tool;
    }
}
