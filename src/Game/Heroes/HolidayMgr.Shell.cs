/*
 * Init keeps nothing and only passes its name to Unbuilt.Note; Reset is empty.
 */
namespace Quarnel;

public static partial class HolidayMgr
{
    public static void Init(string holidayAbility, int holidayAbilityLevel, long remainingTime, List<string> holidayRaces) => Unbuilt.Note("HolidayMgr.Init");

    public static void Reset() { }
}
