/*
 * Keeps the holiday's ability, level, races and time span in World state and tells whether it
 * applies to a race. LoadPlayer feeds Init from the player's data; InHoliday compares the end with
 * the present time on each call, so a holiday runs out without anyone ending it.
 */
namespace Quarnel;

/// <summary>While a holiday lasts, some races have its ability instead of their own.</summary>
public static class HolidayMgr
{
    sealed class Shared
    {
        public string m_holidayAbility = "";
        public int m_holidayAbilityLevel;
        public long m_initTime, m_holidayRemainingTime;
        public List<string>? m_holidayRaces;
    }

    static Shared S => World.State<Shared>();

    public static string holidayAbility => S.m_holidayAbility;
    public static int holidayAbilityLevel => S.m_holidayAbilityLevel;
    public static string holidayAbilityName => GameCore.Configuration.Get("HolidayAbilityName", "HOLIDAY/HOLIDAY_ABILITY_NAME");
    public static string holidayAbilityDesc => GameCore.Configuration.Get("HolidayAbilityDesc", "HOLIDAY/HOLIDAY_RACE_DESC");

    public static void Init(string holidayAbility, int holidayAbilityLevel, long remainingTime, List<string> holidayRaces)
    {
        var s = S;
        s.m_holidayAbility = holidayAbility;
        s.m_holidayAbilityLevel = holidayAbilityLevel;
        s.m_holidayRaces = holidayRaces;
        (s.m_initTime, s.m_holidayRemainingTime) = (QUtility.NowSecond, remainingTime);
    }

    /// <summary>
    /// The end itself is outside: begun at 1000 with 60 seconds left, the holiday holds at 1059 but
    /// not at 1060.
    /// </summary>
    public static bool InHoliday() => GameCore.Configuration.GetBool("EnableHolidayAbility", true)
        && S.m_holidayRemainingTime > 0 && S.m_initTime + S.m_holidayRemainingTime > QUtility.NowSecond;

    /// <summary>
    /// Before Init the list of races is null, which gives false.
    /// </summary>
    public static bool Valid(string race) => S.m_holidayRaces?.Contains(race) == true && InHoliday();

    internal static void LoadPlayer(Player player, MsgPlayerDataRsp data)
    {
        // If any of the four is missing, the holiday set earlier stays.
        if (data.holidayAbilitySpecified && data.holidayAbilityLevelSpecified && data.holidayRemainingTimeSpecified && data.holidayRace.Count > 0)
            Init(data.holidayAbility, data.holidayAbilityLevel, data.holidayRemainingTime, data.holidayRace);
    }
}
