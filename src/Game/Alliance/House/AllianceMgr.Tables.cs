/*
 * Reads the design sheets for countries, crests and alliance levels, and answers lookups from
 * memory. OnCreated runs the three loaders once, and the getters only read what these have left
 * behind.
 */
namespace Quarnel;

public sealed partial class AllianceMgr
{
    readonly List<string> m_countryList = [];
    readonly OrderedDictionary<int, AllianceLogoInfo> m_logoList = [];
    AllianceInfo?[] m_allianceInfos = [];

    public IReadOnlyCollection<string> GetCountryList() => m_countryList;

    public IReadOnlyCollection<int> GetLogoList() => m_logoList.Keys;

    /// <param name="tag">"ICON" for crests, "FLAG" for banners.</param>
    public IReadOnlyCollection<int> GetLogoList(string tag)
    {
        if (tag == "") return [];
        var logos = m_logoList.Values.Where(logo => logo.tag.Contains(tag));
        // False sorts before true, so logos with a FifaWorldCup number come first, in rising
        // order, and those with 0 last: 0, 3, 1 becomes 1, 3, 0. Equal ones keep the order of the
        // sheet.
        if (GameCore.Configuration["LocalOverride"] != "")
            logos = logos.OrderBy(static logo => logo.FifaWorldCup == 0).ThenBy(static logo => logo.FifaWorldCup);
        return [.. logos.Select(static logo => logo.index)];
    }

    public static AllianceLogoInfo? GetLogoStr(int index) => Instance.m_logoList.GetValueOrDefault(index);

    public AllianceInfo? GetAllianceInfo(int level) => level > 0 && level < m_allianceInfos.Length ? m_allianceInfos[level] : null;

    void LoadCountries() =>
        Spreadsheet.ReadRows("CountryInfo", (sheet, tab, row) => m_countryList.Add(sheet.GetString(tab, "Country", row, "")));

    void LoadLogos() => Spreadsheet.ReadRows("AllianceLogoInfo", (sheet, tab, row) =>
    {
        var logo = new AllianceLogoInfo();
        logo.LoadFrom(sheet, tab, row);
        // A later row with the same index takes the place of the earlier one.
        m_logoList[logo.index] = logo;
    });

    void LoadLevels()
    {
        var sheet = new Spreadsheet("AllianceInfo");
        foreach (var tab in sheet.Categories)
        {
            // One slot more than there are rows, so that a level is its own index: ten rows give
            // slots 0 to 10, and slot 0 stays null.
            m_allianceInfos = new AllianceInfo?[sheet.GetNumRows(tab) + 1];
            foreach (var row in sheet.RowsIn(tab))
            {
                var info = new AllianceInfo();
                info.LoadFrom(sheet, tab, row);
                if (info.level > 0 && info.level < m_allianceInfos.Length) m_allianceInfos[info.level] = info;
            }
        }
    }
}
