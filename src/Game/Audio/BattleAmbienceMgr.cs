/*
 * Chooses the noise of a battle from the number of soldiers in living armies. OnCreated reads the
 * rows of the sheet; after that OnFrame recounts at intervals through UpdateTroopCount, which
 * hands a changed number to UpdateAmbience. That picks a row and lets the base class crossfade
 * when the row's sound is a different one. Switching the node off forgets the count and the row.
 */
namespace Quarnel;

/// <summary>The noise under a battle, by the number of soldiers who still fight.</summary>
public sealed class BattleAmbienceMgr : AmbienceSource
{
    const float UPDATE_INTERVAL = 2;

    public sealed class BattleAmbienceCfg
    {
        public int troopCount;
        public string sound = "";
    }

    sealed class Shared
    {
        public BattleAmbienceMgr? s_instance;
        public bool s_enabled = true;
    }

    static Shared S => World.State<Shared>();

    /// <summary>
    /// Keeps the sheet's order, which has to rise by troopCount because GetAmbienceCfg searches
    /// from the end. With rows at 0, 50 and 200, a count of 120 gives the row of 50.
    /// </summary>
    readonly List<BattleAmbienceCfg> m_configs = [];
    BattleAmbienceCfg? m_current;
    int m_totalTroop;
    float m_nextUpdateTime;

    public static bool IsEnabled
    {
        get => S.s_enabled;
        set
        {
            if (value == S.s_enabled) return;
            S.s_enabled = value;
            // Node.Active does the real work: OnDisabled stops the loop, and a later count starts
            // one again.
            if (S.s_instance.OrNone() is { } player) player.Node.Active = value;
        }
    }

    public static void Initialize()
    {
        if (S.s_instance == null) Create<BattleAmbienceMgr>("BattleAmbienceMgr");
    }

    /// <summary>From the quietest to the loudest.</summary>
    public static IEnumerable<string> Sounds()
    {
        // The sheet is opened at the call, but names are read only as the caller walks the result.
        // Empty cells come along as empty strings.
        var sheet = new Spreadsheet("BattleAmbience");
        return sheet.Rows.Select(place => sheet.GetString(place.Tab, "Ambience", place.Row, ""));
    }

    public void LoadAmbienceInfo()
    {
        var sheet = new Spreadsheet("BattleAmbience");
        foreach (var (tab, row) in sheet.Rows)
        {
            var sound = sheet.GetString(tab, "Ambience", row, "");
            // A row without a sound is left out, and the rest still load.
            if (sound == "") Log.Error($"Failed to load BattleAmbience: Ambience is empty. Row={row}");
            else m_configs.Add(new() { sound = sound, troopCount = sheet.GetInt(tab, "Troop Num", row, 0) });
        }
    }

    /// <summary>The row with the greatest number that is reached; the first one below all of them.</summary>
    public BattleAmbienceCfg? GetAmbienceCfg(int troopCount) => m_configs.FindLast(row => row.troopCount <= troopCount) ?? m_configs.FirstOrDefault();

    public void UpdateTroopCount()
    {
        // Without a battle the count and the loop stay as they are.
        if (CombatObjMgr.Instance is not { } battle) return;
        var troops = 0;
        foreach (var army in battle.GetAllArmies()) if (army.IsAlive) troops += army.Soldiers.Count;
        // The count starts at 0, so no noise begins until the first living soldiers are there.
        if (troops == m_totalTroop) return;
        m_totalTroop = troops;
        UpdateAmbience(troops);
    }

    public void UpdateAmbience(int troopCount)
    {
        // Sounds are compared, not rows: two neighbouring rows with the same sound let the loop
        // run on unbroken.
        var before = m_current?.sound ?? "";
        m_current = GetAmbienceCfg(troopCount);
        if (m_current is { } now && now.sound != before && SoundMgr.Get(now.sound, load: false) is { } info) CrossfadeTo(info);
    }

    protected override void OnCreated()
    {
        S.s_instance = this;
        LoadAmbienceInfo();
        base.OnCreated();
    }

    protected override void OnFrame()
    {
        // Starting from 0, the first count comes as soon as the clock is past 0. After a count at
        // 10.5 the next one comes on the first frame later than 12.5.
        if (m_nextUpdateTime >= Clock.Now) return;
        m_nextUpdateTime = Clock.Now + UPDATE_INTERVAL;
        UpdateTroopCount();
    }

    /// <summary>The next battle begins from silence.</summary>
    protected override void OnDisabled()
    {
        m_totalTroop = 0;
        m_nextUpdateTime = 0;
        // Without this, the same sound would count as already playing after the node is switched
        // on again, and CrossfadeTo would not be called.
        m_current = null;
        base.OnDisabled();
    }
}
