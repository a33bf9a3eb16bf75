/*
 * Holds the design of one store and works out when it refreshes and when its merchant arrives.
 * LoadFrom reads a sheet row, and ParseTimes turns cells such as "0800;2000" into TimeSetting
 * values, which On later places on a given day. NextRefreshAfter and ArrivalAround go through
 * those lists with a moment that the caller supplies and change nothing. The kinds of store are
 * derived from the loaded fields.
 */
using System.Globalization;

namespace Quarnel;

/// <summary>A time of day.</summary>
public readonly record struct TimeSetting(int hour, int minute)
{
    /// <summary>
    /// The day's own clock time is dropped first: 08:30 on a day given as 17:00 is 08:30 of that
    /// same day.
    /// </summary>
    public DateTime On(DateTime day) => day.Date + new TimeSpan(hour, minute, 0);
}

/// <summary>A store as it is designed. It can be of several kinds at once.</summary>
public sealed class ResStoreInfo
{
    public List<TimeSetting> autoRefreshTime = [], arriveTime = [];
    public bool isAirShip, isSingleStore;
    public Element element;
    public int triggerCD, triggerChance, unlockLevel;
    public bool autoRefreshable, manualRefreshable;
    public int keepTime;
    public string prefab = "", merchantPrefab = "", storeName = "";
    public Requirement requirement;
    public string requireParams = "", soundAction = "", abGroupId = "", locTagRefresh = "", dockedIcon = "";
    public bool adsBuy;
    public BuildingType buildingType;
    public bool useReset;

    public string UUID => GetUUID(storeName, abGroupId);
    public bool IsTimeMerchant => keepTime > 0;
    public bool IsScheduled => arriveTime.Count > 0;
    /// <summary>
    /// Needs both a cooldown and a chance; either one at 0 rules the trigger out.
    /// </summary>
    public bool IsTriggerMerchant => triggerCD >= 1 && triggerChance > 0;
    public bool IsAirship => isAirShip;
    public bool IsSingleStore => isSingleStore;
    public bool IsElementStore => element != Element.NULL;

    /// <summary>
    /// The group keeps variants of one store apart: "gems" in group "b" becomes "gems_b", and
    /// without a group the id stays as it is.
    /// </summary>
    public static string GetUUID(string id, string? abGroupId) => string.IsNullOrEmpty(abGroupId) ? id : $"{id}_{abGroupId}";

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        string Text(string column) => sheet.GetString(tab, column, row, "");
        // Upper and lower case do not matter, but any other word, such as "yes" or "1", counts as
        // false.
        bool SaysTrue(string column) => Text(column).Equals("true", StringComparison.OrdinalIgnoreCase);

        // Has to be read before the times, because ParseTimes names the store in its error
        // message.
        storeName = Text("Name");
        autoRefreshTime = ParseTimes(Text("Auto Refresh Time"));
        arriveTime = ParseTimes(Text("Arrive time"));
        isAirShip = sheet.GetBool(tab, "Is Air Ship", row, false);
        isSingleStore = sheet.GetBool(tab, "Single Store", row, false);
        element = sheet.GetEnum(tab, "Element", row, Element.NULL);
        triggerCD = sheet.GetInt(tab, "Trigger CD", row, 0);
        triggerChance = sheet.GetInt(tab, "Trigger Chance", row, 0);
        unlockLevel = sheet.GetInt(tab, "Unlock Level", row, 0);
        autoRefreshable = SaysTrue("Auto Refreshable");
        manualRefreshable = SaysTrue("Manual Refreshable");
        keepTime = sheet.GetInt(tab, "Keep Time", row, 0);
        prefab = Text("Prefab");
        merchantPrefab = Text("Merchant Prefab");
        requirement = sheet.GetEnum(tab, "Requirement", row, Requirement.NoRequirement);
        requireParams = Text("Require Params");
        soundAction = Text("Sound Action");
        abGroupId = Text("ab group id");
        locTagRefresh = Text("LocTagRefresh");
        dockedIcon = Text("DockedIcon");
        adsBuy = SaysTrue("Ads Buy");
        buildingType = sheet.GetContainEnum(tab, "Building Type", row, BuildingType.BUILDING_NONE);
        useReset = sheet.GetBool(tab, "UseReset", row, false);
    }

    /// <summary>The first listed time that is not before the last refresh; the earliest date if none is listed.</summary>
    public DateTime NextRefreshAfter(DateTime last)
    {
        // The first match in listed order wins, so the sheet has to list the times from early to
        // late. With 0800 and 2000 and a last refresh at 09:30, the result is 20:00 of that day.
        foreach (var time in autoRefreshTime)
            if (time.On(last) >= last) return time.On(last);
        // All times of that day have passed, so the first one of the next day is due: after 21:00
        // that is 08:00 tomorrow.
        return autoRefreshTime.Count > 0 ? autoRefreshTime[0].On(last).AddDays(1) : DateTime.MinValue;
    }

    /// <summary>The arrival whose stay is running, which may be yesterday's, or else the nearest to come.</summary>
    public DateTime ArrivalAround(DateTime now)
    {
        // Stays the result when no arrival times are listed, so a store without a schedule never
        // seems to arrive.
        var first = DateTime.MaxValue;
        foreach (var time in arriveTime)
        {
            // Starts from yesterday because a stay can run past midnight: with a keepTime of 7200
            // seconds, an arrival at 23:00 still holds at 00:30. A stay that ends exactly now is
            // over and moves on by a day.
            var arrival = time.On(now).AddDays(-1);
            while (arrival.AddSeconds(keepTime) <= now) arrival = arrival.AddDays(1);
            // A running stay began no later than now, so the smallest date prefers it to an
            // arrival still to come.
            if (arrival < first) first = arrival;
        }
        return first;
    }

    /// <summary>
    /// An entry that cannot be read is logged and left out while the others stay, in the order of
    /// the cell.
    /// </summary>
    List<TimeSetting> ParseTimes(string cell)
    {
        var times = new List<TimeSetting>();
        foreach (var entry in cell.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            // The format wants exactly four digits, so "0830" passes while "830" and "08:30" are
            // refused.
            if (TimeOnly.TryParseExact(entry, "HHmm", CultureInfo.InvariantCulture, DateTimeStyles.None, out var time))
                times.Add(new(time.Hour, time.Minute));
            else Log.Error($"StoreInfo, {storeName}: \"{entry}\" is no time of day. Write four digits, such as 0830.");
        }
        return times;
    }
}
