using System.Globalization;
using Quarnel.Content;

namespace Quarnel.Realm;

/// <summary>The dungeons under the Root Cellar: which doors are open to a player, how far he is behind each, and what the next try costs.</summary>
static class Dungeons
{
    const int MOST_TRIES_COUNTED = 3;
    const string LESSON = "RolFirstTimeEnd";

    /// <summary>All of a player's records, one for each open door, as they stand today.</summary>
    public static List<Dungeon> Of(Player player)
    {
        var records = player.Data.dungeons;
        foreach (var def in Design.Rows("DungeonDef").Where(def => IsOpen(player, def) && !records.Exists(record => record.defId == def["ID"])))
            records.Add(new() { defId = def["ID"], tier = 1 });
        foreach (var record in records.Where(record => !IsToday(player, record.time))) record.tryTime = 0;
        return records;
    }

    public static Dungeon Demand(Player player, string id) => Of(player).Find(record => record.defId == id) ?? throw new Refusal(ErrorCode.DUNGEON_NOT_UNLOCKED);

    public static SheetRow TierOf(string id, int tier) =>
        Design.Rows("DungeonTierDef").FirstOrDefault(row => row["ID"] == id && row.Int("Tier") == tier) ?? throw new Refusal(ErrorCode.DUNGEON_TIER_NOT_EXIST);

    public static SheetRow? StageOf(string id, int tier, int stage) =>
        Design.Rows("DungeonStageDef").FirstOrDefault(row => row["ID"] == id && row.Int("Tier") == tier && row.Int("Stage") == stage);

    public static bool IsBonusDay(DateOnly day, SheetRow tier) =>
        tier.List("Free DayOfWeek").Contains(((int)day.DayOfWeek).ToString(CultureInfo.InvariantCulture));

    /// <summary>The day's first try is free behind the only open door, and elsewhere on the tier's own days.</summary>
    public static int PriceOf(Player player, Dungeon record)
    {
        var tier = TierOf(record.defId, record.tier);
        var mayBeFree = record.tryTime == 0 && !IsToday(player, record.freeUpdateTime);
        if (mayBeFree && (Of(player).Count == 1 || IsBonusDay(player.Today, tier))) return 0;
        return Spoils.FoodFor(tier, record.tryTime);
    }

    public static void CountTry(Player player, Dungeon record, bool isFree)
    {
        if (isFree) record.freeUpdateTime = player.Turn.Millisecond;
        else
        {
            record.tryTime = Math.Min(record.tryTime + 1, MOST_TRIES_COUNTED);
            record.time = player.Turn.Millisecond;
        }
    }

    /// <summary>The cellar's door opens to whoever has won its stop, as soon as its lesson counts as done.</summary>
    public static void OpenCellar(Player player)
    {
        if (Road.IsWon(player, Design.Row("GameConfig", "ROL unlock PVE node")["Value"])) Lessons.Flag(player, LESSON);
    }

    static bool IsOpen(Player player, SheetRow def) => def.List("PreCampaignsOverride").All(stop => Road.IsWon(player, stop));

    static bool IsToday(Player player, long millisecond) =>
        millisecond >= player.StartOf(player.Today).ToUnixTimeMilliseconds() && millisecond < player.NextMidnight.ToUnixTimeMilliseconds();
}
