/*
 * Holds one artifact's design as read from a row of the design sheet. LoadFrom fills the fields,
 * and ownerDef and describe then work from heroId.
 */
namespace Quarnel;

/// <summary>The design of an artifact, which belongs to one hero's design.</summary>
public sealed class ArtifactDef
{
    public string name = "", series = "", ability = "", icon = "", story = "", weaponTrail = "", model = "", title = "", heroId = "";
    public int defaultStar = 1, number;
    public Rarity rarity;
    /// <summary>
    /// Set by the first read of ownerDef that finds a hero, and not renewed if heroId changes
    /// later. A null result isn't kept, so the next read asks again.
    /// </summary>
    HeroDef? m_ownerDef;

    public HeroDef? ownerDef => m_ownerDef ??= HeroMgr.GetDef(heroId);

    /// <summary>
    /// With no bearer found, an empty key is localised in place of the name.
    /// </summary>
    public string describe => $"{UIUtility.GetLocal("ARTIFACT/BEARER")}: {UIUtility.GetLocal(ownerDef?.DisplayName ?? "")}";

    public void LoadFrom(Spreadsheet sheet, string tab, int row)
    {
        name = sheet.GetString(tab, "Name", row, "");
        series = sheet.GetString(tab, "Series", row, "");
        ability = sheet.GetString(tab, "Ability", row, "");
        icon = sheet.GetString(tab, "Icon", row, "");
        defaultStar = sheet.GetInt(tab, "DefaultStar", row, 1);
        weaponTrail = sheet.GetString(tab, "WeaponTrail", row, "");
        model = sheet.GetString(tab, "ModelPrefab", row, "");
        rarity = sheet.GetContainEnum(tab, "Rarity", row, Rarity.N);
        number = sheet.GetInt(tab, "Number", row, 0);
        title = sheet.GetString(tab, "Title", row, "");
        heroId = sheet.GetString(tab, "HeroId", row, "");
        story = sheet.GetString(tab, "Story", row, "");
    }
}
