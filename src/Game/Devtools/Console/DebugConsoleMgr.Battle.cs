/*
 * Adds console words that put enemies, friends or an objective into a running battle. Each handler
 * settles the name, saves it in its tool, and gives InBattle two steps: one gathers assets, the
 * other changes the battle. InBattle starts Load, which spreads the fetching over several frames
 * and makes the change at the end. The tools are built on first use and kept in fields.
 */
namespace Quarnel;

/// <summary>Words that change the battle on the field. Their choices are kept for the next time.</summary>
public sealed partial class DebugConsoleMgr
{
    EncounterDevUI? m_encounters;
    RealmDevUI? m_realms;

    public EncounterDevUI EncounterTool => m_encounters.OrNone() ?? (m_encounters = AddTool<EncounterDevUI>(static tool => tool.LoadSavedData()));
    public RealmDevUI RealmTool => m_realms.OrNone() ?? (m_realms = AddTool<RealmDevUI>(static tool => tool.LoadSavedData()));

    void InitBattleCommands()
    {
        m_clientCmdDict["enemies"] = text =>
        {
            // The choice is stored and saved before InBattle looks for a battle, so a name typed
            // outside one still counts the next time.
            var encounter = EncounterTool.m_info.m_encounter = NamedOr(text, EncounterTool.m_info.m_encounter);
            EncounterTool.UpdateSaveData();
            InBattle(assets => Gather(encounter, assets), EncounterTool.CreateEncounters);
        };
        m_clientCmdDict["friends"] = text =>
        {
            var encounter = EncounterTool.m_info.m_playerConfig = NamedOr(text, EncounterTool.m_info.m_playerConfig);
            EncounterTool.UpdateSaveData();
            InBattle(assets => Gather(encounter, assets), EncounterTool.CreatePlayerArmies);
        };
        m_clientCmdDict["objective"] = text =>
        {
            var realm = RealmTool.m_info.m_realm = NamedOr(text, RealmTool.m_info.m_realm);
            RealmTool.UpdateSaveData();
            InBattle(assets => RealmMgr.Instance.GatherAssetsForLoading(realm, assets.AddBattleUsedCommander), RealmTool.RunRealm);
        };
    }

    /// <summary>Without a name the last choice counts.</summary>
    static string NamedOr(string? text, string last) => string.IsNullOrWhiteSpace(text) ? last : text.Trim();

    static void Gather(string encounter, BattleAssets assets)
    {
        // Rows that yield no hero are passed over, so they add nothing to the download.
        foreach (var row in Encounters.Instance.GetEncounterData(encounter))
            if (row.ToMemHero(null) is { } unit) assets.AddBattleUsedCommander(unit, unit.abilities);
    }

    void InBattle(Action<BattleAssets> gather, Action change)
    {
        if (CombatMgr.Instance.IsInCombat) Run(Load(gather, change));
        else AppendText("[FF0000]There is no battle.");
    }

    /// <summary>The battle has fetched only the figures that it began with.</summary>
    static IEnumerator<Wait> Load(Action<BattleAssets> gather, Action change)
    {
        var assets = new BattleAssets();
        gather(assets);
        var requester = ResourceMgr.GenerateRequesterId();
        foreach (var wait in assets.WaitForDownloads().Concat(assets.LoadBundles(CombatMgr.Instance, requester))) yield return wait;
        // Asked again because the battle may have ended during the waits. The change is then
        // dropped, but the bundles are still released below.
        if (CombatMgr.Instance.IsInCombat)
        {
            change();
            AppendText("[00FF00]Done.");
        }
        // Must carry the id that LoadBundles was given, as that ties the release to this load.
        assets.UnloadUsedAssetBundles(requester);
    }

    T AddTool<T>(Action<T> load) where T : Component, new()
    {
        var tool = new Node(typeof(T).Name, Node).Add<T>();
        // Runs before the tool is handed out, so the handlers find the saved choice when no name
        // was typed.
        load(tool);
        return tool;
    }
}
