/*
 * Checks two lookups in the design tables: how many soldiers a level brings, and whether a unit
 * type is locked in a battle mode. Each test adds a small table to the bundle, with faulty or
 * unsuitable rows among the good ones, and then asks the manager.
 */
using static net.quarnel.proto.BattleMode;

namespace Quarnel.Tests;

public sealed class UnitTableTests : WorldTest
{
    readonly DesignBundle m_design;

    public UnitTableTests() => m_design = new();

    /// <summary>
    /// Level 15 gives 9, and beyond the last row 9 stays. The cap level names a row by Id: 2 limits
    /// to 7, so 9 becomes 7 while the 6 of level 5 stands. Id 3 is for Wide and doesn't limit
    /// Normal, and -1 gives 0.
    /// </summary>
    [Theory]
    [InlineData(0, 15, 9)]
    [InlineData(0, 25, 9)]
    [InlineData(0, 0, 0)]
    [InlineData(2, 15, 7)]
    [InlineData(2, 5, 6)]
    [InlineData(3, 15, 9)]
    [InlineData(-1, 15, 0)]
    public void A_troop_grows_with_its_level_as_far_as_the_device_allows(int capLevel, int level, int expected)
    {
        m_design.Add("TroopCapacity", "Tab,Id,Capacity,Required Minlevel,Required Maxlevel,Soldier Size",
            "a,,99,0,99,Normal", "a,3,1,1,99,Wide", "a,10,6,1,10,Normal", "a,11,9,11,20,Normal", "b,2,7,1000,1000,Normal");
        MgrResTroopCapacity.LoadRes();
        MgrResTroopCapacity.TroopCapLevel = capLevel;
        Assert.Equal(expected, MgrResTroopCapacity.GetCapacity(level, HeroDef.Size.Normal));
    }

    [Theory]
    [InlineData(UnitType.UNIT_TOWER, BATTLE_MODE_PVP, false, true)]
    [InlineData(UnitType.UNIT_TOWER, BATTLE_MODE_TOURNAMENT, false, true)]
    [InlineData(UnitType.UNIT_TOWER, BATTLE_MODE_PVP, true, false)]
    [InlineData(UnitType.UNIT_TOWER, BATTLE_MODE_DUNGEON, true, true)]
    [InlineData(UnitType.UNIT_TOWER, BATTLE_MODE_UNKNOWN, false, false)]
    [InlineData(UnitType.UNIT_SPELL, BATTLE_MODE_PVP, false, false)]
    public void A_type_is_locked_in_the_modes_that_its_row_names(UnitType type, BattleMode mode, bool isDefense, bool expected)
    {
        // Attack and defence have separate lists: PVP locks only the first, DUNGEON the second.
        // Empty and unknown entries lock nothing, and a type without a row is free and has no tip.
        m_design.Add("UnitInfo", "Tab,UnitType,BattleModeLock,DefenseModeLock,RequireLvTip", "UnitInfo,tower,BATTLE_MODE_PVP;;word;15,BATTLE_MODE_DUNGEON,TIP");
        var result = MgrResUnitsInfo.GetLockByBattleMode(type, mode, isDefense);
        Assert.Equal((expected, expected ? "TIP" : ""), (result.isLock, result.tipLoc));
    }
}
