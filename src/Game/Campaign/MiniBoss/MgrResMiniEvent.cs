/*
 * Reads the MiniEvent sheet into a shared table of phases and tells which phase a hero belongs to.
 * Lookups go through Rows, which fills the table when it finds it empty. GetHeroesState sets a
 * hero's phase against MiniBossMgr's current one, so its answer changes as the week moves on.
 */
namespace Quarnel;

/// <summary>A phase of Stray Week: its hero, his text and his stall.</summary>
public sealed class ResMiniEvent
{
    public string id = "";
    public int coolDown;
    public string heroIcon = "", storeName = "", heroId = "";
    public string locContent = "", locContentParam1 = "", locContentParam2 = "";
    public string buildingImage = "";

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        id = sheet.GetString(tab, "ID", row, "");
        coolDown = sheet.GetInt(tab, "Cooldown", row, 0);
        heroIcon = sheet.GetString(tab, "Icon", row, "");
        storeName = sheet.GetString(tab, "StoreName", row, "");
        heroId = sheet.GetString(tab, "Hero", row, "");
        locContent = sheet.GetString(tab, "Loc Content New", row, "");
        locContentParam1 = sheet.GetString(tab, "Loc Content Param1", row, "");
        locContentParam2 = sheet.GetString(tab, "Loc Content Param2", row, "");
        buildingImage = sheet.GetString(tab, "BuildingImg", row, "");
    }
}

/// <summary>How a hero stands to the phases: none of theirs, already there, or still to come.</summary>
public enum MiniEventNewHeroState { Not, InProgress, Lock }

public static class MgrResMiniEvent
{
    const string MINI_BOSS_PHASE_PREX = "MN", SHEET = "MiniEvent";

    sealed class Shared { public Dictionary<string, ResMiniEvent> s_miniEvent = []; }

    public static ResMiniEvent? GetResMiniEvent(string id) => Rows().GetValueOrDefault(id);

    /// <summary>
    /// Phase 3 is the row "MN3"; zero and below mean that no phase runs, and give null.
    /// </summary>
    public static ResMiniEvent? GetMiniHeroInfoByPhase(long phase) => phase <= 0 ? null : GetResMiniEvent(MINI_BOSS_PHASE_PREX + phase);

    public static MiniEventNewHeroState GetHeroesState(string? heroId)
    {
        if (string.IsNullOrEmpty(heroId)) return MiniEventNewHeroState.Not;
        // Phases are tried from 1 up to the number of rows, so their ids should run on without a
        // gap. A missing one is passed over, but pushes the last beyond the limit. The earliest
        // match decides: a hero of phases 2 and 5 is InProgress while phase 3 runs.
        for (var phase = 1; phase <= Rows().Count; phase++)
            if (GetMiniHeroInfoByPhase(phase)?.heroId == heroId)
                return phase > MiniBossMgr.Instance.currentPhase ? MiniEventNewHeroState.Lock : MiniEventNewHeroState.InProgress;
        return MiniEventNewHeroState.Not;
    }

    static Dictionary<string, ResMiniEvent> Rows()
    {
        var rows = World.State<Shared>().s_miniEvent;
        if (rows.Count > 0) return rows;
        Spreadsheet.ReadRows(SHEET, (sheet, tab, row) =>
        {
            var phase = new ResMiniEvent();
            phase.LoadFrom(sheet, tab, row);
            // Add throws on a repeated ID.
            rows.Add(phase.id, phase);
        });
        return rows;
    }
}
