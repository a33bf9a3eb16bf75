/*
 * Loads the enemy line-ups and the tier additions when first used, and finds them by key. Each
 * sheet row is only pre-read and filed under its campaign and encounter name; GetEncounterData
 * loads the rows of a line-up when it is asked for. The rows are shared between callers, so a
 * change to one is seen by the others. GetDataSet supplies the data for lookups, while the boss
 * search goes through all variants.
 */
namespace Quarnel;

/// <summary>The named line-ups of enemies, and what a higher tier adds to them.</summary>
public sealed class Encounters
{
    const string k_fileName = "Encounters", k_tierFileName = "EncounterTierAddition", TEST_FILE_NAME = "CDEncounterTest";

    sealed class Shared { public Encounters? s_instance; }

    AbTestDataContainer<Dictionary<string, List<EncounterInfo>>> m_encounters = new();
    AbTestDataContainer<Dictionary<string, EncounterTierAddtionInfo>> m_encounterTierAdditions = new();

    Encounters() => Reload();

    public static Encounters Instance => World.State<Shared>().s_instance ??= new();

    /// <summary>
    /// The tab name serves as campaign id: "camp1" and "boss" give "CAMP1_BOSS". GetEncounterData
    /// also puts names in capitals, so the case of a request does not matter.
    /// </summary>
    public static string BuildName(string campaignId, string encounterId) => $"{campaignId}_{encounterId}".ToUpperInvariant();

    /// <summary>
    /// Replaces both containers, so lists handed out earlier keep their old rows.
    /// </summary>
    public void Reload()
    {
        m_encounters = new();
        m_encounters.Load(k_fileName, LoadFile);
        m_encounterTierAdditions = new();
        m_encounterTierAdditions.Load(k_tierFileName, LoadTierFile);
    }

    public IReadOnlyCollection<string> Names => m_encounters.GetDataSet().Keys;

    /// <summary>The list is the caller's, the rows are shared. Empty for an unknown name.</summary>
    public List<EncounterInfo> GetEncounterData(string inEncounterName)
    {
        List<EncounterInfo> rows = [.. m_encounters.GetDataSet().GetValueOrDefault(inEncounterName.ToUpperInvariant()) ?? []];
        // Loading acts on the shared rows, so each is read from the sheet only the first time.
        foreach (var row in rows) row.DoLoad();
        return rows;
    }

    public EncounterTierAddtionInfo? GetEncounterTierAddtionInfo(int chapter, int tier) =>
        m_encounterTierAdditions.GetDataSet().GetValueOrDefault(EncounterTierAddtionInfo.ConbineUniqueId(chapter, tier));

    /// <summary>The bosses of all variants, not loaded yet.</summary>
    public List<EncounterInfo> GetAllEncounterData() =>
        [.. m_encounters.GetData().SelectMany(variant => variant.Values).SelectMany(rows => rows).Where(row => row.IsBoss)];

    /// <summary>
    /// Draws from the bosses of all variants and loads just the one chosen; null if there are none.
    /// </summary>
    public EncounterInfo? GetRandomEncounterData()
    {
        var bosses = GetAllEncounterData();
        if (bosses.Count == 0) return null;
        var boss = bosses[Rand.Int(0, bosses.Count)];
        boss.DoLoad();
        return boss;
    }

    static Dictionary<string, List<EncounterInfo>> LoadFile(string fileName)
    {
        var encounters = new Dictionary<string, List<EncounterInfo>>();
        LoadSheet(new(fileName), encounters);
        // Read into the same dictionary, so test rows under a name already in use are added after
        // the rows of the main sheet.
        LoadSheet(new(TEST_FILE_NAME), encounters);
        return encounters;
    }

    static void LoadSheet(Spreadsheet sheet, Dictionary<string, List<EncounterInfo>> encounters)
    {
        foreach (var (tab, row) in sheet.Rows)
        {
            var info = new EncounterInfo();
            info.PreLoadSet(sheet, tab, row);
            var key = BuildName(tab, info.EncounterId);
            // Rows with the same key form one line-up, in the order of the sheet.
            if (!encounters.TryGetValue(key, out var rows)) encounters[key] = rows = [];
            rows.Add(info);
        }
    }

    static Dictionary<string, EncounterTierAddtionInfo> LoadTierFile(string fileName)
    {
        var additions = new Dictionary<string, EncounterTierAddtionInfo>();
        var sheet = new Spreadsheet(fileName);
        foreach (var (tab, row) in sheet.Rows)
        {
            var addition = new EncounterTierAddtionInfo();
            addition.LoadFrom(sheet, tab, row);
            // The first row for a chapter and tier stands; a later one is logged and left out, and
            // loading goes on.
            if (!additions.TryAdd(addition.UniqueId, addition))
                Log.Error($"{fileName}, tab {tab}, row {row}: {addition.UniqueId} stands there twice. Remove one of the rows.");
        }
        return additions;
    }
}
