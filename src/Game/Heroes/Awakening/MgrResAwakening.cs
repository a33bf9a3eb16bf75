/*
 * Reads the "Awakening" spreadsheet into ResAwakening rows and finds rows by hero and type,
 * awakening id, scroll or shard. AwakeningRes loads the list at the first lookup and keeps it in
 * the Shared object from World.State. The single-row lookups scan that list in sheet order, so the
 * first match wins and no match gives null. The narrower getters go through GetAwakeningRes,
 * GetAwakeningResFromScrollId or OfShard and then take one field of the row found.
 */
namespace Quarnel;

/// <summary>One way in which one hero awakens.</summary>
public sealed class ResAwakening
{
    /// <summary>
    /// Lookups compare these strings exactly, case included. Hero and type together pick a row.
    /// </summary>
    public string awakeningId = "", awakeningScroll = "", awakeninScrollShard = "", heroId = "", awakenBoss = "", awakeningType = "";

    /// <summary>The campaign id of its trial.</summary>
    public string bossId = "";

    public string ability = "";
    /// <summary>
    /// Read falls back to GameNone here and to 0 for the price.
    /// </summary>
    public GameThing buyShardCurrency;
    public int buyShardPrice;
}

/// <summary>Who awakens how, read when first asked for.</summary>
public static class MgrResAwakening
{
    sealed class Shared { public List<ResAwakening>? m_awakeningScrolls; }

    /// <summary>
    /// Null means not read yet; an empty list counts as read and is not loaded again. Callers get
    /// the cached list itself, so sorting or changing it affects later lookups.
    /// </summary>
    public static List<ResAwakening> AwakeningRes => World.State<Shared>().m_awakeningScrolls ??= Load();

    public static ResAwakening? GetAwakeningRes(string heroId, string? awakeningType) =>
        AwakeningRes.Find(row => row.heroId == heroId && row.awakeningType == awakeningType);

    public static string? GetScrollId(string heroId, string awakeningType) => GetAwakeningRes(heroId, awakeningType)?.awakeningScroll;
    public static string? GetAwakeningId(string heroId, string awakeningType) => GetAwakeningRes(heroId, awakeningType)?.awakeningId;
    public static string? GetAwakeningScrollShard(string heroId, string type) => GetAwakeningRes(heroId, type)?.awakeninScrollShard;

    /// <summary>
    /// FindAll builds a new list, empty for an unknown hero, so callers may change the list, though
    /// its rows are the cached ones.
    /// </summary>
    public static List<ResAwakening> GetAllAwakeningRes(string heroId) => AwakeningRes.FindAll(row => row.heroId == heroId);
    public static List<string> GetAllScroll(string heroId) => GetAllAwakeningRes(heroId).ConvertAll(row => row.awakeningScroll);
    public static bool HasAwakeningRes(string heroId) => AwakeningRes.Exists(row => row.heroId == heroId);

    public static ResAwakening? GetAwakeningRes(string? awakeningId) => AwakeningRes.Find(row => row.awakeningId == awakeningId);
    public static string? GetTypeFromAwakeningId(string? awakeningId) => GetAwakeningRes(awakeningId)?.awakeningType;
    public static string? GetHeroIdFromAwakeningId(string? awakeningId) => GetAwakeningRes(awakeningId)?.heroId;

    public static ResAwakening? GetAwakeningResFromScrollId(string? scrollId) => AwakeningRes.Find(row => row.awakeningScroll == scrollId);
    public static string? GetAwakeningTypeFromScrollId(string scrollId) => GetAwakeningResFromScrollId(scrollId)?.awakeningType;
    public static string? GetHeroIdFromScrollId(string scrollId) => GetAwakeningResFromScrollId(scrollId)?.heroId;

    public static string? GetAwakeningTypeFromShardId(string shardId) => OfShard(shardId)?.awakeningType;
    public static string? GetHeroIdFromShardId(string shardId) => OfShard(shardId)?.heroId;
    public static string? GetScrollFromShard(string shardId) => OfShard(shardId)?.awakeningScroll;

    /// <summary>
    /// A type alone names no hero: the first row of that type answers, whichever hero it belongs
    /// to.
    /// </summary>
    public static string? GetScrollIdFromType(string type) => AwakeningRes.Find(row => row.awakeningType == type)?.awakeningScroll;

    /// <summary>The only lookup that takes the id of a copy, or of the trial's boss.</summary>
    public static string? GetAwakeningAbilityFromType(string? type, string heroId)
    {
        // Turned into a design id once, before the scan, because it is compared with the heroId
        // and awakenBoss of the rows.
        var design = HeroMgr.GetDefIdFromHeroId(heroId);
        // The type has to match in both cases; the earliest row wins, whether its hero or its boss
        // matched.
        return AwakeningRes.Find(row => row.awakeningType == type && (row.heroId == design || row.awakenBoss == design))?.ability;
    }

    static ResAwakening? OfShard(string shardId) => AwakeningRes.Find(row => row.awakeninScrollShard == shardId);

    static List<ResAwakening> Load()
    {
        var sheet = new Spreadsheet("Awakening");
        // Each place brings its own tab, so Read gets the tab along with the row.
        return [.. sheet.Rows.Select(place => Read(sheet, place.Tab, place.Row))];
    }

    static ResAwakening Read(Spreadsheet sheet, string tab, int row)
    {
        string Text(string column) => sheet.GetString(tab, column, row, "");

        return new()
        {
            awakeningId = Text("AwakeningId"),
            awakeningScroll = Text("AwakeningScroll"),
            awakeninScrollShard = Text("AwakeningScrollShard"),
            heroId = Text("HeroId"),
            awakenBoss = Text("AwakenBoss"),
            awakeningType = Text("AwakeningType"),
            bossId = Text("CampaignId"),
            ability = Text("AwakeningAbility"),
            buyShardCurrency = sheet.GetEnum(tab, "BuyShardCurrency", row, GameThing.GameNone),
            buyShardPrice = sheet.GetInt(tab, "BuyShardPrice", row, 0),
        };
    }
}
