/*
 * Keeps a single visit in Settings as campaign id, start time and flag, joined by colons;
 * IsNotified compares against it and Record replaces it.
 */
namespace Quarnel;

/// <summary>Remembers the last visit that the player was told of, also after a restart.</summary>
static class WorldBossReminder
{
    const string KEY = "WorldBossReminder", YES = "true", NO = "false";

    public static bool IsNotified(string campaignId, string startTime)
    {
        if (campaignId == "") return true;
        // The pattern needs exactly three parts, so neither the id nor the start time may hold a
        // colon.
        if (Settings.Text(KEY).Split(':') is [var id, var start, { Length: > 0 } flag] && id == campaignId && start == startTime) return flag != NO;
        Record(campaignId, startTime, isNotified: false);
        return false;
    }

    public static void Record(string campaignId, string startTime, bool isNotified)
    {
        Settings.Set(KEY, $"{campaignId}:{startTime}:{(isNotified ? YES : NO)}");
        Settings.Save();
    }
}
