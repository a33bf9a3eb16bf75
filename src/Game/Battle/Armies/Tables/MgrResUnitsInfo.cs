/*
 * Reads the UnitInfo sheet into a dictionary by unit type, kept in the world's shared state, and
 * answers from it what a type is and whether the player may use it. GetInfos and GetInfo load it
 * first, and GetLockByBattleMode goes through GetInfo.
 */
namespace Quarnel;

public sealed class UnitlockResult
{
    public bool isLock;
    /// <summary>The text that says why, and what goes into its gap.</summary>
    public string tipLoc = "", param = "";
}

/// <summary>The types of units. It loads itself when first asked.</summary>
public static class MgrResUnitsInfo
{
    const string SHEET = "UnitInfo";

    sealed class Shared { public Dictionary<UnitType, ResUnitInfo>? m_unitInfos; }

    static Shared S => World.State<Shared>();

    public static void LoadFromDesignSheet()
    {
        if (S.m_unitInfos is not null) return;
        // Once this is set, even if it stays empty, the sheet counts as read and later calls
        // return at once.
        S.m_unitInfos = [];
        var sheet = new Spreadsheet(SHEET);
        foreach (var row in sheet.RowsIn(SHEET))
        {
            var info = new ResUnitInfo();
            info.LoadFrom(sheet, SHEET, row);
            if (!S.m_unitInfos.TryAdd(info.unitType, info))
                Log.Error($"{SHEET} has {info.unitType} twice; row {row + 1} is left out.");
        }
    }

    public static IReadOnlyCollection<ResUnitInfo> GetInfos()
    {
        LoadFromDesignSheet();
        return S.m_unitInfos!.Values;
    }

    public static ResUnitInfo? GetInfo(UnitType type)
    {
        LoadFromDesignSheet();
        return S.m_unitInfos!.GetValueOrDefault(type);
    }

    public static UnitlockResult GetLockByBattleMode(UnitType type, BattleMode battleMode, bool isDefense)
    {
        if (GetInfo(type) is not { } info) return new();
        // Without a local player the comparison with null is false, so the level locks nothing and
        // the mode lists still decide.
        if (PlayerMgr.GetLocalPlayer()?.level < info.levelReq)
            return new() { isLock = true, tipLoc = info.levelTip, param = info.levelReq.ToString() };
        var locked = isDefense ? info.defense : info.battles;
        return locked.Contains(battleMode) ? new() { isLock = true, tipLoc = info.levelTip } : new();
    }
}
