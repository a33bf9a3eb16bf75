/*
 * Loads the season's tasks, point rewards and missions from design sheets into ordered tables kept
 * in World state. The first read of a table property loads all three, and later reads reuse them.
 * Missions are built last because they hold the same task objects as the task table.
 */
namespace Quarnel;

/// <summary>The design of the season: tasks, missions and the rewards for totals, each in the sheet's order.</summary>
public static class ResSeasonEventMgr
{
    const string SHEET = "SeasonEvent", TASKS = "SeasonEventMissionDetail", TOTALS = "SeasonEventTotal", MISSIONS = "SeasonEventMission";

    sealed class Shared
    {
        public OrderedDictionary<string, ResSeasonEventInfo>? s_seasonMissionDetail, s_seasonEventTotal;
        public OrderedDictionary<int, resEventMission>? s_seasonEventSoltByMissionId;
    }

    static Shared S => World.State<Shared>();

    public static OrderedDictionary<string, ResSeasonEventInfo> seasonMissionDetail => Loaded().s_seasonMissionDetail!;
    public static OrderedDictionary<string, ResSeasonEventInfo> seasonEventTotal => Loaded().s_seasonEventTotal!;
    public static OrderedDictionary<int, resEventMission> seasonEventDailySlotByMissionId => Loaded().s_seasonEventSoltByMissionId!;

    public static void LoadFromDesignSheet()
    {
        var s = S;
        var sheet = new Spreadsheet(SHEET);
        // Rows without a mission are left out of this table. The ??= keeps a table that is already
        // loaded, so calling again does not refresh the design.
        s.s_seasonMissionDetail ??= Read(sheet, TASKS, "repeated daily event id, check it !!!", static task => task.missionId != 0);
        s.s_seasonEventTotal ??= Read(sheet, TOTALS, "repeated total event id, check it !!!", static _ => true);
        // Must follow the task table, whose entries it links into each mission.
        s.s_seasonEventSoltByMissionId ??= ReadMissions(s.s_seasonMissionDetail);
    }

    /// <summary>
    /// A null id is looked up as an empty string, since a dictionary throws on a null key.
    /// </summary>
    public static ResSeasonEventInfo? GetSeasonEventTotalDetial(string? id) => seasonEventTotal.GetValueOrDefault(id ?? "");

    public static ResSeasonEventInfo? GetSeasonEventDailyDetial(string? id) => seasonMissionDetail.GetValueOrDefault(id ?? "");

    /// <summary>
    /// Tasks are searched before totals, so a task wins if both tables contain the same id.
    /// </summary>
    public static ResSeasonEventInfo? GetSeasonEventDetial(string? id) => GetSeasonEventDailyDetial(id) ?? GetSeasonEventTotalDetial(id);

    static Shared Loaded()
    {
        // Testing this one table is enough because it is assigned last: once it is set, the other
        // two are as well.
        if (S.s_seasonEventSoltByMissionId is null) LoadFromDesignSheet();
        return S;
    }

    static OrderedDictionary<string, ResSeasonEventInfo> Read(Spreadsheet sheet, string tab, string repeated, Predicate<ResSeasonEventInfo> isWanted)
    {
        OrderedDictionary<string, ResSeasonEventInfo> rows = [];
        foreach (var row in sheet.RowsIn(tab))
        {
            var info = new ResSeasonEventInfo();
            info.Load(sheet, tab, row);
            // The filter runs first, so an unwanted row gives no warning. With a repeated id the
            // first row stays and the later one is only logged.
            if (isWanted(info) && !rows.TryAdd(info.id, info)) Log.Warn(repeated);
        }
        return rows;
    }

    static OrderedDictionary<int, resEventMission> ReadMissions(OrderedDictionary<string, ResSeasonEventInfo> tasks)
    {
        OrderedDictionary<int, resEventMission> missions = [];
        var sheet = new Spreadsheet(MISSIONS);
        foreach (var row in sheet.RowsIn(MISSIONS))
        {
            var mission = new resEventMission();
            mission.Load(sheet, MISSIONS, row);
            if (mission.missionId == 0) continue;
            // Keeps the order of the task sheet. A mission that no task names still gets an entry,
            // with an empty list.
            mission.list.AddRange(tasks.Values.Where(task => task.missionId == mission.missionId));
            // A repeated mission id keeps its first row, here without a warning.
            missions.TryAdd(mission.missionId, mission);
        }
        return missions;
    }
}
