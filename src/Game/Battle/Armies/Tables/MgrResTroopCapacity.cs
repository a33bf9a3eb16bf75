/*
 * Reads the TroopCapacity sheet into rows and answers how many soldiers a troop of a given level
 * and size shows. LoadRes replaces the rows kept in the world's shared state and GetCapacity
 * searches them, so before a load it finds none. TroopCapLevel lives beside the rows and can lower
 * the answer.
 */
namespace Quarnel;

public sealed class ResTroopCapacity
{
    /// <summary>Also the quality level whose cap this row is.</summary>
    public int Id { get; private set; } = -1;
    public int Capacity { get; private set; }
    public int Minlevel { get; private set; }
    public int Maxlevel { get; private set; }
    public HeroDef.Size SoldierSize { get; private set; }

    /// <summary>False for a row without an id.</summary>
    public bool Load(Spreadsheet sheet, string tab, int row)
    {
        Id = sheet.GetInt(tab, "Id", row, -1);
        if (Id < 0) return false;
        Capacity = sheet.GetInt(tab, "Capacity", row, 0);
        Minlevel = sheet.GetInt(tab, "Required Minlevel", row, 0);
        Maxlevel = sheet.GetInt(tab, "Required Maxlevel", row, 0);
        SoldierSize = sheet.GetEnum(tab, "Soldier Size", row, HeroDef.Size.Normal);
        return true;
    }
}

/// <summary>How many soldiers a troop shows: more with its level, fewer on a weak device.</summary>
public static class MgrResTroopCapacity
{
    sealed class Shared
    {
        public readonly List<ResTroopCapacity> m_res = [];
        public int TroopCapLevel;
    }

    static Shared S => World.State<Shared>();

    /// <summary>0 is no cap; below it there are no soldiers at all.</summary>
    public static int TroopCapLevel { get => S.TroopCapLevel; set => S.TroopCapLevel = value; }

    public static void LoadRes()
    {
        S.m_res.Clear();
        var sheet = new Spreadsheet("TroopCapacity");
        foreach (var (tab, row) in sheet.Rows)
        {
            var capacity = new ResTroopCapacity();
            if (capacity.Load(sheet, tab, row)) S.m_res.Add(capacity);
        }
    }

    public static int GetCapacity(int level, HeroDef.Size size)
    {
        var config = GameCore.Configuration;
        // Without GPU instancing neither the rows nor TroopCapLevel count; the configuration alone
        // decides.
        if (!DeviceProbe.IsGpuInstancingSupported)
        {
            var hasFallback = config.GetBool("GpuInstancingNotSupportedFallbackEnabled", false);
            return hasFallback ? config.GetInt("GpuInstancingNotSupportedTroopCapacity", 2) : 0;
        }
        if (TroopCapLevel < 0) return 0;

        var rows = S.m_res.FindAll(row => row.SoldierSize == size);
        // A level within no range takes the largest capacity among the rows it has outgrown, or 0
        // if there are none: with 1 to 10 giving 4 and 11 to 20 giving 6, level 25 gets 6.
        var capacity = rows.Find(row => row.Minlevel <= level && level <= row.Maxlevel)?.Capacity
            ?? rows.Where(row => row.Maxlevel < level).Select(row => row.Capacity).DefaultIfEmpty().Max();
        // The cap is sought among rows of the same size, and a missing row or a capacity of 0 caps
        // nothing. A capacity of 6 under a cap of 4 becomes 4.
        var cap = TroopCapLevel == 0 ? 0 : rows.Find(row => row.Id == TroopCapLevel)?.Capacity ?? 0;
        return cap > 0 ? Math.Min(capacity, cap) : capacity;
    }
}
